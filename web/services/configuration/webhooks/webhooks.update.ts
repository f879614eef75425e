/*
 * Registers and unregisters webhooks and keeps the owner's cached list in step. A registration
 * goes through `createOrUndo`, which is given a way to find and remove a webhook that an attempt
 * left behind.
 */
import { unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import { createOrUndo } from "@/foundation/http/create-once";
import { findAdded, readIds, toEntityList } from "@/foundation/query/create-listed-once";
import { createMutationHook } from "@/foundation/query/resource";
import { webhooksClient } from "./webhooks.instance";
import { webhooksQuery } from "./webhooks.list";
import type { NewWebhook, Webhook } from "./webhooks.types";

/** The webhooks of one client. */
const listOf = (owner_client_id: string) =>
  toEntityList({ fetch: () => unwrap(webhooksClient().list({ owner_client_id })) }, ({ id }) => id);

/** Each attempt has its own secret. */
const registerWebhook = createOrUndo({
  create: (webhook: NewWebhook) => unwrap(webhooksClient().register(webhook)),
  // The ids listed here reach `undo` as `earlierIds`, so that it can tell a new webhook from an
  // older one with the same trigger and URL.
  getMark: ({ owner_client_id }) => readIds(listOf(owner_client_id)),
  async undo({ owner_client_id, action, url }, earlierIds) {
    // The listed records carry no secret, so the trigger and the URL have to identify the webhook.
    const isRequested = (other: Webhook) => other.action === action && other.url === url;
    const made = await findAdded(listOf(owner_client_id), earlierIds, isRequested);
    if (made) await unwrapDeletion(webhooksClient().unregister({ id: made.id, owner_client_id }));
  },
});

export const useRegisterWebhook = createMutationHook({
  hasSecret: true,
  mutationFn: (webhook: NewWebhook) => registerWebhook(webhook),
  // The secret, the owner and the type are taken out, so the cached entry has the shape of a
  // listed webhook and never holds the secret.
  onSuccess({ id }, { secret_key: _, owner_client_id: owner, type: _type, ...webhook }) {
    // The list may already contain the new webhook if it was fetched in the meantime; it is then
    // left as it is.
    webhooksQuery.update(owner, (webhooks) =>
      webhooks.some((other) => other.id === id) ? webhooks : [...webhooks, { ...webhook, id }],
    );
  },
});

export const useUnregisterWebhook = createMutationHook({
  mutationFn: (webhook: { id: string; owner_client_id: string }) =>
    unwrapDeletion(webhooksClient().unregister(webhook)),
  onSuccess: (_, { id, owner_client_id: owner }) =>
    webhooksQuery.update(owner, (webhooks) => webhooks.filter((webhook) => webhook.id !== id)),
});
