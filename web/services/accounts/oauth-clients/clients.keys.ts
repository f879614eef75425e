/*
 * Builds the cache keys of OAuth clients; the list's key is a prefix of every single client's key,
 * so a match by prefix on the list reaches those records too.
 */
import { SSO } from "../accounts.keys";

export const oauthClientsKeys = {
  list: [SSO, "clients"],
  get: (id: string | null) => [SSO, "clients", "get", id],
  createWebhookManager: ["create-webhook-manager-client"],
};
