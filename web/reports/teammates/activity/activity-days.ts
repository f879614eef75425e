/*
 * Turns teammates' status segments into figures per calendar day, positions on a timeline and CSV
 * lines. `listActivityDays` gives the days as spans in the request's time zone, and
 * `getTeammateActivity` merges one teammate's segments and shares them out over those days. The
 * totals of the range are sums of the day totals, and the CSV looks its durations up by the same
 * day keys. Times stay in milliseconds until `getSeconds` turns a length into seconds.
 */
import { clamp, sumBy } from "es-toolkit";
import { buildCsv } from "@/foundation/files/csv";
import { MS_PER_SECOND } from "@/foundation/format/milliseconds";
import type { ActivitySegment, TeammateActivityResult } from "@/services/reports/teammate-reports.get";
import { getRequestDays } from "../../cards/breakdown/breakdown-rows";

/** Milliseconds since the epoch; `end` is exclusive. */
export interface TimeSpan {
  start: number;
  end: number;
}

export interface ActivityDay extends TimeSpan {
  /** The ISO date. */
  key: string;
}

export interface StatusSpan extends TimeSpan {
  type: ActivitySegment["type"];
}

export interface ActivityTotals {
  totalSecondsAcceptingChats: number;
  totalSecondsNotAcceptingChats: number;
}

export interface TeammateDayActivity extends ActivityTotals {
  /** Whole spans, also where they reach beyond the day; the totals count only the day's part. */
  activity: StatusSpan[];
}

export interface TeammateActivity extends ActivityTotals {
  /** By day key; days without activity are left out. */
  breakdown: Record<string, TeammateDayActivity>;
}

export interface ActivityRow extends TeammateActivity {
  id: string;
  name: string;
  email?: string;
  avatar?: string;
}

export const isAccepting = ({ type }: StatusSpan): boolean => type === "online";

/**
 * Rounds down for each span, not for the sum: two spans of 1,500 ms count as 2 seconds, not 3.
 */
export const getSeconds = ({ start, end }: TimeSpan): number => Math.floor((end - start) / MS_PER_SECOND);

/**
 * A span outside the range shrinks to length zero at the nearer edge, so no length turns negative:
 * in a range of 0 to 100, the span 120 to 150 becomes 100 to 100.
 */
export const clipSpan = ({ start, end }: TimeSpan, range: TimeSpan): TimeSpan => ({
  start: clamp(start, range.start, range.end),
  end: clamp(end, range.start, range.end),
});

/** The days that a result covers, in its time zone. */
export function listActivityDays(request: TeammateActivityResult["request"]): ActivityDay[] {
  const { from, to } = getRequestDays(request);
  const getStart = (date: Temporal.PlainDate) => date.toZonedDateTime(request.timezone).epochMilliseconds;
  const days: ActivityDay[] = [];
  // Four-digit ISO dates sort as text in the order of time, so comparing strings is enough. `to`
  // itself is included.
  for (let date = Temporal.PlainDate.from(from); date.toString() <= to; date = date.add({ days: 1 })) {
    // The end is the next day's start, not 24 hours later. A day on which the clocks change so
    // keeps its real length, and neighbouring days leave no gap.
    days.push({ key: date.toString(), start: getStart(date), end: getStart(date.add({ days: 1 })) });
  }
  return days;
}

/** Sorts the segments, and joins those of one type that touch or overlap. */
function mergeSegments(segments: ActivitySegment[]): StatusSpan[] {
  const spans = segments
    .map(({ type, start_instant, end_instant }) => ({
      type,
      start: Date.parse(start_instant),
      end: Date.parse(end_instant),
    }))
    .sort((a, b) => a.start - b.start);
  const merged: StatusSpan[] = [];
  for (const span of spans) {
    const last = merged.at(-1);
    // The sort makes it enough to look at the last span. `Math.max` matters for a span inside the
    // previous one: 9:00-12:00 and 10:00-11:00 stay 9:00-12:00. Spans of different types stay
    // apart even where they overlap.
    if (last?.type === span.type && span.start <= last.end) last.end = Math.max(last.end, span.end);
    else merged.push(span);
  }
  return merged;
}

export function getTeammateActivity(segments: ActivitySegment[], days: ActivityDay[]): TeammateActivity {
  const spans = mergeSegments(segments);
  const breakdown: TeammateActivity["breakdown"] = {};
  for (const day of days) {
    // Strict on both sides, because ends are exclusive: a span that ends at midnight isn't part of
    // the day that starts then. A span across midnight is listed under both days.
    const activity = spans.filter(({ start, end }) => start < day.end && end > day.start);
    if (activity.length === 0) continue;
    const countSeconds = (accepting: boolean) =>
      sumBy(activity, (span) => (isAccepting(span) === accepting ? getSeconds(clipSpan(span, day)) : 0));
    breakdown[day.key] = {
      activity,
      totalSecondsAcceptingChats: countSeconds(true),
      totalSecondsNotAcceptingChats: countSeconds(false),
    };
  }
  const sum = (total: keyof ActivityTotals) => sumBy(Object.values(breakdown), (day) => day[total]);
  return {
    breakdown,
    totalSecondsAcceptingChats: sum("totalSecondsAcceptingChats"),
    totalSecondsNotAcceptingChats: sum("totalSecondsNotAcceptingChats"),
  };
}

/** Where a span lies on the timeline of a range, in CSS percentages. */
export function placeSpan(span: TimeSpan, range: TimeSpan) {
  const { start, end } = clipSpan(span, range);
  // In a day of 24 hours, a span from 6:00 to 12:00 gets a left of 25.0000% and a width of
  // 25.0000%. The range's length is the divisor, so it mustn't be zero.
  const toPercent = (length: number) => `${((length * 100) / (range.end - range.start)).toFixed(4)}%`;
  return { left: toPercent(start - range.start), width: toPercent(end - start) };
}

/** "07:05:00", which spreadsheets read as a duration. */
const formatExportDuration = (seconds = 0) =>
  [seconds / 3600, (seconds / 60) % 60, seconds % 60]
    .map((part) => String(Math.floor(part)).padStart(2, "0"))
    .join(":");

/**
 * Writes a line for each teammate on each day. Days missing from `breakdown` print 00:00:00,
 * through the default of `formatExportDuration`.
 */
export function buildActivityCsv(rows: ActivityRow[], days: ActivityDay[]): string {
  const lines = rows.flatMap(({ name, id, breakdown }) =>
    days.map(({ key: date }) => ({
      name,
      id,
      date,
      acceptingChats: formatExportDuration(breakdown[date]?.totalSecondsAcceptingChats),
      notAcceptingChats: formatExportDuration(breakdown[date]?.totalSecondsNotAcceptingChats),
    })),
  );
  return buildCsv(lines, [
    { key: "name", plainHeader: "Name" },
    { key: "id", plainHeader: "Teammate ID" },
    { key: "date", plainHeader: "Date" },
    { key: "acceptingChats", plainHeader: "Accepting chats" },
    { key: "notAcceptingChats", plainHeader: "Not accepting chats" },
  ]);
}
