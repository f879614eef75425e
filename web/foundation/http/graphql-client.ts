/*
 * Posts GraphQL documents as JSON to one URL and resolves to either a result or an error. A
 * request passes through three layers: the credentials layer may run the whole sending twice, the
 * retry layer inside it repeats the `fetch`, and the response is read only after both are done.
 * Failures on the way, including those of credentials and middleware, meet in one `catch`, which
 * turns them into an `ApiError` and announces them. Since that happens outside the retries, a call
 * announces its failure once, however often it was sent.
 */
import { AppEvent, eventBus } from "../events/event-bus";
import type { CallOptions } from "./api-client";
import { ApiError, isNetworkError, overNetwork } from "./api-error";
import { HttpStatus } from "./http-status";
import { requestWithRetries } from "./retry-policy";
import { sendWithCredentials } from "./send-with-credentials";

export interface GraphQlError {
  message: string;
  path?: readonly (string | number)[];
  extensions?: Record<string, unknown>;
}

/**
 * Comparing `error` with null tells the two cases apart and narrows `result`.
 */
export type GraphQlResult<Result> = { result: Result; error: null } | { result: null; error: ApiError };

export interface GraphQlClientOptions {
  baseURL: string;
  /** Appended to the base URL as is, without a slash. */
  prefix?: string;
  headers?: Record<string, string>;
  /**
   * Asked again after a 401 if it gave a token before; the request is repeated only if the token
   * differs by then.
   */
  getCredentials?: () => Promise<string | null | undefined> | string | null | undefined;
  getRegion?: () => string | null | undefined;
  suppressAuthEvents?: boolean;
  requestMiddleware?: (request: RequestInit) => RequestInit | Promise<RequestInit>;
  responseMiddleware?: (response: Response) => void;
}

type GraphQlCallOptions = Pick<CallOptions, "headers" | "kind" | "suppressAuthEvents">;

export interface GraphQlClient {
  /** The URL that every request goes to. */
  baseURL: string;
  request: <Result = unknown>(
    document: string,
    variables?: Record<string, unknown>,
    options?: GraphQlCallOptions,
  ) => Promise<GraphQlResult<Result>>;
}

interface ResponseBody<Result> {
  data?: Result;
  errors?: GraphQlError[];
}

/**
 * Looks at the start of every line, so a mutation that follows a fragment on an earlier line is
 * still found. Anything else, such as a bare "{ orders }", counts as a read and may be repeated.
 */
const isQuery = (document: string) => !/^\s*mutation\b/m.test(document);

/**
 * An unreadable body matters only in a successful response. A 502 with an HTML page gives {}, so
 * that the caller still reports the status 502, with an empty list of errors.
 */
async function readResponse<Result>(response: Response): Promise<ResponseBody<Result>> {
  try {
    return await overNetwork(response.json());
  } catch (cause) {
    if (response.ok) throw cause;
    return {};
  }
}

function toApiError(failure: unknown): ApiError {
  if (failure instanceof ApiError) return failure;
  const message = failure instanceof Error ? failure.message : "Unknown error occurred";
  return new ApiError(message, { cause: failure });
}

/** Creates the client of a GraphQL service. Like all clients it never throws. */
export function createGraphQlClient(options: GraphQlClientOptions): GraphQlClient {
  const { getCredentials, getRegion, requestMiddleware, responseMiddleware } = options;
  const url = options.baseURL + (options.prefix ?? "");

  function getHeaders(callHeaders: Record<string, string> | undefined, token: string | null | undefined): Headers {
    // Later spreads win, so the call overrides the client, but only if both spell the name in the
    // same case. Token and region are set afterwards and replace any such header.
    const headers = new Headers({ "Content-Type": "application/json", ...options.headers, ...callHeaders });
    const region = getRegion?.();
    if (token) headers.set("Authorization", `Bearer ${token}`);
    if (region) headers.set("X-Region", region);
    return headers;
  }

  // A lost connection is announced even when auth events are suppressed. Suppression also returns
  // before `isSessionExpiry` is assigned.
  function announce(error: ApiError, suppressAuthEvents: boolean | undefined): void {
    if (isNetworkError(error)) eventBus().emit(AppEvent.CONNECTIVITY.CONNECTION_ERROR, { error: error.cause });
    if (suppressAuthEvents) return;
    if (error.status === HttpStatus.Unauthorized) eventBus().emit(AppEvent.AUTH.UNAUTHORIZED, { url });
    if (error.status === HttpStatus.Forbidden) eventBus().emit(AppEvent.AUTH.FORBIDDEN, { url });
    error.isSessionExpiry = error.status === HttpStatus.Unauthorized;
  }

  return {
    baseURL: url,
    async request<Result>(
      document: string,
      variables?: Record<string, unknown>,
      { kind = isQuery(document) ? "read" : "action", ...call }: GraphQlCallOptions = {},
    ): Promise<GraphQlResult<Result>> {
      try {
        const response = await sendWithCredentials(
          () => getCredentials?.(),
          async (token) => {
            const request = {
              method: "POST",
              headers: getHeaders(call.headers, token),
              body: JSON.stringify({ query: document, variables }),
            };
            // Prepared once for each token, outside the retries, so that these repeat the
            // identical request.
            const prepared = (await requestMiddleware?.(request)) ?? request;
            return requestWithRetries(() => overNetwork(fetch(url, prepared)), kind);
          },
        );
        // Sees failed responses too. It must leave the body unread, since that is read next; if it
        // throws, the call resolves to an error.
        responseMiddleware?.(response);
        const { data, errors } = await readResponse<Result>(response);
        if (response.ok && !errors && data !== undefined) return { result: data, error: null };
        // The body has been consumed by now, so the error gets an empty response with the same
        // status and carries the GraphQL errors in `data`.
        throw new ApiError("GraphQL request failed", {
          type: "http",
          status: response.status,
          response: new Response(null, { status: response.status }),
          data: { errors: errors ?? [] },
        });
      } catch (failure) {
        const error = toApiError(failure);
        error.request = { method: "POST", url };
        announce(error, call.suppressAuthEvents ?? options.suppressAuthEvents);
        return { result: null, error };
      }
    },
  };
}
