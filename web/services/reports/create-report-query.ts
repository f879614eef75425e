import { type QueryKey, queryOptions, useQuery } from "@tanstack/react-query";
import type { ApiResult } from "@/foundation/http/api-client";
import type { HookOptions } from "@/foundation/query/resource";
import { REPORTS_API } from "./reports-api.constants";

interface Responses<Result, Associated> {
  /** In the order of the requests. */
  responses: Result[];
  associatedData: Associated;
}

/** Sends all requests in parallel. If any fail, rejects with the error of the first in request order. */
export async function readReports<Request, Result>(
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
 * Creates a query for several responses of one report. The caller's extra data is cached with them, so two screens with
 * the same requests don't get each other's.
 */
export function createReportQuery<Request, Result>(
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
