import { useState } from "react";

interface Options {
  /** For a modal that isn't a route of its own. */
  onClose?: () => void;
  navigateAway: () => void;
  hasUnsavedChanges: () => boolean;
}

/**
 * Closes the modal of a source, but asks first when text would be lost. Pass `discardRequest` to
 * `DiscardChangesModal`, together with `hasUnsavedChanges` for a modal with a route: that blocks the navigation away.
 */
export function useSourceModalClose({ onClose, navigateAway, hasUnsavedChanges }: Options) {
  const [isAsking, setIsAsking] = useState(false);
  return {
    requestClose() {
      if (!onClose) navigateAway();
      else if (hasUnsavedChanges()) setIsAsking(true);
      else onClose();
    },
    discardRequest: isAsking && onClose ? { onCancel: () => setIsAsking(false), onConfirm: onClose } : undefined,
  };
}
