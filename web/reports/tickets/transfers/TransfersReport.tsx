/*
 * Loads the transfers for the current filters and timezone and lays them out as summary tiles, the
 * two route cards and the tables per team and per teammate. The query takes a list of requests and
 * answers with a list of results, of which the first is used. Every part reads from that one
 * result, so they describe the same period and filters. ReportBody receives the transfers query
 * together with the queries for names, and has no children until a result is there.
 */
import { GridColumn } from "@/design-system/grid/GridColumn";
import { Text } from "@/design-system/text/Text";
import { formatPercentage } from "@/foundation/format/format-percentage";
import { formatNumber } from "@/foundation/format/numbers";
import { TicketReportsApi } from "@/services/reports/ticket-reports.get";
import type { TicketTransfersResult } from "@/services/reports/ticket-reports.types";
import { ReportBody } from "../../cards/ReportBody";
import { SummaryTile } from "../../cards/SummaryTile";
import { useTicketTransfersFilters } from "../../filters/report-filters-hooks";
import { useReportTimezone } from "../../filters/report-preferences";
import { AssigneeCards } from "../tables/AssigneeCards";
import { KEEP_PREVIOUS, useNameQueries } from "../ticket-report-data";
import { TopRoutesCard, TransferMatrixCard } from "./RouteCards";
import { buildTransfersQueries, TRANSFERS_TABLE } from "./transfer-figures";

/**
 * Null stands for a figure that does not exist and becomes undefined, while 0 is still formatted
 * as a number. The limit of two decimals matters for the average per ticket; whole counts pass
 * through unchanged.
 */
const format = (value: number | null) =>
  value === null ? undefined : formatNumber(value, { maximumFractionDigits: 2 });

const Suffix = ({ children }: { children: string }) => (
  <Text customColor="var(--content-basic-secondary)">{children}</Text>
);

/**
 * The share has its own null check because it needs the percentage format instead of the plain
 * one. The suffix with the total is left out when the total is null, since the template string
 * would otherwise read "/ undefined".
 */
function TransferTiles({ summary }: Pick<TicketTransfersResult, "summary">) {
  const { total_transfers, tickets_transferred, total_tickets, escalation_share, avg_transfers_per_ticket } = summary;
  return (
    <>
      <SummaryTile span={3} label="Total transfers" value={format(total_transfers)} />
      <SummaryTile
        span={3}
        label="Tickets transferred"
        tooltip="The number of all transferred tickets out of all assigned tickets."
        value={format(tickets_transferred)}
      >
        {total_tickets !== null && <Suffix>{`/ ${format(total_tickets)}`}</Suffix>}
      </SummaryTile>
      <SummaryTile
        span={3}
        label="Transfer rate"
        tooltip="Share of transferred tickets compared to all assigned tickets. Shows you how many tickets needed an escalation."
        value={escalation_share === null ? undefined : formatPercentage(escalation_share)}
      />
      <SummaryTile span={3} label="Transfers per ticket" value={format(avg_transfers_per_ticket)}>
        <Suffix>on avg.</Suffix>
      </SummaryTile>
    </>
  );
}

export function TransfersReport() {
  const [filters] = useTicketTransfersFilters();
  const [timezone] = useReportTimezone();
  const transfers = TicketReportsApi.ticketTransfers.useQuery(
    buildTransfersQueries({ filters, timezone }),
    KEEP_PREVIOUS,
  );
  const names = useNameQueries();
  // There is no data before the first answer, and the default of an empty list keeps the
  // destructuring from throwing then. The result is undefined in that case, which the check below
  // turns into an empty body. isFetching is also true while a result is already shown, so the
  // cards can mark themselves as loading during a later request.
  const { data: [result] = [], isFetching } = transfers;
  return (
    <ReportBody queries={[transfers, ...names]}>
      {result && (
        <>
          <TransferTiles summary={result.summary} />
          <GridColumn sm={12} lg={5}>
            <TopRoutesCard routes={result.team_transfers} isFetching={isFetching} />
          </GridColumn>
          <GridColumn sm={12} lg={7}>
            <TransferMatrixCard routes={result.team_transfers} isFetching={isFetching} />
          </GridColumn>
          <AssigneeCards
            table={TRANSFERS_TABLE}
            perTeam={result.team_stats}
            perTeammate={result.agent_stats}
            isFetching={isFetching}
          />
        </>
      )}
    </ReportBody>
  );
}
