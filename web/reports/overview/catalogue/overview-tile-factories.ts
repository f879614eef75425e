/*
 * Turns the metrics of a dashboard response into overview tiles. A table maps metric names to the
 * factories of their tiles; a factory gets the metric's fields for both periods, the whole current
 * period and the set-up context, and may return nothing. The builder follows the order of the
 * response, drops empty results and gives each tile its metric name and id, which later sorting
 * and rendering rely on.
 */
import { round, sumBy } from "es-toolkit";
import { AppPaths } from "@/foundation/paths/location-paths";
import { ReportName } from "../../report-names";
import type { OverviewSectionId } from "../overview-sections";
import { aiAgentSales, aiChats, aiResolutionRate } from "./ai-agent-tiles";
import { allSales, topChatTopics, totalCases } from "./general-tiles";
import type { MetricFields, OverviewTile, OverviewTileContext, PeriodMetrics, TileFactory } from "./tile.types";
import { compare, compareRates, linkTo, plain, readField, type TileLook, toPlainTile } from "./tile-figures";

/**
 * Spread into the tiles of average times, where a rise counts as the bad direction.
 */
const AVERAGE_TIME = { units: "duration", isValueAverage: true, invertedTrend: true } as const;

/** Whole seconds for each of `count` measurements. */
const averageOf = (sum: string) => (fields: MetricFields) =>
  readField(fields, "count") > 0 ? Math.round(readField(fields, sum) / readField(fields, "count")) : 0;

/**
 * The difference is rounded from the exact one, not taken from the two rounded values: 10.4
 * against 9.6 gives 10, 10 and a difference of 1.
 */
const chatFirstResponseTime: TileFactory = (input) => {
  const exact = compare(input, "first_response_time");
  return toPlainTile("chats", {
    title: "Chat first response time",
    description: "The average time it takes to see a first response from an agent in a chat.",
    currentPeriodValue: Math.round(exact.currentPeriodValue),
    previousPeriodValue: Math.round(exact.previousPeriodValue),
    differenceValue: Math.round(exact.differenceValue),
    ...AVERAGE_TIME,
    ...linkTo(ReportName.ChatResponseTimes),
  });
};

/**
 * Makes a factory for a figure per hour, whose difference is cut to one decimal towards zero: 0.27
 * becomes 2.7, then 2, then 0.2, and -0.27 becomes -0.2. As floating-point numbers, 3.3 - 3.1
 * times ten is slightly less than 2; rounding to six decimals makes it 2 before the cut.
 */
const chatsPerHour =
  (field: string, look: TileLook): TileFactory =>
  (input) => {
    const figures = compare(input, field);
    // Rounded first, or 3.3 - 3.1 would be cut to 0.1.
    const differenceValue = Math.trunc(round(figures.differenceValue * 10, 6)) / 10;
    // differenceValue follows the spread figures, so the cut value replaces the exact one.
    return toPlainTile("chats", { ...look, ...figures, differenceValue, units: "numbers", isValueAverage: true });
  };

/**
 * Makes a factory for a donut with one segment per kind of rating. The group also selects the
 * kinds: neutral ratings count for tickets only.
 */
const satisfaction =
  (group: OverviewSectionId, look: TileLook): TileFactory =>
  (input) => {
    // One list feeds both the segments and the total, which keeps them in step. With 8 good, 1 bad
    // and 1 neutral rating, the total is 10 for tickets; without the neutral one, as for chats, it
    // is 9.
    const rates = group === "tickets" ? ["good", "bad", "neutral"] : ["good", "bad"];
    const breakdownSegments = rates.map((rate) => {
      // Each segment has its own comparison with the previous period; a rise is the bad direction
      // for bad ratings only.
      const { currentPeriodValue: value, differenceValue } = compare(input, rate);
      return {
        title: `Rated ${rate}`,
        value,
        differenceValue,
        units: "numbers" as const,
        invertedTrend: rate === "bad",
      };
    });
    // The function adds up the ratings behind the csat rate, from whichever fields it is given.
    const figures = compareRates(input, "csat", (fields) => sumBy(rates, (rate) => readField(fields, rate)));
    return {
      group,
      widgetType: "donut",
      widgetProps: { ...look, ...figures, isValueAverage: true, breakdownSegments },
    };
  };

/**
 * Fixing the group to "chats" leaves neutral ratings out of the total, which is what the
 * description tells the user.
 */
const chatSatisfaction = (title: string, handlers: string) =>
  satisfaction("chats", {
    title,
    description: `The share of good rates to total rates (good + bad) in chats handled by ${handlers}.`,
  });

/**
 * plain() returns a factory, so this one still has to be called with the input; the factory below
 * does so only once qualification is set up.
 */
const qualifiedLeadsFigure = plain("leads", "qualified_leads_added", {
  title: "Leads qualified",
  description: "The number of leads that match your qualification criteria.",
  ...linkTo(ReportName.LeadsConversion),
});

const qualifiedLeads: TileFactory = (input) =>
  input.context.qualifiedLeadsConfigured
    ? qualifiedLeadsFigure(input)
    : toPlainTile("leads", {
        cta: {
          title: "Leads qualified",
          content: "Identify your leads by using customer fields.",
          text: "Add customer fields",
          link: AppPaths.settings.customerFields,
        },
      });

/**
 * The keys are metric names of the response. A list makes several tiles from one metric:
 * sales_total_sales feeds allSales in the "top-features" group and aiAgentSales in "ai-agent". The
 * position in a list becomes part of the tile's id, so reordering a list changes ids.
 */
const overviewTileFactories: Record<string, TileFactory | TileFactory[]> = {
  total_cases: totalCases,
  top_chat_topics: topChatTopics,
  sales_total_sales: [allSales, aiAgentSales],
  ai_agent_resolutions: aiResolutionRate,
  chats_ai_chats: aiChats,

  stats_visitors: plain("leads", "unique_visitors", {
    title: "Unique visitors",
    description: "The number of unique visitors who entered a website with Ruxo App tracking code.",
    ...linkTo(ReportName.VisitorFunnel),
  }),
  leads: [
    plain("leads", "leads_added", {
      title: "Leads captured",
      description: "The number of visitors who left their contact information (email or phone number).",
      ...linkTo(ReportName.LeadsConversion),
    }),
    qualifiedLeads,
  ],

  chats_duration: plain("chats", "sum_duration", {
    title: "Total chat duration",
    description: "The total time customers spent chatting with agents or bots.",
    units: "duration",
  }),
  chats_duration_manual: plain("chats", "duration", {
    title: "Manual chat duration",
    description: "The average time customers spend in chats with agents.",
    ...AVERAGE_TIME,
  }),
  chats_duration_automated: plain("chats", "duration", {
    title: "Automated chat duration",
    description: "The average time customers spend in chats with bots.",
    ...AVERAGE_TIME,
  }),
  chats_first_response_time: chatFirstResponseTime,
  chats_per_hour_manual: chatsPerHour("chats_per_hour_manual", {
    title: "Manual chats per hour",
    description: "The average number of chats an agent handles in one hour.",
  }),
  chats_per_hour_automated: chatsPerHour("chats_per_hour_automated", {
    title: "Automated chats per hour",
    description: "The average number of chats a bot performs during one hour.",
  }),
  chats_missed_chats: plain("chats", "total", {
    title: "Missed chats",
    description: "The number of chats where customers left without receiving any reply.",
    invertedTrend: true,
    ...linkTo(ReportName.MissedChats),
  }),
  chats_csat_manual: chatSatisfaction("Manual CSAT", "agents"),
  chats_csat_assisted: chatSatisfaction("Assisted CSAT", "both agents and bots"),
  chats_csat_automated: chatSatisfaction("Automated CSAT", "bots"),
  chats_queued_visitors: plain("chats", "queued", {
    title: "Queued customers",
    description: "The number of customers who were waiting in a queue to chat with an agent.",
    invertedTrend: true,
    ...linkTo(ReportName.QueuedCustomers),
  }),
  mirrowe_conversations: plain("chats", "total", {
    title: "Mirrowe Conversations",
    description: "Total number of chats handled by Mirrowe.",
  }),

  fernholt_new_tickets: plain("tickets", "new_tickets", {
    title: "New tickets",
    description: "The number of tickets created in a period.",
    ...linkTo(ReportName.NewTickets),
  }),
  fernholt_closed_tickets: plain("tickets", "closed", {
    title: "Closed tickets",
    description: "The number of tickets marked as 'closed' for the first time.",
    ...linkTo(ReportName.TicketsSolvedAndClosed),
  }),
  fernholt_solved_tickets: plain("tickets", "solved", {
    title: "Tickets solved",
    description: "The number of tickets marked as 'solved' for the first time.",
    ...linkTo(ReportName.TicketsSolvedAndClosed),
  }),
  fernholt_tickets_ratings: satisfaction("tickets", {
    title: "Ticket CSAT",
    description: "The share of good rates to total rates (good + neutral + bad) in tickets.",
    ...linkTo(ReportName.TicketsSatisfaction),
  }),
  fernholt_tickets_response_time: plain("tickets", averageOf("sum_seconds_to_response"), {
    title: "Tickets first response time",
    description: "The average time it takes to see a first response from an agent in a ticket.",
    ...AVERAGE_TIME,
    ...linkTo(ReportName.TicketsFirstResponseTime),
  }),
  fernholt_tickets_resolution_time: plain("tickets", averageOf("sum_seconds_from_creation"), {
    title: "Ticket resolution time",
    description: "The average time it takes to have a ticket resolved.",
    ...AVERAGE_TIME,
    ...linkTo(ReportName.TicketsResolutionTime),
  }),
};

/** The tiles of a dashboard response, in the order of its metrics. Unknown metrics are skipped. */
export function buildOverviewTiles(
  { current_period: currentPeriod = {}, previous_period: previousPeriod = {} }: Partial<Record<string, PeriodMetrics>>,
  context: OverviewTileContext,
): OverviewTile[] {
  // Only the current period is walked, so a metric found just in the previous one gives no tile,
  // and one missing there is compared with empty fields. Wrapping and flat() turn a single factory
  // or a list into a flat list, and a missing entry into an empty one.
  return Object.entries(currentPeriod).flatMap(([metricName, current]) =>
    [overviewTileFactories[metricName] ?? []].flat().flatMap((create, index) => {
      // The whole current period goes along because some tiles depend on another metric, as
      // allSales does on total_cases.
      const tile = create({
        current: current ?? {},
        previous: previousPeriod[metricName] ?? {},
        currentPeriod,
        context,
      });
      // The index counts factories, not tiles: when allSales returns nothing, aiAgentSales still
      // gets sales_total_sales-1. The id serves as React key, so it must be unique and must not
      // shift when another tile disappears.
      return tile ? { ...tile, metricName, id: `${metricName}-${index}` } : [];
    }),
  );
}
