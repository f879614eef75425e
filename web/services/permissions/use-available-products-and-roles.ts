import { useMemo } from "react";
import { AccountRole } from "../accounts/account-roles";
import { getSelectableRoles, type SelectableRole } from "../accounts/products/product-role-options";
import { Product } from "../accounts/products/products";
import type { PermissionInput } from "./permission-rules";
import { getInvitableProducts } from "./use-can-invite-teammates";
import { usePermissionResolver } from "./use-permission";

export interface ProductInvitation {
  role: AccountRole;
  selectableRoles: SelectableRole[];
  isSelected: boolean;
  /** The viewer is only an inviter, so an admin has to approve whoever they invite. */
  isRequestMode: boolean;
}

export type AvailableProductsAndRoles = Partial<Record<Product, ProductInvitation>>;

function getAvailableProductsAndRoles(input: PermissionInput): AvailableProductsAndRoles {
  const available: AvailableProductsAndRoles = {};
  const isOwner = input.roles[Product.Accounts]?.role === AccountRole.Owner;
  for (const product of getInvitableProducts(input)) {
    const selectableRoles = getSelectableRoles(product, isOwner ? AccountRole.Owner : input.roles[product]?.role);
    const usual = selectableRoles.find(({ key }) => key === AccountRole.Agent) ?? selectableRoles.at(-1);
    if (!usual) continue;
    const isRequestMode = input.roles[product]?.role === AccountRole.Inviter;
    available[product] = { role: usual.key, selectableRoles, isSelected: true, isRequestMode };
  }
  return available;
}

/** The products that the viewer may invite to, with the roles that they may give. Suspends until that is known. */
export function useAvailableProductsAndRoles() {
  const { input } = usePermissionResolver();
  return useMemo(() => {
    const availableProductsAndRoles = getAvailableProductsAndRoles(input);
    return { availableProductsAndRoles, canInviteTeammates: Object.keys(availableProductsAndRoles).length > 0 };
  }, [input]);
}
