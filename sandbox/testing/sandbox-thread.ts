import { parentPort } from "node:worker_threads";
import { listenForPage } from "./listen";

let stop: (() => void) | undefined;

// Each message is the origin of a test page that wants a fresh sandbox. The previous one has done its work.
parentPort?.on("message", async (pageOrigin: string) => {
  stop?.();
  const sandbox = await listenForPage(pageOrigin);
  stop = sandbox.stop;
  parentPort?.postMessage(sandbox.origin);
});
