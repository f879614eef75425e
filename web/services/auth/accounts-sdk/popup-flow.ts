/*
 * Opens the sign-in page in a centred popup and settles a promise with the message that the
 * listener receives. The listener starts before the window opens, so an early answer isn't missed.
 */
import type { Authorization } from "./authorization";
import { createMessageListener } from "./message-listener";

const WIDTH = 500;
const HEIGHT = 650;

/** Authorizes in a popup window, without a timeout. */
export function createPopupFlow(serverUrl: string, getUrl: () => string) {
  const listener = createMessageListener(serverUrl);
  return {
    authorize: () =>
      new Promise<Authorization>((resolve, reject) => {
        // Built before the listener starts: if this throws, the promise rejects and no wait is
        // left behind.
        const url = getUrl();
        listener.start(null, (error, authorization) => {
          if (authorization) resolve(authorization);
          else reject(error);
        });
        const open = () => {
          // Centres the popup: a screen 1920 wide gives 960 - 250 = 710.
          const left = screen.width / 2 - WIDTH / 2;
          const top = screen.height / 2 - HEIGHT / 2;
          const features = `resizable,scrollbars,width=${WIDTH},height=${HEIGHT},left=${left},top=${top}`;
          window.open(url, "quintaro-login-popup", features);
        };
        // The popup opens whether storage access is granted or refused.
        if ("requestStorageAccess" in document) document.requestStorageAccess().then(open, open);
        else open();
      }),
  };
}
