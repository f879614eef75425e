/*
 * Builds HTTP clients for backend services, whose calls resolve to a result or an error instead of
 * rejecting on a failed request. A call turns `json` into a body, then goes to `upload` if the
 * body is FormData and to `performRequest` otherwise. The latter runs `instance` and the reading
 * of the body as one repeatable step, then checks the status and parses. Failures of both paths
 * pass through `toError`, and the call adds the method and URL to them. `unwrap` and
 * `unwrapDeletion` turn such results back into exceptions.
 */
import { AppEvent, eventBus } from "../events/event-bus";
import { ApiError, type ApiErrorClass, isApiError, isNetworkError, isNotFound, overNetwork } from "./api-error";
import { HttpStatus } from "./http-status";
import { joinUrl } from "./join-url";
import { type RequestKind, requestWithRetries } from "./retry-policy";
import { sendWithCredentials } from "./send-with-credentials";

/**
 * Check `error` to tell the two apart: a successful `result` may itself be null, for a body of
 * `null`. The body of a successful `response` has already been read, so take the data from
 * `result`.
 */
export type ApiResult<Result, Failure extends ApiError = ApiError> =
  { response: Response; result: Result; error: null } | { response: Response; result: null; error: Failure };

export interface RequestFailure<Failure extends ApiError = ApiError> {
  endpoint: string;
  method: string;
  logTimestamp: number;
  requestTimestamp: number;
  error: Failure;
  requestBody: unknown;
}

export interface ApiClientOptions<Failure extends ApiError> {
  baseURL: string;
  getCredentials?: () => Promise<string | null | undefined> | string | null | undefined;
  getRegion?: () => string | null | undefined;
  /**
   * Gets the raw failure first and the converted one in `request.error`. Uploads and bodies that
   * can't be serialized don't reach it.
   */
  onError?: (failure: unknown, request: RequestFailure<Failure>) => void;
  /**
   * An empty string keeps the Authorization header out, since only undefined gives way to the
   * default.
   */
  authType?: string;
  /** Prepended to the path of every request. */
  prefix?: string;
  ErrorClass?: ApiErrorClass<Failure>;
  suppressAuthEvents?: boolean;
  suppressConnectivityEvents?: boolean;
}

export interface CallOptions extends Omit<RequestInit, "headers" | "method"> {
  /** Sent as the JSON body. */
  json?: unknown;
  /**
   * With `json`, an empty body is an error, as it doesn't parse; an endpoint that responds with
   * nothing needs `text`.
   */
  responseType?: "json" | "text";
  onProgress?: (progress: ProgressEvent) => void;
  /** Sent once, even if the service is only busy: where an error at once is better than a wait of some seconds. */
  dontRetry?: boolean;
  /** What a repetition would do. Set it where the method and the path tell wrong, as for a POST that only reads. */
  kind?: RequestKind;
  /** Replaces the client's setting for this call. */
  suppressAuthEvents?: boolean;
  headers?: Record<string, string>;
}

type Call<Failure extends ApiError> = <Result = unknown>(
  path: string,
  options?: CallOptions,
) => Promise<ApiResult<Result, Failure>>;

export interface ApiClient<Failure extends ApiError = ApiError> {
  /** The raw request function: this client's headers and base URL, without error handling. */
  instance: (path: string, init?: RequestInit) => Promise<Response>;
  baseURL: string;
  get: Call<Failure>;
  post: Call<Failure>;
  put: Call<Failure>;
  patch: Call<Failure>;
  delete: Call<Failure>;
}

const READS = "count|get|list";
const CHANGES =
  "patch|update|set|remove|delete|approve|suspend|unsuspend|ban|unban|assign|unassign|unregister|enable|disable";

/**
 * Looks at the last segment only, where the verb must stand first or after `batch`:
 * `chats/batch_delete` and `list_chats` match, `listing` and `update/history` don't.
 */
const hasVerb = (path: string, verbs: string) => new RegExp(`(^|/)(batch[-_])?(${verbs})([-_][^/]+)?$`).test(path);

/** Many services take everything by POST, through actions such as `list_chats` or `agents/update`. */
function getKind(method: string, path: string): RequestKind {
  if (method !== "POST") return method === "GET" ? "read" : "change";
  if (hasVerb(path, READS)) return "read";
  return hasVerb(path, CHANGES) ? "change" : "action";
}

/**
 * Never rejects, so that a broken or malformed body doesn't hide the status: the caller gets null
 * data and the reason as `cause`. That cause isn't a NetworkError, since the service did respond.
 */
async function readErrorBody(response: Response): Promise<{ data: unknown; cause?: unknown }> {
  try {
    const text = await response.text();
    const isJson = response.headers.get("Content-Type")?.includes("application/json");
    return { data: isJson ? JSON.parse(text) : text };
  } catch (cause) {
    return { data: null, cause };
  }
}

async function buildHttpError<Failure extends ApiError>(
  response: Response,
  ErrorClass: ApiErrorClass<Failure>,
  suppressAuthEvents: boolean,
): Promise<Failure> {
  const { data, cause } = await readErrorBody(response);
  if (!suppressAuthEvents) {
    const url = response.url.trim() || "unknown";
    if (response.status === HttpStatus.Unauthorized) eventBus().emit(AppEvent.AUTH.UNAUTHORIZED, { url });
    if (response.status === HttpStatus.Forbidden) eventBus().emit(AppEvent.AUTH.FORBIDDEN, { url });
  }
  const error = new ErrorClass("Request completed with error", {
    status: response.status,
    type: "http",
    response,
    data,
    cause,
  });
  error.isSessionExpiry = !suppressAuthEvents && response.status === HttpStatus.Unauthorized;
  return error;
}

/** In bytes, perhaps compressed. */
const LONG_BODY = 20_000;

/** The browser receives a blob outside the page's thread, which saves that most of the work with a long body. */
async function readText(response: Response): Promise<string> {
  const length = response.headers.get("Content-Length");
  // Without a Content-Length, as in a chunked response, the length is unknown and the blob is
  // used; so it is from 20,000 up.
  return length && Number(length) < LONG_BODY ? response.text() : (await response.blob()).text();
}

/**
 * Fills the `response` of a failure that has none. Its 500 is made up, so judge by the error's own
 * status.
 */
function noResponse(): Response {
  return new Response("Unknown error", { status: HttpStatus.InternalServerError, statusText: "Unknown error" });
}

/** Builds the client of one backend service. Its calls never throw: every failure is a value. */
export function createApiClient<Failure extends ApiError = ApiError>(
  options: ApiClientOptions<Failure>,
): ApiClient<Failure> {
  const { baseURL, getCredentials, getRegion, onError, authType = "Bearer", prefix = "" } = options;
  // The cast holds only for the default type: whoever names a narrower `Failure` has to pass its
  // class, which the compiler won't demand.
  const ErrorClass = options.ErrorClass ?? (ApiError as unknown as ApiErrorClass<Failure>);
  const prefixedBase = joinUrl(prefix, baseURL);

  /** An absolute URL may point to another host, which must not receive the credentials. */
  function isOwnService(url: string): boolean {
    // A relative URL is resolved against the page. Where there is no `location`, it makes `new
    // URL` throw, so `baseURL` must be absolute there.
    const here = globalThis.location?.href;
    return new URL(url, here).origin === new URL(baseURL, here).origin;
  }

  const getCredentialsFor = async (url: string) => (isOwnService(url) ? getCredentials?.() : undefined);

  function getHeaders(url: string, headers: HeadersInit | undefined, credentials: string | null | undefined): Headers {
    const result = new Headers();
    if (isOwnService(url)) {
      const region = getRegion?.();
      if (authType && credentials) result.set("Authorization", `${authType} ${credentials}`);
      if (region) result.set("X-Region", region);
    }
    // The caller's headers come last and replace the client's of the same name, whatever the
    // letter case, even Authorization.
    new Headers(headers).forEach((value, name) => {
      result.set(name, value);
    });
    return result;
  }

  async function instance(path: string, init: RequestInit = {}): Promise<Response> {
    const url = joinUrl(path, prefixedBase);
    return sendWithCredentials(
      () => getCredentialsFor(url),
      (credentials) => overNetwork(fetch(url, { ...init, headers: getHeaders(url, init.headers, credentials) })),
    );
  }

  // Keeps the original as `cause`, by which `isNetworkError` still recognizes a wrapped
  // NetworkError.
  function toError(failure: unknown): Failure {
    if (isApiError(failure)) return failure as Failure;
    return new ErrorClass(failure instanceof Error ? failure.message : "Request failed", { cause: failure });
  }

  async function performRequest<Result>(
    method: string,
    path: string,
    {
      json,
      responseType = "json",
      dontRetry,
      kind = getKind(method, path),
      onProgress: _,
      suppressAuthEvents,
      ...init
    }: CallOptions,
  ): Promise<ApiResult<Result, Failure>> {
    const requestTimestamp = Date.now();
    // Outlives `send`, so that a failure after the headers, such as a broken body or invalid JSON,
    // is returned with the real response.
    let response: Response | undefined;
    let text = "";
    /** Reads the body, too, since the connection may break off within it. */
    async function send(): Promise<Response> {
      response = await instance(path, { ...init, method });
      // A body can be read only once, so that of an error is left for `buildHttpError`.
      if (response.ok) text = await overNetwork(readText(response));
      return response;
    }
    try {
      response = await (dontRetry ? send() : requestWithRetries(send, kind, init.signal));
      if (!response.ok) throw await buildHttpError(response, ErrorClass, suppressAuthEvents ?? false);
      // Parsing comes after the repetitions, so malformed JSON isn't requested again.
      return { response, result: responseType === "text" ? (text as Result) : JSON.parse(text), error: null };
    } catch (failure) {
      if (isNetworkError(failure) && !options.suppressConnectivityEvents) {
        eventBus().emit(AppEvent.CONNECTIVITY.CONNECTION_ERROR, { error: failure });
      }
      const error = toError(failure);
      onError?.(failure, {
        endpoint: path,
        method,
        logTimestamp: Date.now(),
        requestTimestamp,
        error,
        requestBody: json ?? init.body,
      });
      return { response: response ?? noResponse(), result: null, error };
    }
  }

  async function upload<Result>(
    method: string,
    url: string,
    body: FormData,
    { headers, onProgress, signal }: CallOptions,
  ): Promise<ApiResult<Result, Failure>> {
    try {
      // Loaded when an upload needs it. The import is within the `try`, so a failure to load it
      // becomes an error value, too.
      const { sendUploadRequest } = await import("./upload");
      const ownHeaders = getHeaders(url, headers, await getCredentialsFor(url));
      const request = { method, url, body, onProgress, signal, ErrorClass, headers: ownHeaders };
      return await sendUploadRequest<Result, Failure>(request);
    } catch (failure) {
      return { response: noResponse(), result: null, error: toError(failure) };
    }
  }

  const createCall =
    (method: string): Call<Failure> =>
    async <Result>(path: string, callOptions: CallOptions = {}): Promise<ApiResult<Result, Failure>> => {
      // A copy, since the body and headers are set on it below. With `??`, a call's `false`
      // overrules the client's `true`.
      const call = { ...callOptions, suppressAuthEvents: callOptions.suppressAuthEvents ?? options.suppressAuthEvents };
      const url = joinUrl(path, prefixedBase);
      // Null, 0 and false are sent as JSON; only undefined leaves `body` as it is.
      if (call.json !== undefined) {
        try {
          call.body = JSON.stringify(call.json);
        } catch (failure) {
          const error = toError(failure);
          error.request = { method, url };
          return { response: noResponse(), result: null, error };
        }
        // The default comes first, so a caller's own `Content-Type` wins.
        call.headers = { "Content-Type": "application/json", ...call.headers };
      }
      // `performRequest` gets the bare path, as `getKind` judges by it and `instance` joins it
      // itself.
      const result = await (call.body instanceof FormData
        ? upload<Result>(method, url, call.body, call)
        : performRequest<Result>(method, path, call));
      if (result.error) result.error.request = { method, url };
      return result;
    };

  return {
    instance,
    baseURL,
    get: createCall("GET"),
    post: createCall("POST"),
    put: createCall("PUT"),
    patch: createCall("PATCH"),
    delete: createCall("DELETE"),
  };
}

/** Returns a call's data or throws its error; for query functions and loaders. */
export async function unwrap<Result>(call: Promise<ApiResult<Result>>): Promise<Result> {
  const { result, error } = await call;
  if (error) throw error;
  return result;
}

/** Like `unwrap`, for a deletion. What is gone already, by a colleague or an unanswered attempt, counts as deleted. */
export async function unwrapDeletion(call: Promise<ApiResult<unknown>>): Promise<undefined> {
  const { error } = await call;
  if (error && !isNotFound(error)) throw error;
}
