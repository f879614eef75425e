/** Exchanges messages with a frame, restricted to that frame's window and the origin of its URL. */
export function createFrameMessenger(getFrame: () => HTMLIFrameElement | null, onMessage: (data: unknown) => void) {
  function getOrigin(): string | undefined {
    const url = getFrame()?.getAttribute("src");
    return url ? new URL(url, location.href).origin : undefined;
  }
  function handleMessage({ data, origin, source }: MessageEvent<unknown>): void {
    if (source && source === getFrame()?.contentWindow && origin === getOrigin()) onMessage(data);
  }
  return {
    post(message: unknown): void {
      const origin = getOrigin();
      if (origin) getFrame()?.contentWindow?.postMessage(message, origin);
    },
    /** Returns a function that stops listening. */
    listen(): () => void {
      window.addEventListener("message", handleMessage);
      return () => window.removeEventListener("message", handleMessage);
    },
  };
}
