import { useState } from "react";

interface DiscardOverlayOptions {
  /** The overlay is showing its form rather than the result. */
  isFormStep: boolean;
  isDirty: boolean;
  isPending?: boolean;
  onBack: () => void;
}

/** Asks before an overlay with a half-filled form is left. */
export function useDiscardOverlay({ isFormStep, isDirty, isPending = false, onBack }: DiscardOverlayOptions) {
  const [isDiscardModalOpen, setIsDiscardModalOpen] = useState(false);
  return {
    isDiscardModalOpen,
    onBackAttempt() {
      if (isPending) return;
      if (isFormStep && isDirty) setIsDiscardModalOpen(true);
      else onBack();
    },
    onConfirmDiscard() {
      setIsDiscardModalOpen(false);
      onBack();
    },
    onCloseDiscardModal: () => setIsDiscardModalOpen(false),
  };
}
