/*
 * Asks the owner to confirm leaving the website step without an address.
 */
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { noop } from "@/foundation/async/noop";

interface SkipWebsiteDialogProps {
  onSkip: () => void;
  /** The owner wants to add a website after all. */
  onReturn: () => void;
}

/**
 * Confirming only calls `onSkip`, and `onDone` does nothing, so the parent has to stop rendering
 * the dialog in both callbacks.
 */
export function SkipWebsiteDialog({ onSkip, onReturn }: SkipWebsiteDialogProps) {
  return (
    <ConfirmModal
      kind="discard"
      title="Continue without a website?"
      confirmLabel="Continue without it"
      cancelLabel="Add website"
      onConfirm={onSkip}
      onDone={noop}
      onClose={onReturn}
    >
      AI Agent learns from your website. Without one, it can't answer your customers' questions yet.
    </ConfirmModal>
  );
}
