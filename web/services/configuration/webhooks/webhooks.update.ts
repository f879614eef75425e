import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { webhooksClient } from "./webhooks.instance";
import { webhooksQuery } from "./webhooks.list";
import type { NewWebhook } from "./webhooks.types";

export const useRegisterWebhook = createMutationHook({
  hasSecret: true,
  mutationFn: (webhook: NewWebhook) => unwrap(webhooksClient().register(webhook)),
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
