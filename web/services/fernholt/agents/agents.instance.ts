/*
 * Sends the requests for help-desk agents and their web push subscriptions. One client, created
 * for the agents resource, carries them all, and callers reach it through the singleton. Ids pass
 * through `pathSegment` before they become part of a path.
 */
import { singleton } from "@/foundation/config/singleton";
import type { CallOptions } from "@/foundation/http/api-client";
import { pathSegment } from "@/foundation/http/join-url";
import { createFernholtClient } from "../create-fernholt-client";
import type { FernholtAgent, WebPushSubscription } from "../help-desk.types";

/**
 * Every field is optional, so an update can send just what changed. The id, account id and update
 * time are left out of what a caller may send.
 */
export type FernholtAgentChanges = Partial<Omit<FernholtAgent, "ID" | "accountID" | "updatedAt">> & {
  /** The transaction that holds the signature's images. */
  transactionID?: string;
};

export const fernholtAgentsClient = singleton(() => {
  const client = createFernholtClient("agents");
  // Subscriptions are nested under their agent, so each request for them needs the agent's id as
  // well.
  const getSubscriptionsPath = (agentId: string) => `${pathSegment(agentId)}/webpushSubscriptions`;
  return {
    get: (id: string) => client.get<FernholtAgent>(pathSegment(id)),
    list: () => client.get<FernholtAgent[]>(""),
    create: (json: FernholtAgentChanges) => client.post<FernholtAgent>("", { json }),
    update: (id: string, json: FernholtAgentChanges) => client.patch<FernholtAgent>(pathSegment(id), { json }),
    // The answer is read as text rather than parsed as JSON.
    delete: (id: string) => client.delete(pathSegment(id), { responseType: "text" }),
    registerPushSubscription: (agentId: string, json: PushSubscriptionJSON) =>
      client.post<WebPushSubscription>(getSubscriptionsPath(agentId), { json }),
    // Of the call options, a caller may pass only the one that suppresses auth events.
    unregisterPushSubscription: (
      agentId: string,
      subscriptionId: string,
      options?: Pick<CallOptions, "suppressAuthEvents">,
    ) => client.delete(`${getSubscriptionsPath(agentId)}/${pathSegment(subscriptionId)}`, options),
    testPushNotification: (agentId: string, subscriptionId: string) =>
      client.post(`${getSubscriptionsPath(agentId)}/${pathSegment(subscriptionId)}/sendTestNotification`),
  };
});
