/*
 * Posts one action of the conversation and passes the event stream that answers it to the caller's
 * handlers. The response is checked first, and each message after that becomes an event or is
 * skipped. An unreadable message goes to `onError` and the stream goes on, while a failed opening
 * or a break goes to `onError` and also rejects the promise. A call of `onError` alone therefore
 * doesn't mean that the turn is over.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { MS_PER_MINUTE } from "@/foundation/format/milliseconds";
import { openEventStream, type StreamMessage } from "@/foundation/http/event-stream";
import { HttpStatus } from "@/foundation/http/http-status";
import {
  createParseError,
  PublicAiAgentsStreamApiError,
  PublicAiAgentsStreamErrorType,
  parseMessage,
} from "../ai-agents/ai-stream";
import { streamRequestHeaders } from "../ai-agents/stream-request-headers";
import type { SkillBuilderEvent, SkillBuilderRequest } from "./skill-builder.types";

/** The conversation takes no message while it streams, so a stream that hangs must not stay open. */
const SILENCE_LIMIT = 2 * MS_PER_MINUTE;
const EVENT_STREAM = "text/event-stream";

interface SkillBuilderChat {
  data: SkillBuilderRequest;
  signal?: AbortSignal;
  handlers: {
    onOpen?: () => void;
    onMessage?: (event: SkillBuilderEvent) => void;
    onError?: (error: unknown) => void;
    /** The service has ended the stream. */
    onClose?: () => void;
  };
}

const isObject = (value: unknown): value is Record<string, unknown> =>
  typeof value === "object" && value !== null && !Array.isArray(value);

/**
 * The status is judged before the type, so a 503 with an event stream counts as a server failure,
 * not as a failed connection.
 */
function describeRefusal(status: number, contentType: string | null): string {
  if (status >= HttpStatus.InternalServerError) return `Server failed to process request with status ${status}`;
  if (contentType?.startsWith(EVENT_STREAM)) return `Failed to establish connection with status ${status}`;
  return `Expected a ${EVENT_STREAM} response, got ${contentType ?? "no content type"}`;
}

async function checkOpening(response: Response, path: string): Promise<void> {
  const { status } = response;
  const contentType = response.headers.get("Content-Type");
  if (status === 200 && contentType?.startsWith(EVENT_STREAM)) return;
  // The body is read only for an error status with JSON. If it can't be parsed, or its `detail`
  // isn't a string, the message is made from status and type instead.
  const isExplained = status >= HttpStatus.BadRequest && contentType?.includes("application/json");
  const problem: unknown = isExplained ? await response.json().catch(() => null) : null;
  const isProblem = isObject(problem) && typeof problem.detail === "string";
  const { ServerError, ConnectionError } = PublicAiAgentsStreamErrorType;
  throw new PublicAiAgentsStreamApiError(`Failed to open the Skill Builder stream (HTTP ${status}).`, {
    status,
    type: "http",
    response,
    data: {
      error: {
        type: status >= HttpStatus.InternalServerError ? ServerError : ConnectionError,
        message: isProblem ? problem.detail : describeRefusal(status, contentType),
        data: { path, ...(isProblem && { problem }) },
      },
    },
  });
}

/** An event is either the whole message, or named by the stream with the message as its data. */
function readEvent({ event, data: text }: StreamMessage, path: string): SkillBuilderEvent | undefined {
  // A message without data is skipped silently, not reported as an error.
  if (!text) return;
  const data = parseMessage(text, path);
  if (!isObject(data)) throw createParseError(path);
  // With an `event` field the data is already the whole message, and the stream's own event name
  // is ignored. Otherwise the two are put together. A result without an event name is dropped on
  // the next line.
  const read = "event" in data ? data : { event, data };
  return read.event ? (read as SkillBuilderEvent) : undefined;
}

/**
 * Sends one turn of the conversation with the skill builder and streams the builder's response to it. Rejects when the
 * stream can't be opened or breaks; an unreadable message is only reported.
 */
export async function chatWithSkillBuilder({ data, signal, handlers }: SkillBuilderChat): Promise<void> {
  const path = `${getConfig().api.ruxo}nlp-gateway/v3/agents/skills/builder/chat`;
  try {
    await openEventStream(path, {
      method: "POST",
      headers: await streamRequestHeaders(),
      body: JSON.stringify(data),
      signal,
      maxSilence: SILENCE_LIMIT,
      async onOpen(response) {
        // Must come before `onOpen`, so that a refused response is never announced as open.
        await checkOpening(response, path);
        handlers.onOpen?.();
      },
      onMessage(message) {
        let event: SkillBuilderEvent | undefined;
        try {
          event = readEvent(message, path);
        } catch (error) {
          // Caught here so that one bad message doesn't end the stream. `event` stays undefined
          // and `onMessage` is passed over.
          handlers.onError?.(error);
        }
        if (event) handlers.onMessage?.(event);
      },
    });
  } catch (error) {
    handlers.onError?.(error);
    throw error;
  }
  // After an abort it was the caller, not the service, that ended the stream.
  if (!signal?.aborted) handlers.onClose?.();
}
