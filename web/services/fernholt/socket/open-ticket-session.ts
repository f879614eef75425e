import type { QueryKey } from "@tanstack/react-query";
import { catchUpOn, createCatchUp } from "@/foundation/query/catch-up";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { fernholtRtm } from "../../realtime/fernholt-rtm.instance";
// Teammates are shown all over the application, so their changes are followed from the start.
import "../agents/agents.pushes";
import { FERNHOLT_API } from "../fernholt-api.constants";
import { isSubscribedTicket } from "../tickets/tickets.get";
import { isSingleTicketKey } from "../tickets/tickets.keys";
import { handleFernholtResponse } from "../tickets/tickets.pushes";
import { dispatchTicketPush } from "./ticket-pushes";

/** The lists bring their rows, so of the single tickets only the open one needs a request of its own. */
const needsRefresh = (key: QueryKey) =>
  !isSingleTicketKey(key) || (key.length === 3 && isSubscribedTicket(String(key[2])));

/** Pushes were missed while disconnected, and the new connection only follows what is fetched with its id. */
function refresh(signal: AbortSignal): Promise<void> {
  useInboxTicketsStore.getState().clearTicketPresence();
  return catchUpOn({ prefix: [FERNHOLT_API], isWanted: needsRefresh }, signal);
}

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
    await client.initialize({ pushHandler: dispatchTicketPush, responseHandler: handleFernholtResponse });
  } catch (error) {
    stopRefreshing();
    ending.removeEventListener("abort", end);
    throw error;
  }
}
