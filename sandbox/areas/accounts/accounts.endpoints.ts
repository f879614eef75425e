import { uniqBy } from "es-toolkit";
import { z } from "zod";
import type { Account, ExternalIdentity } from "@/services/accounts/accounts.types";
import type { OrganizationRole } from "@/services/accounts/roles.instance";
import { wire } from "../../core/endpoint";
import { accountsApi } from "../../services/accounts";
import { findAccount, findEditableAccount } from "./find-account";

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

export const endpoints = [
  accountsApi.get("/accounts", { response: wire<Account[]>(), handle: ({ workspace }) => workspace.accounts }),

  accountsApi.get("/accounts/:id", { response: wire<Account>(), handle: findAccount }),

  accountsApi.patch("/accounts/:id", {
    body: accountChanges,
    response: wire<Account>(),
    handle(request) {
      const account = findEditableAccount(request);
      account.name = request.body.name ?? account.name;
      account.properties = { ...account.properties, ...request.body.properties };
      return account;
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
      const kinds = uniqBy(roles, ({ product, role }) => `${product} ${role}`);
      return kinds.map(({ product, role, scope = "" }) => ({ product, role, scope }));
    },
  }),

  accountsApi.get("/country", {
    response: wire<{ country?: string }>(),
    handle: ({ workspace }) => ({ country: workspace.organization.company?.country }),
  }),
];
