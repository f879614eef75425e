/*
 * Shows the confirmation for deleting a skill while the store holds a request for it. The request
 * names the workflow and brings a callback for the time after the deletion. The dialog's close and
 * leaving the page both go through the store's closeModal.
 */
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { useUnmountEffect } from "@/foundation/react/use-unmount-effect";
import { Delete } from "@/icons/lib/Delete";
import { workflowListItemQuery } from "@/services/workflows/workflows.get";
import { deleteWorkflow } from "@/services/workflows/workflows.update";
import { type PlaybookModal, useAutomationsStore } from "@/stores/automations";

function DeleteWorkflowModal({ modal, onClose }: { modal: PlaybookModal; onClose: () => void }) {
  const { workflowId: id, onSuccess } = modal;
  const workflow = workflowListItemQuery.useQuery(id).data;

  // The callback runs only once the deletion has succeeded. A failure rejects this promise first,
  // and the dialog receives the rejection.
  async function remove(): Promise<void> {
    await deleteWorkflow({ id, related_workflow_id: workflow?.related_workflow_id });
    onSuccess();
  }

  return (
    <ConfirmModal
      title="Delete this skill?"
      kind="destructive"
      icon={Delete}
      confirmLabel="Delete skill"
      successMessage="Skill deleted."
      errorMessage="Couldn't delete the skill."
      onConfirm={remove}
      onClose={onClose}
    >
      <b>{workflow?.name}</b> will stop running, and its runs can't be viewed any longer.
    </ConfirmModal>
  );
}

/** The dialogs that a list of skills opens through the store. */
export function PlaybookModals() {
  const { currentModal, closeModal } = useAutomationsStore((state) => state.playbook);
  // The store outlives this component, so a dialog left open would show again on the next visit.
  useUnmountEffect(closeModal);
  return currentModal && <DeleteWorkflowModal modal={currentModal} onClose={closeModal} />;
}
