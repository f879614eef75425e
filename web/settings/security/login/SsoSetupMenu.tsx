/*
 * Row menu for an existing SSO setup, offering edit and delete. Editing is handed to the parent
 * through onEdit, while deletion stays here: the menu item sets local state, which mounts a
 * confirmation modal, and confirming runs the delete mutation.
 */
import { useState } from "react";
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { RowMenu } from "@/design-system/table/RowMenu";
import { Delete } from "@/icons/lib/Delete";
import { Edit } from "@/icons/lib/Edit";
import { useDeleteSamlConfiguration } from "@/services/accounts/organizations/organizations.saml";

/**
 * Returning the mutation's promise from onConfirm lets ConfirmModal learn the outcome; this
 * component handles no errors itself.
 */
function DeleteSsoSetupModal({ onClose }: { onClose: () => void }) {
  const deleteSetup = useDeleteSamlConfiguration();
  return (
    <ConfirmModal
      kind="destructive"
      icon={Delete}
      title="Delete SSO setup?"
      confirmLabel="Delete setup"
      successMessage="Custom SSO setup deleted."
      logMessage="Failed to delete SAML configuration"
      errorMessage="Couldn't delete custom SSO setup."
      onConfirm={() => deleteSetup.mutateAsync()}
      onClose={onClose}
    >
      Custom SSO login will no longer be required, and all setup details will be deleted.
    </ConfirmModal>
  );
}

/**
 * `isInForce` blocks deletion while custom SSO is the active login method, and the tooltip then
 * says why. Editing stays possible in both cases.
 */
export function SsoSetupMenu({ isInForce, onEdit }: { isInForce: boolean; onEdit: () => void }) {
  const [isDeleting, setIsDeleting] = useState(false);
  return (
    <>
      <RowMenu
        subject="SSO setup"
        actions={[
          { key: "edit", label: "Edit SSO setup", icon: Edit, onClick: onEdit },
          {
            key: "delete",
            label: "Delete SSO setup",
            icon: Delete,
            kind: "warning",
            disabled: isInForce,
            tooltipContent: isInForce ? "Switch to another login method first to delete it." : undefined,
            // Only opens the modal. Nothing is deleted until the user confirms there.
            onClick: () => setIsDeleting(true),
          },
        ]}
      />
      {isDeleting && <DeleteSsoSetupModal onClose={() => setIsDeleting(false)} />}
    </>
  );
}
