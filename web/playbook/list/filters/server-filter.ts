/*
 * Translates the filters chosen on the playbook page into the filter expression that the workflow
 * service receives. Small builders make the nodes, constant tables map each tab, status and
 * published choice to its nodes, and buildServerFilter joins the chosen ones under a single "and".
 */
import type { WorkflowFilterExpression } from "@/services/workflows/workflow-query-string";
import { DEFAULT_TEMPLATE_SOURCE, WorkflowTriggerType } from "@/services/workflows/workflows-api.types";
import {
  type PlaybookFilters,
  type PlaybookKindTab,
  PlaybookPublishedFilter,
  PlaybookStatusFilter,
} from "./playbook-filters";

type Node = WorkflowFilterExpression[number];

const and = (...filters: Node[]): Node => ({ operator: "and", filters });
const or = (...filters: Node[]): Node => ({ operator: "or", filters });
const eq = (field: string, value: string | boolean | null): Node => ({ field, operator: "eq", value });
const neq = (field: string, value: string): Node => ({ field, operator: "neq", value });

const ofAiAgent = eq("trigger.type", WorkflowTriggerType.AiAgent);
const ofWorkspace = neq("trigger.type", WorkflowTriggerType.AiAgent);

/** Without the pending edits: their published skills represent them. */
const LISTED: Node[] = [
  or(eq("draft", false), eq("related_workflow_id", null)),
  neq("source.type", DEFAULT_TEMPLATE_SOURCE),
];

/**
 * Every tab starts from LISTED. In drafts, draft = true rules out the first half of LISTED's "or",
 * so only drafts with no related workflow remain.
 */
export const KIND_FILTERS: Record<PlaybookKindTab, Node[]> = {
  all: LISTED,
  "ai-agents": [...LISTED, ofAiAgent],
  workspace: [...LISTED, ofWorkspace],
  drafts: [...LISTED, eq("draft", true), ofWorkspace],
};

const PUBLISHED_FILTERS: Record<PlaybookPublishedFilter, Node> = {
  [PlaybookPublishedFilter.True]: eq("draft", false),
  [PlaybookPublishedFilter.False]: eq("draft", true),
};

const STATUS_FILTERS: Record<PlaybookStatusFilter, Node> = {
  [PlaybookStatusFilter.Active]: eq("active", true),
  // The skills of AI agents come whatever their state; the list leaves the active ones out.
  [PlaybookStatusFilter.Inactive]: or(and(eq("active", false), ofWorkspace), ofAiAgent),
};

/** The first and last instant of a local day. */
const toStart = (day: string) => new Date(`${day}T00:00:00`).toISOString();
/**
 * A date and time without an offset is read as local time, so at UTC+2 a day starts at 22:00 UTC
 * of the day before. The end is the day's last millisecond because the comparison is "lte". A
 * malformed day makes toISOString throw.
 */
const toEnd = (day: string) => new Date(`${day}T23:59:59.999`).toISOString();

export function buildServerFilter({
  search,
  createdOn: { from, to },
  createdBy,
  status,
  published,
  kind,
}: PlaybookFilters): WorkflowFilterExpression {
  // An unset filter leaves null or an empty string here, and a search of nothing but spaces counts
  // as unset. Several creators are alternatives, hence "or"; with none chosen there is no node,
  // rather than an "or" without filters.
  const conditions: (Node | null | "")[] = [
    published && PUBLISHED_FILTERS[published],
    status && STATUS_FILTERS[status],
    search.trim() && { field: "name", operator: "has", value: search.trim() },
    from && { field: "created_at", operator: "gte", value: toStart(from) },
    to && { field: "created_at", operator: "lte", value: toEnd(to) },
    createdBy.length > 0 ? or(...createdBy.map((id) => eq("created_by", id))) : null,
  ];
  // The tab's nodes come last and are never empty, so the "and" has content even when no filter is
  // set.
  return [and(...conditions.filter((node) => node !== null && node !== ""), ...KIND_FILTERS[kind])];
}
