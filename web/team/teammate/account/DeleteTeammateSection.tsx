/*
 * Offers to delete a teammate's account and asks for confirmation first. The link sets the current
 * modal in the admin store, and the section draws the dialog for as long as the store names it, so
 * closing goes through the store too.
 */
import { Button } from "@/design-system/button/Button";
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { SettingsSection } from "@/design-system/settings-form/SettingsForm";
import { Text } from "@/design-system/text/Text";
import { Delete } from "@/icons/lib/Delete";

import { useDeleteAccount } from "@/services/accounts/accounts.delete";
import type { Account } from "@/services/accounts/accounts.types";
import { Product } from "@/services/accounts/products/products";
import { ModalType, useAdminStore } from "@/stores/admin";
import { openTeammateModal } from "../../roles/TeammateModals";
import { getDisplayName } from "../../roles/teammate-identity";
import styles from "../Teammate.module.css";
import { useTeammate } from "../teammate-context";

export function DeleteTeammateSection() {
  // Deletion has no right of its own here: it hangs on roleChange for ZideVaz, so widening that
  // right also widens who can delete. The hooks stand above the early return because React needs
  // them to run in the same order on every render.
  const { account, editorRights } = useTeammate();
  const { currentModal, closeModal } = useAdminStore();
  // Nobody has this right over themselves, the owner, or somebody without a role.
  if (!editorRights[Product.ZideVaz]?.roleChange) return null;
  return (
    <SettingsSection title="Delete Teammate">
      <div className={styles.stack}>
        <Text>The teammate will be deleted from your organization and will lose access to Ruxo App.</Text>
        <Button kind="link" onClick={() => openTeammateModal(ModalType.DeleteTeammate, account.account_id)}>
          Delete teammate
        </Button>
      </div>
      {currentModal === ModalType.DeleteTeammate && <DeleteTeammateModal account={account} onClose={closeModal} />}
    </SettingsSection>
  );
}

/**
 * The promise from mutateAsync is returned to ConfirmModal, along with a message for either
 * outcome. It rejects when the deletion fails, so the failure isn't swallowed here.
 */
function DeleteTeammateModal({ account, onClose }: { account: Account; onClose: () => void }) {
  const { mutateAsync: deleteAccount } = useDeleteAccount();
  return (
    <ConfirmModal
      kind="destructive"
      icon={Delete}
      title="Delete teammate?"
      confirmLabel="Delete teammate"
      successMessage="Teammate deleted."
      errorMessage="Failed to delete teammate."
      onConfirm={() => deleteAccount(account.account_id)}
      onClose={onClose}
    >
      This will permanently remove <b>{getDisplayName(account)}</b> from your organization. They will lose access to
      Ruxo App immediately.
    </ConfirmModal>
  );
}
