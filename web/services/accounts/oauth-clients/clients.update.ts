import { unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import { createListedOnce, toEntityList } from "@/foundation/query/create-listed-once";
import { createMutationHook } from "@/foundation/query/resource";
import { oauthClientsClient } from "./clients.instance";
import { oauthClientQuery, oauthClientsQuery } from "./clients.list";
import { type ClientScope, getClientIdentifier, type NewOAuthClient, type OAuthClient } from "./clients.types";

const isSame = (a: OAuthClient, b: OAuthClient) => getClientIdentifier(a) === getClientIdentifier(b);

const createClient = createListedOnce(toEntityList(oauthClientsQuery, getClientIdentifier), {
  create: (client: NewOAuthClient) => unwrap(oauthClientsClient().create(client)),
  isRequested: (made, { name, redirect_uri }) => made.name === name && made.redirect_uri === redirect_uri,
  update: (made, client) => unwrap(oauthClientsClient().update(getClientIdentifier(made), client)),
});

export const useCreateClient = createMutationHook({
  mutationFn: createClient,
  onSuccess: (created) =>
    oauthClientsQuery.update(undefined, (clients) =>
      clients.some((client) => isSame(client, created)) ? clients : [...clients, created],
    ),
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
