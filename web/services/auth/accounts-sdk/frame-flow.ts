import type { Authorization } from "./authorization";
import { createMessageListener } from "./message-listener";

const TIMEOUT = 5000;

/** Authorizes in a hidden frame, which works if the user already has a session with the accounts service. */
export function createFrameFlow(serverUrl: string, frameId: string, getUrl: () => string) {
  const listener = createMessageListener(serverUrl);
  return {
    authorize: () =>
      new Promise<Authorization>((resolve, reject) => {
        const frame = document.createElement("iframe");
        listener.start(TIMEOUT, (error, authorization) => {
          document.getElementById(frameId)?.remove();
          if (authorization) resolve(authorization);
          else reject(error);
        });
        frame.id = frameId;
        frame.src = getUrl();
        Object.assign(frame.style, { position: "fixed", top: 0, right: 0, width: "1px", height: "1px", opacity: 0 });
        document.body.append(frame);
      }),
  };
}
