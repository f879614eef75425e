/*
 * Shows a floating bar while pages are selected and deletes them after a confirmation. The button
 * opens the dialog, confirming sends one of two requests, and `finish` then clears the selection
 * and closes the dialog. When the selection covers all pages, the source itself is removed instead
 * of its pages, and the texts and the navigation change to match.
 */
import { useState } from "react";
import { Button } from "@/design-system/button/Button";
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { FloatingPanel } from "@/design-system/floating-panel/FloatingPanel";
import { Text } from "@/design-system/text/Text";
import { countOf } from "@/foundation/format/numbers";
import { Delete } from "@/icons/lib/Delete";
import { useRemoveSkill } from "@/services/knowledge/skills.remove";
import { useRemoveDocuments } from "@/services/knowledge/structure/source-documents.remove";
import { useKnowledgePage } from "../../navigation/use-knowledge-page";
import { OtherAgentsLine } from "../../sources/delete/OtherAgentsLine";
import styles from "./CategoryView.module.css";

interface SelectedPagesBarProps {
  sourceId: string;
  selectedIds: ReadonlySet<string>;
  /** The pages of the source, whatever the search shows. */
  pagesCount: number;
  onDeleted: () => void;
}

export function SelectedPagesBar({ sourceId, selectedIds, pagesCount, onDeleted }: SelectedPagesBarProps) {
  // The dialog is mounted just while this is true, so each opening starts afresh.
  const [isAsking, setIsAsking] = useState(false);
  const { navigateToKnowledgeRoot } = useKnowledgePage();
  // Both mutations are used in their promise form, so that `onConfirm` can return a promise that
  // settles with the request.
  const { mutateAsync: removeSource } = useRemoveSkill();
  const { mutateAsync: removePages } = useRemoveDocuments();
  // Compares counts, not ids: 5 selected of 5 pages removes the source, 4 of 5 sends four document
  // ids. `pagesCount` must therefore cover the whole source; with the count of a search, selecting
  // all found pages would delete the rest too.
  const isWholeSource = selectedIds.size === pagesCount;
  const pages = countOf(selectedIds.size, "page");

  // Clearing the selection also hides the bar, whose visibility depends on the size of
  // `selectedIds`. The view is left just when the source went with its pages.
  function finish() {
    onDeleted();
    setIsAsking(false);
    if (isWholeSource) void navigateToKnowledgeRoot();
  }

  return (
    <>
      <FloatingPanel isVisible={selectedIds.size > 0} ariaLabel="Selected pages actions" className={styles.bar}>
        <Text as="div">
          <Text bold>
            {isWholeSource && "All "}
            {pages}
          </Text>{" "}
          selected
        </Text>
        <Button
          kind="text"
          size="sm"
          icon={Delete}
          aria-label="Delete save bar button"
          onClick={() => setIsAsking(true)}
        >
          Delete
        </Button>
      </FloatingPanel>
      {isAsking && (
        <ConfirmModal
          kind="destructive"
          icon={Delete}
          title={`Delete ${isWholeSource ? "all " : ""}${pages} from source?`}
          confirmLabel="Delete"
          successMessage={isWholeSource ? "Source deleted" : `${pages} deleted`}
          errorMessage={isWholeSource ? "Couldn't delete source" : "Couldn't delete pages"}
          onConfirm={() =>
            isWholeSource
              ? removeSource({ data: { id: sourceId } })
              : removePages({ data: { source_id: sourceId, document_ids: [...selectedIds] } })
          }
          onDone={finish}
          onClose={() => setIsAsking(false)}
        >
          The pages will be removed from the source and excluded from future updates.
          {isWholeSource && <OtherAgentsLine sourceId={sourceId} />}
        </ConfirmModal>
      )}
    </>
  );
}
