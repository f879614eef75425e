/*
 * Offers two reports on the waiting queue that share one record shape and one set of defaults.
 */
import type { QueuedVisitorsResult } from "./chat-reports.types";
import { createReportCall } from "./create-report-call";
import { createReportQuery } from "./create-report-query";
import type { ReportQuery } from "./reports.types";
import { withRecordDefaults } from "./reports-api.helpers";

/**
 * Filled-in records share this very object, so it must not be changed in place.
 */
const NOBODY = { count: 0, avg: 0 };

/**
 * A record with only `queued: 2` gains both groups with zeros. A group that is present is kept as
 * it is, not completed.
 */
const createQueueCall = (name: string) =>
  withRecordDefaults(createReportCall<ReportQuery, QueuedVisitorsResult>(`chats/${name}`), {
    queued: 0,
    entered_chat: NOBODY,
    left_queue: NOBODY,
  });

const getQueuedVisitors = createQueueCall("queued_visitors");
const getQueuedVisitorsLeft = createQueueCall("queued_visitors_left");

/** The customers who waited in the queue. */
export const queuedVisitorsQuery = createReportQuery("queued-visitors", getQueuedVisitors);
export const useQueuedVisitors = queuedVisitorsQuery.useQuery;

/** Only those who left it without a chat. @public */
export const queuedVisitorsLeftQuery = createReportQuery("queued-visitors-left", getQueuedVisitorsLeft);
