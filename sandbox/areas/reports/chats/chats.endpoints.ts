/*
 * Reports what the chats of a period show: their number, how they began, their ratings and tags,
 * and a ranking of teammates. Most handlers select the chats the caller may see, pass them to
 * toSeries with a counting function, and run that function or a plain count on the whole selection
 * for the overall figure. The ranking has no time series, groups rated chats by teammate instead
 * and requires a chat admin.
 */
import { countBy, groupBy, mapValues, round } from "es-toolkit";
import type {
  ChatEngagementRecord,
  ChatEngagementResult,
  TagsUsageResult,
  TeammateRankingResult,
} from "@/services/reports/chat-reports.types";
import type {
  ChatRatingsResult,
  FirstMessageSource,
  FirstMessageSourceResult,
  TotalChatsResult,
} from "@/services/reports/reports.types";
import { wire } from "../../../core/endpoint";
import { report, requireChatAdmin } from "../../../services/quintaro";
import { getAgentIds, type ThreadOfChat } from "../../chats/archive/select-threads";
import { findCustomer } from "../../chats/stored-chat";
import { isTeammateId } from "../../team/teammates";
import { getLastDays, reportQuery } from "../report-query";
import { echo, toSeries } from "../series";
import { countRatings, countTags, getStartTime, listMessages, selectChats } from "./chat-figures";

/** The period of the tags report when the request names none. */
const DEFAULT_TAG_DAYS = 90;
/** The standard score of a 95% confidence interval. */
const Z = 1.96;

const countChats = (threads: ThreadOfChat[]) => ({
  total: threads.length,
  continuous: threads.filter(({ thread }) => thread.properties.routing?.continuous).length,
});

/**
 * The order of the checks matters. A recorded source wins, then a greeting, and only then does the
 * opening event decide: a thread with a greeting_id that opens with a filled form counts as
 * campaign, not form.
 */
function getFirstMessageSource({ thread }: ThreadOfChat): FirstMessageSource {
  const { first_message_source, greeting_id } = thread.properties.routing ?? {};
  if (first_message_source) return first_message_source as FirstMessageSource;
  if (greeting_id !== undefined) return "campaign";
  return thread.events[0]?.type === "filled_form" ? "form" : "message_box";
}

/**
 * The defaults make all four sources appear even at 0, since countBy leaves out keys it never met.
 */
function countSources(threads: ThreadOfChat[]): Record<FirstMessageSource, number> {
  const { message_box = 0, quick_reply = 0, campaign = 0, form = 0 } = countBy(threads, getFirstMessageSource);
  return { message_box, quick_reply, campaign, form };
}

/**
 * Each thread raises exactly one counter, so the three add up to the number of threads. The
 * greeting is tested first, so a chat from a greeting is not credited to an agent even if the
 * agent's message comes first. A thread without visible messages falls to the last counter.
 */
function countEngagement(threads: ThreadOfChat[]): ChatEngagementRecord {
  const record = { started_by_customer_from_greeting: 0, started_by_customer_without_greeting: 0, started_by_agent: 0 };
  for (const item of threads) {
    const [first] = listMessages(item);
    if (item.thread.properties.routing?.greeting_id !== undefined) record.started_by_customer_from_greeting++;
    else if (first && first.author_id !== findCustomer(item.chat)?.id) record.started_by_agent++;
    else record.started_by_customer_without_greeting++;
  }
  return record;
}

/**
 * Gives the lower bound of the Wilson interval, so that a few good ratings do not outrank many.
 * One good rating of 1 scores 0.2065, while 10 of 10 score 0.7225, although the share is 1 in
 * both. The total must be above 0, since it is a divisor. Math.max keeps a rounding error from
 * pushing the bound below 0 when no rating is good.
 */
function getWilsonScore(good: number, total: number): number {
  const share = good / total;
  const margin = Z * Math.sqrt((share * (1 - share) + Z ** 2 / (4 * total)) / total);
  return round(Math.max(0, share + Z ** 2 / (2 * total) - margin) / (1 + Z ** 2 / total), 4);
}

export const endpoints = [
  report("chats/total_chats", {
    body: reportQuery,
    response: wire<TotalChatsResult>(),
    handle(request) {
      const threads = selectChats(request, request.body.filters);
      return { ...toSeries(request, threads, getStartTime, countChats), total: threads.length };
    },
  }),

  report("chats/first_message_source", {
    body: reportQuery,
    response: wire<FirstMessageSourceResult>(),
    handle(request) {
      const threads = selectChats(request, request.body.filters);
      const series = toSeries(request, threads, getStartTime, (some) => ({
        ...countSources(some),
        total: some.length,
      }));
      // The series adds total to each record, while the overall total stands beside the summary
      // rather than in it.
      return { ...series, summary: countSources(threads), total: threads.length };
    },
  }),

  report("chats/chat_engagement", {
    body: reportQuery,
    response: wire<ChatEngagementResult>(),
    handle(request) {
      const threads = selectChats(request, request.body.filters);
      return { ...toSeries(request, threads, getStartTime, countEngagement), total: threads.length };
    },
  }),

  report("chats/ratings", {
    body: reportQuery,
    response: wire<ChatRatingsResult>(),
    handle(request) {
      const threads = selectChats(request, request.body.filters);
      return { ...toSeries(request, threads, getStartTime, countRatings), summary: countRatings(threads) };
    },
  }),

  report("chats/teammate_ranking", {
    authorize: requireChatAdmin,
    body: reportQuery,
    response: wire<TeammateRankingResult>(),
    handle(request) {
      // The test against undefined keeps the score 0, which is a bad rating. A thread with two
      // teammates counts in full for both, so the totals of the records can exceed the number of
      // rated chats. A teammate without a rated chat has no record.
      const rated = selectChats(request, request.body.filters)
        .filter(({ thread }) => thread.properties.rating?.score !== undefined)
        .flatMap((item) => getAgentIds(item).flatMap((id) => (isTeammateId(id) ? { id, ...item } : [])));
      const records = mapValues(
        groupBy(rated, ({ id }) => id),
        (threads) => {
          const { good, bad } = countRatings(threads);
          return { good, bad, total: good + bad, score: getWilsonScore(good, good + bad) };
        },
      );
      return { request: echo(request.body), records };
    },
  }),

  report("chats/tags_usage", {
    body: reportQuery.extend({ filters: reportQuery.shape.filters.default(() => getLastDays(DEFAULT_TAG_DAYS)) }),
    response: wire<TagsUsageResult>(),
    // The default period comes from a function that zod calls when it parses a request without
    // filters, so it is not fixed when the module loads.
    handle(request) {
      const threads = selectChats(request, request.body.filters);
      // A thread with two tags counts under both, so the summary can add up to more than the
      // number of threads.
      return { ...toSeries(request, threads, getStartTime, countTags), summary: countTags(threads) };
    },
  }),
];
