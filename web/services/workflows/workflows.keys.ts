/*
 * Builds the cache keys of workflows, lists, summaries and runs. TanStack Query matches keys by
 * prefix, so refreshing `lists` reaches each list key built on it, while the summaries lie beside
 * it.
 */
import type { WorkflowListParams } from "./workflow-query-string";

export const WORKFLOWS_API = "workflows-api";

export const WorkflowSortField = {
  Name: "name",
  CreatedAt: "created_at",
  Status: "active",
  ExecutionsCompleted: "executions.completed",
} as const;
export type WorkflowSortField = (typeof WorkflowSortField)[keyof typeof WorkflowSortField];

const all = [WORKFLOWS_API, "workflows"];
const lists = [...all, "list"];

export const workflowsKeys = {
  all,
  lists,
  list: (params?: WorkflowListParams) => [...lists, params],
  // The marker keeps the page-by-page data of an infinite query apart from a plain list with the
  // same params.
  infiniteList: (params?: WorkflowListParams) => [...lists, "infinite", params],
  allPages: (params?: WorkflowListParams) => [...lists, "all", params],
  listItem: (id: string | null) => [...all, "list-item", id],
  /** Also the prefix of the workflow's executions. */
  get: (id: string) => [...all, id],
  summary: [...all, "summary"],
  chatSkillsSummary: [...all, "chat-skills-summary"],
  chatSkillsList: [...all, "chat-skills-list"],
  allExecutions: (id: string) => [...all, id, "executions"],
  executions: (id: string, params?: WorkflowListParams) => [...all, id, "executions", params],
  infiniteExecutions: (id: string, params?: WorkflowListParams) => [...all, id, "executions", "infinite", params],
  // The singular keeps a single run outside the prefix `allExecutions`.
  execution: (id: string, executionId: string) => [...all, id, "execution", executionId],
};
