/*
 * Defines the cached queries for a client's webhooks and for the triggers on offer. The argument
 * of each is part of its key, so every owner and every version has its own entry.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { CONFIGURATION_API } from "../configuration-api.constants";
import { webhooksClient } from "./webhooks.instance";
import type { Webhook, WebhookTrigger } from "./webhooks.types";

export const TRIGGERS_VERSION = "3.6";

/** The webhooks that a client owns. */
export const webhooksQuery = createEntityQuery<Webhook[]>({
  getKey: (ownerClientId) => [CONFIGURATION_API, "webhooks", ownerClientId],
  fetch: (ownerClientId) => unwrap(webhooksClient().list({ owner_client_id: ownerClientId })),
  freshness: "minute",
});

/** The triggers of an API version. */
export const webhookTriggersQuery = createEntityQuery<WebhookTrigger[]>({
  // The extra "names" element keeps versions apart from the owner ids in the key above.
  getKey: (version) => [CONFIGURATION_API, "webhooks", "names", version],
  fetch: (version) => unwrap(webhooksClient().listNames({ version })),
  freshness: "fixed",
});
