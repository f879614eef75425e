import { type ReactNode, useEffect, useState } from "react";
import type { BlockerFunction } from "react-router";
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

/** What the page does by itself, such as the step after a save, goes through. */
const isByUser: BlockerFunction = ({ historyAction, currentLocation, nextLocation }) =>
  historyAction === "POP" ||
  (nextLocation.state?.isFromOutside === true && nextLocation.pathname !== currentLocation.pathname);

/**
 * Asks before a dialog loses what was entered in it: on Escape, its close button, the browser's Back, a notification and
 * a link that opens the desktop application.
 */
export function useGuardedClose({ hasChanges, isSaving, onClose }: GuardedCloseOptions): GuardedClose {
  const [isAsking, setIsAsking] = useState(false);
  useEffect(() => (hasChanges ? holdInput() : undefined), [hasChanges]);
  useCloseOnWayBack(() => !isSaving && !hasChanges && onClose());
  return {
    close: isSaving ? undefined : () => (hasChanges ? setIsAsking(true) : onClose()),
    question: hasChanges && (
      <DiscardChangesModal
        hasUnsavedChanges={!isSaving}
        shouldBlockNavigation={isByUser}
        discardRequest={isAsking ? { onCancel: () => setIsAsking(false) } : null}
        onConfirm={onClose}
      />
    ),
  };
}
