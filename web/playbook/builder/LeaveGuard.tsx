import { DiscardChangesModal } from "@/design-system/discard-changes-modal/DiscardChangesModal";
import { isBuilderExit } from "./saving/builder-exit";

/** Asks before a conversation or the text for a new one is lost. Its own exits take the skill along. */
export function LeaveGuard({ hasUnsavedChanges }: { hasUnsavedChanges: boolean }) {
  return (
    <DiscardChangesModal
      title="Discard this skill?"
      confirmLabel="Exit"
      cancelLabel="Keep creating"
      description="You'll lose your conversation and progress."
      hasUnsavedChanges={hasUnsavedChanges}
      shouldBlockNavigation={({ currentLocation, nextLocation, historyAction }) =>
        nextLocation.pathname !== currentLocation.pathname &&
        // Going back to where an earlier skill was saved isn't an exit of this one.
        (historyAction === "POP" || !isBuilderExit(nextLocation.state))
      }
    />
  );
}
