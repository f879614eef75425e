/*
 * Asks for confirmation before an API access item is deleted, and builds the texts from the item's
 * label. Confirming sets a flag for the analytics hook and starts the caller's deletion.
 */
import { useState } from "react";
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { Delete } from "@/icons/lib/Delete";
import { type ApiAccessItemType, useTrackApiAccessDeletionConfirmed } from "../use-track-integrations-analytics";

interface ApiAccessDeleteModalProps {
  itemType: ApiAccessItemType;
  /** What the item is called, such as "webhook". */
  label: string;
  /**
   * Shown as the body of the question.
   */
  description: string;
  onDelete: () => Promise<unknown>;
  onClose: () => void;
}

export function ApiAccessDeleteModal({ itemType, label, description, onDelete, onClose }: ApiAccessDeleteModalProps) {
  const [isConfirmed, setIsConfirmed] = useState(false);
  useTrackApiAccessDeletionConfirmed(itemType, isConfirmed);
  return (
    <ConfirmModal
      title={`Delete this ${label}?`}
      kind="destructive"
      icon={Delete}
      confirmLabel={`Delete ${label}`}
      successMessage={`${label.charAt(0).toUpperCase()}${label.slice(1)} deleted.`}
      errorMessage={`Couldn't delete the ${label}.`}
      onConfirm={() => {
        // Set before the deletion settles, so the flag stands for the confirmation and stays true
        // if the deletion fails.
        setIsConfirmed(true);
        return onDelete();
      }}
      onClose={onClose}
    >
      {description}
    </ConfirmModal>
  );
}
