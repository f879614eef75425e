/*
 * Puts the intro banner, a header with type tabs and a table of sources on one page. A single read
 * of the sources feeds the polling, the header and the table, while the active tab narrows only
 * the table's rows and chooses the add button. The right to manage decides whether there are add
 * actions and which words an empty list shows. The data hook suspends, so the page needs a
 * Suspense boundary above it.
 */
import { Button } from "@/design-system/button/Button";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { Add } from "@/icons/lib/Add";
import { Book } from "@/icons/lib/Book";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { KnowledgeSourceTab } from "@/services/knowledge/knowledge-hub";
import { getKnowledgeRootPath } from "@/services/knowledge/knowledge-paths";
import { useLearningPolling } from "@/services/knowledge/use-learning-polling";
import { KnowledgeRootGrid } from "../list/KnowledgeRootGrid";
import { LearnedSourceActionCell } from "../list/LearnedSourceActionCell";
import { useAddSource } from "../list/use-add-source";
import { AddKnowledgeSourceMenu } from "../sources/AddKnowledgeSourceMenu";
import { AddSourceButton } from "../sources/AddSourceButton";
import { SourcesHeader } from "../sources/SourcesHeader";
import { SourcesTable } from "../sources/SourcesTable";
import { createSourceColumns } from "../sources/source-columns";
import { filterSources, SOURCE_TYPE_TEXTS, type SourceTypeTab } from "../sources/source-types";
import { useSourcesFilter } from "../sources/use-sources-filter";
import { CopilotIntroBanner } from "./CopilotIntroBanner";
import { useCopilotSourcesData, useHasInternalAgents } from "./use-copilot-sources-data";

/**
 * The types offered as tabs. Questions with answers are left out here, in the active tab below and
 * in the data hook, and these three places have to agree.
 */
const TYPES: readonly SourceTypeTab[] = ["websites", "files", "articles"];
/**
 * Built once outside the component, so the table gets the same columns on each render.
 */
const columns = createSourceColumns((sourceId) => <LearnedSourceActionCell sourceId={sourceId} />);

/** The sources that the Copilot answers teammates from. */
export function CopilotKnowledgePage() {
  const { data } = useCopilotSourcesData();
  // Gets all sources and not the filtered rows, so switching tabs doesn't change what it is given.
  useLearningPolling(data);
  const { activeSource, onSourceChange } = useSourcesFilter();
  const canManage = useCanManageAiAgents();
  // The Copilot has no questions with answers.
  const activeTab = activeSource === KnowledgeSourceTab.QUESTION_ANSWERS ? KnowledgeSourceTab.ALL : activeSource;
  // The empty state depends on these filtered rows. A tab with no source of its own type shows it
  // even if another tab has some.
  const rows = filterSources(data, activeTab);
  // Is false for teammates who can't manage agents, which React renders as nothing. The same
  // element goes to the header and to the empty state, and each place mounts its own copy.
  const actions = canManage && <AddActions activeTab={activeTab} />;
  return (
    <KnowledgeRootGrid>
      <CopilotIntroBanner />
      <SourcesHeader
        sources={data}
        types={TYPES}
        activeTab={activeTab}
        onTabChange={onSourceChange}
        actionsNode={actions}
      />
      {rows.length > 0 ? (
        <SourcesTable data={rows} columns={columns} baseNavigateTo={getKnowledgeRootPath()} />
      ) : (
        <EmptyState
          centered
          icon={<Icon source={Book} />}
          title={canManage ? "Power up Copilot with knowledge" : "No knowledge sources added"}
          description={
            canManage ? (
              <>
                Help Copilot suggest better replies and support your team.
                <br />
                Add websites, articles, or files.
              </>
            ) : (
              <>
                Copilot needs knowledge to support your team.
                <br />
                Only admins can add sources.
              </>
            )
          }
          actions={actions}
        />
      )}
    </KnowledgeRootGrid>
  );
}

/**
 * Picks one of three controls: a disabled button when an agent that new sources need is missing, a
 * direct button on the tab of one type, or a menu of the three types on the "all" tab.
 */
function AddActions({ activeTab }: { activeTab: KnowledgeSourceTab }) {
  const add = useAddSource();
  // Used by the disabled button, so that it reads like the control it replaces. On the "websites"
  // tab it is the add label of websites.
  const label = activeTab === "all" ? "New source" : SOURCE_TYPE_TEXTS[activeTab].addLabel;
  // The hook sits in a condition but is called on each render, because no return comes before it.
  // It may suspend, though the page has already read the same query through its data hook.
  if (!useHasInternalAgents())
    return (
      <Button
        kind="primary"
        size="sm"
        icon={Add}
        disabled
        tooltipProps={{ placement: "top", portal: true }}
        tooltipContent={
          <>
            Something went wrong.
            <br />
            Try adding sources again later.
          </>
        }
      >
        {label}
      </Button>
    );
  // The handlers are keyed by tab name, so the tab also picks what the click does. Ruling out
  // "all" first leaves a key that has a handler.
  if (activeTab !== "all") return <AddSourceButton type={activeTab} onClick={add[activeTab]} />;
  return (
    <AddKnowledgeSourceMenu
      withIcon
      onWebsiteClick={add.websites}
      onFileClick={add.files}
      onArticleClick={add.articles}
    />
  );
}
