/*
 * Asks for confirmation before a skill is deleted for good. ConfirmModal receives the deletion as
 * a callback, along with the messages for success and failure, and the parent removes the dialog
 * when onClose is called.
 */
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { Delete } from "@/icons/lib/Delete";
import { deleteWorkflow } from "@/services/workflows/workflows.update";
import type { Workflow } from "@/services/workflows/workflows-api.types";

interface DeleteCustomSkillDialogProps {
  /**
   * Named in the text and handed whole to deleteWorkflow.
   */
  workflow: Workflow;
  onClose: () => void;
}

export const DeleteCustomSkillDialog = ({ workflow, onClose }: DeleteCustomSkillDialogProps) => (
  <ConfirmModal
    title="Delete skill?"
    ariaLabel="Delete skill"
    kind="destructive"
    icon={Delete}
    confirmLabel="Delete skill"
    successMessage="Skill deleted."
    errorMessage="Couldn't delete this skill. Try again."
    onConfirm={() => deleteWorkflow(workflow)}
    onClose={onClose}
  >
    “{workflow.name}” will be removed from this AI Agent and your skills list. This can't be undone.
  </ConfirmModal>
);
