import { z } from "zod";
import { AccountRole } from "@/services/accounts/account-roles";
import type { Account, AccountRoleEntry } from "@/services/accounts/accounts.types";
import { Product } from "@/services/accounts/products";
import { SsoApiErrorType } from "@/services/accounts/sso-api.error";
import { wire } from "../../core/endpoint";
import { emailAddress } from "../../core/schemas";
import { forbidden, found, ServiceError } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { accountsApi, requireAccountManager } from "../../services/accounts";
import { ensureAccount, setRole } from "./accounts";
import { findAccount } from "./find-account";

const productRoles = z.array(z.object({ role: z.enum(AccountRole), product: z.enum(Product) }));

const findRole = ({ roles }: Account, product: Product): AccountRoleEntry | undefined =>
  roles.find((entry) => entry.product === product);

const isOwner = (account: Account) => findRole(account, Product.Accounts)?.role === AccountRole.Owner;

function applyRoles(workspace: Workspace, account: Account, roles: z.output<typeof productRoles>): Account {
  for (const { product, role } of roles) {
    setRole(workspace, account, product, role === AccountRole.NoRole ? undefined : role);
  }
  return account;
}

export const endpoints = [
  accountsApi.post(["/accounts", "/accounts:invite"], {
    authorize: requireAccountManager,
    body: z.object({ email: emailAddress, name: z.string().optional(), roles: productRoles }),
    response: wire<Account>(),
    status: 201,
    handle: ({ workspace, body }) => applyRoles(workspace, ensureAccount(workspace, body.email, body.name), body.roles),
  }),

  accountsApi.put("/accounts/:id/roles", {
    authorize: requireAccountManager,
    body: z.object({ roles: productRoles }),
    response: wire<Account>(),
    handle: (request) => applyRoles(request.workspace, findAccount(request), request.body.roles),
  }),

  accountsApi.delete("/accounts/:id", {
    authorize: requireAccountManager,
    // With another product than this application, only the access to that product ends.
    body: z.object({ product: z.enum(Product).default(Product.ZideVaz) }),
    handle(request) {
      const { workspace, body } = request;
      const account = findAccount(request);
      if (isOwner(account)) throw new ServiceError(SsoApiErrorType.Conflict, "The owner can't leave", { status: 409 });
      if (body.product === Product.ZideVaz)
        workspace.accounts = workspace.accounts.filter((other) => other !== account);
      else setRole(workspace, account, body.product);
    },
  }),

  accountsApi.post("/accounts/me/transfer_ownership", {
    authorize({ account }) {
      if (!isOwner(account)) throw forbidden("Only the owner may do this");
    },
    body: z.object({ account_id: z.string() }),
    handle({ workspace, account: owner, body }) {
      const heir = found(
        workspace.accounts.find(({ account_id }) => account_id === body.account_id),
        "Account",
      );
      for (const entry of owner.roles.filter(({ role }) => role === AccountRole.Owner)) {
        entry.role = AccountRole.Admin;
        setRole(workspace, heir, entry.product, AccountRole.Owner);
        const inherited = findRole(heir, entry.product);
        if (inherited) inherited.scope = entry.scope;
      }
    },
  }),
];
