import { createFrameChannel, type FrameConnection, type FrameModel, getModelData } from "./frame-channel";
import { type FrameMessage, isFrameMessage, MARKER } from "./frame-message";

interface ParentOptions {
  /** The only origin allowed to embed and message this page. Defaults to any. */
  parentOrigin?: string;
}

/** The child side: resolves once the parent has completed the handshake through `connectToFrame`. */
export function connectToParent<Data = unknown>(
  model: FrameModel = {},
  { parentOrigin }: ParentOptions = {},
): Promise<FrameConnection<Data>> {
  return new Promise((resolve) => {
    let channel: ReturnType<typeof createFrameChannel> | undefined;
    let current: Pick<FrameMessage, "owner" | "instance"> | undefined;
    let requests = 0;

    const stop = () => {
      window.removeEventListener("message", onMessage);
      channel?.close();
    };

    function onMessage({ data: message, source, origin }: MessageEvent<unknown>): void {
      if (!isFrameMessage(message) || source !== window.parent || (parentOrigin && origin !== parentOrigin)) return;
      const { owner, instance } = message;
      const post = (reply: Partial<FrameMessage>) =>
        window.parent.postMessage({ [MARKER]: true, owner, instance, ...reply }, origin === "null" ? "*" : origin);

      if (message.type !== "handshake") {
        if (owner === current?.owner && instance === current.instance) channel?.receive({ ...message, origin });
        return;
      }
      // The parent repeats the handshake if the reply is slow: reply to each one, but connect only once.
      if (!channel) {
        current = { owner, instance };
        channel = createFrameChannel({ post, nextRequest: () => requests++, model });
        resolve(channel.open(message.data as Data, { destroy: stop }));
      }
      post({ type: "response", request: message.request, data: { error: false, result: getModelData(model) } });
    }
    window.addEventListener("message", onMessage);
  });
}
