/*
 * Defines the cached counts of workflows and of chat skills per AI agent. Neither query takes an
 * argument, so each has a single entry.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { workflowsClient } from "./workflows.instance";
import { workflowsKeys } from "./workflows.keys";
import type { ChatSkillsSummary, WorkflowsSummary } from "./workflows-api.types";

/** No push keeps it current, so loaders call `fetch`. */
export const workflowsSummaryQuery = createEntityQuery<WorkflowsSummary, void>({
  getKey: () => workflowsKeys.summary,
  fetch: () => unwrap(workflowsClient().summary()),
  freshness: "minute",
});

/**
 * Refreshing the lists doesn't reach this entry; `invalidateOverviews` invalidates it after a
 * write.
 */
export const chatSkillsSummaryQuery = createEntityQuery<ChatSkillsSummary, void>({
  getKey: () => workflowsKeys.chatSkillsSummary,
  fetch: () => unwrap(workflowsClient().chatSkillsSummary()),
  freshness: "minute",
});
