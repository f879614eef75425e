import { useEffect } from "react";
import { useNavigate } from "react-router";
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { Delete } from "@/icons/lib/Delete";
import { type ModalType, useAdminStore } from "@/stores/admin";

interface DeleteTeamModalProps {
  type: typeof ModalType.DeleteChattingTeam | typeof ModalType.DeleteTicketingTeam;
  listPath: string;
  /** Follows the team's name. */
  consequences: string;
  onDelete: (teamId: string) => Promise<unknown>;
}

/** Shows while `useAdminStore` names this modal and a team. */
export function DeleteTeamModal({ type, listPath, consequences, onDelete }: DeleteTeamModalProps) {
  const { currentModal, deleteTeamId, deleteTeamName, closeModal } = useAdminStore();
  const navigate = useNavigate();
  // The store outlives the page, and the question must not return with the next visit.
  useEffect(
    () => () => {
      if (useAdminStore.getState().currentModal === type) closeModal();
    },
    [type, closeModal],
  );
  if (currentModal !== type || deleteTeamId === null) return null;
  return (
    <ConfirmModal
      kind="destructive"
      icon={Delete}
      title="Delete team?"
      confirmLabel="Delete team"
      successMessage="Team deleted."
      errorMessage="Failed to delete team."
      onConfirm={() => onDelete(deleteTeamId)}
      onClose={closeModal}
      onDone={() => {
        closeModal();
        void navigate(listPath);
      }}
    >
      <strong>{deleteTeamName}</strong> {consequences}
    </ConfirmModal>
  );
}
