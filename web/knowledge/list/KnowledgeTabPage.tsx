/*
 * Shows an agent's knowledge sources, filtered by the type chosen in the header, or an empty state
 * if the filter leaves nothing. The page loads the sources once and shares them: the header and
 * the polling get the full list, the table just the filtered rows. Both the header and the empty
 * state offer to add a source, and both depend on the same permission and the same handlers from
 * `useAddSource`.
 */
import { useParams } from "react-router";
import { Button } from "@/design-system/button/Button";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { Book } from "@/icons/lib/Book";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import type { KnowledgeSource } from "@/services/knowledge/knowledge.types";
import type { KnowledgeSourceTab } from "@/services/knowledge/knowledge-hub";
import { getKnowledgeRootPath } from "@/services/knowledge/knowledge-paths";
import { useLearningPolling } from "@/services/knowledge/use-learning-polling";
import { useSourcesData } from "@/services/knowledge/use-sources-data";
import { AddKnowledgeSourceMenu } from "../sources/AddKnowledgeSourceMenu";
import { AddSourceButton } from "../sources/AddSourceButton";
import { SourcesHeader } from "../sources/SourcesHeader";
import { SourcesTable } from "../sources/SourcesTable";
import { createSourceColumns } from "../sources/source-columns";
import { filterSources, type SourceTypeTab } from "../sources/source-types";
import { useSourcesFilter } from "../sources/use-sources-filter";
import { KnowledgeRootGrid } from "./KnowledgeRootGrid";
import { LearnedSourceActionCell } from "./LearnedSourceActionCell";
import { useAddSource } from "./use-add-source";

/**
 * The names double as keys of the handlers from `useAddSource`, so a new type needs a handler
 * there as well.
 */
const TYPES: readonly SourceTypeTab[] = ["websites", "files", "articles", "faq"];
/**
 * Built once outside the component, so the table gets the same column objects on each render.
 */
const columns = createSourceColumns((sourceId) => <LearnedSourceActionCell sourceId={sourceId} />);

/** The sources that an AI agent answers from. */
export function KnowledgeTabPage() {
  const { agentId = "" } = useParams();
  const { data } = useSourcesData(agentId);
  // Gets the unfiltered list, so a file that is still learning is followed even while the websites
  // are on display.
  useLearningPolling(data);
  const { activeSource, onSourceChange } = useSourcesFilter();
  // Empty rows don't mean that the agent has no sources: with three files and no website, the
  // "websites" filter leads to the empty state while the header still receives all three.
  const rows = filterSources(data, activeSource);
  return (
    <KnowledgeRootGrid>
      <KnowledgeTabHeader sources={data} activeSource={activeSource} onSourceChange={onSourceChange} />
      {rows.length > 0 ? (
        <SourcesTable data={rows} columns={columns} baseNavigateTo={getKnowledgeRootPath(agentId)} />
      ) : (
        <KnowledgeTabEmptyState activeSource={activeSource} />
      )}
    </KnowledgeRootGrid>
  );
}

interface KnowledgeTabHeaderProps {
  sources: KnowledgeSource[];
  activeSource: KnowledgeSourceTab;
  onSourceChange: (tab: KnowledgeSourceTab) => void;
}

function KnowledgeTabHeader({ sources, activeSource, onSourceChange }: KnowledgeTabHeaderProps) {
  const canManage = useCanManageAiAgents();
  const add = useAddSource();
  // "all" names no single type, so the user picks one from a menu. With a type chosen,
  // `add[activeSource]` is its handler: "faq" calls the same function as the menu's question and
  // answer entry.
  const addButton =
    activeSource === "all" ? (
      <AddKnowledgeSourceMenu
        withIcon
        onWebsiteClick={add.websites}
        onFileClick={add.files}
        onArticleClick={add.articles}
        onQuestionAnswerClick={add.faq}
      />
    ) : (
      <AddSourceButton type={activeSource} onClick={add[activeSource]} />
    );
  // Users who may not manage agents still get the tabs; `actionsNode` is then false instead of a
  // button.
  return (
    <SourcesHeader
      sources={sources}
      types={TYPES}
      activeTab={activeSource}
      onTabChange={onSourceChange}
      actionsNode={canManage && addButton}
    />
  );
}

/**
 * Chooses its text by permission first and its button by the active type second. Someone who can't
 * add sources is told to ask an admin and gets no button.
 */
function KnowledgeTabEmptyState({ activeSource }: { activeSource: KnowledgeSourceTab }) {
  const canManage = useCanManageAiAgents();
  const add = useAddSource();
  const icon = <Icon source={Book} size={48} color={DesignToken.ContentBasicSecondary} />;
  // Stands after both hooks, because React needs them called in the same order on each render,
  // whatever the permission.
  if (!canManage)
    return (
      <EmptyState
        centered
        icon={icon}
        title="No knowledge sources yet"
        description="Ask an admin to train AI Agent to answer based on your content."
      />
    );
  // The choice between menu and button follows the header's, so both places start the same action
  // for the same tab.
  return (
    <EmptyState
      centered
      icon={icon}
      title="Teach AI Agent your business"
      description="Add your docs, FAQs, or policies. AI Agent will use your content to convert conversations."
      actions={
        activeSource === "all" ? (
          <AddKnowledgeSourceMenu
            buttonProps={{ children: "Add source" }}
            onWebsiteClick={add.websites}
            onFileClick={add.files}
            onArticleClick={add.articles}
            onQuestionAnswerClick={add.faq}
          />
        ) : (
          <Button kind="primary" size="sm" onClick={add[activeSource]}>
            Add source
          </Button>
        )
      }
    />
  );
}
