/*
 * Draws a report's figures as one card per team and one per teammate. The report passes a table
 * description; each card turns its data into figures, adds names from the directory, sorts the
 * rows and only then cuts them to the limit. Sort order and expansion are state of the single
 * card, so sorting the teams leaves the teammates as they are. Columns are fitted to the space
 * before they reach the sorting and the table.
 */
import { useMemo, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { sortItems } from "@/design-system/table/sort-items";
import { Table } from "@/design-system/table/Table";
import type { SortConfig, TableColumn } from "@/design-system/table/table.types";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { ChevronUp } from "@/icons/lib/ChevronUp";
import { ChartCard } from "../../cards/ChartCard";
import { NoDataEmptyState } from "../../cards/empty/NoDataEmptyState";
import { useFittingColumns } from "../../cards/table/use-fitting-columns";
import { useReportDirectory } from "../../directories/report-directory";
import type { ReportName } from "../../report-names";
import styles from "./AssigneeTable.module.css";
import { NAME_COLUMNS } from "./assignee-columns";
import { type Assignee, type AssigneeFigures, type AssigneeKind, toAssigneeRows } from "./assignee-rows";

/** How a report's data becomes its tables per team and per teammate. A constant. */
export interface AssigneeTable<Data, Figures> {
  reportName: ReportName;
  /**
   * The rows are memoized on this function, so a new one on each render would build and sort them
   * again each time.
   */
  getFigures: (data: Data) => AssigneeFigures<Figures>;
  /** The columns after the name. */
  getColumns: (kind: AssigneeKind) => TableColumn<Figures>[];
  /**
   * Its key has to be that of a column, either the name column or one from `getColumns`.
   */
  initialSort: SortConfig;
  /** Further rows wait behind "Show more". */
  rowLimit?: number;
}

const TITLES = { team: "Per team", teammate: "Per teammate" };

const getRowId = ({ id }: Assignee) => id;

interface AssigneeCardProps<Data, Figures> {
  kind: AssigneeKind;
  table: AssigneeTable<Data, Figures>;
  data: Data;
  isFetching: boolean;
}

function AssigneeCard<Data, Figures extends object>({
  kind,
  table,
  data,
  isFetching,
}: AssigneeCardProps<Data, Figures>) {
  // Without a limit, infinity makes the footer's comparison false and lets `slice` return every
  // row.
  const { reportName, getFigures, getColumns, initialSort, rowLimit = Number.POSITIVE_INFINITY } = table;
  const directory = useReportDirectory();
  const [sort, setSort] = useState(initialSort);
  const [isExpanded, setIsExpanded] = useState(false);
  // Keeps the same array between renders, as the fitted columns and in turn the sorted rows are
  // derived from it.
  const allColumns = useMemo(
    (): TableColumn<Figures & Assignee>[] => [NAME_COLUMNS[kind], ...getColumns(kind)],
    [kind, getColumns],
  );
  const { columns, className } = useFittingColumns(allColumns);
  // Sorted here, so that a cut table shows the top of the current order.
  const rows = useMemo(
    () => sortItems(toAssigneeRows(kind, getFigures(data), directory), columns, sort),
    [kind, getFigures, data, directory, columns, sort],
  );

  // Compares the full number of rows, not the number shown, so the button stays after expanding
  // and can collapse the table again.
  const footer = rows.length > rowLimit && (
    <div className={styles.footer}>
      <Button
        kind="text"
        icon={isExpanded ? ChevronUp : ChevronDown}
        iconPosition="right"
        aria-expanded={isExpanded}
        onClick={() => setIsExpanded(!isExpanded)}
      >
        {isExpanded ? "Show less" : "Show more"}
      </Button>
    </div>
  );
  // Either the empty state or the table is drawn, never both, since one needs zero rows and the
  // other at least one.
  return (
    <ChartCard
      title={TITLES[kind]}
      headerMargin={false}
      loading={isFetching}
      chart={rows.length === 0 && <NoDataEmptyState variant="ticketBased" reportName={reportName} />}
      breakdown={
        rows.length > 0 && (
          <>
            <Table
              data={isExpanded ? rows : rows.slice(0, rowLimit)}
              {...{ columns, getRowId }}
              size={kind === "teammate" ? "large" : undefined}
              className={classNames(styles.table, className)}
              sortConfig={sort}
              onExternalSort={setSort}
              disableUnsortedSortingOption
            />
            {footer}
          </>
        )
      }
    />
  );
}

interface AssigneeCardsProps<Data, Figures> extends Pick<AssigneeCardProps<Data, Figures>, "table" | "isFetching"> {
  perTeam: Data | undefined;
  perTeammate: Data | undefined;
}

/**
 * A card is left out while its data is undefined, which also lets a report show just one of the
 * two. An empty list still counts as data and gets its card.
 */
export function AssigneeCards<Data, Figures extends object>(props: AssigneeCardsProps<Data, Figures>) {
  const { perTeam, perTeammate, table, isFetching } = props;
  return (
    <>
      {perTeam && <AssigneeCard kind="team" data={perTeam} {...{ table, isFetching }} />}
      {perTeammate && <AssigneeCard kind="teammate" data={perTeammate} {...{ table, isFetching }} />}
    </>
  );
}
