/*
 * Lists the teammate's products as cards, those with a role first and those without one after
 * them. The saved roles decide the split, not the draft, so a card doesn't move while its role is
 * being edited.
 */
import { partition } from "es-toolkit";
import { SettingsSection } from "@/design-system/settings-form/SettingsForm";
import { ProductRoleOptions } from "@/services/accounts/products/product-role-options";
import { Product } from "@/services/accounts/products/products";
import { usePermission } from "@/services/permissions/use-permission";
import { hasRole } from "../../roles/editor-rights";
import { useTeammate } from "../teammate-context";
import { OwnNoAccessCard, TeammateNoAccessCard } from "./NoAccessCards";
import { ProductRoleCard } from "./ProductRoleCard";

export function ProductRolesSection() {
  const { saved, isMe } = useTeammate();
  const hasSingleRole = usePermission("AccessToZideVazOnly");
  // A product without a saved entry gets no card at all. ZideVaz appears only under the
  // single-role permission, which also changes the section's title.
  const products = (Object.keys(ProductRoleOptions) as Product[]).filter(
    (product) => saved.roles[product] && (hasSingleRole || product !== Product.ZideVaz),
  );
  // Partition keeps the order of ProductRoleOptions within both groups.
  const [joined, others] = partition(products, (product) => hasRole(saved.roles[product]));
  const NoAccessCard = isMe ? OwnNoAccessCard : TeammateNoAccessCard;
  return (
    <SettingsSection title={hasSingleRole ? "Role" : "Roles and permissions"}>
      {joined.map((product) => (
        <ProductRoleCard key={product} product={product} />
      ))}
      {others.map((product) => (
        <NoAccessCard key={product} product={product} />
      ))}
    </SettingsSection>
  );
}
