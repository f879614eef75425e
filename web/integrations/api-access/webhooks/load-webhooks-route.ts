import { oauthClientsQuery } from "@/services/accounts/oauth-clients/clients.list";
import { findWebhookManagerClientId } from "@/services/accounts/oauth-clients/webhook-manager-client";
import { webhooksQuery } from "@/services/configuration/webhooks/webhooks.list";
import { ApiAccessTabId, guardApiAccessTab } from "../api-access-tabs";

/** What the loaders of the list and of the form have in common. Resolves to a redirect for those who may not enter. */
export async function loadWebhooksRoute(): Promise<Response | null> {
  const refusal = await guardApiAccessTab(ApiAccessTabId.WEBHOOKS);
  if (refusal) return refusal;
  const managerId = findWebhookManagerClientId(await oauthClientsQuery.ensure());
  if (managerId) void webhooksQuery.prefetch(managerId);
  return null;
}
