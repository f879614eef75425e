/*
 * Lists sources in a scrolling table whose rows open the source they show. The same two
 * conditions, a base path and a source that has been learned, decide both whether a click does
 * anything and whether the row is styled as not navigable. Narrow screens get fewer columns, and
 * the scroll container carries the fade state as data attributes for the stylesheet.
 */
import { useMemo } from "react";
import { useNavigate } from "react-router";
import { classNames } from "@/design-system/class-names";
import { useScrollFade } from "@/design-system/measurement/use-scroll-fade";
import { Table } from "@/design-system/table/Table";
import type { TableColumn } from "@/design-system/table/table.types";
import { useMediaQuery } from "@/foundation/react/use-media-query";
import { track } from "@/services/analytics/analytics.instance";
import type { KnowledgeSource } from "@/services/knowledge/knowledge.types";
import { KNOWLEDGE_SOURCE_TYPES } from "@/services/knowledge/knowledge-hub";
import { useActiveSourceTab } from "../navigation/use-knowledge-referrer";
import styles from "./SourcesTable.module.css";

/**
 * Columns come from the caller; their `key` has to be "name" or "actions" to survive on a narrow
 * screen.
 */
interface SourcesTableProps {
  data: readonly KnowledgeSource[];
  columns: readonly TableColumn<KnowledgeSource>[];
  /** The page's own path, below which its sources open. Without it rows can't be opened. */
  baseNavigateTo?: string;
}

/** What a phone has room for. The details of an open source tell the rest. */
const NARROW_COLUMNS: ReadonlySet<string> = new Set(["name", "actions"]);

const getRowId = ({ id }: KnowledgeSource) => id;

/** A website or file has nothing to show until it has been learned once. */
const canOpen = ({ learned_at }: KnowledgeSource) => learned_at !== null;

export function SourcesTable({ data, columns, baseNavigateTo }: SourcesTableProps) {
  const navigate = useNavigate();
  // Serves twice: as the placement in analytics and as the referrer that the opened page receives.
  const placement = useActiveSourceTab();
  const fade = useScrollFade();
  const isNarrow = useMediaQuery("(width <= 600px)");
  // Keeps the same array between renders while the width class and the columns stay the same.
  const shownColumns = useMemo(
    () => (isNarrow ? columns.filter(({ key }) => NARROW_COLUMNS.has(key)) : columns),
    [isNarrow, columns],
  );

  function open(source: KnowledgeSource): void {
    // The click handler is set for the whole table, so rows that can't be opened are turned away
    // here. Keep this in step with `getRowClassName` below, or a row would look clickable and do
    // nothing, or the reverse.
    if (!baseNavigateTo || !canOpen(source)) return;
    const { kind, tab } = KNOWLEDGE_SOURCE_TYPES[source.source_type];
    track().knowledgeHubPreviewSourceClicked({ placement, kh_source_type: kind });
    // `flushSync` makes the router apply the navigation to the page synchronously instead of
    // leaving the update to React's scheduling.
    void navigate(`${baseNavigateTo}/${tab}/${source.id}`, { state: { referrer: placement }, flushSync: true });
  }

  return (
    <div
      ref={fade.ref}
      className={styles.sources}
      data-top-fade={fade.isTopFade}
      data-bottom-fade={fade.isBottomFade}
      onScroll={fade.onScroll}
    >
      <Table
        size="large"
        data={data}
        columns={shownColumns}
        getRowId={getRowId}
        pinnedColumns={["name"]}
        onRowClick={({ item }) => open(item)}
        getRowClassName={(source) =>
          classNames(!(baseNavigateTo && canOpen(source)) && styles["overflow-table__row--not-navigable"])
        }
      />
    </div>
  );
}
