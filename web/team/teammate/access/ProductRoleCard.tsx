/*
 * Shows the teammate's role in one product, either as plain text or as a group of radio buttons.
 * ProductRoleCard decides which, from who is looking and what they may change, and hands over to
 * the editable card with the suspension already worked out. A chosen role goes into the shared
 * draft through edit, while removing or suspending access goes through dialogs opened from the
 * card's menu.
 */
import { useId } from "react";
import { FieldGroup } from "@/design-system/field/FieldGroup";
import { RadioButton } from "@/design-system/radio-button/RadioButton";
import { Text } from "@/design-system/text/Text";
import { Delete } from "@/icons/lib/Delete";
import { LockBlack } from "@/icons/lib/LockBlack";
import { LockOpen } from "@/icons/lib/LockOpen";
import { getRoleLabel } from "@/people/role-labels";
import { findRoleOption, getRoleOptions, getSelectableRoles } from "@/services/accounts/products/product-role-options";
import { Product } from "@/services/accounts/products/products";
import { getShownRole, isSuspended } from "@/services/accounts/products/roles-by-product";
import { usePermission } from "@/services/permissions/use-permission";
import { ModalType } from "@/stores/admin";
import { menuOption } from "../../roles/menu-option";
import { openTeammateModal } from "../../roles/TeammateModals";
import styles from "../Teammate.module.css";
import { useTeammate } from "../teammate-context";
import { ProductAccessCard } from "./ProductAccessCard";

export function ProductRoleCard({ product }: { product: Product }) {
  const { account, saved, isMe, isOwner, editorRights } = useTeammate();
  const hasLegacyProducts = usePermission("AccessToLegacyProducts");
  if (product === Product.ZideVaz && hasLegacyProducts) return null;
  // Suspension is looked at for Quintaro alone, so a card for another product stays as it is when
  // the account is suspended.
  const suspended = product === Product.Quintaro && isSuspended(account);
  // Nobody edits their own role or the owner's here, whatever editorRights holds. Everyone else
  // needs the roleChange right for this very product.
  if (!isMe && !isOwner && editorRights[product]?.roleChange) {
    return <EditableProductRoleCard {...{ product, suspended }} />;
  }

  const role = product === Product.ZideVaz ? getShownRole(account) : saved.roles[product];
  // A role without a matching option leaves the description blank, unless the suspension text
  // takes its place.
  const option = findRoleOption(product, role);
  const own = suspended ? "Your access is suspended." : option?.meDescription;
  const others = suspended ? "This person access is suspended." : option?.agentDescription;
  return (
    <ProductAccessCard product={product}>
      <div>
        <Text as="div" bold>
          {getRoleLabel(role)}
        </Text>
        <Text className={styles.secondary}>{isMe ? own : others}</Text>
      </div>
    </ProductAccessCard>
  );
}

/**
 * Suspension disables the radio buttons but leaves the menu usable, since that is where access can
 * be restored or removed.
 */
function EditableProductRoleCard({ product, suspended }: { product: Product; suspended: boolean }) {
  const { account, values, edit, editorRights, editorRoles } = useTeammate();
  // The buttons of one card share this name and form one group. Without a unique name per card,
  // the browser would tie the radio buttons of different products together.
  const name = useId();
  const rights = editorRights[product];
  // The buttons compare options by reference, so findRoleOption has to return the same objects
  // that getRoleOptions lists. If it finds none, no button is checked.
  const chosen = findRoleOption(product, values.roles[product]);
  const selectable = getSelectableRoles(product, editorRoles[product]).map(({ key }) => key);

  const opening = (type: ModalType) => () => openTeammateModal(type, account.account_id, product);
  const actions = [menuOption("Remove access", Delete, opening(ModalType.RemoveAccess), "warning")];
  // At most one of these two entries is added, and unshift puts it above "Remove access".
  if (suspended && rights?.unsuspend)
    actions.unshift(menuOption("Unsuspend", LockOpen, opening(ModalType.UnsuspendTeammate)));
  if (!suspended && rights?.suspend)
    actions.unshift(menuOption("Suspend", LockBlack, opening(ModalType.SuspendTeammate)));

  // The handler passes edit the whole roles object, so the spread is what carries over the draft
  // roles of the other products.
  return (
    <ProductAccessCard product={product} actions={actions} tooltip={suspended ? "Suspended" : undefined}>
      <FieldGroup role="radiogroup" aria-label="Role">
        {getRoleOptions(product).map((option) => (
          <RadioButton
            key={option.value}
            name={name}
            description={option.description}
            checked={option === chosen}
            disabled={suspended || !selectable.includes(option.value)}
            onChange={() => edit("roles", { ...values.roles, [product]: option.value })}
          >
            {option.name}
          </RadioButton>
        ))}
      </FieldGroup>
    </ProductAccessCard>
  );
}
