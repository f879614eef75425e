/*
 * Shows a sortable table of teammates and their ratings. The ranking records become rows through
 * toRankingRows, and each row is joined with the directory by teammate id to get a name, an email
 * and an avatar. Two small factories make the columns, one for ratios that may be absent and one
 * for the good and bad counts. The table starts with the highest wilson ratio at the top, and an
 * empty state follows it when there are no rows.
 */
import { useMemo } from "react";
import { DisplayTeammate } from "@/design-system/avatar/DisplayTeammate";
import { Table } from "@/design-system/table/Table";
import { TableHeaderWithTooltip } from "@/design-system/table/TableHeaderWithTooltip";
import { SortDirection, type TableColumn } from "@/design-system/table/table.types";
import { formatPercentage } from "@/foundation/format/format-percentage";
import { formatNumber } from "@/foundation/format/numbers";
import { HelpArticle, helpArticleUrl } from "@/foundation/links/help-article-url";
import type { IconComponent } from "@/icons/icon-component";
import { ThumbDown } from "@/icons/lib/ThumbDown";
import { ThumbUp } from "@/icons/lib/ThumbUp";
import type { TeammateRankingResult } from "@/services/reports/chat-reports.types";
import { ChartCard } from "../../cards/ChartCard";
import { NoDataEmptyState } from "../../cards/empty/NoDataEmptyState";
import { useFittingColumns } from "../../cards/table/use-fitting-columns";
import { RatingHeader } from "../../charts/legend/RatingsLegend";
import type { TeammateDirectoryEntry } from "../../directories/report-directory";
import { ReportName } from "../../report-names";
import styles from "./Satisfaction.module.css";
import { BAD, GOOD, type RankingRow, toRankingRows } from "./satisfaction-figures";

/**
 * The email and avatar are optional because a teammate may be missing from the directory, whereas
 * the join below fills in a fallback for the name.
 */
type Row = RankingRow & Partial<Pick<TeammateDirectoryEntry, "email" | "avatar">> & { name: string };

function WilsonScoreLink() {
  return (
    <a
      href={helpArticleUrl(HelpArticle.AGENT_RANKINGS)}
      target="_blank"
      rel="nofollow noreferrer noopener"
      aria-label="Wilson score explanation - opens in a new tab"
      className={styles["wilson-link"]}
      // In a column's header the click would also sort the table.
      onClick={(event) => event.stopPropagation()}
    >
      Wilson score
    </a>
  );
}

/** Teammates without ratings rank last. */
const ratioColumn = (key: "wilson" | "csat", header: TableColumn<Row>["header"]): TableColumn<Row> => ({
  key,
  header,
  size: 180,
  sortable: true,
  // The -1 keeps "no ratings" apart from a real zero: a teammate with 0 good out of 4 has a csat
  // of 0 and still ranks above one without ratings.
  sortValue: (row) => row[key] ?? -1,
  renderCell: (row) => formatPercentage(row[key], ""),
});

/**
 * The type serves as the column's key and as the property read from the row, so it must match the
 * names of the counts in RankingRow.
 */
const ratingColumn = ({ type, title }: typeof GOOD | typeof BAD, icon: IconComponent): TableColumn<Row> => ({
  key: type,
  header: <RatingHeader {...{ title, icon }} />,
  size: 150,
  sortable: true,
  sortValue: (row) => row[type],
  renderCell: (row) => formatNumber(row[type]),
});

/**
 * Built once at module level, so useFittingColumns gets the same array on each render. The key
 * "wilson" is also named in initialSortConfig, and the two have to change together.
 */
const COLUMNS: TableColumn<Row>[] = [
  {
    key: "teammate",
    header: "Teammate",
    size: 230,
    fullWidth: true,
    sortable: true,
    sortValue: ({ name }) => name,
    renderCell: ({ name, email, avatar }) => <DisplayTeammate {...{ name, email, avatar }} />,
  },
  ratioColumn(
    "wilson",
    <TableHeaderWithTooltip
      tooltipProps={{ className: styles["column-tooltip"] }}
      tooltip={
        <>
          This is based on <WilsonScoreLink />. The more good rates a teammate has, the higher the chance.
        </>
      }
    >
      Good rate chance
    </TableHeaderWithTooltip>,
  ),
  ratioColumn("csat", "Chat satisfaction"),
  ratingColumn(GOOD, ThumbUp),
  ratingColumn(BAD, ThumbDown),
];

/**
 * Based on the id, which is unique among the rows because it was a key of the records object; two
 * teammates may well share a name.
 */
const getRowId = ({ teammateId }: Row) => `teammate-${teammateId}`;

interface TopRatedTeammatesProps {
  ranking: TeammateRankingResult;
  teammates: TeammateDirectoryEntry[];
}

export function TopRatedTeammates({ ranking, teammates }: TopRatedTeammatesProps) {
  // Each row searches the directory from the start, so the work grows with rows times teammates.
  // The memo avoids repeating it, and keeps the same array for the table, while neither input
  // changes.
  const rows = useMemo(
    () =>
      toRankingRows(ranking.records).map((row): Row => {
        // For an id that isn't in the directory the empty object leaves all three undefined,
        // instead of failing on the destructuring.
        const { name, email, avatar } = teammates.find(({ id }) => id === row.teammateId) ?? {};
        // An empty directory has failed to load, which doesn't mean that everybody was removed.
        return { ...row, email, avatar, name: name ?? (teammates.length > 0 ? "Removed teammate" : row.teammateId) };
      }),
    [ranking, teammates],
  );
  return (
    <ChartCard
      title="Top rated teammates"
      tooltip={
        <>
          Teammate ranking is calculated based on <WilsonScoreLink />. It shows how likely teammates are to get good
          rates. Teammates who have the highest likelihood will be at the top even if they don't have 100% Customer
          satisfaction score.
        </>
      }
      chart={
        <>
          <Table
            data={rows}
            {...useFittingColumns(COLUMNS)}
            getRowId={getRowId}
            initialSortConfig={{ key: "wilson", direction: SortDirection.Descending }}
            disableUnsortedSortingOption
          />
          {rows.length === 0 && <NoDataEmptyState variant="chatBased" reportName={ReportName.ChatSatisfaction} />}
        </>
      }
    />
  );
}
