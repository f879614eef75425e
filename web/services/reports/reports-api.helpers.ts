import type { ApiResult } from "@/foundation/http/api-client";

/** Returns a function that maps the result of a response and passes a failure on unchanged. */
export const mapResult =
  <From, To>(map: (result: From) => To) =>
  ({ response, result, error }: ApiResult<From>): ApiResult<To> =>
    error ? { response, error, result: null } : { response, error: null, result: map(result) };
