import type { ApiClientOptions } from "@/foundation/http/api-client";
import type { ApiError } from "@/foundation/http/api-error";
import { createServiceClient } from "../auth/create-service-client";
import type { NewRoutingRule, RoutingRule, RoutingSettings } from "./channel-routing.types";

export type ChannelServiceOptions = Pick<
  ApiClientOptions<ApiError>,
  "baseURL" | "ErrorClass" | "suppressAuthEvents"
> & {
  /** Creating and deleting a rule get the client's ordinary retry, in place of a single attempt. */
  retriesWrites?: boolean;
};

/** The routing requests, which every messaging channel's service offers under the same paths. */
export function createChannelRoutingApi({ retriesWrites, ...options }: ChannelServiceOptions) {
  const dontRetry = !retriesWrites;
  const rules = createServiceClient({ ...options, prefix: "routing-rules" });
  const settings = createServiceClient({ ...options, prefix: "routing-settings" });
  return {
    /** The SMS service wraps the list in an object. */
    listRoutingRules: () => rules.get<RoutingRule[] | { routing_rules: RoutingRule[] }>(""),
    createRoutingRule: (json: NewRoutingRule) => rules.post<RoutingRule>("", { json, dontRetry }),
    updateRoutingRule: (id: number, json: NewRoutingRule) => rules.put<RoutingRule>(String(id), { json }),
    deleteRoutingRule: (id: number) => rules.delete<string>(String(id), { responseType: "text", dontRetry }),
    getRoutingSettings: () => settings.get<RoutingSettings>(""),
    updateRoutingSettings: (json: RoutingSettings) => settings.put<string>("", { json, responseType: "text" }),
  };
}
