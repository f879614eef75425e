import { Temporal } from "temporal-polyfill";
import { MS_PER_MINUTE } from "@/foundation/format/milliseconds";
import { DAY } from "../../core/workspace";
import { Agent, DOMAIN } from "../team/sample";
import type { StatusPeriod } from "./history.types";
import { createRandom, type Random } from "./random";

const TIME_ZONE = "Europe/Stockholm";
/** A year, and the month before it to compare with. */
const DAYS = 400;
const AI_AGENT_DAYS = 270;
const HOUR = 60 * MS_PER_MINUTE;

/** Traffic by month: plants sell in spring and before Christmas. */
const SEASON = [0.8, 0.85, 1.15, 1.35, 1.3, 1, 0.75, 0.8, 1, 0.95, 1.1, 1.2];
/** Traffic by weekday, from Monday. */
const WEEK = [1.2, 1.1, 1.05, 1.05, 0.95, 0.65, 0.7];
/** Traffic by hour of the day. */
const HOURS = [1, 1, 0, 0, 0, 1, 2, 4, 10, 18, 22, 21, 19, 20, 22, 20, 17, 11, 8, 7, 6, 5, 3, 2].map(
  (weight, hour) => [hour, weight] as const,
);
/** By the number of days ago, so that the default ranges always show some: newsletters, a late carrier, an outage. */
const ODD_DAYS: Record<number, number> = { 4: 2.1, 18: 2.4, 25: 0.2, 58: 2, 131: 2.6, 204: 0.15, 289: 2.3 };

const WEEKDAYS = [1, 2, 3, 4, 5];
const SHIFTS = [
  { agentId: Agent.Nora, days: WEEKDAYS, from: 8, to: 17 },
  { agentId: Agent.Tom, days: WEEKDAYS, from: 8.5, to: 17.5 },
  { agentId: Agent.Aisha, days: WEEKDAYS, from: 9, to: 18 },
  { agentId: Agent.Mateo, days: [2, 3, 4, 5, 6], from: 10, to: 19 },
  { agentId: `liam@${DOMAIN}`, days: [6, 7], from: 9, to: 17 },
];

export interface ShopDay {
  /** Days since the epoch. It seeds the day, so a restart tells the same story. */
  number: number;
  daysAgo: number;
  date: string;
  /** Midnight in the shop's time zone. */
  start: number;
  /** 1 on an average day. */
  traffic: number;
  statusPeriods: StatusPeriod[];
}

function planShifts(random: Random, start: number, weekday: number): StatusPeriod[] {
  return SHIFTS.flatMap(({ agentId, days, from, to }): StatusPeriod[] => {
    if (!days.includes(weekday) || random.chance(0.06)) return [];
    const near = (hour: number, minutes: number) =>
      start + hour * HOUR + random.between(-minutes, minutes) * MS_PER_MINUTE;
    const breakStart = near(from + 4, 45);
    const breakEnd = breakStart + random.between(30, 60) * MS_PER_MINUTE;
    return [
      { agentId, status: "accepting_chats", from: near(from, 12), to: breakStart },
      { agentId, status: "not_accepting_chats", from: breakStart, to: breakEnd },
      { agentId, status: "accepting_chats", from: breakEnd, to: near(to, 20) },
    ];
  });
}

/** The days of the history, oldest first; the last is today. */
export function listDays(now: number): ShopDay[] {
  const today = Temporal.Instant.fromEpochMilliseconds(now).toZonedDateTimeISO(TIME_ZONE).toPlainDate();
  let end = today.add({ days: 1 }).toZonedDateTime(TIME_ZONE).epochMilliseconds;
  return Array.from({ length: DAYS }, (_, daysAgo): ShopDay => {
    const date = today.subtract({ days: daysAgo });
    const number = Date.UTC(date.year, date.month - 1, date.day) / DAY;
    const start = date.toZonedDateTime(TIME_ZONE).epochMilliseconds;
    const statusPeriods = planShifts(createRandom(-number), start, date.dayOfWeek);
    if (daysAgo < AI_AGENT_DAYS) {
      statusPeriods.push({ agentId: Agent.Fern, status: "accepting_chats", from: start, to: end });
    }
    end = start;
    const growth = 1 - (0.35 * daysAgo) / DAYS;
    const usual = (SEASON[date.month - 1] ?? 1) * (WEEK[date.dayOfWeek - 1] ?? 1) * growth;
    return { number, daysAgo, date: date.toString(), start, traffic: usual * (ODD_DAYS[daysAgo] ?? 1), statusPeriods };
  }).reverse();
}

/** The times of the day's events of one kind, in order; `usualCount` is their number on an average day. */
export function pickTimes(random: Random, { start, traffic }: ShopDay, usualCount: number): number[] {
  const length = Math.round((usualCount * traffic * random.between(88, 112)) / 100);
  const pickTime = () => start + random.pickWeighted(HOURS) * HOUR + random.between(0, HOUR - 1);
  return Array.from({ length }, pickTime).sort((a, b) => a - b);
}

export const listAcceptingAgents = ({ statusPeriods }: ShopDay, at: number): string[] =>
  statusPeriods
    .filter(({ status, from, to }) => status === "accepting_chats" && from <= at && at < to)
    .map(({ agentId }) => agentId);
