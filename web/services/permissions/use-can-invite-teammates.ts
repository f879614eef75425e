import { AccountRole } from "../accounts/account-roles";
import { Product } from "../accounts/products/products";
import { PERMISSION_RULES, type PermissionInput } from "./permission-rules";
import { usePermissionInput } from "./use-permission";

/** What it takes to invite to each of the separate products. */
export const INVITATION_RULES = [
  [Product.Quintaro, PERMISSION_RULES.PerformQuintaroInvitations],
  [Product.Mirrowe, PERMISSION_RULES.PerformMirroweInvitations],
  [Product.Fernholt, PERMISSION_RULES.PerformFernholtInvitations],
] as const;

export function getInvitableProducts(input: PermissionInput): Product[] {
  if (PERMISSION_RULES.AccessToZideVazOnly(input)) {
    return PERMISSION_RULES.PerformZideVazInvitations(input) ? [Product.ZideVaz] : [];
  }
  return INVITATION_RULES.filter(([product, isAllowed]) => {
    const own = input.roles[product];
    if (!own || own.inactive || !input.products.includes(product)) return false;
    return isAllowed(input) || own.role === AccountRole.Inviter;
  }).map(([product]) => product);
}

/** For entries that only open the invitation. Doesn't suspend: false until the permissions are known. */
export function useCanInviteTeammates(): boolean {
  const { input } = usePermissionInput().state;
  return input !== null && getInvitableProducts(input).length > 0;
}
