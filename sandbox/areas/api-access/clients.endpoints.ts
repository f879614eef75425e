/*
 * Manages the workspace's OAuth clients for accounts that hold the ManageApi scope. Handlers that
 * take an id go through findClient, which gives them the stored record, so they change the
 * workspace by writing to it. Scopes have their own route: the answers to listing, creating and
 * patching leave them out, and only reading a single client includes them.
 */
import { z } from "zod";
import { AccountsScope } from "@/services/accounts/account-roles";
import { type OAuthClient, OAuthClientType } from "@/services/accounts/oauth-clients/clients.types";
import { isSafeRedirectUri, splitRedirectUris } from "@/services/accounts/oauth-clients/redirect-uris";
import { wire } from "../../core/endpoint";
import { newId } from "../../core/ids";
import { nonBlank } from "../../core/schemas";
import { found } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { accountsApi, requireScope } from "../../services/accounts";
import { API_SCOPES, RETIRED_SCOPE } from "./api-scopes";

/**
 * One redirect_uri text can hold several addresses, and a single unsafe one rejects the whole
 * text. Creation needs all three fields, while a patch uses the partial form.
 */
const client = z.object({
  name: nonBlank,
  type: z.enum(OAuthClientType),
  redirect_uri: nonBlank.refine((text) => splitRedirectUris(text).every(isSafeRedirectUri), "has an unsafe address"),
});

/**
 * Makes a copy without the scopes, so the stored record keeps them.
 */
const withoutScopes = ({ scopes: _, ...record }: OAuthClient): OAuthClient => record;

const authorize = requireScope(AccountsScope.ManageApi);

const findClient = ({ oauthClients }: Workspace, id: string): OAuthClient =>
  found(
    oauthClients.find((record) => record.id === id),
    "Client",
  );

export const endpoints = [
  accountsApi.get("/clients", {
    authorize,
    response: wire<OAuthClient[]>(),
    handle: ({ workspace }) => workspace.oauthClients.map(withoutScopes),
  }),

  accountsApi.get("/clients/:id", {
    authorize,
    response: wire<OAuthClient>(),
    handle: ({ workspace, params }) => findClient(workspace, params.id),
  }),

  accountsApi.post("/clients", {
    authorize,
    body: client,
    response: wire<OAuthClient>(),
    status: 201,
    handle({ workspace, body }) {
      const id = newId();
      // Both id fields hold the same value, as in the sample clients. A new client starts without
      // scopes and gets them through the separate route.
      const created: OAuthClient = { ...body, id, client_id: id, scopes: [] };
      workspace.oauthClients.push(created);
      return withoutScopes(created);
    },
  }),

  accountsApi.patch("/clients/:id", {
    authorize,
    body: client.partial(),
    response: wire<OAuthClient>(),
    // Only the fields present in the body are written; the others keep their values.
    handle: ({ workspace, params, body }) => withoutScopes(Object.assign(findClient(workspace, params.id), body)),
  }),

  accountsApi.put("/clients/:id/scopes", {
    authorize,
    body: z.array(z.object({ scope: z.enum([...API_SCOPES, RETIRED_SCOPE]), required: z.boolean() })),
    // Replaces the list instead of merging, so an empty array takes all scopes away. The schema
    // also admits the retired scope, so a client that still holds it can be saved with it.
    handle({ workspace, params, body }) {
      findClient(workspace, params.id).scopes = body;
    },
  }),

  accountsApi.delete("/clients/:id", {
    authorize,
    handle({ workspace, params }) {
      // The lookup comes first, so an unknown id fails before anything is removed.
      const removed = findClient(workspace, params.id);
      workspace.oauthClients = workspace.oauthClients.filter((other) => other !== removed);
      // Webhooks go with their owner; otherwise they would keep delivering for a client that no
      // longer exists.
      workspace.webhooks = workspace.webhooks.filter(({ ownerClientId }) => ownerClientId !== removed.id);
    },
  }),
];
