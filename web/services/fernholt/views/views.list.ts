/*
 * Holds the ticket views in one record collection and keeps it in step with pushed changes.
 * Loading this module registers the push handlers as a side effect, so they write to the same
 * collection that the rest of the code reads. Each handler also adjusts the realtime counter
 * subscription of the view, since a counter depends on the view's filters.
 */
import { partition } from "es-toolkit";
import { discardQuery } from "@/foundation/query/single-query";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { fernholtRtm } from "../../realtime/fernholt-rtm.instance";
import { createRecordCollection } from "../create-record-collection";
import type { TicketView } from "../help-desk.types";
import { followRecords } from "../socket/ticket-pushes";
import { viewsClient } from "./views.instance";
import { viewsKeys } from "./views.keys";

export const ticketViews = createRecordCollection<TicketView>({
  keys: viewsKeys,
  getClient: viewsClient,
  freshness: "pushed",
});

/** Each group is sorted by name. */
export function splitTicketViews(views: readonly TicketView[]) {
  const sorted = views.toSorted((a, b) => a.name.localeCompare(b.name));
  // A view with an agentID is private; a missing or empty one makes it shared. Partitioning after
  // the sort keeps both groups in name order.
  const [privateViews, sharedViews] = partition(sorted, (view) => Boolean(view.agentID));
  return { sharedViews, privateViews };
}

followRecords<TicketView>(
  "views",
  {
    add(view) {
      fernholtRtm().subscribeToTicketListCounter(view.ID, view.filters);
      return ticketViews.add(view);
    },
    set(id, view) {
      ticketViews.set(id, view);
      fernholtRtm().resubscribeToTicketListCounter(id, view.filters);
    },
    // Clears what is kept per view: the list entry, the cached record, the counter subscription,
    // and the counter and sorting in the inbox store.
    remove(id) {
      ticketViews.list.removeId(id);
      discardQuery(viewsKeys.get(id));
      fernholtRtm().unsubscribeTicketListCounter(id);
      const { deleteTicketListCounter, clearTicketViewSorting } = useInboxTicketsStore.getState();
      deleteTicketListCounter(id);
      clearTicketViewSorting(id);
    },
  },
  "view",
);
