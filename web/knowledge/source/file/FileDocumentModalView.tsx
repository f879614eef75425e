/*
 * Shows the text of one document of an uploaded file as a markdown preview, which can't be edited
 * here. The name belongs to the file as a whole, so it comes from the source query and is renamed
 * through `useRenameSource`, while the text comes from the document query. Both queries suspend,
 * so the component renders only once their data is there.
 */
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { skillQuery } from "@/services/knowledge/skills.get";
import { documentQuery } from "@/services/knowledge/structure/source-document.get";
import { useRenameSource } from "@/services/knowledge/use-rename-source";
import { useKnowledgePage } from "../../navigation/use-knowledge-page";
import { MarkdownPreview } from "../preview/MarkdownPreview";
import { PreviewTag } from "../preview/PreviewTag";
import { SourceModalBody, SourceModalColumn } from "../SourceModalColumn";
import { SourceModalTitle } from "../SourceModalTitle";
import { FilePopoverDetails } from "./FilePopoverDetails";

interface FileDocumentModalViewProps {
  id: string;
  /**
   * One document within the source `id`; the document query needs both.
   */
  documentId: string;
  /** For a file that isn't open on a route of its own. */
  onClose?: () => void;
}

/** The text of a file. */
export function FileDocumentModalView({ id, documentId, onClose }: FileDocumentModalViewProps) {
  const { data: document } = documentQuery.useSuspenseQuery({ documentId, sourceId: id });
  const { data: source } = skillQuery.useSuspenseQuery(id);
  // Without this permission the title gets no `onSave` and stays a plain heading.
  const canManage = useCanManageAiAgents();
  const { navigateToKnowledgeRoot } = useKnowledgePage();
  // `displayName` goes into the title in place of `source.name`, so the hook decides which name is
  // shown while a rename is running.
  const { handleSaveName, isUpdatingSource, displayName } = useRenameSource({ id, name: source.name });
  return (
    <SourceModalColumn
      ariaLabel={source.name}
      onClose={onClose ?? navigateToKnowledgeRoot}
      actionsNode={<FilePopoverDetails id={id} />}
      titleNode={
        <SourceModalTitle
          sourceId={id}
          value={displayName}
          placeholder="Name"
          isSaving={isUpdatingSource}
          onSave={canManage ? handleSaveName : undefined}
        />
      }
    >
      <SourceModalBody>
        <PreviewTag skill={document} isFile />
        <MarkdownPreview>{document.content}</MarkdownPreview>
      </SourceModalBody>
    </SourceModalColumn>
  );
}
