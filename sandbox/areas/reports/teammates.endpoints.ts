/*
 * Reports on teammates: one endpoint gives chat and presence figures for each of them with a
 * summary, the other their status periods as a timeline. Both take the staff filters with a time
 * range and are open to chat admins. Performance combines `measureChats` over the selected threads
 * with `measurePresence` over the status periods, once for each teammate and once for everybody.
 */
import { groupBy, mapValues, sumBy, uniq } from "es-toolkit";
import { Temporal } from "temporal-polyfill";
import type {
  ActivitySegment,
  TeammateActivityResult,
  TeammateFigures,
  TeammatePerformanceResult,
} from "@/services/reports/teammate-reports.get";
import { wire } from "../../core/endpoint";
import { report, requireChatAdmin } from "../../services/quintaro";
import { getAgentIds, type ThreadOfChat } from "../chats/archive/select-threads";
import type { StatusPeriod } from "../history/history.types";
import { average } from "./arithmetic";
import { selectStatusPeriods, staffFilters } from "./availability";
import { type ChatResponse, countRatings, getDuration, listResponses, selectChats } from "./chats/chat-figures";
import { reportQuery, type TimeRange, timeRange } from "./report-query";
import { echo } from "./series";

const staffQuery = reportQuery.extend({ filters: staffFilters.extend(timeRange.shape) });

/** The milliseconds of a period that fall into the range. */
const getOverlap = ({ from, to }: StatusPeriod, range: TimeRange) =>
  Math.max(0, Math.min(to, Date.parse(range.to) + 1) - Math.max(from, Date.parse(range.from)));

/**
 * Undefined instead of 0 when there are no responses, as 0 would read as an instant reply.
 */
const averageSeconds = (responses: ChatResponse[]) =>
  responses.length > 0 ? average(responses.map(({ seconds }) => seconds)) : undefined;

/** With `agentId`, only that agent's own responses count. */
function measureChats(threads: ThreadOfChat[], agentId?: string): TeammateFigures {
  // The first response of a thread is picked before filtering by agent. If A replies after 20
  // seconds and B later after 40, B gets a response time of 40 but no first response time.
  const { good, bad } = countRatings(threads);
  const responses = threads.map(listResponses);
  const isCounted = (response: ChatResponse) => agentId === undefined || response.agentId === agentId;
  return {
    chats_count: threads.length,
    chats_rated_good: good,
    chats_rated_bad: bad,
    first_response_time: averageSeconds(responses.flatMap((all) => all.slice(0, 1)).filter(isCounted)),
    response_time: averageSeconds(responses.flat().filter(isCounted)),
    chatting_time: sumBy(threads, getDuration),
  };
}

/**
 * Periods are clipped to the range, and each status is rounded once after summing. The logged-in
 * time adds the rounded parts so that the three figures agree: 1.4 and 1.4 seconds give 1, 1 and
 * 2.
 */
function measurePresence(periods: StatusPeriod[], range: TimeRange): TeammateFigures {
  const countSeconds = (status: StatusPeriod["status"]) =>
    Math.round(sumBy(periods, (period) => (period.status === status ? getOverlap(period, range) : 0)) / 1000);
  const [accepting, notAccepting] = [countSeconds("accepting_chats"), countSeconds("not_accepting_chats")];
  return {
    accepting_chats_time: accepting,
    not_accepting_chats_time: notAccepting,
    logged_in_time: accepting + notAccepting,
  };
}

/**
 * A segment keeps the full length of its period, even where that reaches outside the range. Each
 * end is given twice, as local time with its offset and as a UTC instant. Part seconds are
 * dropped, so 1,999 ms last 1 second.
 */
function toSegment({ status, from, to }: StatusPeriod, timezone: string): ActivitySegment {
  const toLocal = (time: number) => Temporal.Instant.fromEpochMilliseconds(time).toString({ timeZone: timezone });
  return {
    type: status === "accepting_chats" ? "online" : "away",
    start_time: toLocal(from),
    end_time: toLocal(to),
    start_instant: new Date(from).toISOString(),
    end_instant: new Date(to).toISOString(),
    duration_seconds: Math.floor((to - from) / 1000),
  };
}

export const endpoints = [
  report("teammates/teammate_performance", {
    authorize: requireChatAdmin,
    body: staffQuery,
    response: wire<TeammatePerformanceResult>(),
    handle(request) {
      const { workspace, body } = request;
      const { filters } = body;
      const threads = selectChats(request, filters);
      // Without an agent filter, the candidates are everyone in a selected thread or in any status
      // period, even one outside the range. Those who turn out to have no activity are left out
      // below.
      const ids =
        filters.agents?.values ??
        uniq([...threads.flatMap(getAgentIds), ...workspace.statusPeriods.map(({ agentId }) => agentId)]);
      // Passing the ids on keeps the presence in the summary to the same people as the records.
      const periods = selectStatusPeriods(workspace, { ...filters, agents: { values: ids } });
      const records: Record<string, TeammateFigures> = {};
      for (const id of ids) {
        // A thread with two agents counts in both records, so the records can add up to more chats
        // than the summary.
        const ownThreads = threads.filter((item) => getAgentIds(item).includes(id));
        const ownPeriods = periods.filter(({ agentId }) => agentId === id);
        const figures = { ...measureChats(ownThreads, id), ...measurePresence(ownPeriods, filters) };
        // Somebody with neither chats nor logged-in time in the range gets no record, even when
        // the filter names them.
        if (figures.chats_count || figures.logged_in_time) records[id] = figures;
      }
      // Measured afresh from all threads instead of added up from the records, so a shared thread
      // counts once.
      const summary = { ...measureChats(threads), ...measurePresence(periods, filters) };
      return { request: echo(body), records, summary };
    },
  }),

  report("teammates/teammate_activity", {
    authorize: requireChatAdmin,
    body: staffQuery,
    response: wire<TeammateActivityResult>(),
    handle({ workspace, body }) {
      // A period that has no time in common with the range would otherwise appear as a segment
      // outside it.
      const periods = selectStatusPeriods(workspace, body.filters).filter((one) => getOverlap(one, body.filters) > 0);
      const agent_activity = mapValues(
        groupBy(periods, ({ agentId }) => agentId),
        (own) => own.map((period) => toSegment(period, body.timezone)),
      );
      return { request: echo(body), agent_activity };
    },
  }),
];
