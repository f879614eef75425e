/*
 * Defines what the transfers report requests and how its tables read the answer. The report's
 * query and the route's prefetch both go through buildTransfersQueries, so equal state gives equal
 * requests, and a change made there reaches both.
 */
import { SortDirection } from "@/design-system/table/table.types";
import { TicketReportsApi } from "@/services/reports/ticket-reports.get";
import type { TransferStats } from "@/services/reports/ticket-reports.types";
import { countColumn } from "../../cards/table/figure-columns";
import { buildTicketReportQuery } from "../../query/ticket-report-query";
import { ReportName } from "../../report-names";
import type { AssigneeTable } from "../tables/AssigneeCards";
import type { ReportState } from "../ticket-report-data";

/** Only teammates and teams narrow this report, whatever else its URL holds. */
export const buildTransfersQueries = ({ filters: { from, to, agent, team }, timezone }: ReportState) => [
  buildTicketReportQuery({ from, to, agent, team }, timezone),
];

export const prefetchTransfers = (state: ReportState) =>
  TicketReportsApi.ticketTransfers.prefetch(buildTransfersQueries(state));

/**
 * The initial sort refers to the key of a column, "sentOut", and not to the field sent_out which
 * that column reads. Renaming the column key means changing both places.
 */
export const TRANSFERS_TABLE: AssigneeTable<TransferStats[], TransferStats> = {
  reportName: ReportName.TicketTransfers,
  // Pairs each id with its whole entry, which the columns below then receive as their row.
  getFigures: (stats) => stats.map((entry) => [entry.id, entry]),
  initialSort: { key: "sentOut", direction: SortDirection.Descending },
  rowLimit: 5,
  getColumns: () => [
    countColumn("sentOut", "Sent out", 150, (row) => row.sent_out),
    countColumn("received", "Received", 150, (row) => row.received),
    countColumn("tickets", "Tickets involved", 170, (row) => row.tickets),
  ],
};
