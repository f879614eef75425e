/*
 * Lists, registers and removes webhooks in the workspace, for chat admins. Newer webhooks belong
 * to an OAuth client and are reached through configuration actions, while the legacy ones live in
 * a list of their own under /v2/webhooks. A registration passes the body schema, the owner check,
 * the trigger check and the limit, in that order, before anything is stored.
 */
import { z } from "zod";
import { ConfigurationApiErrorType } from "@/services/configuration/configuration-api.error";
import type { LegacyWebhook } from "@/services/configuration/legacy-webhooks/legacy-webhooks.instance";
import {
  MAX_WEBHOOKS_PER_TRIGGER,
  type Webhook,
  type WebhookTrigger,
} from "@/services/configuration/webhooks/webhooks.types";
import { wire } from "../../core/endpoint";
import { newId } from "../../core/ids";
import { httpUrl, nonBlank, strings } from "../../core/schemas";
import { found, invalid, ServiceError } from "../../core/service-error";
import { configurationAction, quintaroApi, requireChatAdmin } from "../../services/quintaro";
import type { StoredWebhook } from "./api-access.state";
import { WEBHOOK_TRIGGERS } from "./webhook-triggers";

/**
 * Checks the shape of the filters, whatever the trigger; checkTrigger decides which of them fit
 * the action. Unknown keys are refused, the flags can be true or absent but not false, and
 * user_ids takes either values or exclude_values, not both.
 */
const filters = z.strictObject({
  author_type: z.enum(["customer", "agent"]).optional(),
  source_type: strings.min(1).optional(),
  only_my_chats: z.literal(true).optional(),
  chat_presence: z
    .strictObject({
      my_bots: z.literal(true).optional(),
      user_ids: z.union([z.strictObject({ values: strings }), z.strictObject({ exclude_values: strings })]).optional(),
    })
    .optional(),
});

/**
 * Drops the secret, the owner and the agent by naming them, so any field added to StoredWebhook
 * later goes out to clients unless it is named here too.
 */
const hideSecret = ({ secretKey: _, ownerClientId: _owner, agentId: _agent, ...webhook }: StoredWebhook): Webhook =>
  webhook;

/**
 * An action without a list refuses any entry for it: chat_access_updated with "tags" as data
 * fails, as it has no additional_data. Leaving the filters or data out passes for every known
 * trigger.
 */
function checkTrigger({ action, filters = {}, additional_data = [] }: Omit<Webhook, "id" | "url">): void {
  const trigger = WEBHOOK_TRIGGERS.find((known) => known.action === action);
  if (!trigger) throw invalid("The trigger is unknown");
  const isAllowed =
    Object.keys(filters).every((kind) => trigger.filters?.includes(kind)) &&
    additional_data.every((key) => trigger.additional_data?.includes(key));
  if (!isAllowed) throw invalid("The trigger has no such filter or data");
}

export const endpoints = [
  configurationAction("list_webhook_names", {
    authorize: requireChatAdmin,
    body: z.object({ version: z.literal("3.6") }),
    response: wire<WebhookTrigger[]>(),
    handle: () => WEBHOOK_TRIGGERS,
  }),

  configurationAction("list_webhooks", {
    authorize: requireChatAdmin,
    body: z.object({ owner_client_id: z.string() }),
    response: wire<Webhook[]>(),
    handle: ({ workspace, body }) =>
      workspace.webhooks.filter(({ ownerClientId }) => ownerClientId === body.owner_client_id).map(hideSecret),
  }),

  configurationAction("register_webhook", {
    authorize: requireChatAdmin,
    body: z.object({
      url: httpUrl,
      description: z.string(),
      action: z.string(),
      secret_key: nonBlank,
      owner_client_id: z.string(),
      type: z.literal("license"),
      filters: filters.optional(),
      additional_data: strings.optional(),
    }),
    response: wire<{ id: string }>(),
    // The type is taken out just to keep it from the stored webhook. What remains in the rest
    // object is both checked and saved.
    handle({ workspace, agent, body: { secret_key: secretKey, owner_client_id: ownerClientId, type: _, ...webhook } }) {
      if (!workspace.oauthClients.some(({ id }) => id === ownerClientId)) throw invalid("The owner is unknown");
      checkTrigger(webhook);
      // The limit holds for each pair of owner and action, so two clients can each fill the same
      // trigger.
      const siblings = workspace.webhooks.filter(
        (other) => other.ownerClientId === ownerClientId && other.action === webhook.action,
      );
      if (siblings.length >= MAX_WEBHOOKS_PER_TRIGGER)
        throw new ServiceError(ConfigurationApiErrorType.LimitReached, "The trigger has its most webhooks already");
      const id = newId();
      workspace.webhooks.push({ ...webhook, id, secretKey, ownerClientId, agentId: agent.id });
      return { id };
    },
  }),

  configurationAction("unregister_webhook", {
    authorize: requireChatAdmin,
    body: z.object({ id: z.string(), owner_client_id: z.string() }),
    // Both the id and the owner must match, so a client that names another client's webhook gets
    // the same answer as for an unknown id.
    handle({ workspace, body }) {
      const webhook = found(
        workspace.webhooks.find(({ id, ownerClientId }) => id === body.id && ownerClientId === body.owner_client_id),
        "Webhook",
      );
      workspace.webhooks = workspace.webhooks.filter((other) => other !== webhook);
    },
  }),

  quintaroApi.get("/v2/webhooks", {
    authorize: requireChatAdmin,
    response: wire<{ events: LegacyWebhook[] }>(),
    handle: ({ workspace }) => ({ events: workspace.legacyWebhooks }),
  }),

  quintaroApi.delete("/v2/webhooks/:id", {
    authorize: requireChatAdmin,
    // Legacy webhooks carry no owner check: the id alone picks the one to remove.
    handle({ workspace, params }) {
      const webhook = found(
        workspace.legacyWebhooks.find(({ id }) => id === params.id),
        "Webhook",
      );
      workspace.legacyWebhooks = workspace.legacyWebhooks.filter((other) => other !== webhook);
    },
  }),
];
