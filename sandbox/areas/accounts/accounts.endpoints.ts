/*
 * Answers requests about accounts, avatars, third-party sign-ins, roles and the business's country
 * from the sandbox's workspace. Reads of one account go through findAccount. Both kinds of change
 * go through findEditableAccount, alter the account it returns in place and then call
 * shareProfile. An avatar can be set by the general change or by the settings path, and both write
 * the same property.
 */
import { uniqBy } from "es-toolkit";
import { z } from "zod";
import { getRegions } from "@/foundation/regions/regions";
import type { Account, AccountOrganizationSettings, ExternalIdentity } from "@/services/accounts/accounts.types";
import { Product } from "@/services/accounts/products/products";
import type { OrganizationRole } from "@/services/accounts/products/roles.instance";
import { wire } from "../../core/endpoint";
import { accountsApi } from "../../services/accounts";
import { API_SCOPES } from "../api-access/api-scopes";
import { storeUpload } from "../files/files";
import { findAccount, findEditableAccount } from "./find-account";
import { shareProfile } from "./teammate-changes";

/**
 * The inner object is loose, so properties that aren't listed pass unchecked, while the outer one
 * drops unknown keys such as roles.
 */
const accountChanges = z.object({
  name: z.string().optional(),
  properties: z
    .looseObject({
      avatar_url: z.string(),
      active: z.boolean(),
      mfa: z.boolean(),
      quintaro: z.object({ suspended: z.boolean().optional() }),
    })
    .partial()
    .optional(),
});

const SETTINGS_PATH = "/accounts/:id/organization_settings/:organizationId";

/** Everybody may give a token or a client the scopes that exist. */
const toGrantedScopes = (product: Product, scope = "") =>
  product === Product.Accounts ? [scope, ...API_SCOPES].join(",") : scope;

/**
 * A missing avatar becomes null, because JSON would leave out an undefined field.
 */
const getSettings = ({ properties }: Account) => ({ avatar_url: properties.avatar_url ?? null });

export const endpoints = [
  accountsApi.get("/accounts", { response: wire<Account[]>(), handle: ({ workspace }) => workspace.accounts }),

  accountsApi.get("/accounts/:id", { response: wire<Account>(), handle: findAccount }),

  accountsApi.patch("/accounts/:id", {
    body: accountChanges,
    response: wire<Account>(),
    handle(request) {
      const account = findEditableAccount(request);
      account.name = request.body.name ?? account.name;
      // The merge is shallow: properties that aren't sent stay, but a sent quintaro object
      // replaces the stored one whole.
      account.properties = { ...account.properties, ...request.body.properties };
      shareProfile(request.backend, account);
      return account;
    },
  }),

  accountsApi.get(SETTINGS_PATH, {
    response: wire<AccountOrganizationSettings>(),
    handle: (request) => getSettings(findAccount(request)),
  }),

  accountsApi.patch(SETTINGS_PATH, {
    acceptsForm: true,
    body: z.union([z.object({ avatar: z.instanceof(File) }), z.object({ avatar_url: z.string().nullable() })]),
    response: wire<AccountOrganizationSettings>(),
    async handle(request) {
      const { backend, workspace, body } = request;
      const account = findEditableAccount(request);
      const url = "avatar" in body ? await storeUpload(workspace, body.avatar) : body.avatar_url;
      // A null clears the avatar. It is stored as undefined, and getSettings turns it back into
      // null for the answer.
      account.properties.avatar_url = url ?? undefined;
      shareProfile(backend, account);
      return getSettings(account);
    },
  }),

  accountsApi.get("/accounts/:id/external_identities", {
    response: wire<ExternalIdentity[]>(),
    handle: (request) => request.workspace.externalIdentities.get(findAccount(request).account_id) ?? [],
  }),

  accountsApi.get("/roles", {
    response: wire<OrganizationRole[]>(),
    handle({ workspace }) {
      const roles = workspace.accounts.flatMap((account) => account.roles);
      // A role that several accounts hold is listed once, with the scope of the first account that
      // has it.
      const kinds = uniqBy(roles, ({ product, role }) => `${product} ${role}`);
      return kinds.map(({ product, role, scope }) => ({ product, role, scope: toGrantedScopes(product, scope) }));
    },
  }),

  accountsApi.get("/country", {
    response: wire<{ country?: string }>(),
    handle({ workspace }) {
      const stored = workspace.organization.company?.country;
      // The stored country may be a code or a name, so "SE" is found by its code. Without a match,
      // country is undefined and drops out of the JSON.
      return { country: getRegions().find(({ code, name }) => stored === code || stored === name)?.code };
    },
  }),
];
