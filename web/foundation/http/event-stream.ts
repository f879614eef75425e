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
  /** Fails after so many milliseconds in which nothing arrives. */
  maxSilence?: number;
}

/** Aborts when `restart` isn't called in time. */
function watchSilence(maxSilence: number | undefined) {
  const control = new AbortController();
  let timer: ReturnType<typeof setTimeout> | undefined;
  const stop = () => clearTimeout(timer);
  function restart(): void {
    stop();
    if (maxSilence !== undefined)
      timer = setTimeout(() => control.abort(new Error("The stream has been silent for too long.")), maxSilence);
  }
  return { signal: control.signal, restart, stop };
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
  const { onOpen = refuseFailures, onMessage, maxSilence, signal, ...request } = options;
  const silence = watchSilence(maxSilence);
  let reader: ReadableStreamDefaultReader<Uint8Array> | undefined;
  silence.restart();
  try {
    // The parser loads beside the request, which keeps it out of the first screen.
    const [response, { createParser }] = await Promise.all([
      overNetwork(
        fetch(url, {
          cache: "no-store",
          signal: signal ? AbortSignal.any([signal, silence.signal]) : silence.signal,
          ...request,
        }),
      ),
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
      silence.restart();
      parser.feed(decoder.decode(chunk.value, { stream: true }));
    }
  } catch (failure) {
    if (signal?.aborted) return;
    reader?.cancel().catch(noop);
    throw failure;
  } finally {
    silence.stop();
  }
}
