/*
 * Fetches one Shopify order, shapes it for display and offers a way to save its note. The fetched
 * data passes through toOrderView, whose fields are returned together with the links, the loading
 * state and the save function. Saving reports its outcome to the agent in a toast and to the
 * caller as a boolean.
 */
import { useMemo } from "react";
import { showToast } from "@/design-system/toast/toasts";
import { getConflictMessage } from "@/foundation/query/text-conflict-error";
import { track } from "@/services/analytics/analytics.instance";
import { EcommerceAnalyticsAction, EcommerceSource } from "@/services/analytics/chats/chat-analytics.constants";
import { toOrderView } from "@/services/store-orders/order-view";
import { getShopifyOrderLinks, type OrderLinks } from "@/services/store-orders/store-links";
import { type StoreOrderRef, useStoreOrder, useUpdateOrderNote } from "@/services/store-orders/store-orders.get";

/**
 * Compares the new note with the one before: from empty to "Gift" is added, from "Gift" to "Gift
 * wrap" is edited, and an empty new note counts as deleted.
 */
function getNoteAction(note: string, previous: string) {
  if (!note) return EcommerceAnalyticsAction.DELETED_NOTE;
  return previous ? EcommerceAnalyticsAction.EDITED_NOTE : EcommerceAnalyticsAction.ADDED_NOTE;
}

/** A Shopify order as the store has it now. */
export function useShopifyOrderDetails({
  orderId,
  externalAccountId,
  storeName,
}: StoreOrderRef & { storeName: string }) {
  const { data, error, isLoading } = useStoreOrder(orderId, externalAccountId);
  const { mutateAsync: updateNote } = useUpdateOrderNote();
  // Keeps the same view object between renders until the query returns other data.
  const view = useMemo(() => toOrderView(data), [data]);
  const links: OrderLinks = {
    statusPageUrl: view.details?.statusPageUrl ?? undefined,
    ...getShopifyOrderLinks(storeName, orderId),
  };

  /** Resolves to false if the note couldn't be saved. */
  async function handleUpdateNote(note: string, opened = view.details?.note ?? ""): Promise<boolean> {
    // Judged against the text the edit began with, which defaults to the note in the current view.
    const action = getNoteAction(note, opened);
    try {
      // A rejected save jumps to the catch, so the success toast and the analytics event follow
      // only a note that was saved.
      await updateNote({ orderId, externalAccountId, note, opened });
      showToast({ kind: "success", content: "Note has been updated." });
      track().buttonClicked({ action, source: EcommerceSource.SHOPIFY });
      return true;
    } catch (error) {
      const content = getConflictMessage(error, "Sorry, we couldn't process the request.");
      showToast({ kind: "error", content });
      // The error ends here, so a caller has to check the result instead of catching.
      return false;
    }
  }

  return { ...view, links, error, isLoading, handleUpdateNote };
}
