/*
 * Checks that a response opens an event stream and parses the messages that follow, reporting both
 * kinds of failure with one error class. The type inside the error's data tells them apart, next
 * to the path of the request. Parsed messages are unknown until hasAction narrows them.
 */
import type { ApiErrorDetails } from "@/foundation/http/api-error";
import { HttpStatus } from "@/foundation/http/http-status";
import { ServiceError } from "@/foundation/http/service-error";

export const PublicAiAgentsStreamErrorType = {
  ClientError: "client_error",
  ServerError: "server_error",
  ParseError: "parse_error",
  ConnectionError: "connection_error",
} as const;

export class PublicAiAgentsStreamApiError extends ServiceError {
  override name = "PublicAiAgentsStreamApiError";

  constructor(message: string, details?: ApiErrorDetails) {
    super(message, details, PublicAiAgentsStreamErrorType.ServerError);
  }
}

/**
 * Tests the highest range first: 503 is a server failure, 404 a failed connection, and 200 with
 * "text/html" falls through to the content type message.
 */
function describeRefusal(status: number, contentType: string): string {
  if (status >= HttpStatus.InternalServerError) return `Server failed to process request with status ${status}`;
  if (status >= HttpStatus.BadRequest) return `Failed to establish connection with status ${status}`;
  return `Expected an event stream but received status ${status} with content type "${contentType}"`;
}

/** Throws unless the AI service has responded with an event stream. */
export function checkOpening(response: Response, path: string): void {
  const contentType = response.headers.get("Content-Type") ?? "";
  const { status } = response;
  // Letter case and parameters don't matter, so "Text/Event-Stream; charset=utf-8" passes. Another
  // success status, such as 204, is still refused.
  if (status === 200 && contentType.split(";")[0]?.trim().toLowerCase() === "text/event-stream") return;
  const message = describeRefusal(status, contentType);
  const { ServerError, ConnectionError } = PublicAiAgentsStreamErrorType;
  // A 200 with the wrong content type counts as a connection error too.
  const type = status >= HttpStatus.InternalServerError ? ServerError : ConnectionError;
  throw new PublicAiAgentsStreamApiError(message, {
    status,
    type: "http",
    response,
    data: { error: { type, message, data: { path } } },
  });
}

/**
 * Only the message's text is at hand when parsing fails, so the error gets an empty response.
 */
export function createParseError(path: string, cause?: unknown): PublicAiAgentsStreamApiError {
  const { ParseError } = PublicAiAgentsStreamErrorType;
  return new PublicAiAgentsStreamApiError("Failed to parse message", {
    status: HttpStatus.UnprocessableEntity,
    type: "http",
    response: new Response(),
    data: { error: { type: ParseError, message: "Failed to parse stream message", data: { path } } },
    cause,
  });
}

export function parseMessage(text: string, path: string): unknown {
  try {
    return JSON.parse(text);
  } catch (cause) {
    throw createParseError(path, cause);
  }
}

/**
 * Proves only that the key is there; its value still needs a check.
 */
export const hasAction = (value: unknown): value is { action: unknown } =>
  typeof value === "object" && value !== null && "action" in value;
