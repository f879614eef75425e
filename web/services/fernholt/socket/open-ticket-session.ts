import { noop } from "@/foundation/async/noop";
import { queryClient } from "@/foundation/query/query-client.instance";
import { fernholtRtm } from "../../realtime/fernholt-rtm.instance";
// Teammates are shown all over the application, so their changes are followed from the start.
import "../agents/agents.pushes";
import { FERNHOLT_API } from "../fernholt-api.constants";
import { dispatchTicketPush } from "./ticket-pushes";

/** Pushes were missed while disconnected, and the new connection only follows what is fetched with its id. */
const refresh = (): void => void queryClient().invalidateQueries({ queryKey: [FERNHOLT_API] });

/** Keeps the caches in sync with the help desk until the signal aborts. Rejects if it can't connect. */
export async function openTicketSession(ending: AbortSignal): Promise<void> {
  if (ending.aborted) return;
  const client = fernholtRtm();
  const stopRefreshing = client.on("ready", refresh);
  const end = () => client.destroy();
  ending.addEventListener("abort", end);
  try {
    await client.initialize({ pushHandler: dispatchTicketPush, responseHandler: noop });
  } catch (error) {
    stopRefreshing();
    ending.removeEventListener("abort", end);
    throw error;
  }
}
