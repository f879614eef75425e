import { unwrap } from "@/foundation/http/api-client";
import { createOnce } from "@/foundation/http/create-once";
import { createMutationHook } from "@/foundation/query/resource";
import { webhooksClient } from "./webhooks.instance";
import { webhooksQuery } from "./webhooks.list";
import type { NewWebhook } from "./webhooks.types";

const fetchWebhooks = (owner_client_id: string) => unwrap(webhooksClient().list({ owner_client_id }));

const registerWebhook = createOnce({
  create: (webhook: NewWebhook) => unwrap(webhooksClient().register(webhook)),
  // Without the secret.
  getKey: ({ action, url }) => `${action} ${url}`,
  getMark: async ({ owner_client_id: owner }) => (await fetchWebhooks(owner)).map(({ id }) => id),
  /** Each attempt has its own secret, so what an unanswered one has made is deleted. */
  async find({ owner_client_id, action, url }, earlierIds): Promise<undefined> {
    for (const { id, ...other } of await fetchWebhooks(owner_client_id)) {
      if (other.action === action && other.url === url && !earlierIds.includes(id))
        await unwrap(webhooksClient().unregister({ id, owner_client_id }));
    }
  },
});

export const useRegisterWebhook = createMutationHook({
  hasSecret: true,
  mutationFn: (webhook: NewWebhook) => registerWebhook(webhook),
  onSuccess({ id }, { secret_key: _, owner_client_id: owner, type: _type, ...webhook }) {
    webhooksQuery.update(owner, (webhooks) =>
      webhooks.some((other) => other.id === id) ? webhooks : [...webhooks, { ...webhook, id }],
    );
  },
});

export const useUnregisterWebhook = createMutationHook({
  mutationFn: (webhook: { id: string; owner_client_id: string }) => unwrap(webhooksClient().unregister(webhook)),
  onSuccess: (_, { id, owner_client_id: owner }) =>
    webhooksQuery.update(owner, (webhooks) => webhooks.filter((webhook) => webhook.id !== id)),
});
