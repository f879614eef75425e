import type { ReactNode } from "react";
import { DiscardConfirmModal } from "@/design-system/discard-overlay/DiscardConfirmModal";
import { OverlayView } from "@/design-system/discard-overlay/OverlayView";
import { useDiscardOverlay } from "@/design-system/discard-overlay/use-discard-overlay";
import { useEscapeToClose } from "@/design-system/discard-overlay/use-escape-to-close";

interface CreationOverlayProps {
  title: string;
  /** What is being made, such as "webhook". */
  item: string;
  /** False once the result is shown. */
  isFormStep: boolean;
  isDirty: boolean;
  isPending: boolean;
  onLeave: () => void;
  children: ReactNode;
}

/** A window-filling form that asks before it drops a half-filled record, and stays open while that is being made. */
export function CreationOverlay({ title, item, children, onLeave, ...state }: CreationOverlayProps) {
  const discard = useDiscardOverlay({ ...state, onBack: onLeave });
  useEscapeToClose({
    isEnabled: state.isFormStep && !discard.isDiscardModalOpen,
    onClose: discard.onBackAttempt,
  });
  return (
    <OverlayView title={title} onClose={discard.onBackAttempt}>
      {children}
      {discard.isDiscardModalOpen && (
        <DiscardConfirmModal
          ariaLabel={`Discard new ${item}`}
          title={`Discard new ${item}?`}
          confirmLabel={`Discard ${item}`}
          onConfirm={discard.onConfirmDiscard}
          onClose={discard.onCloseDiscardModal}
        >
          This {item} hasn't been created yet. If you leave now, your changes will be lost.
        </DiscardConfirmModal>
      )}
    </OverlayView>
  );
}
