/*
 * Opens and renders the access dialogs about one teammate, with the admin store as the link
 * between both halves. openTeammateModal writes the dialog type, the account ID and an optional
 * product to the store, and the mounted TeammateModals reads them back to pick the dialog.
 */
import { useState } from "react";
import { useUnmountEffect } from "@/foundation/react/use-unmount-effect";
import type { AccountRole } from "@/services/accounts/account-roles";
import { accountQuery } from "@/services/accounts/accounts.get";
import type { Product } from "@/services/accounts/products/products";
import { ModalType, useAdminStore } from "@/stores/admin";
import { InviteToProductModal } from "../invite/InviteToProductModal";
import { RemoveAccessModal } from "../invite/RemoveAccessModal";
import { SuspendTeammateModal, UnsuspendTeammateModal } from "../invite/SuspensionModals";

interface TeammateModalsProps {
  /**
   * Asked only when the invite dialog renders, for the product it invites to.
   */
  getDefaultRole: (product: Product) => AccountRole | undefined;
}

/**
 * Goes through getState instead of the hook, so event handlers can call it outside a render.
 */
export function openTeammateModal(type: ModalType, accountId: string, selectedProduct?: Product): void {
  useAdminStore.getState().openModal(type, { selectedAccountIds: [accountId], selectedProduct });
}

/**
 * The dialogs about a teammate's access. They belong to the screen, since their success replaces the row or card that
 * opened them. No dialog about a teammate outlives the screen.
 */
export function TeammateModals(props: TeammateModalsProps) {
  const accountId = useAdminStore((store) => store.selectedAccountIds[0]);
  // Reads the store at unmount, so it sees the selection of that moment and not of an earlier
  // render. With no account selected it leaves the store alone.
  useUnmountEffect(() => {
    const { selectedAccountIds, closeModal } = useAdminStore.getState();
    if (selectedAccountIds.length > 0) closeModal();
  });
  // The key remounts AccessModal for another account, which it needs because it looks up its
  // account only on mount.
  return accountId && <AccessModal key={accountId} accountId={accountId} {...props} />;
}

function AccessModal({ accountId, getDefaultRole }: TeammateModalsProps & { accountId: string }) {
  const { currentModal, selectedProduct: product, closeModal: onClose } = useAdminStore();
  // A deleted account leaves the cache before its dialog closes.
  const [account] = useState(() => accountQuery.find(accountId));
  if (!account) return null;
  switch (currentModal) {
    case ModalType.SuspendTeammate:
      return <SuspendTeammateModal {...{ account, onClose }} />;
    case ModalType.UnsuspendTeammate:
      return <UnsuspendTeammateModal {...{ account, onClose }} />;
    // This dialog and the invite dialog need a product; without one, nothing is rendered.
    case ModalType.RemoveAccess:
      return product && <RemoveAccessModal {...{ account, product, onClose }} />;
    case ModalType.SimplifiedInviteTeammate:
      return (
        product && <InviteToProductModal {...{ account, product, onClose }} defaultRole={getDefaultRole(product)} />
      );
    default:
      return null;
  }
}
