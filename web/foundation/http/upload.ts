/*
 * Sends a form by `XMLHttpRequest` and translates its events into the result shape of the API
 * client. A failed upload resolves with an error too: bad statuses, lost connections and aborts
 * all go through `fail`, while a 2xx answer succeeds only if its body is JSON.
 */
import type { ApiResult } from "./api-client";
import { type ApiError, type ApiErrorClass, NetworkError } from "./api-error";
import { HttpStatus } from "./http-status";

interface UploadRequest<Failure extends ApiError> {
  method: string;
  url: string;
  /**
   * Should have no Content-Type: the browser adds it with the multipart boundary, unless one is
   * set here.
   */
  headers: Headers;
  body: FormData;
  onProgress?: (progress: ProgressEvent) => void;
  signal?: AbortSignal | null;
  ErrorClass: ApiErrorClass<Failure>;
}

/**
 * The capture group keeps the rest of the line whole: "a: b: c" gives "a" and "b: c". Empty lines
 * and headers without a value are skipped.
 */
function parseHeaders(block: string): Headers {
  const headers = new Headers();
  for (const line of block.split(/\r?\n/)) {
    const [name, value] = line.split(/: (.*)/);
    if (name && value) headers.append(name, value);
  }
  return headers;
}

/**
 * The `Response` constructor throws for a body with 204, 205 or 304, and for status 0, which is
 * why a missing answer becomes a 500 here. `fail` therefore looks at the status of the request
 * itself.
 */
function readResponse(request: XMLHttpRequest): Response {
  const hasNoBody = request.status === 204 || request.status === 205 || request.status === 304;
  return new Response(hasNoBody ? null : request.responseText, {
    status: request.status || HttpStatus.InternalServerError,
    statusText: request.status ? request.statusText : "Unknown error",
    headers: parseHeaders(request.getAllResponseHeaders()),
  });
}

/**
 * Returns the error instead of throwing it, with the raw text as its message, so that `fail` can
 * attach a body that isn't JSON as data.
 */
function parseResponse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return new Error(text);
  }
}

/** Uploads form data with XMLHttpRequest, since `fetch` doesn't report upload progress. */
export function sendUploadRequest<Result, Failure extends ApiError>({
  method,
  url,
  headers,
  body,
  onProgress,
  signal,
  ErrorClass,
}: UploadRequest<Failure>): Promise<ApiResult<Result, Failure>> {
  return new Promise((resolve) => {
    const request = new XMLHttpRequest();
    const fail = () => {
      const response = readResponse(request);
      const error = request.status
        ? new ErrorClass("Upload completed with error", {
            status: request.status,
            type: "http",
            response,
            data: parseResponse(request.responseText),
          })
        : new ErrorClass("Unknown request error", { cause: new NetworkError("The upload got no answer") });
      resolve({ response, result: null, error });
    };
    // Has to precede the headers, since `setRequestHeader` throws on an unopened request.
    request.open(method, url);
    headers.forEach((value, name) => {
      request.setRequestHeader(name, value);
    });
    if (onProgress) request.upload.addEventListener("progress", onProgress);
    request.addEventListener("load", () => {
      if (request.status < 200 || request.status > 299) return fail();
      const result = parseResponse(request.responseText);
      const response = readResponse(request);
      if (result instanceof Error) {
        resolve({ response, result: null, error: new ErrorClass(result.message, { cause: result }) });
      } else {
        resolve({ response, result: result as Result, error: null });
      }
    });
    request.addEventListener("error", fail);
    request.addEventListener("abort", fail);
    // A request that was never sent can't be aborted, and would go out after all.
    if (signal?.aborted) return fail();
    // Aborting fires the request's own "abort" event, which settles the promise through `fail`.
    signal?.addEventListener("abort", () => request.abort(), { once: true });
    request.send(body);
  });
}
