/*
 * Maps the handling of stored credentials onto requests to the workflow service. The methods share
 * one service client, pass ids through `pathSegment` before they enter a path, and return the
 * client's result for the caller to unwrap.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { pathSegment } from "@/foundation/http/join-url";
import { createServiceClient } from "../auth/create-service-client";
import type { CredentialBody, WorkflowCredential } from "./credentials.types";
import { buildWorkflowQueryString, type WorkflowListParams } from "./workflow-query-string";
import { WorkflowsApiError } from "./workflows-api.error";

const PATH = "v1.0/credentials";

/** The credentials with which workflows sign in to other services. */
export const credentialsClient = singleton(() => {
  const client = createServiceClient({
    baseURL: getConfig().api.ruxo,
    prefix: "/workflow_platform",
    ErrorClass: WorkflowsApiError,
  });
  // Shared by the three writes, whose answers are read as text: `create` yields a bare id, not an
  // object.
  const text = { responseType: "text" } as const;
  return {
    /** Returns the new credential's id. */
    create: (json: CredentialBody) => client.post<string>(PATH, { json, ...text }),
    update: (id: string, json: CredentialBody) => client.put<string>(`${PATH}/${pathSegment(id)}`, { json, ...text }),
    // This path carries no version, unlike `PATH`, so it can't be built from that constant.
    delete: (id: string) => client.delete<string>(`credentials/${pathSegment(id)}`, text),
    get: (id: string) => client.get<WorkflowCredential>(`${PATH}/${pathSegment(id)}`),
    // Without params the path gets no `?` at all.
    list: (params?: WorkflowListParams) =>
      client.get<WorkflowCredential[]>(params ? `${PATH}?${buildWorkflowQueryString(params)}` : PATH),
  };
});
