import { noop } from "@/foundation/async/noop";
import { catchUpOn, createCatchUp } from "@/foundation/query/catch-up";
import { fernholtRtm } from "../../realtime/fernholt-rtm.instance";
// Teammates are shown all over the application, so their changes are followed from the start.
import "../agents/agents.pushes";
import { FERNHOLT_API } from "../fernholt-api.constants";
import { dispatchTicketPush } from "./ticket-pushes";

/** Pushes were missed while disconnected, and the new connection only follows what is fetched with its id. */
const refresh = (signal: AbortSignal) => catchUpOn({ prefix: [FERNHOLT_API] }, signal);

/** Keeps the caches in sync with the help desk until the signal aborts. Rejects if it can't connect. */
export async function openTicketSession(ending: AbortSignal): Promise<void> {
  if (ending.aborted) return;
  const client = fernholtRtm();
  const catchUp = createCatchUp(refresh);
  const stopRefreshing = client.on("ready", catchUp.start);
  function end(): void {
    catchUp.stop();
    client.destroy();
  }
  ending.addEventListener("abort", end);
  try {
    await client.initialize({ pushHandler: dispatchTicketPush, responseHandler: noop });
  } catch (error) {
    stopRefreshing();
    ending.removeEventListener("abort", end);
    throw error;
  }
}
