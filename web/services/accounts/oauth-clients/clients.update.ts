/*
 * Creates, edits and deletes OAuth clients and sets their scopes, keeping the cached list and the
 * single records in step. Both ways of creating a client share `createClient` and `listClient`.
 * Edits that come with `opened` are first merged with what the service holds now, so that a
 * colleague's changes aren't simply overwritten. After a success, the handlers patch the list
 * where they know the outcome and invalidate what they don't.
 */
import { rebaseEdits } from "@/foundation/changes/apply-changes";
import { rebaseUpdate } from "@/foundation/changes/rebase-update";
import { unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import { createListedOnce, toEntityList } from "@/foundation/query/create-listed-once";
import { createMutationHook } from "@/foundation/query/resource";
import { oauthClientsClient } from "./clients.instance";
import { oauthClientsKeys } from "./clients.keys";
import { oauthClientQuery, oauthClientsQuery } from "./clients.list";
import { getClientIdentifier, type NewOAuthClient, type OAuthClient } from "./clients.types";
import { joinRedirectUris, splitRedirectUris } from "./redirect-uris";
import { createWebhookManagerRequest, isWebhookManagerClient } from "./webhook-manager-client";

/**
 * Goes by `client_id`, or by `id` for a client without one.
 */
const isSame = (a: OAuthClient, b: OAuthClient) => getClientIdentifier(a) === getClientIdentifier(b);

const createClient = createListedOnce(toEntityList(oauthClientsQuery, getClientIdentifier), {
  create: (client: NewOAuthClient) => unwrap(oauthClientsClient().create(client)),
  // The name and the whole redirect text must match, and the type isn't compared. The order of
  // URIs counts: "a b" is not the same request as "b a".
  isRequested: (made, { name, redirect_uri }) => made.name === name && made.redirect_uri === redirect_uri,
  update: (made, client) => unwrap(oauthClientsClient().update(getClientIdentifier(made), client)),
});

/**
 * Adds the client only if it isn't listed yet, since the creating mutations may also return one
 * that was there before. In that case the same array is handed back.
 */
const listClient = (created: OAuthClient) =>
  oauthClientsQuery.update(undefined, (clients) =>
    clients.some((client) => isSame(client, created)) ? clients : [...clients, created],
  );

export const useCreateClient = createMutationHook({ mutationFn: createClient, onSuccess: listClient });

/** Creates the client that owns all webhooks, unless a colleague has done so since the list was read. */
export const useEnsureWebhookManager = createMutationHook<OAuthClient>({
  mutationKey: oauthClientsKeys.createWebhookManager,
  // A manager that is already listed is returned as it is, and no creation is requested.
  mutationFn: async (_, attempt) =>
    (await oauthClientsQuery.fetch()).find(isWebhookManagerClient) ??
    createClient(createWebhookManagerRequest(), attempt),
  onSuccess: listClient,
});

interface ClientUpdate {
  clientId: string;
  update: NewOAuthClient;
  /** Absent for a client that nobody else can have changed. */
  opened?: NewOAuthClient;
}

/**
 * Turns the redirect text into a list, so that single URIs can be merged: "a b" becomes ["a",
 * "b"]. As one text, two people's additions would look like a conflict over the same value.
 */
const splitUris = ({ redirect_uri, ...client }: NewOAuthClient) => ({
  ...client,
  redirectUris: splitRedirectUris(redirect_uri),
});

export const useUpdateClient = createMutationHook({
  async mutationFn({ clientId, update, opened }: ClientUpdate) {
    // With nothing to compare against, the full update is sent without fetching the record.
    if (!opened) return unwrap(oauthClientsClient().update(clientId, update));
    const { redirectUris, ...changes } = await rebaseUpdate(
      splitUris(opened),
      splitUris(update),
      async () => splitUris(await oauthClientQuery.fetch(clientId)),
      clientId,
    );
    // Stays undefined if the merge returns no URIs, and JSON then drops the field, so the PATCH
    // doesn't touch it. An empty list is different: it is joined to an empty text.
    const redirect_uri = redirectUris && joinRedirectUris(redirectUris);
    return unwrap(oauthClientsClient().update(clientId, { ...changes, redirect_uri }));
  },
  async onSuccess(saved, { clientId }) {
    // The saved fields go over the listed ones, and fields that the response lacks survive.
    oauthClientsQuery.update(undefined, (clients) =>
      clients.map((client) => (isSame(client, saved) ? { ...client, ...saved } : client)),
    );
    // The record is fetched anew rather than patched.
    await oauthClientQuery.invalidate(clientId);
  },
});

interface ScopesUpdate {
  clientId: string;
  scopes: string[];
  /** Absent for a client that nobody else can have changed. */
  opened?: string[];
}

export const useSetClientScopes = createMutationHook({
  async mutationFn({ clientId, scopes, opened }: ScopesUpdate) {
    // Needed even without `opened`, because the `required` flags are known only from the stored
    // scopes. A record without scopes counts as having none.
    const { scopes: stored = [] } = await oauthClientQuery.fetch(clientId);
    // Scopes that users could refuse stay optional; new ones are required.
    const toClientScope = (scope: string) => stored.find((known) => known.scope === scope) ?? { scope, required: true };
    const names = stored.map(({ scope }) => scope);
    // `setScopes` replaces the whole list, so a scope missing here is taken away. If "a" is stored
    // with `required: false` and the granted names are "a" and "c", "a" is sent with false and "c"
    // with true.
    const granted = opened ? rebaseEdits(opened, scopes, names) : scopes;
    return unwrap(oauthClientsClient().setScopes(clientId, granted.map(toClientScope)));
  },
  async onSuccess(_, { clientId }) {
    // The response isn't used: both the record and the list are marked as outdated instead.
    await oauthClientQuery.invalidate(clientId);
    await oauthClientsQuery.invalidate();
  },
});

export const useDeleteClient = createMutationHook({
  mutationFn: ({ clientId }: { clientId: string }) => unwrapDeletion(oauthClientsClient().delete(clientId)),
  // Entries are matched by `getClientIdentifier`, so `clientId` must be that identifier. Given the
  // `id` of a client that also has a `client_id`, the list would keep the entry.
  onSuccess(_, { clientId }) {
    oauthClientsQuery.update(undefined, (clients) =>
      clients.filter((client) => getClientIdentifier(client) !== clientId),
    );
    oauthClientQuery.remove(clientId);
  },
});
