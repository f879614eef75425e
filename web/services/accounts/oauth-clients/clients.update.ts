import { unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import { createListedOnce, toEntityList } from "@/foundation/query/create-listed-once";
import { createMutationHook } from "@/foundation/query/resource";
import { oauthClientsClient } from "./clients.instance";
import { oauthClientsKeys } from "./clients.keys";
import { oauthClientQuery, oauthClientsQuery } from "./clients.list";
import { type ClientScope, getClientIdentifier, type NewOAuthClient, type OAuthClient } from "./clients.types";
import { createWebhookManagerRequest, isWebhookManagerClient } from "./webhook-manager-client";

const isSame = (a: OAuthClient, b: OAuthClient) => getClientIdentifier(a) === getClientIdentifier(b);

const createClient = createListedOnce(toEntityList(oauthClientsQuery, getClientIdentifier), {
  create: (client: NewOAuthClient) => unwrap(oauthClientsClient().create(client)),
  isRequested: (made, { name, redirect_uri }) => made.name === name && made.redirect_uri === redirect_uri,
  update: (made, client) => unwrap(oauthClientsClient().update(getClientIdentifier(made), client)),
});

const listClient = (created: OAuthClient) =>
  oauthClientsQuery.update(undefined, (clients) =>
    clients.some((client) => isSame(client, created)) ? clients : [...clients, created],
  );

export const useCreateClient = createMutationHook({ mutationFn: createClient, onSuccess: listClient });

/** Creates the client that owns all webhooks, unless a colleague has done so since the list was read. */
export const useEnsureWebhookManager = createMutationHook<OAuthClient>({
  mutationKey: oauthClientsKeys.createWebhookManager,
  mutationFn: async (_, attempt) =>
    (await oauthClientsQuery.fetch()).find(isWebhookManagerClient) ??
    createClient(createWebhookManagerRequest(), attempt),
  onSuccess: listClient,
});

export const useUpdateClient = createMutationHook({
  mutationFn: ({ clientId, update }: { clientId: string; update: Partial<NewOAuthClient> }) =>
    unwrap(oauthClientsClient().update(clientId, update)),
  async onSuccess(saved, { clientId }) {
    oauthClientsQuery.update(undefined, (clients) =>
      clients.map((client) => (isSame(client, saved) ? { ...client, ...saved } : client)),
    );
    await oauthClientQuery.invalidate(clientId);
  },
});

export const useSetClientScopes = createMutationHook({
  mutationFn: ({ clientId, scopes }: { clientId: string; scopes: ClientScope[] }) =>
    unwrap(oauthClientsClient().setScopes(clientId, scopes)),
  async onSuccess(_, { clientId }) {
    await oauthClientQuery.invalidate(clientId);
    await oauthClientsQuery.invalidate();
  },
});

export const useDeleteClient = createMutationHook({
  mutationFn: ({ clientId }: { clientId: string }) => unwrapDeletion(oauthClientsClient().delete(clientId)),
  onSuccess(_, { clientId }) {
    oauthClientsQuery.update(undefined, (clients) =>
      clients.filter((client) => getClientIdentifier(client) !== clientId),
    );
    oauthClientQuery.remove(clientId);
  },
});
