/*
 * Fetches the number of chats for a list of queries and evens out the records, so that readers
 * find both counts on every date that the service returned. The call, the filling step and the
 * query are chained here, and the hook only adds its caller's options.
 */
import { useQuery } from "@tanstack/react-query";
import { mapValues } from "es-toolkit";
import type { HookOptions } from "@/foundation/query/resource";
import { createReportCall } from "./create-report-call";
import { createReportQuery } from "./create-report-query";
import type { ReportQuery, ReportResult, TotalChatsRecord, TotalChatsResult } from "./reports.types";
import { mapResult } from "./reports-api.helpers";

/** The service may omit counts of zero. */
type TotalChatsResponse = ReportResult<Partial<TotalChatsRecord>> & { total: number };

const getTotalChats = createReportCall<ReportQuery, TotalChatsResponse>("chats/total_chats");

/**
 * Builds each record anew from two fields, so anything else in it is lost: `{ total: 5, other: 1
 * }` becomes `{ total: 5, continuous: 0 }`.
 */
const fillCounts = mapResult(
  (result: TotalChatsResponse): TotalChatsResult => ({
    ...result,
    records: mapValues(result.records, ({ total, continuous }) => ({ total: total ?? 0, continuous: continuous ?? 0 })),
  }),
);

export const totalChatsQuery = createReportQuery("total-chats", (request) => getTotalChats(request).then(fillCounts));

/**
 * The caller's options come last and so win over the query's own.
 */
export const totalChatsQueryOptions = (queries: ReportQuery[], options?: HookOptions<TotalChatsResult[]>) => ({
  ...totalChatsQuery.getOptions(queries),
  ...options,
});

/** The number of chats, one result per query. */
export const useTotalChatsQuery = (queries: ReportQuery[], options?: HookOptions<TotalChatsResult[]>) =>
  useQuery(totalChatsQueryOptions(queries, options));
