import type { ReactNode } from "react";
import { DiscardChangesModal } from "@/design-system/discard-changes-modal/DiscardChangesModal";
import { DiscardConfirmModal } from "@/design-system/discard-overlay/DiscardConfirmModal";
import { OverlayView } from "@/design-system/discard-overlay/OverlayView";
import { useDiscardOverlay } from "@/design-system/discard-overlay/use-discard-overlay";
import { useEscapeToClose } from "@/design-system/discard-overlay/use-escape-to-close";

interface RecordOverlayProps {
  title: string;
  /** What is being made or changed, such as "webhook". */
  item: string;
  /** The record exists already. */
  isEdit?: boolean;
  /** False once the result is shown. */
  isFormStep: boolean;
  isDirty: boolean;
  isPending: boolean;
  onLeave: () => void;
  children: ReactNode;
}

/** A window-filling form that asks before it drops what was typed, and stays open while that is being saved. */
export function RecordOverlay({ title, item, isEdit = false, children, onLeave, ...state }: RecordOverlayProps) {
  const question = {
    title: isEdit ? "Discard changes?" : `Discard new ${item}?`,
    confirmLabel: isEdit ? "Discard changes" : `Discard ${item}`,
  };
  const reason = isEdit ? `Your changes to this ${item} haven't been saved.` : `This ${item} hasn't been created yet.`;
  const loss = `${reason} If you leave now, your changes will be lost.`;
  const discard = useDiscardOverlay({ ...state, onBack: onLeave });
  useEscapeToClose({
    isEnabled: state.isFormStep && !discard.isDiscardModalOpen,
    onClose: discard.onBackAttempt,
  });
  return (
    <OverlayView title={title} onClose={discard.onBackAttempt}>
      {children}
      <DiscardChangesModal
        {...question}
        description={loss}
        hasUnsavedChanges={state.isFormStep && state.isDirty}
        // The form leaves by itself with a replacement.
        shouldBlockNavigation={({ historyAction }) => historyAction !== "REPLACE"}
      />
      {discard.isDiscardModalOpen && (
        <DiscardConfirmModal
          ariaLabel={isEdit ? "Discard changes" : `Discard new ${item}`}
          {...question}
          onConfirm={discard.onConfirmDiscard}
          onClose={discard.onCloseDiscardModal}
        >
          {loss}
        </DiscardConfirmModal>
      )}
    </OverlayView>
  );
}
