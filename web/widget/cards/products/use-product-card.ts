/*
 * Gathers what a product's controls need: which buttons exist, what a click does, and the state to
 * show. Add-to-cart runs in one of two ways. A product without a real choice uses a counter that
 * shows the new quantity at once and commits it after a delay; others send one postback per press
 * and wait for confirmation. Both go through the same send function and the same tracking, keyed
 * by event and product.
 */
import { openMoment } from "../../moments/open-moment";
import { areThreadButtonsActive, getCurrentChatId } from "../../store/conditions";
import type { RichButton, WidgetEvent } from "../../store/records.types";
import { useWidgetSelector, useWidgetStore } from "../../store/store-context";
import { getCartQuantity, normalizeVariantId, useOptimisticCartQuantity } from "./cart-quantity";
import { findProductButtons, listChoices, type ProductCardModel, productCardKey } from "./product-card-model";
import { sendProductCardPostback, useProductCardPostbacks } from "./product-postbacks";

export interface ProductChoice {
  selectedOptionId?: string;
}

/** Set in quantity mode only. */
export interface QuantityProps {
  quantity?: number;
  onQuantityIncrement?: () => void;
  onQuantityDecrement?: () => void;
}

type ProductCardInput = Pick<ProductCardModel, "productId" | "buttons" | "options" | "selectedOptionId"> & {
  event: WidgetEvent;
};

/** What a product's controls do, in the carousel and in the list. */
export function useProductCard({ event, productId, buttons, options, selectedOptionId }: ProductCardInput) {
  const store = useWidgetStore();
  const { id: eventId, thread: eventThread } = event;
  const addedKey = productCardKey(eventId, productId);
  const { urlButton, addToCartButton, openExternalButton, actionButton } = findProductButtons(buttons);
  const { justAdded, confirmationKey, pending, startPending } = useProductCardPostbacks({
    eventId,
    addedKey,
    addToCartPostbackId: addToCartButton?.postbackId,
  });
  const send = (button: RichButton, selectedVariantId?: string, quantity?: number) =>
    sendProductCardPostback(store, { eventId, button, productId, selectedVariantId, quantity });

  // At most one option, no select list and no external page: then the variant is known and its
  // cart quantity can be shown. A product with two sizes fails this, as the counter wouldn't know
  // which size it counts.
  const isQuantityMode =
    options.kind !== "select" && listChoices(options).length <= 1 && !openExternalButton && Boolean(addToCartButton);
  const variant = selectedOptionId ?? addToCartButton?.value;
  const variantId = normalizeVariantId(variant ?? "");
  // Called in both modes because hooks can't be conditional; when disabled, its quantity is 0 and
  // goes unused.
  const counter = useOptimisticCartQuantity({
    enabled: isQuantityMode,
    variantId,
    cartQuantity: useWidgetSelector((store) => getCartQuantity(store, variantId)),
    onCommit: (quantity) => addToCartButton && send(addToCartButton, variant, quantity),
  });
  // An empty object leaves the quantity props undefined, which is how the controls tell the modes
  // apart.
  const quantityCounter: QuantityProps = isQuantityMode
    ? { quantity: counter.quantity, onQuantityIncrement: counter.increment, onQuantityDecrement: counter.decrement }
    : {};

  function handleViewProduct(choice: ProductChoice) {
    // This condition governs the postback alone; a link that calls the handler still opens.
    if (urlButton && areThreadButtonsActive(store, getCurrentChatId(store), eventThread))
      send(urlButton, choice.selectedOptionId);
  }

  function handleActionButtonClick(choice: ProductChoice) {
    // The external page is checked first, matching the order in which actionButton is chosen.
    if (openExternalButton) {
      send(openExternalButton, choice.selectedOptionId);
      const { value: url, text: title } = openExternalButton;
      openMoment(store, { url, title, source: "product_card", displayMode: "ecommerce", event });
    } else if (isQuantityMode) {
      // Nothing is sent here; the counter's delayed commit calls send with the final quantity.
      counter.startCounterAtOne();
    } else if (addToCartButton && startPending()) {
      // startPending is false while an earlier press is waiting, so a double click sends one
      // postback.
      send(addToCartButton, choice.selectedOptionId);
    }
  }

  // The counter already shows the result in quantity mode, so the "added" state is held back
  // there.
  const isAdded = justAdded && !isQuantityMode;
  return {
    ...{ urlButton, actionButton, addedKey, eventThread, isAdded, quantityCounter, confirmationKey, pending },
    ...{ handleViewProduct, handleActionButtonClick },
  };
}
