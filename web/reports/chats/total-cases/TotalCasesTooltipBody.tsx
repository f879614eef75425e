/*
 * Renders the rows of the chart tooltip for one record: cases, chats and tickets, each with its
 * count. When a bucket is given, useCaseLinks divides the requested agents between the help desk
 * and chat, and the chat and ticket labels become links limited to that bucket and those agents.
 * The cases row gets no link, because no single list holds both kinds.
 */
import { partition } from "es-toolkit";
import { formatNumber, plural } from "@/foundation/format/numbers";
import { buildChatArchiveLink } from "@/foundation/paths/chat-archive-link";
import type { TotalCasesRecord, TotalCasesResult } from "@/services/reports/chat-reports.types";
import type { ReportAnomaly } from "@/services/reports/reports.types";
import { FigureLink } from "../../cards/FigureLink";
import { getArchiveFilters, getBucketBounds } from "../../charts/record-dates";
import { AnomalyTrend, ReportTooltipRow } from "../../charts/tooltips/ReportTooltip";
import { useFernholtTeammates } from "../../directories/report-directory";
import { buildTicketListLink } from "../../links/ticket-list-link";
import { CASE_METRICS, type CaseMetricKey } from "./case-figures";

interface TotalCasesTooltipBodyProps {
  record: TotalCasesRecord;
  color: string;
  /** With it, the labels lead to the record's chats and tickets. */
  bucket?: { request: TotalCasesResult["request"]; at: string };
  /** The charted metric, which has the color and the anomaly. */
  anomalyMetric?: CaseMetricKey;
  anomaly?: ReportAnomaly;
}

function useCaseLinks(bucket: TotalCasesTooltipBodyProps["bucket"]): Partial<Record<CaseMetricKey, string>> {
  const helpDeskAgents = useFernholtTeammates();
  if (!bucket) return {};
  const { request, at } = bucket;
  // The request keeps the ids of both products in one list. An id found among the help-desk agents
  // goes to the tickets, the rest to the chats; while the agents are undefined, all ids count as
  // chat agents.
  const [ticketAgents, chatAgents] = partition(request.filters.agents?.values ?? [], (id) =>
    Boolean(helpDeskAgents?.some((agent) => agent.id === id)),
  );
  // Without an assignee the list would show everybody's tickets.
  const hasTickets = ticketAgents.length > 0 || (chatAgents.length === 0 && helpDeskAgents?.length !== 0);
  // With nobody chosen, both lists are empty and tickets are linked unless the help desk is known
  // to have no agents. With only chat agents chosen, the ticket link is left out.
  const ticketFilters = { ...getBucketBounds(request, at), agents: { values: ticketAgents } };
  return {
    chats: buildChatArchiveLink({ filters: { ...getArchiveFilters(request, at), agents: { values: chatAgents } } }),
    tickets: hasTickets ? buildTicketListLink({ filters: ticketFilters }) : undefined,
  };
}

export function TotalCasesTooltipBody({ record, color, bucket, anomalyMetric, anomaly }: TotalCasesTooltipBodyProps) {
  const links = useCaseLinks(bucket);
  return (["cases", "chats", "tickets"] as const).map((key) => {
    const metric = CASE_METRICS[key];
    // A figure the record lacks counts as 0, so its row still shows.
    const count = metric.getValue(record) ?? 0;
    const label = plural(count, metric.labelOne, metric.label);
    const link = links[key];
    return (
      <ReportTooltipRow
        key={key}
        color={key === (anomalyMetric ?? "cases") ? color : "transparent"}
        value={formatNumber(count)}
      >
        {link ? <FigureLink to={link}>{label}</FigureLink> : label}
        {anomaly && key === anomalyMetric && <AnomalyTrend anomaly={anomaly} />}
      </ReportTooltipRow>
    );
  });
}
