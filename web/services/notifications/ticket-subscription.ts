/*
 * Connects this browser's web push subscription with the help desk's record of the signed-in
 * agent. Registering subscribes the browser, sends the subscription to the help desk and keeps the
 * returned id in the settings store under the agent's id. The other calls need that id to
 * unregister or to send a test, and they do nothing without it. Ending the notifications at
 * sign-out covers the stored ids of all agents, not just the current one.
 */
import { sleep } from "@/foundation/async/promise-utils";
import { getConfig } from "@/foundation/config/config.instance";
import { unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import { BASENAME } from "@/foundation/links/strip-basename";
import { fernholtAgentQuery, ME } from "../fernholt/agents/agents.get";
import { fernholtAgentsClient } from "../fernholt/agents/agents.instance";
import { applicationSettingsQuery } from "../fernholt/application-settings.get";
import type { FernholtAgent } from "../fernholt/help-desk.types";
import { useNotificationSettingsStore } from "./use-notification-settings-store";
import { subscribeToWebPush, unsubscribeFromWebPush } from "./web-push";

const MAX_WAIT = 3000;

const getStore = useNotificationSettingsStore.getState;

/** The worker opens tickets only on its own origin and on those that its URL names. */
function getWorkerUrl(): string {
  const { zideVaz, fernholtAgentApp } = getConfig().web;
  // Both pairs have the same name, so the query string repeats "origin" once for each application.
  // Taking the origin drops any path from the configured URLs.
  const origins = [zideVaz, fernholtAgentApp].map((url) => ["origin", new URL(url).origin]);
  return `${BASENAME}/service-worker.js?${new URLSearchParams(origins)}`;
}

export const hasSubscription = ({ webpushSubscriptions = [] }: FernholtAgent, subscriptionId: string | undefined) =>
  webpushSubscriptions.some(({ ID }) => ID === subscriptionId);

/**
 * A stored id counts only while the agent's own list still has it. With "s1" stored and only "s2"
 * listed, subscriptionId is undefined: registering then subscribes afresh, and unregistering does
 * nothing.
 */
async function findOwnSubscription() {
  const agent = await fernholtAgentQuery.ensure();
  const id = getStore().getTicketNotificationSubscriptionId(agent.ID);
  return { agentId: agent.ID, subscriptionId: hasSubscription(agent, id) ? id : undefined };
}

/** Has the help desk send its ticket notifications to this browser. */
export async function registerTicketSubscription(): Promise<void> {
  const { agentId, subscriptionId } = await findOwnSubscription();
  if (subscriptionId) return;
  const { applicationServerKey } = (await applicationSettingsQuery.ensure()).webpushSubscriptions;
  const subscription = await subscribeToWebPush(getWorkerUrl(), { applicationServerKey, userVisibleOnly: true });
  const { ID } = await unwrap(fernholtAgentsClient().registerPushSubscription(agentId, subscription.toJSON()));
  // The lookup above needs the id both in the store and in the agent's list, hence the write here
  // and the invalidation after it.
  getStore().setTicketNotificationSubscriptionId(agentId, ID);
  await fernholtAgentQuery.invalidate(ME);
}

export async function unregisterTicketSubscription(): Promise<void> {
  const { agentId, subscriptionId } = await findOwnSubscription();
  if (!subscriptionId) return;
  // If this fails, the stored id stays, so that a later call can try again.
  await unwrapDeletion(fernholtAgentsClient().unregisterPushSubscription(agentId, subscriptionId));
  getStore().removeTicketNotificationSubscriptionId(agentId);
  await fernholtAgentQuery.invalidate(ME);
}

/** Ends the ticket notifications of everybody who has had them here. A sign-out waits for that, but not for long. */
export async function endTicketNotifications(): Promise<void> {
  const subscriptions = Object.entries(getStore().ticketSubscriptionIds);
  if (subscriptions.length === 0) return;
  // The ids have been copied above, so emptying the store first loses no request, and a second
  // call during the wait finds nothing left to end.
  useNotificationSettingsStore.setState({ ticketSubscriptionIds: {} });
  // These requests start here and run side by side. Their failures do not reach the caller, and
  // after MAX_WAIT the caller goes on even if some are still under way.
  const ends = subscriptions.map(([agentId, subscriptionId]) =>
    fernholtAgentsClient().unregisterPushSubscription(agentId, subscriptionId, { suppressAuthEvents: true }),
  );
  // Without the browser's own subscription nothing arrives, whatever the help desk still lists.
  await Promise.race([Promise.allSettled([unsubscribeFromWebPush(), ...ends]), sleep(MAX_WAIT)]);
}

export async function sendTestTicketNotification(): Promise<void> {
  const { agentId, subscriptionId } = await findOwnSubscription();
  if (subscriptionId) await unwrap(fernholtAgentsClient().testPushNotification(agentId, subscriptionId));
}
