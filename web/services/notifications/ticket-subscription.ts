import { getConfig } from "@/foundation/config/config.instance";
import { unwrap } from "@/foundation/http/api-client";
import { BASENAME } from "@/foundation/links/strip-basename";
import { fernholtAgentQuery, ME } from "../fernholt/agents/agents.get";
import { fernholtAgentsClient } from "../fernholt/agents/agents.instance";
import { applicationSettingsQuery } from "../fernholt/application-settings.get";
import type { FernholtAgent } from "../fernholt/help-desk.types";
import { useNotificationSettingsStore } from "./use-notification-settings-store";
import { subscribeToWebPush } from "./web-push";

const getStore = useNotificationSettingsStore.getState;

/** The worker opens tickets only on its own origin and on those that its URL names. */
function getWorkerUrl(): string {
  const { zideVaz, fernholtAgentApp } = getConfig().web;
  const origins = [zideVaz, fernholtAgentApp].map((url) => ["origin", new URL(url).origin]);
  return `${BASENAME}/service-worker.js?${new URLSearchParams(origins)}`;
}

export const hasSubscription = ({ webpushSubscriptions = [] }: FernholtAgent, subscriptionId: string | undefined) =>
  webpushSubscriptions.some(({ ID }) => ID === subscriptionId);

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
  getStore().setTicketNotificationSubscriptionId(agentId, ID);
  await fernholtAgentQuery.invalidate(ME);
}

export async function unregisterTicketSubscription(): Promise<void> {
  const { agentId, subscriptionId } = await findOwnSubscription();
  if (!subscriptionId) return;
  await unwrap(fernholtAgentsClient().unregisterPushSubscription(agentId, subscriptionId));
  getStore().removeTicketNotificationSubscriptionId(agentId);
  await fernholtAgentQuery.invalidate(ME);
}

export async function sendTestTicketNotification(): Promise<void> {
  const { agentId, subscriptionId } = await findOwnSubscription();
  if (subscriptionId) await unwrap(fernholtAgentsClient().testPushNotification(agentId, subscriptionId));
}
