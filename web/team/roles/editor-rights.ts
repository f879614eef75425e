/*
 * Computes what a viewer may do to a teammate, product by product. The roles of both accounts are
 * first put into maps; getRights then compares their ranks, getGranted turns the outcome and the
 * permissions into a partial set of rights, and getRights fills the gaps with false and applies
 * the limits on oneself. The hook only supplies the loaded accounts, the products and the
 * permission check, and memoizes the result.
 */
import { useMemo } from "react";
import { AccountRole } from "@/services/accounts/account-roles";
import { accountQuery } from "@/services/accounts/accounts.get";
import type { Account } from "@/services/accounts/accounts.types";
import { getRoleRank } from "@/services/accounts/products/product-role-options";
import { Product } from "@/services/accounts/products/products";
import { getRolesByProduct, isAccountOwner, isSuspended } from "@/services/accounts/products/roles-by-product";
import type { Permission } from "@/services/permissions/permissions";
import { usePermissionResolver } from "@/services/permissions/use-permission";

/** An account's role in each product of the organization; `NoRole` where it has none. */
export type ProductRoleMap = Partial<Record<Product, AccountRole>>;

export interface ProductRights {
  edit: boolean;
  roleChange: boolean;
  suspend: boolean;
  unsuspend: boolean;
  invite: boolean;
}

/** What the viewer may do to a teammate. A product without an entry grants nothing. */
export type EditorRights = Partial<Record<Product, ProductRights>>;

const NO_RIGHTS: ProductRights = { edit: false, roleChange: false, suspend: false, unsuspend: false, invite: false };

/**
 * As a type guard it also narrows away undefined, so both a missing role and `NoRole` count as
 * having none.
 */
export const hasRole = (role: AccountRole | undefined): role is AccountRole =>
  role !== undefined && role !== AccountRole.NoRole;

/**
 * Accounts is added to whatever the caller asks for. A requested product that the account lacks
 * becomes `NoRole`, while a product not asked for has no key at all.
 */
export function getProductRoleMap(account: Account, products: readonly Product[]): ProductRoleMap {
  const roles = getRolesByProduct(account);
  return Object.fromEntries(
    [Product.Accounts, ...products].map((product) => [product, roles[product]?.role ?? AccountRole.NoRole]),
  );
}

interface EditorRightsInput {
  viewer: Account;
  target: Account;
  products: readonly Product[];
  can: (permission: Permission) => boolean;
}

export function getEditorRights({ viewer, target, products, can }: EditorRightsInput): EditorRights {
  const viewerRoles = getProductRoleMap(viewer, products);
  const targetRoles = getProductRoleMap(target, products);
  // The same person is recognized by e-mail address, compared exactly, including capitals.
  const isSelf = viewer.email === target.email;
  const isTargetOwner = isAccountOwner(target);

  // Returns just the rights that a product knows; those left out become false in getRights. What
  // it says about `roleChange` and `invite` isn't final, since getRights narrows both afterwards.
  function getGranted(product: Product, outranks: boolean): Partial<ProductRights> {
    const isMember = hasRole(targetRoles[product]);
    switch (product) {
      case Product.Accounts:
        return { edit: (can("ManageAccounts") && !isTargetOwner) || isSelf };
      case Product.Quintaro: {
        // A suspended viewer, or one without a chat role, gets nothing here, not even `edit` on
        // their own account.
        if (!can("ViewQuintaroTeammates") || !hasRole(viewerRoles[product]) || isSuspended(viewer)) return {};
        // Rank limits only what depends on `manages`. An administrator facing a viceowner
        // therefore still gets `unsuspend` and `invite` if the permissions allow, but neither
        // `edit` nor `suspend`.
        const manages = can("ManageQuintaroTeammates") && outranks;
        return {
          edit: isMember && !isSuspended(target) && (manages || isSelf),
          roleChange: isMember && can("ManageQuintaroTeammateRole"),
          suspend: !isSelf && manages,
          unsuspend: !isSelf && can("ManageQuintaroSubscription"),
          invite: can("PerformQuintaroInvitations"),
        };
      }
      case Product.Fernholt: {
        const roleChange = can("ManageFernholtTeammateRole");
        // Editing somebody else's ticket settings takes both permissions and sufficient rank,
        // whereas members edit their own without either permission.
        const manages = roleChange && outranks && can("ManageOtherTeammatesTicketingSettings");
        return { edit: isMember && (manages || isSelf), roleChange, invite: can("PerformFernholtInvitations") };
      }
      case Product.Mirrowe:
        return { roleChange: can("ManageMirroweTeammateRole"), invite: can("PerformMirroweInvitations") };
      // Membership isn't asked for here, so viewers get `edit` on themselves even with `NoRole`.
      case Product.ZideVaz: {
        const roleChange = can("ManageZideVazTeammates");
        return { edit: (roleChange && outranks) || isSelf, roleChange, invite: can("PerformZideVazInvitations") };
      }
      default:
        return {};
    }
  }

  function getRights(product: Product): ProductRights {
    const viewerRank = getRoleRank(product, viewerRoles[product]);
    const targetRank = getRoleRank(product, targetRoles[product]);
    // A lower number is a higher rank, and equal ranks suffice: an administrator outranks another
    // administrator but not a viceowner. A missing rank on either side makes it false, and so does
    // a target who owns the account.
    const outranks = viewerRank !== undefined && targetRank !== undefined && viewerRank <= targetRank && !isTargetOwner;
    const rights = { ...NO_RIGHTS, ...getGranted(product, outranks) };
    // Applied after the product rules, so none of them can let viewers change their own role or
    // invite themselves.
    return { ...rights, roleChange: rights.roleChange && outranks && !isSelf, invite: rights.invite && !isSelf };
  }

  return Object.fromEntries([Product.Accounts, ...products].map((product) => [product, getRights(product)]));
}

/** Suspends until both accounts and the viewer's permissions are loaded. */
export function useEditorRights(accountId: string): EditorRights {
  const { resolver: can, input } = usePermissionResolver();
  // Called without an ID, the query gives the viewer's own account.
  const viewer = accountQuery.useSuspenseQuery().data;
  const target = accountQuery.useSuspenseQuery(accountId).data;
  return useMemo(
    () => getEditorRights({ viewer, target, products: input.products, can }),
    [viewer, target, input, can],
  );
}

/** Whether the viewer may change the teammate's settings of chats or tickets. */
export const canEditSettings = (rights: EditorRights, product: Product): boolean =>
  Boolean(rights[product]?.edit || rights[Product.ZideVaz]?.edit);
