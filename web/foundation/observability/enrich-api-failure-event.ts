import { type ApiError, isApiError, isNetworkError } from "../http/api-error";

/** An event that the error monitor is about to send. */
export interface ErrorEvent {
  tags?: Record<string, string | number>;
  /** Events with the same fingerprint are shown as one problem. */
  fingerprint?: string[];
  exception?: { values?: { type?: string; value?: string }[] };
}

function findApiError(error: unknown): ApiError | undefined {
  const seen = new Set<unknown>();
  for (let at = error; at instanceof Error && !seen.has(at); at = at.cause) {
    if (isApiError(at)) return at;
    seen.add(at);
  }
  return undefined;
}

/** Versions such as "v3.5" belong to the endpoint; other segments with digits or an "@" name one record. */
const isId = (segment: string) => /\d|@|%40/.test(segment) && !/^v\d+(\.\d+)*$/.test(segment);

/** The URL without record ids or personal data. */
export function getEndpoint(url: string): string {
  const path = url.replace(/^[a-z][a-z\d+.-]*:\/\/[^/]*/i, "").replace(/[?#].*$/s, "");
  return path
    .split("/")
    .map((segment) => (isId(segment) ? ":id" : segment))
    .join("/");
}

function getFailureCategory(error: ApiError): string | undefined {
  if (error.type === "http") return undefined;
  return isNetworkError(error) ? "network" : "unreadable-answer";
}

/**
 * Tags a failed backend call for searching and grouping. Returns null for events that must not be sent, such as an
 * expired session.
 */
export function enrichApiFailureEvent<Event extends ErrorEvent>(
  event: Event,
  { originalException }: { originalException?: unknown },
): Event | null {
  const error = findApiError(originalException);
  if (!error) return event;
  const isReported = error === originalException;
  if (isReported && error.isSessionExpiry) return null;

  const { name, status, type, request } = error;
  const failure = getFailureCategory(error);
  const method = request?.method.toUpperCase();
  const endpoint = request && getEndpoint(request.url);
  const enriched: Event = {
    ...event,
    tags: {
      ...event.tags,
      "api.status": status,
      "api.error_class": name,
      "api.transport": type,
      ...(method && { "api.method": method }),
      ...(endpoint && { "api.endpoint": endpoint }),
      ...(failure && { "api.failure": failure }),
    },
  };
  if (isReported && failure) enriched.fingerprint = [name, failure];
  else if (isReported && method && endpoint) enriched.fingerprint = [name, method, endpoint, String(status)];

  const values = event.exception?.values ?? [];
  const at = values.findLastIndex((value) => value.type === name && value.value === error.message);
  if (method && endpoint && at >= 0) {
    const value = `${method} ${endpoint} → ${type === "http" ? status : error.message}`;
    enriched.exception = { ...event.exception, values: values.with(at, { ...values[at], value }) };
  }
  return enriched;
}
