/*
 * Reports the number of chats and their ratings over a period. Both reports select the threads by
 * the query's filters, count them per bucket, and count the same selection once more for the
 * total. The rating count is shared with the dashboard and the day's overview.
 */
import type { Fields } from "../../../fields";
import { selectThreads, type ThreadOfChat } from "../../../workspace/chats/select-threads";
import type { State } from "../../../workspace/state";
import type { Actions } from "../actions";
import { mapBuckets, readReportQuery, sortIntoBuckets } from "./report-query";

/**
 * A chat belongs to the bucket in which its thread began, whenever it was rated.
 */
const getTime = ({ thread }: ThreadOfChat) => thread.created_at;

const countChats = (threads: ThreadOfChat[]) => ({
  total: threads.length,
  continuous: threads.filter(({ thread }) => thread.properties.routing?.continuous).length,
});

export function countRatings(threads: ThreadOfChat[]) {
  // Threads without a rating yield undefined, which is neither 1 nor 0, so they stay out of the
  // percentage. Seven good and two bad give 78; with no ratings `csat` is 0, not NaN.
  const scores = threads.map(({ thread }) => thread.properties.rating?.score);
  const [good, bad] = [scores.filter((score) => score === 1).length, scores.filter((score) => score === 0).length];
  return { good, bad, csat: good + bad ? Math.round((good / (good + bad)) * 100) : 0 };
}

/** Reports that count chats. */
export const createChatReports = (state: State): Actions => ({
  "chats/total_chats": (body: Fields) => {
    const query = readReportQuery(body);
    const threads = selectThreads(state.workspace, query.filters);
    const records = mapBuckets(sortIntoBuckets(query, threads, getTime), countChats);
    return { request: query, records, total: threads.length };
  },

  "chats/ratings": (body: Fields) => {
    const query = readReportQuery(body);
    const threads = selectThreads(state.workspace, query.filters);
    const records = mapBuckets(sortIntoBuckets(query, threads, getTime), countRatings);
    return { request: query, records, summary: countRatings(threads) };
  },
});
