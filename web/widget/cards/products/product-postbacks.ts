/*
 * Builds and sends the postbacks of product buttons and tracks a card's add-to-cart postback until
 * it is confirmed. Sending emits a store event first; the hook listens for it, so a press in the
 * lightbox marks the card as pending too. Pending keys live in the store, where other views can
 * read them, while the short "just added" state and the timers belong to the mounted card.
 * Confirmation, timeout or unmounting ends the wait.
 */
import { useCallback, useEffect, useRef, useState } from "react";
import { sendRichMessagePostback } from "../../store/customer-actions";
import type { Postback, RichButton } from "../../store/records.types";
import { useWidgetSelector, useWidgetStore } from "../../store/store-context";
import type { WidgetStore } from "../../store/widget-store";

/** How long a card waits for the shop to confirm a change of the cart. */
export const PENDING_TIMEOUT_MS = 8000;
const JUST_ADDED_MS = 2000;

export function buildProductPostback(
  { type, value, postbackId: id = "" }: RichButton,
  productId: string,
  optionId?: string,
  quantity = 1,
): Postback | null {
  const product = { product_id: productId };
  // Without a chosen option the button's own value names the variant: no option id and a value of
  // "42" send option_id "42".
  const variant = { option_id: optionId ?? value, ...product };
  const byType: Partial<Record<RichButton["type"], Postback["ecommerce"]>> = {
    show_gallery: product,
    url: product,
    add_to_cart: { ...variant, quantity },
    open_external: variant,
  };
  const ecommerce = byType[type];
  // Button types outside the table give null, which senders take as nothing to send.
  return ecommerce ? { id, type, toggled: true, ecommerce } : null;
}

interface ProductPress {
  eventId: string;
  button: RichButton;
  productId: string;
  selectedVariantId?: string;
  quantity?: number;
}

export function sendProductCardPostback(store: WidgetStore, { eventId, button, ...press }: ProductPress): void {
  const postback = buildProductPostback(button, press.productId, press.selectedVariantId, press.quantity);
  if (!postback) return;
  // Emitted before the send, so that the card is already pending when the postback goes out.
  store.emit("sending_product_card_postback", { eventId, postbackId: postback.id });
  sendRichMessagePostback(store, eventId, postback);
}

const isPending = (store: WidgetStore, key: string) =>
  store.getApplicationState("pendingProductCardKeys").includes(key);

export function clearPending(store: WidgetStore, key: string): void {
  // Skips the store update when the key is absent, so repeated calls cause no needless change.
  if (!isPending(store, key)) return;
  const keys = store.getApplicationState("pendingProductCardKeys");
  store.setApplicationState({ pendingProductCardKeys: keys.filter((other) => other !== key) });
}

interface TrackedCard {
  eventId: string;
  addedKey: string;
  /**
   * Without an id there is nothing to match, so the hook neither listens nor goes pending.
   */
  addToCartPostbackId?: string;
}

/** Follows a card's add-to-cart postback until the server confirms it, whether the card or the lightbox sent it. */
export function useProductCardPostbacks({ eventId, addedKey, addToCartPostbackId }: TrackedCard) {
  const store = useWidgetStore();
  const pending = useWidgetSelector((store) => isPending(store, addedKey));
  const [justAdded, setJustAdded] = useState(false);
  // Goes up with each confirmation, so two in a row can be told apart even while justAdded stays
  // true.
  const [confirmationKey, setConfirmationKey] = useState(0);
  const pendingTimer = useRef<ReturnType<typeof setTimeout>>(undefined);

  // Returns whether this call began the wait. A click handler calls it before sending, and the
  // listener's second call then finds the key present and does nothing.
  const startPending = useCallback(() => {
    if (!addToCartPostbackId || isPending(store, addedKey)) return false;
    store.setApplicationState({
      pendingProductCardKeys: [...store.getApplicationState("pendingProductCardKeys"), addedKey],
    });
    // A timer left from an earlier wait would otherwise cut the new one short.
    clearTimeout(pendingTimer.current);
    pendingTimer.current = setTimeout(() => clearPending(store, addedKey), PENDING_TIMEOUT_MS);
    return true;
  }, [store, addedKey, addToCartPostbackId]);

  useEffect(() => {
    if (!addToCartPostbackId) return;
    setJustAdded(false);
    let addedTimer: ReturnType<typeof setTimeout> | undefined;
    const isOwn = (postback: { eventId: string; postbackId: string }) =>
      postback.eventId === eventId && postback.postbackId === addToCartPostbackId;
    // Clearing addedTimer matters when a second confirmation follows within 2000 ms: the first
    // timer would end the "added" state too early.
    function settle() {
      clearTimeout(pendingTimer.current);
      clearTimeout(addedTimer);
      clearPending(store, addedKey);
    }
    const stopSending = store.on("sending_product_card_postback", (postback) => isOwn(postback) && startPending());
    const stopConfirming = store.on("incoming_rich_message_postback", (postback) => {
      if (!isOwn(postback)) return;
      settle();
      setJustAdded(true);
      setConfirmationKey((key) => key + 1);
      addedTimer = setTimeout(() => setJustAdded(false), JUST_ADDED_MS);
    });
    // Settling on cleanup also removes the key from the store, so a card that goes away while
    // waiting doesn't leave it pending.
    return () => {
      stopSending();
      stopConfirming();
      settle();
    };
  }, [store, eventId, addedKey, addToCartPostbackId, startPending]);

  return { justAdded, confirmationKey, pending, startPending };
}
