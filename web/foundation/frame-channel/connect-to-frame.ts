import { noop } from "../async/noop";
import { newRequestId } from "../async/request-id";
import { singleton } from "../config/singleton";
import { createFrameChannel, type FrameConnection, type FrameModel, getModelData } from "./frame-channel";
import { createFailure, FOUR_WAY, type FrameMessage, isFrameMessage, MARKER } from "./frame-message";

export interface FrameOptions {
  /** A frame of the page. Without one, a new frame for `url` is made in `container` and removed at the end. */
  frame?: HTMLIFrameElement;
  container?: Element;
  url?: string;
  /** By default the origin of the frame's URL. With "*" the frame may show any site. */
  targetOrigin?: string;
  /** How often the handshake is sent again, and how long each waits, in milliseconds. */
  handshakeRetry?: { count?: number; interval?: number };
  /** Called after each load of the frame whose handshake succeeds. */
  onConnected?: (connection: FrameConnection & { frame: HTMLIFrameElement }) => void;
}

interface Peer {
  window: Window;
  origin: string;
  receive: (message: FrameMessage) => void;
}

/** Routes each message to its connection, with one listener and one instance counter for the whole page. */
const hub = singleton(() => {
  const owner = newRequestId();
  const peers = new Map<number, Peer>();
  let instances = 0;
  let requests = 0;

  window.addEventListener("message", ({ data, source, origin }: MessageEvent<unknown>) => {
    if (!isFrameMessage(data) || data.owner !== owner) return;
    const peer = peers.get(data.instance);
    // Any frame can learn the owner id and guess an instance, but it can't forge `source`.
    if (!peer || source !== peer.window || (peer.origin !== "*" && origin !== peer.origin)) return;
    peer.receive({ ...data, origin });
  });

  return {
    owner,
    nextRequest: () => requests++,
    join(peer: Peer): number {
      peers.set(instances, peer);
      return instances++;
    },
    leave: (instance: number) => void peers.delete(instance),
  };
});

function getFrameOrigin(frame: HTMLIFrameElement): string {
  const { origin } = new URL(frame.src, location.href);
  return origin === "null" ? "*" : origin;
}

function hasFourWayMark(response: unknown): response is { data?: unknown } {
  return typeof response === "object" && response !== null && FOUR_WAY in response;
}

/** Starts one handshake with the frame's current document. Returns a function that cancels it. */
function startAttempt(frame: HTMLIFrameElement, options: FrameOptions, model: FrameModel, destroy: () => void) {
  const peerWindow = frame.contentWindow;
  if (!peerWindow) return noop;
  const origin = options.targetOrigin ?? getFrameOrigin(frame);
  const count = options.handshakeRetry?.count || 5;
  const interval = options.handshakeRetry?.interval || 500;

  const { owner, nextRequest, join, leave } = hub();
  const channel = createFrameChannel({
    post: (message) => peerWindow.postMessage({ [MARKER]: true, owner, instance, ...message }, origin),
    nextRequest,
    model,
  });
  const instance = join({ window: peerWindow, origin, receive: channel.receive });

  async function shakeHands(): Promise<unknown> {
    const greet = () => channel.request("handshake", getModelData(model), null);
    let timer: ReturnType<typeof setTimeout> | undefined;
    const timeout = new Promise<never>((_, reject) => {
      const wait = (resends: number) => {
        timer = setTimeout(() => {
          if (resends === 0) return reject(createFailure("Timeout.", "TIMEOUT"));
          void greet();
          wait(resends - 1);
        }, interval);
      };
      wait(count);
    });
    const response = await Promise.race([greet(), timeout]).finally(() => clearTimeout(timer));
    if (!hasFourWayMark(response)) return response;
    await channel.request("handshake_echo");
    return response.data;
  }

  let isEnded = false;
  const end = () => {
    isEnded = true;
    leave(instance);
    channel.close();
  };
  shakeHands().then(
    (data) => {
      if (!isEnded) options.onConnected?.(channel.open(data, { destroy, frame }));
    },
    (error) => {
      if (isEnded) return;
      console.warn("The frame did not connect:", error);
      end();
    },
  );
  return end;
}

/**
 * Connects to a document in a child frame, which must call `connectToParent`. Each load of the frame creates a new
 * connection.
 */
export function connectToFrame(options: FrameOptions, model: FrameModel = {}) {
  const frame = options.frame ?? document.createElement("iframe");
  let endAttempt: (() => void) | undefined;

  function destroy(): void {
    frame.removeEventListener("load", onLoad);
    endAttempt?.();
    if (!options.frame) frame.remove();
  }
  function onLoad(): void {
    endAttempt?.();
    endAttempt = startAttempt(frame, options, model, destroy);
  }

  // An empty frame fires `load` as soon as it is attached, which isn't the load to wait for.
  if (!options.frame) options.container?.append(frame);
  frame.addEventListener("load", onLoad);
  if (!options.frame && options.url) frame.src = options.url;
  return { destroy, frame };
}
