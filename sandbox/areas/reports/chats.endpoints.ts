/*
 * Reports the number of chat threads and their ratings over time. Each handler selects the threads
 * once, sorts them into buckets by start time and measures each bucket, then takes the overall
 * figure from the full selection rather than from the records.
 */
import type { ChatRatingsResult, ReportResult } from "@/services/reports/reports.types";
import { wire } from "../../core/endpoint";
import { report } from "../../services/quintaro";
import { selectThreads, type ThreadOfChat } from "../chats/archive/select-threads";
import { countRatings, getStartTime } from "./figures";
import { echo, mapBuckets, reportQuery, sortIntoBuckets } from "./report-query";

/**
 * The continuous threads are part of total, so the two must not be added up.
 */
const countChats = (threads: ThreadOfChat[]) => ({
  total: threads.length,
  continuous: threads.filter(({ thread }) => thread.properties.routing?.continuous).length,
});

export const endpoints = [
  report("chats/total_chats", {
    body: reportQuery,
    response: wire<ReportResult<{ total: number; continuous: number }> & { total: number }>(),
    handle({ workspace, body }) {
      const threads = selectThreads(workspace, body.filters);
      const records = mapBuckets(sortIntoBuckets(body, threads, getStartTime), countChats);
      return { request: echo(body), records, total: threads.length };
    },
  }),

  report("chats/ratings", {
    body: reportQuery,
    response: wire<ChatRatingsResult>(),
    handle({ workspace, body }) {
      const threads = selectThreads(workspace, body.filters);
      const records = mapBuckets(sortIntoBuckets(body, threads, getStartTime), countRatings);
      // The same function rates the buckets and the whole, so a change to it moves both.
      return { request: echo(body), records, summary: countRatings(threads) };
    },
  }),
];
