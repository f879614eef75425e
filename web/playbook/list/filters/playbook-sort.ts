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

export const readSort = (params: URLSearchParams): SortOption | undefined =>
  SORT_OPTIONS.find(({ order, order_by }) => order === params.get("order") && order_by === params.get("order_by"));
