import { type ReactNode, useEffect, useRef } from "react";
import { type BlockerFunction, useBlocker } from "react-router";
import { DiscardConfirmModal } from "../discard-overlay/DiscardConfirmModal";
import { holdPage } from "./unsaved-changes";

/** The description for most forms. */
export const CHANGES_WILL_BE_LOST = "Your changes will be lost if you continue. Are you sure you want to discard them?";

interface DiscardChangesModalProps {
  hasUnsavedChanges?: boolean | null;
  title?: string;
  confirmLabel?: string;
  description?: ReactNode;
  cancelLabel?: string;
  onConfirm?: () => void;
  /** Selects which navigations are blocked; all of them by default. */
  shouldBlockNavigation?: (attempt: Parameters<BlockerFunction>[0]) => boolean | undefined;
  /** Asks for confirmation of an action other than navigation, such as closing an editor. */
  discardRequest?: { onConfirm?: () => void; onCancel?: () => void } | null;
}

/** Keeps somebody with unsaved changes from leaving the screen by accident. */
export function DiscardChangesModal({
  hasUnsavedChanges,
  title = "You have unsaved changes",
  confirmLabel = "Discard changes",
  description,
  cancelLabel,
  onConfirm,
  shouldBlockNavigation,
  discardRequest,
}: DiscardChangesModalProps) {
  const isArmed = hasUnsavedChanges === true;
  const blocker = useBlocker((attempt) => isArmed && shouldBlockNavigation?.(attempt) !== false);
  const isHeld = isArmed && blocker.state !== "proceeding";
  useEffect(() => (isHeld ? holdPage() : undefined), [isHeld]);
  // A form that is reset renders before the blocker has changed.
  const passed = useRef<typeof blocker>(undefined);
  function proceed() {
    if (blocker.state !== "blocked" || passed.current === blocker) return;
    passed.current = blocker;
    blocker.proceed();
  }
  useEffect(() => {
    // The save that was under way has ended.
    if (!isArmed) proceed();
  });

  if (blocker.state !== "blocked" && !discardRequest) return null;

  function discard() {
    onConfirm?.();
    if (blocker.state === "blocked") proceed();
    else discardRequest?.onConfirm?.();
  }

  function stay() {
    discardRequest?.onCancel?.();
    if (blocker.state === "blocked") blocker.reset();
  }

  return (
    <DiscardConfirmModal
      title={title}
      confirmLabel={confirmLabel}
      cancelLabel={cancelLabel}
      onConfirm={discard}
      onClose={stay}
    >
      {description}
    </DiscardConfirmModal>
  );
}
