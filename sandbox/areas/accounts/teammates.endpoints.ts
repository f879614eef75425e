/*
 * Handles invitations, role changes, removals and the transfer of ownership. A route's authorize
 * step judges the caller, and the handler then judges what is asked, such as making an admin or
 * removing the owner. Lists of roles run through applyRoles, which leaves the work on agents to
 * the functions of teammate-changes. The routes of mirroweApi invite and remove for a single
 * product.
 */
import { z } from "zod";
import { AccountRole, AccountsScope } from "@/services/accounts/account-roles";
import type { Account } from "@/services/accounts/accounts.types";
import { Product } from "@/services/accounts/products/products";
import { SsoApiErrorType } from "@/services/accounts/sso-api.error";
import type { Backend } from "../../core/backend";
import { wire } from "../../core/endpoint";
import { emailAddress } from "../../core/schemas";
import { forbidden, ServiceError } from "../../core/service-error";
import { accountsApi, getScopes, requireAccountManager } from "../../services/accounts";
import { mirroweApi } from "../../services/mirrowe";
import { belongsElsewhere, ensureAccount, setRole } from "./accounts";
import { findAccount } from "./find-account";
import { isAdminRole } from "./scopes";
import { deleteAccount, endAccess, setAppRole, setChatRole, setProductRole } from "./teammate-changes";

/**
 * Ownership changes hands only in transfer_ownership. NoRole stays allowed and means that access
 * ends.
 */
const assignableRole = z.enum(AccountRole).exclude(["Owner"]);
/**
 * Accounts is left out because its role decides who the owner is.
 */
const productRoles = z.array(z.object({ role: assignableRole, product: z.enum(Product).exclude(["Accounts"]) }));

const conflict = (message: string) => new ServiceError(SsoApiErrorType.Conflict, message, { status: 409 });

/**
 * The role in Accounts counts, not the one in chats or in the application, where the owner is an
 * admin after a transfer.
 */
const isOwner = ({ roles }: Account) =>
  roles.some(({ product, role }) => product === Product.Accounts && role === AccountRole.Owner);

/**
 * The owner is refused before the loop, so no part of the list is applied. Entries take effect in
 * order: an admin role for ZideVaz followed by Agent for Quintaro ends with an agent in chats,
 * while the reverse order ends with an admin. Products that aren't listed keep their role, unless
 * the one for ZideVaz reaches them.
 */
function applyRoles(backend: Backend, account: Account, roles: z.output<typeof productRoles>): Account {
  if (isOwner(account)) throw conflict("The owner's roles can't be changed");
  for (const { product, role } of roles) {
    if (role === AccountRole.NoRole) endAccess(backend, account, product);
    else setProductRole(backend, account, product, role);
  }
  return account;
}

function invite(backend: Backend, { email, name, roles }: z.output<typeof invitation>): Account {
  // Checked before ensureAccount, so a refused address leaves no account behind.
  if (belongsElsewhere(email)) throw conflict("The email address belongs to another organization");
  return applyRoles(backend, ensureAccount(backend.workspace, email, name), roles);
}

const invitation = z.object({ email: emailAddress, name: z.string().optional(), roles: productRoles });

export const endpoints = [
  accountsApi.post(["/accounts", "/accounts:invite"], {
    authorize(caller) {
      // The scope is enough to get in; callers without it have to be account managers.
      if (!getScopes(caller.account).includes(AccountsScope.PerformZideVazInvitations)) requireAccountManager(caller);
    },
    body: invitation,
    response: wire<Account>(),
    status: 201,
    handle({ backend, workspace, account, body }) {
      // Where everybody may invite, a member still can't make an admin or change a colleague's roles.
      const isKnown = workspace.accounts.some(({ email }) => email.toLowerCase() === body.email.toLowerCase());
      // Letter case was ignored in the comparison, so another spelling of a colleague's address
      // doesn't pass for a newcomer.
      if (isKnown || body.roles.some(({ role }) => isAdminRole(role))) requireAccountManager({ account });
      return invite(backend, body);
    },
  }),

  accountsApi.put("/accounts/:id/roles", {
    authorize: requireAccountManager,
    body: z.object({ roles: productRoles }),
    response: wire<Account>(),
    handle: (request) => applyRoles(request.backend, findAccount(request), request.body.roles),
  }),

  accountsApi.delete("/accounts/:id", {
    authorize: requireAccountManager,
    // With another product than this application, only the access to that product ends.
    body: z.object({ product: z.enum(Product).default(Product.ZideVaz) }),
    handle(request) {
      const { backend, body } = request;
      const account = findAccount(request);
      if (isOwner(account)) throw conflict("The owner can't leave");
      // A body without a product gets ZideVaz by default, so it deletes the whole account with its
      // sessions and agents.
      if (body.product === Product.ZideVaz) deleteAccount(backend, account);
      else endAccess(backend, account, body.product);
    },
  }),

  accountsApi.post("/accounts/me/transfer_ownership", {
    authorize({ account }) {
      if (!isOwner(account)) throw forbidden("Only the owner may do this");
    },
    body: z.object({ account_id: z.string() }),
    handle({ backend, workspace, account: owner, body }) {
      // The id comes from the body, so it is passed as if it were the path parameter that
      // findAccount reads.
      const heir = findAccount({ workspace, account: owner, params: { id: body.account_id } });
      setRole(workspace, owner, Product.Accounts, AccountRole.Member);
      // Also brings the former owner's role in chats down from Owner.
      setAppRole(backend, owner, AccountRole.Admin);
      setRole(workspace, heir, Product.Accounts, AccountRole.Owner);
      setAppRole(backend, heir, AccountRole.Admin);
      // Has to follow setAppRole, which sets the chat role to a mere admin's and would overwrite
      // this one.
      setChatRole(backend, heir, AccountRole.Owner);
    },
  }),

  mirroweApi.post("/zidevaz/teammates", {
    authorize: requireAccountManager,
    body: z.object({ email: emailAddress, role: assignableRole }),
    handle({ backend, body: { email, role } }) {
      // Takes the same path as other invitations, so the owner and addresses of other
      // organizations are refused here too.
      invite(backend, { email, roles: [{ product: Product.Mirrowe, role }] });
    },
  }),

  mirroweApi.delete("/zidevaz/teammates/:id", {
    authorize: requireAccountManager,
    // For a product without agents, endAccess would come down to this same call.
    handle: (request) => setRole(request.workspace, findAccount(request), Product.Mirrowe),
  }),
];
