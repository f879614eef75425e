/*
 * Turns list parameters into a query string, with the filter tree written as text. `renderNode`
 * and `renderMembers` call each other down the tree; a part with nothing to say becomes an empty
 * string, which the level above drops.
 */
import type { WorkflowSortField } from "./workflows.keys";

interface Condition {
  /** A dotted path, such as `trigger.type`. */
  field: string;
  operator: "eq" | "neq" | "has" | "gte" | "lte";
  value: string | boolean | number | null;
}

interface Group {
  operator: "and" | "or";
  filters: WorkflowFilterExpression;
}

export type WorkflowFilterExpression = (Condition | Group)[];

export interface WorkflowListParams {
  filter?: WorkflowFilterExpression;
  /** From 1. */
  page?: number;
  size?: number;
  order?: "asc" | "desc";
  order_by?: WorkflowSortField;
}

const isGroup = (node: Condition | Group): node is Group => "filters" in node && "operator" in node;

/**
 * Quotes and backslashes are escaped in one pass, so that an added backslash isn't escaped again.
 */
const renderValue = (value: Condition["value"]) =>
  typeof value === "string" ? `"${value.replace(/[\\"]/g, "\\$&")}"` : String(value);

function renderNode(node: Condition | Group): string {
  if (isGroup(node)) {
    const members = renderMembers(node);
    return members && `(${members})`;
  }
  const { field, operator, value } = node;
  // `null`, `false` and 0 are values to compare with; undefined drops the condition.
  return field && operator && value !== undefined ? `${field} ${operator} ${renderValue(value)}` : "";
}

const renderMembers = ({ filters, operator }: Group): string =>
  filters.map(renderNode).filter(Boolean).join(` ${operator} `);

export function renderWorkflowFilter(filters: WorkflowFilterExpression): string {
  const [first] = filters;
  // A lone group is joined by its own operator, without brackets; otherwise the top level means
  // `and`.
  return renderMembers(first && filters.length === 1 && isGroup(first) ? first : { operator: "and", filters });
}

export function buildWorkflowQueryString({ filter, ...others }: WorkflowListParams): string {
  const query = new URLSearchParams(filter && { filter: renderWorkflowFilter(filter) });
  for (const [name, value] of Object.entries(others)) if (value !== undefined) query.set(name, String(value));
  // The order of the object's properties doesn't affect the result.
  query.sort();
  return query.toString();
}
