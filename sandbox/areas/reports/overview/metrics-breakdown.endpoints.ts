/*
 * Builds a table of metrics by day, week or month, with rows and cell values returned separately.
 * `listPeriods` fixes the columns, and `measureRows` selects the records of the whole span, splits
 * them by period and applies a measure to each part. The handler then gives the rows their ids and
 * turns their values into cells that refer to those ids. A value therefore belongs to its period
 * by position alone until the cell is made, so the order of the periods must not change in
 * between.
 */
import { kebabCase, range, sumBy } from "es-toolkit";
import { Temporal } from "temporal-polyfill";
import { z } from "zod";
import type {
  BreakdownCell,
  BreakdownMetricRow,
  BreakdownPeriod,
  MetricsBreakdownResult,
} from "@/services/reports/metrics-breakdown.types";
import { wire } from "../../../core/endpoint";
import { report, requireChatAdmin } from "../../../services/quintaro";
import type { ThreadOfChat } from "../../chats/archive/select-threads";
import { average, percentage, secondsBetween } from "../arithmetic";
import { type Bucket, groupByBucket } from "../buckets";
import {
  countRatings,
  getDuration,
  getStartTime,
  listFirstResponseTimes,
  listTeammateIds,
  MISSED_CHATS,
  type ReportViewer,
  selectChats,
} from "../chats/chat-figures";
import { type Time, timezone } from "../report-query";
import { selectDisplays } from "../sales/sales-figures";
import {
  countTicketRatings,
  getCreationTime,
  getRatingTime,
  listTicketResponseTimes,
  listTickets,
  selectByStatusTime,
  selectByTime,
  selectNewTickets,
} from "../tickets/ticket-figures";

/**
 * How many columns the table has for each length of period, the current one included.
 */
const PERIOD_COUNTS = { day: 14, week: 12, month: 12 };

/** The latest periods, the current one last. Weeks begin on Monday. */
function listPeriods(period: BreakdownPeriod, zone: string): Bucket[] {
  // Today depends on the zone: around midnight it may already be tomorrow for the viewer.
  const today = Temporal.Now.plainDateISO(zone);
  // `dayOfWeek` runs from 1 for Monday to 7 for Sunday, so on a Wednesday 2 days are taken off to
  // reach Monday. Months start from day 1, which every month has, so adding months never has to
  // shorten a date.
  const current = { day: today, week: today.subtract({ days: today.dayOfWeek - 1 }), month: today.with({ day: 1 }) };
  const getStart = (offset: number) => current[period].add({ [`${period}s`]: offset });
  // Converts the calendar date to the start of that day in the zone. Adding fixed milliseconds
  // instead would go wrong when the clocks change and a day lasts 23 or 25 hours.
  const getTime = (offset: number) => getStart(offset).toZonedDateTime(zone).epochMilliseconds;
  // For days this runs from -13 to 0, which makes 14 periods. The end of one is the start of the
  // next, so there are no gaps.
  return range(1 - PERIOD_COUNTS[period], 1).map((offset) => ({
    key: getStart(offset).toString(),
    from: getTime(offset),
    to: getTime(offset + 1),
  }));
}

/**
 * Null means that there was nothing to measure, as opposed to a measured 0.
 */
type Measure<Item> = (items: Item[]) => number | null;
type Filters = BreakdownMetricRow["filters"];

const count = (items: unknown[]) => items.length;
const averageOrNull = (values: number[]) => (values.length > 0 ? average(values) : null);
const rateOrNull = (part: number, whole: number) => (whole > 0 ? percentage(part, whole, 1) : null);

/**
 * The keys are also the metric names of the rows, so a chat row cannot be named after one figure
 * and show another.
 */
const CHAT_MEASURES = {
  chats: count,
  "missed-chats": count,
  // Chats without a rating do not count: 3 good and 1 bad give 75, however many chats there were.
  csat(threads) {
    const { good, bad } = countRatings(threads);
    return rateOrNull(good, good + bad);
  },
  "csat-good": (threads) => countRatings(threads).good,
  "csat-bad": (threads) => countRatings(threads).bad,
  "first-response": (threads) => averageOrNull(listFirstResponseTimes(threads)),
  "chat-duration": (threads) => averageOrNull(threads.map(getDuration)),
  "total-chat-duration-sum": (threads) => sumBy(threads, getDuration),
} satisfies Record<string, Measure<ThreadOfChat>>;

/** A metric row before its place in the table is known, with its value in each period. */
interface Row extends Pick<BreakdownMetricRow, "label" | "metric" | "filters"> {
  /**
   * One value per period, in the order of the periods.
   */
  values: (number | null)[];
}

/**
 * Returns the rows under their group labels. A group is either a plain list or, for teams and
 * teammates, a record of lists by id. Teams are listed even without chats, whereas a teammate
 * whose chat count is zero in every period is left out.
 */
function measureRows(viewer: ReportViewer, periods: Bucket[]): Record<string, Row[] | Record<string, Row[]>> {
  const { workspace } = viewer;
  // One span from the first start to the last end, so that records are selected once and not again
  // for each period.
  const [start, end] = [periods[0]?.from ?? 0, periods.at(-1)?.to ?? 0];
  // The range filters include both ends, but the end of the last period is already the start of
  // the next one. Taking off a millisecond keeps a record at that instant out.
  const bounds = { from: new Date(start).toISOString(), to: new Date(end - 1).toISOString() };

  /** Returns a function that makes rows of these records. */
  function rowsOf<Item>(items: Item[], getTime: (item: Item) => Time, filters: Filters = {}) {
    // The grouping is done once per set of records. The returned function merely applies a measure
    // to the groups, so several rows can share them cheaply.
    const byPeriod = periods.map(groupByBucket(periods, items, getTime));
    return (label: string, metric: string, measure: Measure<Item> = count): Row => ({
      label,
      metric,
      filters,
      values: byPeriod.map(measure),
    });
  }
  // `filters` both narrow the chats and are reported with the row, whereas `fixed` only narrows
  // them. The row of missed chats uses `fixed` and so reports no filters.
  function chatRowsOf(filters: Filters = {}, fixed = {}) {
    const toRow = rowsOf(selectChats(viewer, { ...bounds, ...filters, ...fixed }), getStartTime, filters);
    return (label: string, metric: keyof typeof CHAT_MEASURES) => toRow(label, metric, CHAT_MEASURES[metric]);
  }
  // The row of chat counts must stay first, because the choice of teammates below reads the first
  // row to see who had any chats.
  function listKeyRows(filters: Filters) {
    const own = chatRowsOf(filters);
    return [own("Chats", "chats"), own("CSAT", "csat"), own("Chat duration", "chat-duration")];
  }
  const statusRowsOf = (status: "solved" | "closed") =>
    rowsOf(selectByStatusTime(listTickets(workspace), status, bounds), ({ at }) => at);

  const chats = chatRowsOf();
  const displays = rowsOf(selectDisplays(workspace, bounds), ({ at }) => at);
  const countAccepted = (shown: { interaction?: unknown }[]) => shown.filter(({ interaction }) => interaction).length;
  const tickets = rowsOf(selectNewTickets(workspace, bounds), getCreationTime);
  const solved = statusRowsOf("solved");
  // Places tickets in the period in which they were rated, which may be later than that of their
  // creation.
  const rated = rowsOf(selectByTime(listTickets(workspace), getRatingTime, bounds), ({ at }) => at);
  return {
    Chats: [
      chats("Total chats", "chats"),
      chatRowsOf({ automation: { value: "manual" } })("Manual chats", "chats"),
      chatRowsOf({ automation: { value: "assisted" } })("Assisted chats", "chats"),
      chatRowsOf({ automation: { value: "automated" } })("Automated chats", "chats"),
      chatRowsOf({}, MISSED_CHATS)("Missed chats", "missed-chats"),
    ],
    "Chat satisfaction": [chats("CSAT", "csat"), chats("Rated good", "csat-good"), chats("Rated bad", "csat-bad")],
    "Chat times": [
      chats("First response time", "first-response"),
      chats("Chat duration", "chat-duration"),
      chats("Total chat duration", "total-chat-duration-sum"),
    ],
    Campaigns: [
      displays("Conversion", "campaigns-conversion", (shown) => rateOrNull(countAccepted(shown), shown.length)),
      displays("Displayed", "campaigns-displayed"),
      displays("Accepted", "campaigns-accepted", countAccepted),
    ],
    Tickets: [
      tickets("New tickets", "tickets"),
      solved("Solved tickets", "tickets-solved"),
      statusRowsOf("closed")("Closed tickets", "tickets-closed"),
      tickets("First response time", "tickets-frt", (some) => averageOrNull(listTicketResponseTimes(some))),
      solved("Resolution time", "tickets-resolution-time", (some) =>
        averageOrNull(some.map(({ ticket, at }) => secondsBetween(ticket.createdAt, at))),
      ),
    ],
    "Ticket satisfaction": [
      rated("CSAT", "tickets-csat-score", (some) => {
        // Unlike the score for chats, this one has neutral ratings in the whole: 3 good, 1 neutral
        // and 1 bad give 60.
        const { good, neutral, bad } = countTicketRatings(some);
        return rateOrNull(good, good + neutral + bad);
      }),
      ...(["good", "neutral", "bad"] as const).map((rate) =>
        rated(`Rated ${rate}`, `tickets-rated-${rate}`, (some) => countTicketRatings(some)[rate]),
      ),
    ],
    "Chats by team": Object.fromEntries(
      workspace.teams.map(({ id }) => [id, listKeyRows({ groups: { values: [id] } })]),
    ),
    "Chats by teammate": Object.fromEntries(
      listTeammateIds(workspace, selectChats(viewer, bounds))
        .map((id) => [id, listKeyRows({ agents: { values: [id] } })] as const)
        .filter(([, [total]]) => total?.values.some(Boolean)),
    ),
  };
}

export const endpoints = [
  report("data/metrics_breakdown", {
    authorize: requireChatAdmin,
    body: z.object({ period: z.enum(["day", "week", "month"]), timezone }),
    response: wire<MetricsBreakdownResult>(),
    handle({ body, ...viewer }) {
      const periods = listPeriods(body.period, body.timezone);
      // Filled by `place` as a side effect, so it is complete only after the groups have been
      // built.
      const cells: BreakdownCell[] = [];
      const place = (rows: Row[], groupLabel: string, subgroup = "") =>
        rows.map(({ values, ...row }, order): BreakdownMetricRow => {
          // The label, subgroup and group together keep ids apart where labels repeat, as "CSAT"
          // does. "Total chats" under "Chats" becomes "chats-total-chats".
          const id = kebabCase(`${groupLabel} ${subgroup} ${row.label}`);
          cells.push(...periods.map(({ key }, index) => ({ id, periodStart: key, value: values[index] ?? null })));
          return { ...row, id, order, groupLabel };
        });
      const groups = Object.entries(measureRows(viewer, periods)).map(([label, rows]) => [
        label,
        Array.isArray(rows)
          ? place(rows, label)
          : Object.fromEntries(Object.entries(rows).map(([id, own]) => [id, place(own, label, id)])),
      ]);
      // The cells were added row by row and are now put in order of period. ISO dates sort
      // correctly as text, and the stable sort keeps the order of the rows within a period.
      cells.sort((a, b) => a.periodStart.localeCompare(b.periodStart));
      // If every value is null or 0, the cells are dropped altogether while the rows remain.
      return { groups: Object.fromEntries(groups), cells: cells.some(({ value }) => value) ? cells : [] };
    },
  }),
];
