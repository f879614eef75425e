import { mapValues } from "es-toolkit";
import type { ApiResult } from "@/foundation/http/api-client";

/** Returns a function that maps the result of a response and passes a failure on unchanged. */
export const mapResult =
  <From, To>(map: (result: From) => To) =>
  ({ response, result, error }: ApiResult<From>): ApiResult<To> =>
    error ? { response, error, result: null } : { response, error: null, result: map(result) };

/** Wraps a report's call so that every record has the figures that the service omits when they are zero. */
export const withRecordDefaults =
  <Request, Result extends { records: Record<string, object> }>(
    get: (request: Request) => Promise<ApiResult<Result>>,
    defaults: Partial<Result["records"][string]>,
  ) =>
  (request: Request) =>
    get(request).then(
      mapResult(
        (result: Result): Result => ({
          ...result,
          records: mapValues(result.records, (record) => ({ ...defaults, ...record })),
        }),
      ),
    );

/** The part of a report's request that narrows it to one agent. */
export const agentFilter = (agentId: string) => ({ agents: { values: [agentId] } });
