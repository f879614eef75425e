/*
 * Draws the performance figures as a sortable table with a row for each teammate and a column for
 * each metric. The columns are derived from `METRIC_KEYS` and `METRICS`, so a metric added there
 * gets a column here too. `renderMetric` fills their cells: it chooses between a value and a dash,
 * adds the trend, and links the metrics in `LINKED` to their own reports.
 */
import { useMemo } from "react";
import { Table } from "@/design-system/table/Table";
import { SortDirection, type TableColumn } from "@/design-system/table/table.types";
import { usePinnedColumn } from "@/design-system/table/use-pinned-column";
import { Text } from "@/design-system/text/Text";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { TeammateExtendedInfoCard } from "../../directories/TeammateExtendedInfoCard";
import { type ReportLinkContext, useReportLinkContext } from "../../links/report-link";
import { MetricFigure, MetricTrend } from "./MetricFigure";
import styles from "./PerformanceTable.module.css";
import {
  hasValue,
  METRIC_KEYS,
  METRICS,
  type MetricKey,
  type TeammatePerformanceRow as Row,
} from "./performance-figures";
import { getMetricLink } from "./performance-links";

const EXPLANATION_DELAY = 400;
/** The other reports also count a colleague's replies in a shared chat, so their response times would differ. */
const LINKED: MetricKey[] = ["allChats", "chatSatisfaction"];

function HeaderCell({ label, explanation }: { label: string; explanation?: string }) {
  const text = (
    <Text size="sm" bold className={styles.secondary}>
      {label}
    </Text>
  );
  // The name column and "Logged in" have no explanation, so they do without a tooltip and its
  // focusable trigger.
  if (!explanation) return text;
  return (
    <Tooltip
      portal
      kind="invert"
      placement="top"
      focusableTrigger
      hoverOnDelay={EXPLANATION_DELAY}
      triggerRenderer={text}
    >
      {explanation}
    </Tooltip>
  );
}

function renderMetric(row: Row, key: MetricKey, context: ReportLinkContext) {
  const { teammate, [key]: cell } = row;
  // People and bots are filtered under different keys: a bot with the id "b1" gives `{ aiAgent: {
  // value: ["b1"] } }`, a person with that id `{ agent: { value: ["b1"] } }`.
  const who = { [teammate.teammateType === "bot" ? "aiAgent" : "agent"]: { value: [teammate.id] } };
  const link = LINKED.includes(key) ? getMetricLink(key, context, who) : undefined;
  // The trend doesn't depend on the value being shown. Somebody who went from 5 chats to none gets
  // a dash with a change of -5 beside it.
  return (
    <div className={styles.figure}>
      {hasValue(key, cell) ? <MetricFigure {...{ cell, link }} /> : <span className={styles.secondary}>-</span>}
      <MetricTrend cell={cell} />
    </div>
  );
}

const getRowId = ({ teammate }: Row) => teammate.id;

export function PerformanceTable({ rows, isCompared }: { rows: Row[]; isCompared: boolean }) {
  const pinnedColumns = usePinnedColumn("teammate");
  const context = useReportLinkContext();
  // The rows aren't a dependency, because the renderers receive them as arguments; new data leaves
  // the columns as they are.
  const columns = useMemo(
    (): TableColumn<Row>[] => [
      {
        key: "teammate",
        header: <HeaderCell label="Teammate" />,
        size: 260,
        sortable: true,
        sortValue: ({ teammate }) => teammate.name,
        renderCell: ({ teammate }) => (
          <TeammateExtendedInfoCard teammateId={teammate.id} fallbackName={teammate.name} />
        ),
      },
      ...METRIC_KEYS.map((key) => ({
        key,
        header: <HeaderCell {...METRICS[key]} />,
        // Room for the label and its sort arrow, or for a value and its trend.
        size: Math.max(METRICS[key].label.length * 6.5 + 56, isCompared ? 184 : 104),
        sortable: true,
        // Missing values sort as -1, below a measured 0, although both can show as a dash.
        sortValue: (row: Row) => row[key].value ?? -1,
        renderCell: (row: Row) => renderMetric(row, key, context),
      })),
    ],
    [context, isCompared],
  );
  return (
    <Table
      {...{ columns, getRowId, pinnedColumns }}
      data={rows}
      size="large"
      initialSortConfig={{ key: "allChats", direction: SortDirection.Descending }}
      disableUnsortedSortingOption
    />
  );
}
