import { GATEWAY_FAILURES, HttpStatus, leavesOpen } from "./http-status";

export interface ApiErrorDetails {
  status?: number;
  /** `http`: the service responded with an error. `internal`: there was no usable response. */
  type?: "http" | "internal";
  response?: Response | null;
  data?: unknown;
  cause?: unknown;
}

/** The base error of every failed request. Subclasses parse service-specific error bodies. */
export class ApiError extends Error {
  override name = "ApiError";
  readonly status: number;
  readonly type: "http" | "internal";
  readonly response: Response | null;
  /** The parsed body of the response. */
  readonly data: unknown;
  /** The service's own explanation, wherever its body carries it; empty without one. */
  readonly errorMessage: string;
  isSessionExpiry = false;
  request?: { method: string; url: string };

  constructor(
    message: string,
    { status = HttpStatus.Empty, type = "internal", response, data, cause }: ApiErrorDetails = {},
  ) {
    super(message, { cause });
    this.status = status;
    this.type = type;
    this.response = response ?? null;
    this.data = data ?? null;
    this.errorMessage = readErrorMessage(data);
  }
}

export type ApiErrorClass<Failure extends ApiError = ApiError> = new (
  message: string,
  details?: ApiErrorDetails,
) => Failure;

/** No response came from the server: the network, not the service, has failed. */
export class NetworkError extends Error {
  override name = "NetworkError";
}

/** Distinguishes network failures from bugs: `fetch` and its body readers reject with a TypeError on the former. */
export async function overNetwork<T>(step: Promise<T>): Promise<T> {
  try {
    return await step;
  } catch (cause) {
    throw cause instanceof TypeError ? new NetworkError(cause.message, { cause }) : cause;
  }
}

export function isApiError(value: unknown): value is ApiError {
  return value instanceof ApiError;
}

export function isNetworkError(failure: unknown): boolean {
  return failure instanceof NetworkError || (isApiError(failure) && failure.cause instanceof NetworkError);
}

export interface ApiErrorPayload<Type extends string = string, Data = unknown> {
  type?: Type;
  message?: string;
  data?: Data;
  /** The help desk's name for `data`. */
  details?: unknown;
}

function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === "object" && value !== null;
}

/** The body of a failed response as a record, whose fields may all be missing. */
export function getErrorBody({ data }: ApiError): object {
  return isRecord(data) ? data : {};
}

/** The inner record of a body of the form {error: {type, message, data}}. */
export function getApiErrorPayload<Type extends string = string, Data = unknown>(
  body: unknown,
): ApiErrorPayload<Type, Data> | undefined {
  return isRecord(body) && isRecord(body.error) ? body.error : undefined;
}

/** Each service has its own field for the explanation; a plain `error` string is the last resort. */
function readErrorMessage(body: unknown): string {
  if (!isRecord(body)) return "";
  const candidates = [
    getApiErrorPayload(body)?.message,
    body.error_description,
    body.message,
    isRecord(body.status) && body.status.details,
    body.error,
  ];
  return candidates.find((candidate) => typeof candidate === "string") ?? "";
}

/** The service's explanation of a failure, or the fallback when the failure carries none. */
export function getErrorMessage(error: unknown, fallback: string): string {
  return (isApiError(error) && error.errorMessage) || fallback;
}

export const isNotFound = (error: unknown): boolean => isApiError(error) && error.status === HttpStatus.NotFound;

export const isForbidden = (error: unknown): boolean => isApiError(error) && error.status === HttpStatus.Forbidden;

/** What the user can do about a failure to load something. */
export const getLoadingAdvice = (error: unknown): string =>
  isForbidden(error)
    ? "You don't have access to it. Ask an administrator of your organization if you need it."
    : "Check your connection and try again.";

/**
 * The service says that it has done nothing. After any other failure it may have done as asked: the response was lost,
 * or a gateway has responded for the service.
 */
export const isRefusal = (error: unknown): error is ApiError => isApiError(error) && !leavesOpen(error.status);

/** The service hasn't responded. What it was asked for may be done or not. */
export const isUnanswered = (error: unknown): boolean =>
  isNetworkError(error) || (isApiError(error) && GATEWAY_FAILURES.includes(error.status));

/** The same request may succeed once the connection or the service has recovered. */
export const isPassing = (error: unknown): boolean =>
  isNetworkError(error) || (isApiError(error) && error.status >= HttpStatus.InternalServerError);

/** The message for an email that a service was to send, as no request tells whether it went out. */
export const getUnsentMessage = (unsent: string) => (error: unknown) =>
  isUnanswered(error) ? "The connection was lost. The email may have been sent anyway." : unsent;

/** The message for unsaved changes of a record, such as a "form", that a colleague may have deleted meanwhile. */
export const getUnsavedMessage = (record: string, unsaved: string) => (error: unknown) =>
  isNotFound(error) ? `This ${record} no longer exists.` : unsaved;

const PASSING_REFUSALS: number[] = [HttpStatus.Unauthorized, HttpStatus.TooManyRequests];

/** A refusal that the same request would get again, such as 403 or 404. An expired token or a rate limit passes. */
export const isFinal = (error: unknown): boolean => isRefusal(error) && !PASSING_REFUSALS.includes(error.status);

const REJECTIONS: number[] = [HttpStatus.BadRequest, HttpStatus.NotFound, HttpStatus.UnprocessableEntity];

/** The service objects to the request itself, so sending the same again won't help. */
export const isRejectedChange = (error: unknown): error is ApiError =>
  isApiError(error) && REJECTIONS.includes(error.status);
