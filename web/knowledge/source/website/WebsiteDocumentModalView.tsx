/*
 * Shows the content of one page as Markdown, with the details and the update button of its
 * website. Whether the website has further pages decides the rest: with several, the title is the
 * page's name without a save handler, and closing leads to the list of pages. With one, the dialog
 * stands for the whole source, whose name it shows and lets managers change. A page without a name
 * is treated like a single one, so that the title isn't blank.
 */
import { useLocation, useNavigate } from "react-router";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { skillQuery } from "@/services/knowledge/skills.get";
import { documentQuery } from "@/services/knowledge/structure/source-document.get";
import { structureQuery } from "@/services/knowledge/structure/source-structure.get";
import { useRenameSource } from "@/services/knowledge/use-rename-source";
import { useKnowledgePage } from "../../navigation/use-knowledge-page";
import { useUpdateWebsiteSource } from "../../navigation/use-update-website-source";
import { MarkdownPreview } from "../preview/MarkdownPreview";
import { PreviewTag } from "../preview/PreviewTag";
import { SourceModalBody, SourceModalColumn } from "../SourceModalColumn";
import { SourceModalTitle } from "../SourceModalTitle";
import { SourceModalUpdateButton } from "./SourceModalUpdateButton";
import { WebsitePopoverDetails } from "./WebsitePopoverDetails";

interface WebsiteDocumentModalViewProps {
  id: string;
  documentId: string;
  /** For a page that isn't open on a route of its own. */
  onClose?: () => void;
}

/** The text of one page of a website. */
export function WebsiteDocumentModalView({ id, documentId, onClose }: WebsiteDocumentModalViewProps) {
  // This query and the two below suspend, so `page`, `source` and `structure` are loaded in the
  // code after them.
  const { data: page } = documentQuery.useSuspenseQuery({ documentId, sourceId: id });
  const { data: source } = skillQuery.useSuspenseQuery(id);
  const { data: structure } = structureQuery.useSuspenseQuery(id);
  const canManageAiAgents = useCanManageAiAgents();
  const navigate = useNavigate();
  const { state } = useLocation();
  const { rootPath, currentReferrer, getReferrerState, navigateToKnowledgeRoot } = useKnowledgePage();
  const { handleSaveName, isUpdatingSource, displayName } = useRenameSource({ id, name: source.name });
  const { handleUpdate, isPending } = useUpdateWebsiteSource({ id, canManageAiAgents, onClose });
  // The source's own count of pages is as old as its record.
  const isOneOfMany = structure.document_count > 1 && Boolean(page.name);

  // Picks where closing leads; the order of the checks matters. For a named page among 8 it is the
  // website's list. For a single page it is the knowledge root, because the list would redirect
  // straight back to the page.
  function close() {
    // Comes first because a page without a route of its own must not navigate away from what is
    // around it.
    if (onClose) return onClose();
    // A referrer of "playground" skips the list, however many pages there are.
    if (!isOneOfMany || currentReferrer === "playground") return void navigateToKnowledgeRoot();
    // The referrer state goes along so that the list still has it, and the flag keeps the list
    // from animating in like a newly opened dialog.
    void navigate(`${rootPath}/websites/${id}`, { state: { ...getReferrerState(), skipSourceModalAnimation: true } });
  }

  return (
    <SourceModalColumn
      ariaLabel={isOneOfMany ? page.name : source.name}
      animated={!state?.skipSourceModalAnimation}
      onClose={close}
      titleNode={
        <SourceModalTitle
          sourceId={id}
          value={isOneOfMany ? page.name : displayName}
          placeholder="Name"
          isSaving={isUpdatingSource}
          onSave={canManageAiAgents && !isOneOfMany ? handleSaveName : undefined}
        />
      }
      actionsNode={
        <>
          <WebsitePopoverDetails id={id} />
          <SourceModalUpdateButton canManageAiAgents={canManageAiAgents} isPending={isPending} onClick={handleUpdate} />
        </>
      }
    >
      <SourceModalBody>
        <PreviewTag skill={page} />
        <MarkdownPreview baseUrl={page.url}>{page.content}</MarkdownPreview>
      </SourceModalBody>
    </SourceModalColumn>
  );
}
