/*
 * Fills the source dialog for a whole website: title, search field, details and update button,
 * with the pages by category below. It owns the search text, which the field in the header writes
 * and the category view reads and can clear. It also builds the paths of the pages, from the root
 * path of the knowledge page and the source id. If the website has a single page, it redirects to
 * that page instead.
 */
import { useState } from "react";
import { useLocation } from "react-router";
import { SearchInput } from "@/design-system/search-input/SearchInput";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { skillQuery } from "@/services/knowledge/skills.get";
import { structureQuery } from "@/services/knowledge/structure/source-structure.get";
import { useRenameSource } from "@/services/knowledge/use-rename-source";
import { useKnowledgePage } from "../../navigation/use-knowledge-page";
import { useUpdateWebsiteSource } from "../../navigation/use-update-website-source";
import { FirstDocumentRedirect, useFirstDocumentId } from "../FirstDocumentRedirect";
import { SourceModalBody, SourceModalColumn } from "../SourceModalColumn";
import { SourceModalTitle } from "../SourceModalTitle";
import { CategoryView } from "./CategoryView";
import { SourceModalUpdateButton } from "./SourceModalUpdateButton";
import { WebsitePopoverDetails } from "./WebsitePopoverDetails";

/** All pages of a website. A website of one page opens that page. */
export function WebsiteCategoryModalView({ id }: { id: string }) {
  const { data: structure } = structureQuery.useSuspenseQuery(id);
  const { data: source } = skillQuery.useSuspenseQuery(id);
  // Can be undefined. The list is shown then, even for a single page.
  const firstDocumentId = useFirstDocumentId(id);
  const canManageAiAgents = useCanManageAiAgents();
  const { rootPath, navigateToKnowledgeRoot } = useKnowledgePage();
  // A page that closes back to this list sets `skipSourceModalAnimation`, so that the dialog
  // doesn't animate in again.
  const { state } = useLocation();
  // Kept here because the field sits in the header and the results in the body.
  const [query, setQuery] = useState("");
  const { handleSaveName, isUpdatingSource, displayName } = useRenameSource({ id, name: source.name });
  const { handleUpdate, isPending } = useUpdateWebsiteSource({ id, canManageAiAgents });

  // Stays below the hooks, because React needs the same hooks in each render and the count can
  // change between renders, for example from 1 to 12 after an update. The redirect needs a known
  // first document as well as the count.
  if (structure.document_count === 1 && firstDocumentId !== undefined)
    return <FirstDocumentRedirect sourceId={id} segment="websites" />;
  // Document ids are encoded in the path, since a slash in one would otherwise split it into more
  // route segments. `onSave` is left out for users who can't manage agents.
  return (
    <SourceModalColumn
      ariaLabel={source.name}
      animated={!state?.skipSourceModalAnimation}
      onClose={navigateToKnowledgeRoot}
      titleNode={
        <SourceModalTitle
          sourceId={id}
          value={displayName}
          placeholder="Name"
          isSaving={isUpdatingSource}
          onSave={canManageAiAgents ? handleSaveName : undefined}
        />
      }
      centerNode={
        <SearchInput
          ariaLabel="Search websites"
          placeholder="Search"
          size="sm"
          showClearIcon
          value={query}
          onChange={setQuery}
        />
      }
      actionsNode={
        <>
          <WebsitePopoverDetails id={id} />
          <SourceModalUpdateButton canManageAiAgents={canManageAiAgents} isPending={isPending} onClick={handleUpdate} />
        </>
      }
    >
      <SourceModalBody fill>
        <CategoryView
          sourceId={id}
          buildDocumentPath={(documentId) => `${rootPath}/websites/${id}/${encodeURIComponent(documentId)}`}
          searchControl={{ query, onChange: setQuery }}
        />
      </SourceModalBody>
    </SourceModalColumn>
  );
}
