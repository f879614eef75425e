import { noop } from "../async/noop";
import { AppEvent, eventBus } from "../events/event-bus";
import { ApiError, overNetwork } from "./api-error";
import { HttpStatus } from "./http-status";

export interface StreamMessage {
  data: string;
  /** The name of the event, where it has one. */
  event?: string;
  id?: string;
}

export interface EventStreamOptions extends Pick<RequestInit, "method" | "headers" | "body" | "signal"> {
  /** Inspects the response; throwing ends the stream. By default any error status does. */
  onOpen?: (response: Response) => void | Promise<void>;
  onMessage: (message: StreamMessage) => void;
}

function refuseFailures(response: Response): void {
  if (response.ok) return;
  throw new ApiError("Request completed with error", { type: "http", status: response.status, response });
}

/**
 * Reads a stream of server-sent events until the server ends it or the caller aborts. It runs on while the window is
 * hidden, and it never reconnects: a failure rejects.
 */
export async function openEventStream(url: string, options: EventStreamOptions): Promise<void> {
  const { onOpen = refuseFailures, onMessage, ...request } = options;
  const { signal } = request;
  let reader: ReadableStreamDefaultReader<Uint8Array> | undefined;
  try {
    // The parser loads beside the request, which keeps it out of the first screen.
    const [response, { createParser }] = await Promise.all([
      overNetwork(fetch(url, { cache: "no-store", ...request })),
      import("eventsource-parser"),
    ]);
    if (response.status === HttpStatus.Unauthorized) eventBus().emit(AppEvent.AUTH.UNAUTHORIZED, { url });
    await onOpen(response);
    reader = response.body?.getReader();
    const decoder = new TextDecoder();
    const parser = createParser({ onEvent: (message) => !signal?.aborted && onMessage(message) });
    for (;;) {
      const chunk = await (reader && overNetwork(reader.read()));
      if (!chunk || chunk.done) return;
      parser.feed(decoder.decode(chunk.value, { stream: true }));
    }
  } catch (failure) {
    if (signal?.aborted) return;
    reader?.cancel().catch(noop);
    throw failure;
  }
}
