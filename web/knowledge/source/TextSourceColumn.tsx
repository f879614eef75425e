import type { ReactNode } from "react";
import { Button } from "@/design-system/button/Button";
import { DiscardChangesModal } from "@/design-system/discard-changes-modal/DiscardChangesModal";
import { useKnowledgePage } from "../navigation/use-knowledge-page";
import { useSourceModalClose } from "../navigation/use-source-modal-close";
import { SourceModalBody, SourceModalColumn } from "./SourceModalColumn";

interface TextSourceColumnProps {
  ariaLabel: string;
  titleNode: ReactNode;
  /** Before the save button. */
  actionsNode?: ReactNode;
  /** Absent for a reader. */
  saveButton?: {
    label: string;
    isSaving: boolean;
    savingText: string;
    /** Why the text can't be saved as it is. */
    problem?: string | null;
    onClick: () => void;
  };
  isChanged: boolean;
  /** Like `isChanged`, but current between renders too. */
  hasChanges: () => boolean;
  discardPrompt: string;
  /** For a source that isn't open on a route of its own. */
  onClose?: () => void;
  children: ReactNode;
}

/** The frame of a source that teammates write. It asks before it closes over unsaved text. */
export function TextSourceColumn({
  saveButton,
  actionsNode,
  isChanged,
  hasChanges,
  discardPrompt,
  onClose,
  children,
  ...column
}: TextSourceColumnProps) {
  const { navigateToKnowledgeRoot } = useKnowledgePage();
  const { requestClose, discardRequest } = useSourceModalClose({
    onClose,
    navigateAway: navigateToKnowledgeRoot,
    hasUnsavedChanges: hasChanges,
  });
  return (
    <SourceModalColumn
      {...column}
      onClose={requestClose}
      actionsNode={
        <>
          {actionsNode}
          {saveButton && (
            <Button
              kind="primary"
              size="sm"
              loading={saveButton.isSaving}
              loaderLabel={saveButton.savingText}
              disabled={!isChanged || Boolean(saveButton.problem)}
              tooltipContent={saveButton.problem}
              onClick={saveButton.onClick}
            >
              {saveButton.label}
            </Button>
          )}
        </>
      }
    >
      <SourceModalBody>{children}</SourceModalBody>
      <DiscardChangesModal
        hasUnsavedChanges={isChanged}
        shouldBlockNavigation={({ currentLocation, nextLocation }) =>
          currentLocation.pathname !== nextLocation.pathname && hasChanges()
        }
        description={discardPrompt}
        discardRequest={discardRequest}
      />
    </SourceModalColumn>
  );
}
