/*
 * Gives a page its access to the host: requests, event subscriptions and start-up values read from
 * the process arguments. It also reports the image under a context menu. Both are set up only for
 * the web application and the changelog page.
 */
import { contextBridge, ipcRenderer } from "electron";
import { HOST_ENVIRONMENTS, type HostBridge, IMAGE_TARGET_NOTICE, type ImageTarget } from "../contract";
import { CHANGELOG_ARGUMENT, ENVIRONMENT_ARGUMENT, SANDBOX_ARGUMENT, WEB_APP_BASE } from "../window/page-urls";

/**
 * The name is a prefix, and the rest of the argument is the value: "--a=" finds "b" in "--a=b".
 */
const readArgument = (name: string): string | undefined =>
  process.argv.find((argument) => argument.startsWith(name))?.slice(name.length);

function readEnvironment(): HostBridge["appEnv"] {
  const name = readArgument(ENVIRONMENT_ARGUMENT);
  // An absent or unknown name counts as production.
  return HOST_ENVIRONMENTS.find((environment) => environment === name) ?? "production";
}

const hostBridge: HostBridge = {
  appEnv: readEnvironment(),
  sandboxOrigin: readArgument(SANDBOX_ARGUMENT),
  sendRequest: (channel, payload) => ipcRenderer.invoke(channel, payload),
  onEvent(channel, listener) {
    // Passes on the payload without the IPC event. Removal needs this same function, not the
    // listener.
    const handle = (_event: unknown, payload: Parameters<typeof listener>[0]) => listener(payload);
    ipcRenderer.on(channel, handle);
    return () => void ipcRenderer.removeListener(channel, handle);
  },
};

function reportImageTarget({ target }: MouseEvent): void {
  if (!(target instanceof HTMLImageElement)) return;
  const fullSizeSrc = target.dataset.fullSizeSrc;
  if (!fullSizeSrc) return;
  // The source that the browser chose comes first, with the attribute as a fallback.
  const notice: ImageTarget = { src: target.currentSrc || (target.getAttribute("src") ?? ""), fullSizeSrc };
  ipcRenderer.send(IMAGE_TARGET_NOTICE, notice);
}

// The window may navigate to a third-party page, which must not reach the host.
if (location.href.startsWith(WEB_APP_BASE) || process.argv.includes(CHANGELOG_ARGUMENT)) {
  contextBridge.exposeInMainWorld("hostBridge", hostBridge);
  window.addEventListener("contextmenu", reportImageTarget, { capture: true });
}
