/*
 * Connects the discard dialog to the unsaved-changes store. Confirming sets the store's flag to
 * false and does nothing else here, so the edits themselves aren't touched.
 */
import { DiscardChangesModal } from "@/design-system/discard-changes-modal/DiscardChangesModal";
import { useUnsavedChangesStore } from "./unsaved-changes-store";

export function DiscardChangesContainer() {
  const { hasUnsavedChanges, setHasUnsavedChanges } = useUnsavedChangesStore();
  return (
    <DiscardChangesModal
      hasUnsavedChanges={hasUnsavedChanges}
      description="Your changes will be lost if you continue. Are you sure you want to discard them?"
      cancelLabel="Stay here"
      onConfirm={() => setHasUnsavedChanges(false)}
    />
  );
}
