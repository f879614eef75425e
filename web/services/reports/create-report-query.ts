import { type QueryKey, queryOptions, useQuery } from "@tanstack/react-query";
import type { ApiResult } from "@/foundation/http/api-client";
import { createEntityQuery, type HookOptions } from "@/foundation/query/resource";
import type { ReportQuery } from "./reports.types";
import { REPORT_FRESHNESS, REPORTS_API } from "./reports-api.constants";

interface Responses<Result, Associated> {
  /** In the order of the requests. */
  responses: Result[];
  associatedData: Associated;
}

/** Sends all requests in parallel. If any fail, rejects with the error of the first in request order. */
async function readReports<Request, Result>(
  requests: Request[],
  get: (request: Request) => Promise<ApiResult<Result>>,
): Promise<Result[]> {
  const responses = await Promise.all(requests.map(get));
  return responses.map(({ result, error }) => {
    if (error) throw error;
    return result;
  });
}

/**
 * Declares a report's query. It takes a list of requests (the current range, then its comparisons) and caches their
 * results, in the same order, as one entry:
 *
 *     const chatDurationQuery = createReportQuery("chat-duration", createReportCall<ReportQuery, Duration>("chats/duration"));
 *     const { data } = chatDurationQuery.useQuery(queries, { placeholderData: keepPreviousData });
 */
export function createReportQuery<Result, Request = ReportQuery>(
  name: string,
  get: (request: Request) => Promise<ApiResult<Result>>,
) {
  return createEntityQuery<Result[], Request[]>({
    getKey: (requests) => [REPORTS_API, name, requests],
    fetch: (requests) => readReports(requests, get),
    freshness: REPORT_FRESHNESS,
  });
}

/** Like `createReportQuery`, but caches extra data of the caller with the results, and returns it with them. */
export function createAssociatedReportQuery<Request, Result>(
  name: string,
  get: (request: Request) => Promise<ApiResult<Result>>,
) {
  const getKey = (requests: Request[], associatedData: unknown): QueryKey => [
    REPORTS_API,
    name,
    ...requests,
    associatedData,
  ];
  const getOptions = <Associated>(requests: Request[], associatedData: Associated) =>
    queryOptions({
      queryKey: getKey(requests, associatedData),
      queryFn: async (): Promise<Responses<Result, Associated>> => ({
        responses: await readReports(requests, get),
        associatedData,
      }),
      ...REPORT_FRESHNESS,
    });
  return {
    getOptions,
    useQuery: <Associated>(
      requests: Request[],
      associatedData: Associated,
      options?: HookOptions<Responses<Result, Associated>>,
    ) => useQuery({ ...getOptions(requests, associatedData), ...options }),
  };
}
