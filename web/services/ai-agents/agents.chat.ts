/*
 * Posts a chat request to an AI agent and passes the events of the streamed reply to the caller's
 * handlers. The response is checked once when it opens, and each message is then parsed and
 * filtered by itself. A malformed message goes to onError and the stream continues, while an error
 * that ends the stream goes to onError and also rejects the promise.
 */
import { getConfig } from "@/foundation/config/config.instance";
import type { ApiErrorDetails } from "@/foundation/http/api-error";
import { openEventStream } from "@/foundation/http/event-stream";
import { HttpStatus } from "@/foundation/http/http-status";
import { ServiceError } from "@/foundation/http/service-error";
import type { AiAgentChatEvent, AiAgentChatRequest } from "./ai-agents.types";
import { AGENTS_PREFIX } from "./ai-agents-api.constants";
import { streamRequestHeaders } from "./stream-request-headers";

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

interface ChatHandlers {
  onOpen?: () => void;
  onMessage?: (event: AiAgentChatEvent) => void;
  onError?: (error: unknown) => void;
  onClose?: () => void;
}

export interface AiAgentChat {
  data: AiAgentChatRequest;
  signal?: AbortSignal;
  handlers: ChatHandlers;
}

/**
 * Throws unless the response is a 200 with an event stream, which also keeps the caller's onOpen
 * from running.
 */
function checkOpening(response: Response, path: string): void {
  // The header can carry parameters: "text/event-stream; charset=utf-8" is cut to
  // "text/event-stream". A missing header fails the check.
  const [type] = (response.headers.get("Content-Type") ?? "").split(";");
  const { status } = response;
  if (status === 200 && type?.trim() === "text/event-stream") return;
  // A 503 becomes a server error and a 404 a connection error; so does a 200 with another content
  // type.
  const hasServerFailed = status >= HttpStatus.InternalServerError;
  const message = hasServerFailed
    ? `Server failed to process request with status ${status}`
    : `Failed to establish connection with status ${status}`;
  const errorType = PublicAiAgentsStreamErrorType[hasServerFailed ? "ServerError" : "ConnectionError"];
  throw new PublicAiAgentsStreamApiError(message, {
    status,
    type: "http",
    response,
    data: { error: { type: errorType, message, data: { path } } },
  });
}

/**
 * Wraps the syntax error in the stream's own error class, by which onMessage tells a malformed
 * message from an error thrown in a handler.
 */
function parseMessage(text: string, path: string): unknown {
  try {
    return JSON.parse(text);
  } catch (cause) {
    const { ParseError } = PublicAiAgentsStreamErrorType;
    throw new PublicAiAgentsStreamApiError("Failed to parse message", {
      status: HttpStatus.UnprocessableEntity,
      type: "http",
      response: new Response(),
      data: { error: { type: ParseError, message: "Failed to parse stream message", data: { path } } },
      cause,
    });
  }
}

/**
 * Looks only for an action key, not at its value or the other fields. Valid JSON without one is
 * dropped without an error.
 */
const isChatEvent = (value: unknown): value is AiAgentChatEvent =>
  typeof value === "object" && value !== null && "action" in value;

/** Sends a message to an AI agent in a test chat and streams its reply. */
export async function chatWithAiAgent({ data, signal, handlers }: AiAgentChat): Promise<void> {
  const path = `${getConfig().api.ruxo}${AGENTS_PREFIX}chat`;
  try {
    await openEventStream(path, {
      method: "POST",
      headers: await streamRequestHeaders(),
      body: JSON.stringify(data),
      signal,
      onOpen(response) {
        checkOpening(response, path);
        handlers.onOpen?.();
      },
      onMessage({ data: text }) {
        // A message without data has nothing to parse, and JSON.parse would report it as
        // malformed.
        if (!text) return;
        try {
          const event = parseMessage(text, path);
          if (isChatEvent(event)) handlers.onMessage?.(event);
        } catch (error) {
          // One malformed event doesn't end the reply.
          if (!(error instanceof PublicAiAgentsStreamApiError)) throw error;
          handlers.onError?.(error);
        }
      },
    });
  } catch (error) {
    // The caller hears of the failure twice, through the handler and through the rejected promise,
    // so it should show it in only one place.
    handlers.onError?.(error);
    throw error;
  }
  // Reached only if the stream ended without an error; a reply that the caller has aborted doesn't
  // count as closed.
  if (!signal?.aborted) handlers.onClose?.();
}
