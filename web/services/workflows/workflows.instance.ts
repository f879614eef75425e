/*
 * Maps operations on workflows and their runs to requests of the workflow service. `readPath` and
 * `writePath` keep the two forms of address apart, and `withQuery` adds paging, sorting and
 * filters. The methods return the client's result as it is; unwrapping and caching are left to the
 * queries and writes built on them.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { pathSegment } from "@/foundation/http/join-url";
import { createServiceClient } from "../auth/create-service-client";
import type { HttpTaskTrial, HttpTaskTrialResult } from "./http-tasks.types";
import { buildWorkflowQueryString, type WorkflowListParams } from "./workflow-query-string";
import { WorkflowsApiError } from "./workflows-api.error";
import type {
  ChatSkillsSummary,
  NewWorkflow,
  SkillDraft,
  Workflow,
  WorkflowExecution,
  WorkflowsPage,
  WorkflowsSummary,
} from "./workflows-api.types";

/** Reads are versioned, writes are not. */
const READ = "v1.0/workflows";
const readPath = (id: string) => `${READ}/${pathSegment(id)}`;
const writePath = (id: string) => `workflows/${pathSegment(id)}`;
/**
 * An empty params object still adds a `?`; only missing params leave the path bare.
 */
const withQuery = (path: string, params?: WorkflowListParams) =>
  params ? `${path}?${buildWorkflowQueryString(params)}` : path;

export const workflowsClient = singleton(() => {
  const client = createServiceClient({
    baseURL: getConfig().api.ruxo,
    prefix: "/workflow_platform",
    ErrorClass: WorkflowsApiError,
  });
  return {
    list: (params?: WorkflowListParams) => client.get<WorkflowsPage<Workflow>>(withQuery(READ, params)),
    get: (id: string) => client.get<Workflow>(readPath(id)),
    summary: () => client.get<WorkflowsSummary>(`${READ}/summary`),
    chatSkillsSummary: () => client.get<ChatSkillsSummary>(`${READ}/ai_agent/skills/summary`),
    // A full definition and a draft from a conversation go to the same path; the body alone tells
    // them apart.
    create: (json: NewWorkflow | SkillDraft) => client.post<Workflow>("workflows", { json }),
    delete: (id: string) => client.delete<string>(writePath(id), { responseType: "text" }),
    toggleActivation: (id: string, active: boolean) =>
      client.put<string>(`${writePath(id)}/activation`, { json: { active }, responseType: "text" }),
    // Resolves to the id of the run, which `getExecution` takes as its second argument. The input
    // is wrapped, so its own keys can't clash with others in the body.
    execute: (id: string, input: Record<string, unknown>) =>
      client.post<{ execution_id: string }>(`${writePath(id)}/executions`, { json: { input } }),
    listExecutions: (id: string, params?: WorkflowListParams) =>
      client.get<WorkflowsPage<WorkflowExecution>>(withQuery(`${readPath(id)}/executions`, params)),
    getExecution: (id: string, executionId: string) =>
      client.get<WorkflowExecution>(`${readPath(id)}/executions/${pathSegment(executionId)}`),
    // A versioned POST outside of `workflows`, so neither path helper fits.
    tryHttpTask: (json: HttpTaskTrial) => client.post<HttpTaskTrialResult>("v1.0/http-tasks/test", { json }),
  };
});
