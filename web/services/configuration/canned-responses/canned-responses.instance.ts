/*
 * Provides the shared client for reading and changing chat canned responses, on the default prefix
 * of the configuration service.
 */
import { singleton } from "@/foundation/config/singleton";
import { createConfigurationClient } from "../create-configuration-client";
import type {
  CannedResponseChanges,
  ChatCannedResponseRecord,
  ListCannedResponsesRequest,
  NewCannedResponse,
} from "./canned-responses.types";

export const cannedResponsesClient = singleton(() => {
  const client = createConfigurationClient();
  return {
    // Both parts of the request are optional, so `{}` is a valid one without filters.
    list: (json: ListCannedResponsesRequest) =>
      client.post<ChatCannedResponseRecord[]>("list_canned_responses", { json }),
    get: (json: { id: number }) => client.post<ChatCannedResponseRecord>("get_canned_response", { json }),
    create: (json: NewCannedResponse) => client.post<ChatCannedResponseRecord>("create_canned_response", { json }),
    // Needs only `id` and the changed fields, yet answers with the full record, which can go
    // straight into the cache.
    update: (json: CannedResponseChanges) => client.post<ChatCannedResponseRecord>("update_canned_response", { json }),
    delete: (json: { id: number }) => client.post<Record<string, never>>("delete_canned_response", { json }),
  };
});
