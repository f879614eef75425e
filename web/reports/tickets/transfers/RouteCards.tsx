/*
 * Draws two cards from the same list of transfer routes: a bar list of the most frequent routes,
 * and a from/to table of the busiest teams coloured as a heat map. Ranking, filtering and summing
 * happen in the helpers of transfer-routes, which get the team names from the report directory, so
 * the components here just lay out the results. Both cards fall back to the same empty state and
 * hand isFetching to the card as its loading flag.
 */
import { useMemo } from "react";
import { Text } from "@/design-system/text/Text";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { countOf, formatNumber } from "@/foundation/format/numbers";
import type { TransferRoute } from "@/services/reports/ticket-reports.types";
import { ChartCard } from "../../cards/ChartCard";
import { NoDataEmptyState } from "../../cards/empty/NoDataEmptyState";
import { HeatMapLegend } from "../../charts/heat-map/HeatMapLegend";
import { getHeatColor, HEAT_MAP_PALETTE } from "../../charts/heat-map/heat-map-data";
import { BarListRow } from "../../charts/small/BarListRow";
import { useReportDirectory } from "../../directories/report-directory";
import { ReportName } from "../../report-names";
import styles from "./Transfers.module.css";
import { buildTransferMatrix, getRouteLabel, listTopRoutes } from "./transfer-routes";

interface RouteCardProps {
  routes: TransferRoute[];
  isFetching: boolean;
}

const EMPTY = <NoDataEmptyState variant="ticketBased" reportName={ReportName.TicketTransfers} />;

export function TopRoutesCard({ routes, isFetching }: RouteCardProps) {
  // The list comes back with the largest count first, so its first entry also sets the scale of
  // the bars. With counts of 40 and 10, both rows get 40 as their maxValue.
  const top = listTopRoutes(routes, useReportDirectory().teams);
  // An empty list makes this undefined, which is what lets `list ?? EMPTY` below pick the empty
  // state. A test on top.length would give 0 instead, and `??` would keep that.
  const list = top[0] && (
    <ol className={styles.routes}>
      {top.map(({ id, label, count }) => (
        <li key={id}>
          <BarListRow
            label={
              <Text as="div" size="sm" className={styles.truncated}>
                <OverflowTooltipText text={label} />
              </Text>
            }
            value={count}
            maxValue={top[0]?.count ?? 0}
            valueSize="sm"
          />
        </li>
      ))}
    </ol>
  );
  return (
    <ChartCard
      title="Top routes"
      headerMargin={false}
      loading={isFetching}
      className={styles.card}
      chart={list ?? EMPTY}
    />
  );
}

interface MatrixCellProps {
  route: string;
  count: number | undefined;
  tickets: number | undefined;
  color: string;
}

function MatrixCell({ route, count, tickets, color }: MatrixCellProps) {
  // Shared by the div and the button below, so a cell has the same class and takes its background
  // the same way with or without transfers.
  const cell = { className: styles.cell, style: { background: color } };
  // A missing count and a count of 0 both end here. The cell is then no button and has no tooltip,
  // and the img role gives its label an element that can carry it.
  if (!count) return <div {...cell} role="img" aria-label="No transfers" />;
  // An unknown number of tickets becomes an empty array, which flat() removes, so no stray comma
  // is left: "A → B: 3 transfers" rather than "A → B: 3 transfers, ". A known 0 is still listed.
  const figures = [countOf(count, "transfer"), tickets === undefined ? [] : countOf(tickets, "ticket")];
  const description = `${route}: ${figures.flat().join(", ")}`;
  const trigger = (
    <button {...cell} type="button" aria-label={description}>
      <Text bold className={styles.cell__count}>
        {formatNumber(count)}
      </Text>
    </button>
  );
  return (
    <Tooltip portal kind="invert" placement="top" triggerRenderer={trigger}>
      {description}
    </Tooltip>
  );
}

/**
 * The scope tells assistive technology whether the name heads a row or a column. The corner cell
 * uses it too, as a column header.
 */
const TeamHeader = ({ name, scope }: { name: string; scope: "row" | "col" }) => (
  <th scope={scope}>
    <Text as="div" size="sm" className={styles.truncated}>
      <OverflowTooltipText text={name} />
    </Text>
  </th>
);

export function TransferMatrixCard({ routes, isFetching }: RouteCardProps) {
  const directory = useReportDirectory();
  // Building the matrix goes through the routes again for each team, so the result is kept until
  // the routes or the team directory change.
  const { teams, counts, tickets, hasTransfers, minValue, maxValue } = useMemo(
    () => buildTransferMatrix(routes, directory.teams),
    [routes, directory.teams],
  );
  const matrix = (
    <>
      <table className={styles.matrix}>
        <thead>
          <tr>
            <TeamHeader scope="col" name="From ↓ To →" />
            {teams.map(({ id, name }) => (
              <TeamHeader key={id} scope="col" name={name} />
            ))}
          </tr>
        </thead>
        <tbody>
          {teams.map((from) => (
            <tr key={from.id}>
              <TeamHeader scope="row" name={from.name} />
              {teams.map((to) => (
                <td key={to.id}>
                  <MatrixCell
                    route={getRouteLabel(from.id, to.id, directory.teams)}
                    count={counts[from.id]?.[to.id]}
                    tickets={tickets[from.id]?.[to.id]}
                    color={getHeatColor(counts[from.id]?.[to.id], minValue, maxValue)}
                  />
                </td>
              ))}
            </tr>
          ))}
        </tbody>
      </table>
      <HeatMapLegend colors={HEAT_MAP_PALETTE} {...{ minValue, maxValue }} noMargin />
    </>
  );
  return (
    <ChartCard
      title="Transfers between teams"
      tooltip="Transfers among the five busiest teams. A team's own cell counts the transfers between its teammates."
      loading={isFetching}
      className={styles.card}
      chart={hasTransfers ? matrix : EMPTY}
    />
  );
}
