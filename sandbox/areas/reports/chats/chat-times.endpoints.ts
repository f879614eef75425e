/*
 * Reports the times around chats: how long they last, how fast replies come, how long visitors
 * queue and for how many hours chats are accepted. The chat reports select threads, place them in
 * buckets by start time and pass each bucket to a measuring function. Availability needs no
 * threads and measures status periods against the buckets instead. Overall figures come from the
 * whole selection, because averages of buckets of unequal size cannot simply be averaged again.
 */
import { partition, sum } from "es-toolkit";
import type {
  ChatAvailabilityResult,
  ChatDurationResult,
  FirstResponseTimeResult,
  QueuedVisitorsResult,
  ResponseTimeResult,
} from "@/services/reports/chat-reports.types";
import { wire } from "../../../core/endpoint";
import { report } from "../../../services/quintaro";
import { getAgentIds, type ThreadOfChat } from "../../chats/archive/select-threads";
import { average } from "../arithmetic";
import { countHours, mergeAcceptingTimes, selectStatusPeriods, staffFilters } from "../availability";
import { reportQuery, timeRange } from "../report-query";
import { measureBuckets, toSeries, whenMeasured } from "../series";
import {
  getChattingDuration,
  getDuration,
  getStartTime,
  listFirstResponseTimes,
  listResponses,
  listResponseTimes,
  selectChats,
  wasQueued,
} from "./chat-figures";

/**
 * A thread with fewer than two agent messages has a chatting duration of 0, and that zero is part
 * of the average.
 */
function measureDurations(threads: ThreadOfChat[]) {
  const [durations, chatting] = [threads.map(getDuration), threads.map(getChattingDuration)];
  return {
    count: threads.length,
    duration: average(durations),
    agents_chatting_duration: average(chatting),
    sum_duration: sum(durations),
    sum_agents_chatting_duration: sum(chatting),
  };
}

const enteredChat = (item: ThreadOfChat) => getAgentIds(item).length > 0;

/**
 * partition puts each thread in exactly one group, so queued equals the sum of both counts: of 5
 * queued threads, 3 with an agent give entered_chat 3 and left_queue 2.
 */
function measureQueue(queued: ThreadOfChat[]) {
  const measure = (threads: ThreadOfChat[]) => ({
    count: threads.length,
    avg: average(threads.map(({ thread }) => thread.queues_duration ?? 0)),
  });
  const [entered, left] = partition(queued, enteredChat);
  return { queued: queued.length, entered_chat: measure(entered), left_queue: measure(left) };
}

/**
 * Builds a queue report in which isCounted picks the threads. A queue time of 0 does not pass
 * wasQueued, so such a thread appears in neither of the reports made here.
 */
const queueReport = (path: string, isCounted: (item: ThreadOfChat) => boolean) =>
  report(path, {
    body: reportQuery,
    response: wire<QueuedVisitorsResult>(),
    handle(request) {
      const threads = selectChats(request, request.body.filters).filter(isCounted);
      // The last function flattens the nested figures for the response. An average over an empty
      // group becomes undefined, which keeps it apart from a real wait of 0.
      const series = toSeries(request, threads, getStartTime, measureQueue, ({ queued, entered_chat, left_queue }) => ({
        queued_count: queued,
        entered_chat_count: entered_chat.count,
        left_queue_count: left_queue.count,
        entered_chat_avg: entered_chat.count > 0 ? entered_chat.avg : undefined,
        left_queue_avg: left_queue.count > 0 ? left_queue.avg : undefined,
      }));
      return { ...series, total: threads.length };
    },
  });

export const endpoints = [
  report("chats/duration", {
    body: reportQuery,
    response: wire<ChatDurationResult>(),
    handle(request) {
      const threads = selectChats(request, request.body.filters);
      return { ...toSeries(request, threads, getStartTime, measureDurations, whenMeasured), total: threads.length };
    },
  }),

  report("chats/response_time", {
    body: reportQuery,
    response: wire<ResponseTimeResult>(),
    handle(request) {
      const threads = selectChats(request, request.body.filters);
      // Counts replies, not threads: one thread with replies after 10 and 30 seconds and another
      // with one after 20 give a count of 3.
      function measure(some: ThreadOfChat[]) {
        const times = listResponseTimes(some);
        return { count: times.length, response_time: average(times) };
      }
      // Here total is the average response time over the whole selection, not a number of chats.
      return {
        ...toSeries(request, threads, getStartTime, measure, whenMeasured),
        total: measure(threads).response_time,
      };
    },
  }),

  report("chats/first_response_time", {
    body: reportQuery.extend({
      filters: reportQuery.shape.filters.extend({ agent_response: staffFilters.optional() }),
    }),
    response: wire<FirstResponseTimeResult>(),
    handle(request) {
      // agent_response is split off because selectChats does not take it. Its groups, when given,
      // replace those of the ordinary filters.
      const { agent_response: { agents, groups } = {}, ...filters } = request.body.filters;
      // The agents are compared with the author of the first reply, not with everyone who took
      // part, so a thread without a reply drops out once agents are named.
      const threads = selectChats(request, { ...filters, ...(groups && { groups }) }).filter(
        (item) => !agents?.values || agents.values.includes(listResponses(item)[0]?.agentId ?? ""),
      );
      // Each thread gives at most one time, and none without a reply, so count can be lower than
      // the number of threads.
      function measure(some: ThreadOfChat[]) {
        const times = listFirstResponseTimes(some);
        return { count: times.length, first_response_time: average(times) };
      }
      const series = toSeries(request, threads, getStartTime, measure, whenMeasured);
      return { ...series, total: measure(threads).first_response_time };
    },
  }),

  queueReport("chats/queued_visitors", wasQueued),
  queueReport("chats/queued_visitors_left", (item) => wasQueued(item) && !enteredChat(item)),

  report("chats/chat_availability", {
    body: reportQuery.extend({ filters: staffFilters.extend(timeRange.shape) }),
    response: wire<ChatAvailabilityResult>(),
    handle(request) {
      const { filters } = request.body;
      const accepting = mergeAcceptingTimes(selectStatusPeriods(request.workspace, filters));
      // The extra millisecond closes the range: one that ends at 23:59:59.999 reaches midnight, so
      // a whole day spans its full 24 hours.
      const total = countHours(accepting, { from: Date.parse(filters.from), to: Date.parse(filters.to) + 1 });
      return { ...measureBuckets(request, (bucket) => ({ hours: countHours(accepting, bucket) })), total };
    },
  }),
];
