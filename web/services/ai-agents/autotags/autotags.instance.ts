/*
 * Creates the client for the tags that belong to canned responses. Its methods post JSON below one
 * prefix, and callers pass the result through unwrap to get the data. Nothing is cached here; the
 * queries and saveAutotagConfig see to that.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { ApiError } from "@/foundation/http/api-error";
import { createServiceClient } from "../../auth/create-service-client";

/** The tags that a chat gets when a canned response is used in it. */
export interface AutotagConfig {
  /** The id of the canned response, as text. */
  canned_id: string;
  tags: string[];
  group_id?: string;
}

export class AutotagsApiError extends ApiError {
  override name = "AutotagsApiError";
}

export const autotagsClient = singleton(() => {
  const client = createServiceClient({
    baseURL: getConfig().api.ruxo,
    prefix: "nlp-gateway/v3/autotags/",
    ErrorClass: AutotagsApiError,
  });
  return {
    // Comes as an object, not an array: autotagsQuery takes its values and reads each id from
    // canned_id.
    listConfigs: () => client.post<Record<string, AutotagConfig>>("list-configs"),
    getConfig: (canned_id: string) => client.post<AutotagConfig>("get-config", { json: { canned_id } }),
    // Adding and setting both take the whole config; saveAutotagConfig chooses between them by
    // isNew.
    addConfig: (json: AutotagConfig) => client.post<AutotagConfig>("add-config", { json }),
    setConfig: (json: AutotagConfig) => client.post<AutotagConfig>("set-config", { json }),
    deleteConfig: (json: Pick<AutotagConfig, "canned_id">) => client.post("delete-config", { json }),
    /** Proposes tags for the responses that have none. */
    createInitialConfig: (json: { group_id?: string } = {}) =>
      client.post<Record<string, AutotagConfig>>("create-initial-config", { json }),
    // Marked as a read, though it is a POST like the rest.
    predict: (json: { thread_id: string; message: string }) =>
      client.post<{ predictions: string[] }>("predict", { json, kind: "read" }),
    cleanupConfigs: (json: object = {}) => client.post("cleanup-configs", { json }),
    deleteTag: (json: { tag_name: string; group_id?: string }) => client.post("delete-tag", { json }),
  };
});
