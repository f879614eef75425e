/*
 * Maps the metric keys of breakdown rows to a label, the report that explains the figure and, for
 * some, the unit it is formatted in. The table builder reads the label and the unit, and a row's
 * link reads the report. A key without an entry still gets a row: it shows its own label or the
 * raw key, its figures are formatted without a unit and it has no link.
 */
import type { FigureFormat } from "../cards/breakdown/breakdown-rows";
import { ReportName, type RoutedReportName } from "../report-names";

/**
 * Extends the figure format so that a whole entry can be passed to `formatFigure` as its options.
 */
interface BreakdownMetric extends FigureFormat {
  /** Its name in the rows of a teammate or a team. */
  label: string;
  /** The report that explains it. */
  report: RoutedReportName;
}

const { TotalChats, MissedChats, ChatSatisfaction, ChatDuration, CampaignsConversion, TicketsSatisfaction } =
  ReportName;

/**
 * The `undefined` in the value type makes each lookup deal with an unknown key. The unit changes
 * how a number reads: 87 for `csat` becomes "87%", and 90 for `chat-duration` becomes "1m 30s".
 */
export const BREAKDOWN_METRICS: Record<string, BreakdownMetric | undefined> = {
  chats: { label: "Total chats", report: TotalChats },
  csat: { label: "CSAT", report: ChatSatisfaction, units: "percent" },
  "csat-good": { label: "Rated good", report: ChatSatisfaction },
  "csat-bad": { label: "Rated bad", report: ChatSatisfaction },
  "missed-chats": { label: "Missed chats", report: MissedChats },
  "first-response": { label: "First response time", report: ReportName.ChatResponseTimes, units: "duration" },
  "total-chat-duration-sum": { label: "Total chat duration", report: ChatDuration, units: "duration" },
  "chat-duration": { label: "Chat duration", report: ChatDuration, units: "duration" },
  "campaigns-conversion": { label: "Campaign conversion", report: CampaignsConversion, units: "percent" },
  "campaigns-displayed": { label: "Campaigns displayed", report: CampaignsConversion },
  "campaigns-accepted": { label: "Campaigns accepted", report: CampaignsConversion },
  tickets: { label: "New tickets", report: ReportName.NewTickets },
  "tickets-solved": { label: "Solved tickets", report: ReportName.TicketsSolvedAndClosed },
  "tickets-closed": { label: "Closed tickets", report: ReportName.TicketsSolvedAndClosed },
  "tickets-csat-score": { label: "Ticket CSAT", report: TicketsSatisfaction, units: "percent" },
  "tickets-rated-good": { label: "Tickets rated good", report: TicketsSatisfaction },
  "tickets-rated-neutral": { label: "Tickets rated neutral", report: TicketsSatisfaction },
  "tickets-rated-bad": { label: "Tickets rated bad", report: TicketsSatisfaction },
  "tickets-frt": { label: "Ticket response time", report: ReportName.TicketsFirstResponseTime, units: "duration" },
  "tickets-resolution-time": { label: "Resolution time", report: ReportName.TicketsResolutionTime, units: "duration" },
};
