/*
 * Renders the questions of one tab as a virtualized table with a topic, a count and, where
 * allowed, a button to skip or restore. Selection, sorting and paging belong to the parent: the
 * table gets them as props and reports clicks, sort changes and reaching the end. Paging and
 * sorting are optional, so a tab can leave them out.
 */
import { useMemo } from "react";
import { Alert } from "@/design-system/alert/Alert";
import { Loader } from "@/design-system/loader/Loader";
import { Table } from "@/design-system/table/Table";
import { SortDirection, type TableColumn } from "@/design-system/table/table.types";
import { Text } from "@/design-system/text/Text";
import { formatNumber } from "@/foundation/format/numbers";
import type { KnowledgeGapsTab } from "@/services/ai-agents/agents/ai-agent-links";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import type { KnowledgeGapQuestion } from "@/services/knowledge/questions/knowledge-gaps";
import type { SortOrder } from "@/services/knowledge/questions/questions.types";
import { ChangeStatusButton } from "./ChangeStatusButton";
import styles from "./KnowledgeGapsView.module.css";

/** The order by how often a question was asked. */
export interface GapsSort {
  key: "frequency";
  direction: SortOrder;
}

interface KnowledgeGapsTableProps {
  items: KnowledgeGapQuestion[];
  tab: KnowledgeGapsTab;
  selectedId: string | null;
  onSelect: (item: KnowledgeGapQuestion) => void;
  /**
   * Called when the list is scrolled to its end, and again by "Try again" after a page failed to
   * load. It therefore has to cope with being called more than once for the same page.
   */
  onEndReached?: () => void;
  isFetchingNextPage?: boolean;
  isFetchNextPageError?: boolean;
  /**
   * Its presence is what makes the count column sortable. Passing onSort alone leaves the header
   * without sorting.
   */
  sortConfig?: GapsSort;
  onSort?: (sort: { direction: SortOrder }) => void;
}

const getRowId = ({ id }: KnowledgeGapQuestion) => id;

function TopicCell({ main_question, sub_questions }: KnowledgeGapQuestion) {
  const wording = sub_questions.find(({ question }) => question !== main_question);
  return (
    <div className={styles.topic}>
      <Text as="div" semiBold className={styles.topic__line}>
        {main_question}
      </Text>
      {wording && (
        <Text as="div" size="sm" className={styles.topic__wording}>
          {wording.question}
        </Text>
      )}
    </div>
  );
}

export function KnowledgeGapsTable({
  items,
  tab,
  selectedId,
  onSelect,
  onEndReached,
  isFetchingNextPage = false,
  isFetchNextPageError = false,
  sortConfig,
  onSort,
}: KnowledgeGapsTableProps) {
  const canManage = useCanManageAiAgents();
  const isSortable = sortConfig !== undefined;
  // Columns are rebuilt only when the rights, the tab or the sortability change, not when a row is
  // selected or a page is added.
  const columns = useMemo<TableColumn<KnowledgeGapQuestion>[]>(
    () => [
      { key: "topic", header: "Topic", fullWidth: true, renderCell: (item) => <TopicCell {...item} /> },
      {
        key: "frequency",
        header: "Times asked",
        size: 140,
        sortable: isSortable,
        sortDescFirst: true,
        // The header starts with descending order on the first click, so the questions asked most
        // come first.
        renderCell: ({ frequency }) => formatNumber(frequency),
      },
      {
        key: "actions",
        header: "",
        size: 130,
        // Gives false, and so an empty cell, on the answered tab and for teammates without the
        // right. The column itself remains, which keeps the layout the same.
        renderCell: (item) => canManage && tab !== "answered" && <ChangeStatusButton item={item} />,
      },
    ],
    [canManage, tab, isSortable],
  );
  // Rows have a fixed height of 64 pixels, which spares the list from measuring them. A cell that
  // makes a row taller would put scroll positions off. A sort direction of "none" isn't passed on,
  // since the parent's order knows no such state. The error about further pages hides while a
  // retry is running, so that loader and error don't show together.
  return (
    <>
      <div className={styles.table} data-testid="missing-answers-questions-table">
        <Table
          data={items}
          columns={columns}
          getRowId={getRowId}
          size="large"
          headerSize="small"
          pinnedHeader
          highlightedRows={new Set(selectedId === null ? [] : [selectedId])}
          onRowClick={({ item }) => onSelect(item)}
          sortConfig={sortConfig}
          disableUnsortedSortingOption
          onExternalSort={({ direction }) => direction !== SortDirection.None && onSort?.({ direction })}
          virtualization={{
            tableHeight: "100%",
            virtuosoProps: { fixedItemHeight: 64, increaseViewportBy: 400, endReached: onEndReached },
          }}
        />
        {isFetchingNextPage && <Loader size="sm" className={styles.more} data-testid="missing-answers-loading-more" />}
      </div>
      {isFetchNextPageError && !isFetchingNextPage && (
        <Alert
          kind="error"
          variant="inline"
          className={styles.failure}
          primaryButton={{ children: "Try again", onClick: onEndReached }}
        >
          Couldn't load more questions.
        </Alert>
      )}
    </>
  );
}
