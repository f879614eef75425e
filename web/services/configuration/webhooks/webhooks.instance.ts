/*
 * Wraps the endpoints that list, register and unregister webhooks and list the trigger names. Each
 * method posts its argument unchanged as the JSON body, so callers must already use the service's
 * field names.
 */
import { singleton } from "@/foundation/config/singleton";
import { CONFIGURATION_PREFIX_3_6 } from "../configuration-api.constants";
import { createConfigurationClient } from "../create-configuration-client";
import type { NewWebhook, Webhook, WebhookTrigger } from "./webhooks.types";

export const webhooksClient = singleton(() => {
  const client = createConfigurationClient(CONFIGURATION_PREFIX_3_6);
  return {
    list: (json: { owner_client_id: string }) => client.post<Webhook[]>("list_webhooks", { json }),
    listNames: (json: { version: string }) => client.post<WebhookTrigger[]>("list_webhook_names", { json }),
    register: (json: NewWebhook) => client.post<{ id: string }>("register_webhook", { json }),
    // Takes the owner's client id besides the webhook's own id.
    unregister: (json: { id: string; owner_client_id: string }) => client.post("unregister_webhook", { json }),
  };
});
