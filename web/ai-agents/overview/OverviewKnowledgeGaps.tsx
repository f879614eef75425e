/*
 * Shows up to five questions that an agent couldn't answer and leads from them to the page of
 * knowledge gaps. A single list query feeds the whole section: a finished, empty load swaps the
 * body for `EmptyGaps`, while loading, failure and rows all go through `ListState`. The permission
 * to manage agents changes wording only, not what can be opened.
 */
import { useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { Illustration } from "@/design-system/illustration/Illustration";
import { Bubble, Panel, Words } from "@/design-system/illustration/shapes";
import { ListState } from "@/design-system/list/ListState";
import { TableSkeleton } from "@/design-system/list/TableSkeleton";
import { Table } from "@/design-system/table/Table";
import type { TableColumn } from "@/design-system/table/table.types";
import { Text } from "@/design-system/text/Text";
import { formatNumber } from "@/foundation/format/numbers";
import { Sparkles } from "@/icons/lib/Sparkles";
import { getKnowledgeGapsPath } from "@/services/ai-agents/agents/ai-agent-links";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import type { KnowledgeGapQuestion } from "@/services/knowledge/questions/knowledge-gaps";
import { useMissingAnswersList } from "@/services/knowledge/questions/use-missing-answers-list";
import styles from "./AiAgentOverview.module.css";

/**
 * Caps the table and also sets the rows of the skeleton, so that a full table takes the place of
 * as many placeholders. With 8 questions the first 5 are shown, and "View all" leads to the rest.
 */
const MAX_GAPS = 5;

/**
 * Built once, outside the component, so the table gets the same array on each render. The
 * skeleton's `columns={2}` has to be changed along with the number of entries here.
 */
const COLUMNS: TableColumn<KnowledgeGapQuestion>[] = [
  { key: "topic", header: "Topic", fullWidth: true, renderCell: ({ main_question }) => main_question },
  { key: "frequency", header: "Times asked", size: 140, renderCell: ({ frequency }) => formatNumber(frequency) },
];

/**
 * Replaces the insight line, the "View all" button and the table together. The picture is a fixed
 * drawing: its "Asked 12 times" is no figure of this agent.
 */
const EmptyGaps = ({ canManage }: { canManage: boolean }) => (
  <div className={styles.gaps__empty}>
    <div>
      <Text as="div" bold>
        No gaps so far.
      </Text>
      <Text as="p" size="sm" className={styles.secondary}>
        {canManage
          ? "When one appears, teach your AI Agent once and it'll handle similar question automatically."
          : "Questions that your AI Agent can't answer will appear here."}
      </Text>
    </div>
    <Illustration height={120} className={styles.gaps__picture}>
      <Panel x={70} y={18} width={220} height={84}>
        <Bubble x={14} y={12} widths={[110, 70]} />
        <Words x={14} y={62} muted>
          Asked 12 times
        </Words>
      </Panel>
    </Illustration>
  </div>
);

/** The questions that the agent most often couldn't answer. */
export function OverviewKnowledgeGaps({ agentId }: { agentId: string }) {
  // The rows keep the order in which the list returns them, since nothing is sorted here; the cut
  // to five relies on that order.
  const { items, isLoading, isError, isFetching, refetch } = useMissingAnswersList(agentId, "needs_answer");
  const canManage = useCanManageAiAgents();
  // The button opens the bare path, whereas a row adds its id as `selectedQuestionId` in the
  // navigation state, so the id doesn't appear in the URL.
  const navigate = useNavigate();
  // The path spells the status with a hyphen, the list query above with an underscore; the two
  // strings can't be swapped.
  const path = getKnowledgeGapsPath(agentId, "needs-answer");
  // An empty `items` alone proves nothing, because it is also what an unfinished or failed load
  // can look like. Without both guards the section could claim "No gaps so far." too early. As
  // this case is settled here, `ListState` gets `empty={null}`.
  const isEmpty = !isLoading && !isError && items.length === 0;
  return (
    <section aria-label="Knowledge gaps">
      <Heading as="h2" size="xs">
        Knowledge gaps
      </Heading>
      {isEmpty ? (
        <EmptyGaps canManage={canManage} />
      ) : (
        <div className={styles.gaps}>
          <div className={styles.gaps__insight}>
            <Icon source={Sparkles} size="small" />
            <Text as="span" size="sm">
              {canManage
                ? "See where your input will have the biggest impact on your AI Agent."
                : "See what your AI Agent couldn't answer."}
            </Text>
            {!isError && (
              <Button size="sm" onClick={() => navigate(path)}>
                View all
              </Button>
            )}
          </div>
          <ListState
            query={{ data: isLoading || isError ? undefined : items, isError, isFetching, refetch }}
            count={items.length}
            skeleton={<TableSkeleton rows={MAX_GAPS} columns={2} />}
            empty={null}
            errorTitle="We couldn't load the knowledge gaps"
          >
            <div data-testid="knowledge-gaps-table">
              <Table
                data={items.slice(0, MAX_GAPS)}
                columns={COLUMNS}
                getRowId={({ id }) => id}
                headerSize="small"
                onRowClick={({ item }) => navigate(path, { state: { selectedQuestionId: item.id } })}
              />
            </div>
          </ListState>
        </div>
      )}
    </section>
  );
}
