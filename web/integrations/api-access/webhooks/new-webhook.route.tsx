/*
 * Serves the page for a new webhook, with a loader that checks access and starts loading what the
 * form needs.
 */
import type { RouteHandle } from "@/routing/titles/page-titles";
import { TRIGGERS_VERSION, webhookTriggersQuery } from "@/services/configuration/webhooks/webhooks.list";
import { loadWebhooksRoute } from "./load-webhooks-route";

export { NewWebhook as default } from "./NewWebhook";

export const handle: RouteHandle = {
  pageTitle: { title: "New webhook | Settings", description: "Tell your tools what happens in Ruxo." },
};

export async function loader(): Promise<Response | null> {
  const refusal = await loadWebhooksRoute();
  // Not awaited, so the form opens without waiting for the triggers. It is skipped when the
  // visitor is redirected anyway.
  if (!refusal) void webhookTriggersQuery.prefetch(TRIGGERS_VERSION);
  return refusal;
}
