/*
 * Registers the routes that invite people, set their roles, remove them and hand over ownership.
 * Each route settles who is calling before it reads the body, so a caller without the right gets a
 * 403 even when the body is malformed. Invitations, role changes and removals go through
 * `requireManager`, which looks at a scope, while the transfer looks for the owner role itself.
 * Changes go straight into `backend.workspace`, with no step that undoes them if a later one
 * throws.
 */
import { AccountRole, AccountsScope } from "@/services/accounts/account-roles";
import type { Account, AccountRoleEntry } from "@/services/accounts/accounts.types";
import { Product } from "@/services/accounts/products";
import { SsoApiErrorType } from "@/services/accounts/sso-api.error";
import type { Backend } from "../../backend";
import { type Fields, getChoice, getObjects, getOptionalText, getText } from "../../fields";
import { ServiceError } from "../../service-error";
import { ensureAccount, setRole } from "../../workspace/accounts";
import { answer, readJson, type SandboxContext, type Service } from "../service";

interface Options {
  requireCaller: (c: SandboxContext) => Account;
  findAccount: (c: SandboxContext) => Account;
}

const findRole = ({ roles }: Account, product: Product): AccountRoleEntry | undefined =>
  roles.find((entry) => entry.product === product);

/** Who belongs to the organization, and with what roles. */
export function defineTeammates(service: Service, backend: Backend, { requireCaller, findAccount }: Options): void {
  // The right comes from the scope on the caller's entry for `Product.Accounts`, not from the
  // role's name, so an entry without a scope is refused as well.
  function requireManager(c: SandboxContext): Account {
    const caller = requireCaller(c);
    if (findRole(caller, Product.Accounts)?.scope?.includes(AccountsScope.ManageAccounts)) return caller;
    throw new ServiceError(SsoApiErrorType.AccessDenied, "Only admins may do this", { status: 403 });
  }

  // Entries are applied one by one: if the third has a role that `getChoice` rejects, the first
  // two are already set. Products that the body leaves out are not touched by this loop.
  function applyRoles(account: Account, body: Fields): void {
    for (const entry of getObjects(body, "roles")) {
      const role = getChoice(entry, "role", Object.values(AccountRole));
      const product = getChoice(entry, "product", Object.values(Product));
      // `NoRole` is passed on as undefined, the same as leaving the role out, which is how the
      // delete route ends access to one product.
      setRole(backend.workspace, account, product, role === AccountRole.NoRole ? undefined : role);
    }
  }

  async function invite(c: SandboxContext): Promise<Response> {
    requireManager(c);
    const body = await readJson(c);
    const account = ensureAccount(backend.workspace, getText(body, "email"), getOptionalText(body, "name"));
    applyRoles(account, body);
    return answer(c, account, 201);
  }
  service.post("/accounts", invite);
  service.post("/accounts:invite", invite);

  service.put("/accounts/:id/roles", async (c) => {
    requireManager(c);
    const account = findAccount(c);
    applyRoles(account, await readJson(c));
    return answer(c, account);
  });

  /** With a product in the body only the access to that one ends. */
  service.delete("/accounts/:id", async (c) => {
    requireManager(c);
    const account = findAccount(c);
    // Checked before the body is read, so it also stops a request that names just one product.
    // Only the role for `Product.Accounts` counts; owning another product doesn't block the
    // removal.
    if (findRole(account, Product.Accounts)?.role === AccountRole.Owner) {
      throw new ServiceError(SsoApiErrorType.Conflict, "The owner can't leave", { status: 409 });
    }
    const body = await readJson(c);
    const { workspace } = backend;
    // No product and `Product.ZideVaz` both remove the whole account. Any other value must be one
    // of the known products.
    if (body.product !== undefined && body.product !== Product.ZideVaz) {
      setRole(workspace, account, getChoice(body, "product", Object.values(Product)));
    } else {
      // Compares objects, not ids, so `findAccount` has to return the very object that this list
      // holds.
      workspace.accounts = workspace.accounts.filter((other) => other !== account);
    }
    return answer(c);
  });

  service.post("/accounts/me/transfer_ownership", async (c) => {
    const owner = requireCaller(c);
    if (findRole(owner, Product.Accounts)?.role !== AccountRole.Owner) {
      throw new ServiceError(SsoApiErrorType.AccessDenied, "Only the owner may do this", { status: 403 });
    }
    const id = getText(await readJson(c), "account_id");
    const heir = backend.workspace.accounts.find(({ account_id }) => account_id === id);
    if (!heir) throw new ServiceError(SsoApiErrorType.ResourceNotFound, "Account not found", { status: 404 });
    // `filter` makes a separate array first, so demoting an entry doesn't disturb the loop.
    // Products where the caller isn't the owner stay as they are.
    for (const entry of owner.roles.filter(({ role }) => role === AccountRole.Owner)) {
      entry.role = AccountRole.Admin;
      setRole(backend.workspace, heir, entry.product, AccountRole.Owner);
      // `setRole` isn't given a scope, so the heir's entry is looked up afterwards and takes over
      // the owner's. The former owner's entry keeps its scope here and changes only its role.
      const inherited = findRole(heir, entry.product);
      if (inherited) inherited.scope = entry.scope;
    }
    return answer(c);
  });
}
