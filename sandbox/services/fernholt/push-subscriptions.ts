/*
 * Lets agents register, remove and test the browsers that receive their push messages. A
 * subscription is kept in two places under one ID: the agent's record holds its endpoint and user
 * agent, while the targets map of this closure also holds the keys needed for sending. Registering
 * and removing therefore have to change both, and then announce the agent as changed. Sending a
 * test reads the map only after the agent's own list has confirmed the subscription.
 */
import type { FernholtAgent } from "@/services/fernholt/help-desk.types";
import type { Backend } from "../../backend";
import { getObject, getText } from "../../fields";
import { ServiceError } from "../../service-error";
import { touch } from "../../workspace/help-desk/tickets";
import { newId } from "../../workspace/ids";
import { answer, readJson, type SandboxContext, type Service } from "../service";
import { requireAgent } from "./find-agent";
import { type PushTarget, sendPushMessage } from "./web-push";

/** The browsers that show an agent's ticket notifications, also while the application is closed. */
export function definePushSubscriptions(service: Service, backend: Backend): void {
  const path = "/v1/agents/:id/webpushSubscriptions";
  /** What browsers can be reached by is nobody else's business, so it doesn't stand in the agent's record. */
  const targets = new Map<string, PushTarget>();

  /** Everybody looks after their own browsers. */
  function requireOwner(c: SandboxContext): FernholtAgent {
    const agent = requireAgent(backend, c);
    const id = c.req.param("id");
    // The alias "me" and the agent's own ID lead to the same list; another ID is refused before
    // any subscription is looked up.
    if (id === "me" || id === agent.ID) return agent;
    throw new ServiceError("forbidden", "These are another agent's subscriptions", { status: 403 });
  }

  function findSubscription(c: SandboxContext) {
    const agent = requireOwner(c);
    const subscription = agent.webpushSubscriptions?.find(({ ID }) => ID === c.req.param("subscriptionId"));
    if (!subscription) throw new ServiceError("notFound", "Subscription not found", { status: 404 });
    return { agent, subscription };
  }

  // Called after the agent's list has been replaced, so that the event carries the new list.
  const tell = (agent: FernholtAgent) =>
    backend.helpDeskEvents.emit("recordChanged", { target: "agents", action: "update", record: touch(agent) });

  service.post(path, async (c) => {
    const agent = requireOwner(c);
    const body = await readJson(c);
    const keys = getObject(body, "keys");
    const subscription = {
      ID: newId(),
      endpoint: getText(body, "endpoint"),
      userAgent: c.req.header("User-Agent"),
    };
    targets.set(subscription.ID, {
      endpoint: subscription.endpoint,
      keys: { p256dh: getText(keys, "p256dh"), auth: getText(keys, "auth") },
    });
    // The record may have no list yet, so a new array is built instead of pushing to the old one.
    agent.webpushSubscriptions = [...(agent.webpushSubscriptions ?? []), subscription];
    tell(agent);
    return answer(c, subscription, 201);
  });

  service.delete(`${path}/:subscriptionId`, (c) => {
    const { agent, subscription } = findSubscription(c);
    targets.delete(subscription.ID);
    // Compares by identity, which works because findSubscription returned the very object from
    // this list.
    agent.webpushSubscriptions = agent.webpushSubscriptions?.filter((other) => other !== subscription);
    tell(agent);
    return answer(c);
  });

  service.post(`${path}/:subscriptionId/sendTestNotification`, async (c) => {
    const target = targets.get(findSubscription(c).subscription.ID);
    // The map lasts only as long as this closure, so a subscription that came into the agent's
    // record by another way has no target and gets the same 404.
    if (!target) throw new ServiceError("notFound", "Subscription not found", { status: 404 });
    await sendPushMessage(target, {
      title: "Test notification",
      options: { body: "This is how you'll hear of tickets." },
      metadata: { ticketURL: new URL("/app/inbox/tickets", c.req.url).href },
    });
    return answer(c);
  });
}
