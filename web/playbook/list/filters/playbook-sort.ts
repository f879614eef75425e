/*
 * Holds the sort orders of the playbook list and turns a URL's query into one of them. The type is
 * the part of the list's request parameters that sets the order, with both fields required. A sort
 * read from the URL can go into the request as it is, or be looked up among the menu's options.
 */
import type { WorkflowListParams } from "@/services/workflows/workflow-query-string";
import { WorkflowSortField } from "@/services/workflows/workflows.keys";

export type PlaybookSort = Required<Pick<WorkflowListParams, "order" | "order_by">>;

interface SortOption extends PlaybookSort {
  kind: string;
  label: string;
}

export const SORT_OPTIONS: SortOption[] = [
  { kind: "newest", label: "Newest", order: "desc", order_by: WorkflowSortField.CreatedAt },
  { kind: "oldest", label: "Oldest", order: "asc", order_by: WorkflowSortField.CreatedAt },
  { kind: "name", label: "Name", order: "asc", order_by: WorkflowSortField.Name },
  { kind: "runs", label: "Most runs", order: "desc", order_by: WorkflowSortField.ExecutionsCompleted },
  { kind: "active", label: "Active first", order: "desc", order_by: WorkflowSortField.Status },
];

/** A link can ask for an order that the menu doesn't offer. */
export function readSort(params: URLSearchParams): PlaybookSort | undefined {
  // The find returns the matching literal instead of the raw string, so an unknown or missing
  // value becomes undefined and the type narrows without a cast.
  const order = (["asc", "desc"] as const).find((direction) => direction === params.get("order"));
  const order_by = Object.values(WorkflowSortField).find((field) => field === params.get("order_by"));
  // Both halves must be valid: with order=asc alone the result is undefined, not half a sort.
  return order && order_by && { order, order_by };
}

/**
 * Undefined for no sort, and also for a valid pair outside the menu, such as ascending by Status.
 */
export const findSortOption = (sort: PlaybookSort | undefined): SortOption | undefined =>
  SORT_OPTIONS.find(({ order, order_by }) => order === sort?.order && order_by === sort.order_by);
