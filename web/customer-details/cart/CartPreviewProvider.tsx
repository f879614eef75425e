/*
 * Works out everything a cart preview needs from one customer and shares it with the components
 * below through a React context. The cart content comes from the session fields, while the latest
 * sales event of the customer's first chat decides whether an order success or an emptied cart is
 * due. Readers call `useCartPreviewContext` and get both merged into one object.
 */
import { createContext, type ReactNode, useContext, useMemo } from "react";
import type { Customer } from "@/services/agent-chat/customer.types";
import { getVisit } from "@/services/agent-chat/customers/customer-state";
import { getCartContentFromCustomer } from "@/services/agent-chat/customers/get-cart-content-from-customer";
import { useCartOrderSuccess, useLatestCartEvent } from "./use-cart-activity";

/**
 * Without a chat this gives an empty id, which keeps `useLatestCartEvent` from requesting a thread
 * list.
 */
export const getCartChatId = ({ chats }: Customer): string => chats?.[0]?.chat_id ?? "";

function useCartPreviewState(customer: Customer) {
  const { session_fields } = customer;
  // Depends on the session fields alone, so other changes to the customer don't parse the cart
  // again.
  const content = useMemo(() => getCartContentFromCustomer({ session_fields }), [session_fields]);
  const chatId = getCartChatId(customer);
  const { latestEvent, isOfEarlierThread, lastActivityEvent } = useLatestCartEvent(chatId);
  const { platform } = content;
  const visit = getVisit(customer);
  return {
    ...content,
    ...useCartOrderSuccess({ platform, latestEvent, isOfEarlierThread, visitStart: visit?.started_at }),
    chatId,
    lastActivityEvent,
    customerCountryCode: visit?.geolocation?.country_code,
  };
}

const CartPreviewContext = createContext<ReturnType<typeof useCartPreviewState> | null>(null);

export function CartPreviewProvider({ customer, children }: { customer: Customer; children: ReactNode }) {
  return <CartPreviewContext value={useCartPreviewState(customer)}>{children}</CartPreviewContext>;
}

export function useCartPreviewContext() {
  const cart = useContext(CartPreviewContext);
  // The context starts as null, so a component outside the provider fails here with a clear
  // message.
  if (!cart) throw new Error("useCartPreviewContext must be used within a CartPreviewProvider");
  return cart;
}
