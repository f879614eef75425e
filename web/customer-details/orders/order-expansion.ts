import { create } from "zustand";

/** The order that a chat's sales event has asked the orders lists to show. */
export const useOrderExpansion = create<{ expandedOrderId: string | null }>(() => ({ expandedOrderId: null }));

export const expandOrder = (orderId: string): void => useOrderExpansion.setState({ expandedOrderId: orderId });

export const clearExpandedOrderId = (): void => useOrderExpansion.setState({ expandedOrderId: null });

/** Centers an order's card in the scroll container, unless all of it is visible already. */
export function scrollOrderIntoView(list: Element, container: Element | null | undefined, orderId: string): void {
  const card = list.querySelector(`[data-order-id="${CSS.escape(orderId)}"]`);
  if (!card) return;
  if (!container) {
    card.scrollIntoView({ behavior: "smooth", block: "nearest" });
    return;
  }
  const box = card.getBoundingClientRect();
  const view = container.getBoundingClientRect();
  if (box.top >= view.top && box.bottom <= view.bottom) return;
  const top = container.scrollTop + box.top - view.top - Math.max(0, (view.height - box.height) / 2);
  container.scrollTo({ top: Math.max(0, top), behavior: "smooth" });
}
