/*
 * Builds the cart and click properties that traffic row events share. The customer is read by id
 * at each call, so the cart is the one known at that moment.
 */
import { getCurrentPath } from "@/foundation/links/strip-basename";
import { readCustomer } from "@/services/agent-chat/customers/customers";
import { getCartContentFromCustomer } from "@/services/agent-chat/customers/get-cart-content-from-customer";

/**
 * Renames the cart's total and currency to the keys used in events.
 */
export function getCartProperties(customerId: string) {
  const { total, currency } = getCartContentFromCustomer(readCustomer(customerId)).cart;
  return { cart_value: total, cart_currency: currency };
}

/** The properties of the events that start or view a chat. */
export const getChatClickProperties = (customerId: string, placement: string | undefined) => ({
  path: getCurrentPath(),
  ...(placement && { placement }),
  application_type: "web_app",
  ...getCartProperties(customerId),
});
