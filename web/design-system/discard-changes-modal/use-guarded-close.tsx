import { type ReactNode, useEffect, useState } from "react";
import { useCloseOnWayBack } from "../modal/use-close-on-way-back";
import { DiscardChangesModal } from "./DiscardChangesModal";
import { holdInput } from "./unsaved-changes";

interface GuardedCloseOptions {
  hasChanges: boolean;
  isSaving: boolean;
  onClose: () => void;
}

interface GuardedClose {
  /** For the dialog's `onClose`. It can't be closed while it saves. */
  close: (() => void) | undefined;
  /** To be rendered in the dialog. */
  question: ReactNode;
}

const isWayBack = ({ historyAction }: { historyAction: string }) => historyAction === "POP";

/** Asks before a dialog loses what was entered in it: on Escape, its close button and the browser's Back. */
export function useGuardedClose({ hasChanges, isSaving, onClose }: GuardedCloseOptions): GuardedClose {
  const [isAsking, setIsAsking] = useState(false);
  useEffect(() => (hasChanges ? holdInput() : undefined), [hasChanges]);
  useCloseOnWayBack(() => !isSaving && !hasChanges && onClose());
  return {
    close: isSaving ? undefined : () => (hasChanges ? setIsAsking(true) : onClose()),
    question: hasChanges && (
      <DiscardChangesModal
        hasUnsavedChanges={!isSaving}
        shouldBlockNavigation={isWayBack}
        discardRequest={isAsking ? { onCancel: () => setIsAsking(false) } : null}
        onConfirm={onClose}
      />
    ),
  };
}
