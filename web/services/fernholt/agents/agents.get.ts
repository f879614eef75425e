import { singleton } from "@/foundation/config/singleton";
import { unwrap } from "@/foundation/http/api-client";
import { pathSegment } from "@/foundation/http/join-url";
import { createUpdateEverywhere } from "../../accounts/update-everywhere";
import { createFernholtClient } from "../create-fernholt-client";
import { createRecordQuery } from "../create-record-query";
import { FERNHOLT_API } from "../fernholt-api.constants";
import type { FernholtAgent, WebPushSubscription } from "../help-desk.types";

/** The signed-in agent. */
export const ME = "me";

export type FernholtAgentChanges = Partial<Omit<FernholtAgent, "ID" | "accountID" | "updatedAt">>;

export const fernholtAgentsKeys = {
  list: [FERNHOLT_API, "agents"],
  get: (id: string | null) => [FERNHOLT_API, "agents", id],
};

export const fernholtAgentsClient = singleton(() => {
  const client = createFernholtClient("agents");
  const getSubscriptionsPath = (agentId: string) => `${pathSegment(agentId)}/webpushSubscriptions`;
  return {
    get: (id: string) => client.get<FernholtAgent>(pathSegment(id)),
    list: () => client.get<FernholtAgent[]>(""),
    create: (json: FernholtAgentChanges) => client.post<FernholtAgent>("", { json }),
    update: (id: string, json: FernholtAgentChanges) => client.patch<FernholtAgent>(pathSegment(id), { json }),
    delete: (id: string) => client.delete(pathSegment(id), { responseType: "text" }),
    registerPushSubscription: (agentId: string, json: PushSubscriptionJSON) =>
      client.post<WebPushSubscription>(getSubscriptionsPath(agentId), { json }),
    unregisterPushSubscription: (agentId: string, subscriptionId: string) =>
      client.delete(`${getSubscriptionsPath(agentId)}/${pathSegment(subscriptionId)}`),
    testPushNotification: (agentId: string, subscriptionId: string) =>
      client.post(`${getSubscriptionsPath(agentId)}/${pathSegment(subscriptionId)}/sendTestNotification`),
  };
});

const query = createRecordQuery<FernholtAgent>({
  getKey: fernholtAgentsKeys.get,
  fetch: (id) => unwrap(fernholtAgentsClient().get(id)),
});

/** One help-desk agent, known by the id of their account; without an id the signed-in one. */
export const fernholtAgentQuery = {
  ...query,
  ensure: (id = ME) => query.ensure(id),
  update: createUpdateEverywhere(query, ME, (agent) => agent.ID),
};
