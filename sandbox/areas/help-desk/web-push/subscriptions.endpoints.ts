/*
 * Lets agents register, remove and test the push subscriptions of their own browsers. A
 * subscription is kept in two places under one ID: the agent's record lists the endpoint and user
 * agent, while `webPushTargets` holds the endpoint with the keys that sending needs. Registering
 * and removing must therefore change both.
 */
import { z } from "zod";
import type { FernholtAgent, WebPushSubscription } from "@/services/fernholt/help-desk.types";
import { wire } from "../../../core/endpoint";
import { newId } from "../../../core/ids";
import { httpUrl } from "../../../core/schemas";
import { forbidden, found } from "../../../core/service-error";
import { fernholtApi } from "../../../services/fernholt";
import { updateRecord } from "../records/records";
import { sendPushMessage } from "./web-push";

const PATH = "/v1/agents/:id/webpushSubscriptions";

/**
 * The path may name the caller as "me" or by ID.
 */
function requireSelf({ ID }: FernholtAgent, id: string): void {
  if (id !== "me" && id !== ID) throw forbidden("These are another agent's subscriptions");
}

function findSubscription(agent: FernholtAgent, params: { id: string; subscriptionId: string }): WebPushSubscription {
  requireSelf(agent, params.id);
  return found(
    agent.webpushSubscriptions?.find(({ ID }) => ID === params.subscriptionId),
    "Subscription",
  );
}

export const endpoints = [
  fernholtApi.post(PATH, {
    body: z.object({ endpoint: httpUrl, keys: z.object({ p256dh: z.string(), auth: z.string() }) }),
    response: wire<WebPushSubscription>(),
    status: 201,
    handle({ backend, workspace, agent, params, body, c }) {
      requireSelf(agent, params.id);
      // The response and the agent's record are built from this object, which leaves out the keys.
      const subscription = { ID: newId(), endpoint: body.endpoint, userAgent: c.req.header("User-Agent") };
      workspace.webPushTargets.set(subscription.ID, body);
      updateRecord(backend, "agents", agent, {
        webpushSubscriptions: [...(agent.webpushSubscriptions ?? []), subscription],
      });
      return subscription;
    },
  }),

  fernholtApi.delete(`${PATH}/:subscriptionId`, {
    handle({ backend, workspace, agent, params }) {
      const subscription = findSubscription(agent, params);
      workspace.webPushTargets.delete(subscription.ID);
      // Comparing by identity works because `findSubscription` returned the element of this same
      // array, not a copy.
      const webpushSubscriptions = agent.webpushSubscriptions?.filter((other) => other !== subscription);
      updateRecord(backend, "agents", agent, { webpushSubscriptions });
    },
  }),

  fernholtApi.post(`${PATH}/:subscriptionId/sendTestNotification`, {
    // Looks in both places: first for the caller's subscription, then for its target. Unlike the
    // pushes for new tickets, the sending is awaited, so a failure reaches the caller as an error.
    handle: ({ workspace, agent, params, c }) =>
      sendPushMessage(found(workspace.webPushTargets.get(findSubscription(agent, params).ID), "Subscription"), {
        title: "Test notification",
        options: { body: "This is how you'll hear of tickets." },
        metadata: { ticketURL: new URL("/app/inbox/tickets", c.req.url).href },
      }),
  }),
];
