import { useState } from "react";
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { RowMenu } from "@/design-system/table/RowMenu";
import { Delete } from "@/icons/lib/Delete";
import { Edit } from "@/icons/lib/Edit";
import { useDeleteSamlConfiguration } from "@/services/accounts/organizations/organizations.saml";
import type { SamlConfiguration } from "@/services/accounts/organizations/organizations.types";
import { SamlSettingsForm } from "./SamlSettingsForm";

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

export function SsoSetupMenu({ configuration, isInForce }: { configuration: SamlConfiguration; isInForce: boolean }) {
  const [dialog, setDialog] = useState<"edit" | "delete">();
  const close = () => setDialog(undefined);
  return (
    <>
      <RowMenu
        subject="SSO setup"
        actions={[
          { key: "edit", label: "Edit SSO setup", icon: Edit, onClick: () => setDialog("edit") },
          {
            key: "delete",
            label: "Delete SSO setup",
            icon: Delete,
            kind: "warning",
            disabled: isInForce,
            tooltipContent: isInForce ? "Switch to another login method first to delete it." : undefined,
            onClick: () => setDialog("delete"),
          },
        ]}
      />
      {dialog === "edit" && <SamlSettingsForm configuration={configuration} onClose={close} />}
      {dialog === "delete" && <DeleteSsoSetupModal onClose={close} />}
    </>
  );
}
