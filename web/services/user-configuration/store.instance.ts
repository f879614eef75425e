/*
 * Reads the user's configuration store as a whole and writes it one entry at a time. The service
 * files beside it unwrap the results and keep the cached copy in step, since this client touches
 * no cache itself.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { pathSegment } from "@/foundation/http/join-url";
import { createServiceClient } from "../auth/create-service-client";
import type { StoreRecord } from "./store.types";
import { UserAppConfigurationApiError } from "./user-app-configuration-api.error";

export interface StoreUpdate {
  keyId: string;
  value: unknown;
  /** Whether the whole team reads the value. */
  shared?: boolean;
}

export const storeClient = singleton(() => {
  const client = createServiceClient({
    baseURL: getConfig().api.ruxo,
    prefix: "user-app-configuration/v1/store",
    ErrorClass: UserAppConfigurationApiError,
  });
  return {
    get: () => client.get<StoreRecord>(""),
    // When `shared` is left out it is undefined and JSON drops it, so the body is just
    // `{"value":1}` for a value of 1.
    update: ({ keyId, value, shared }: StoreUpdate) =>
      client.put<string>(pathSegment(keyId), { json: { value, shared }, responseType: "text" }),
  };
});
