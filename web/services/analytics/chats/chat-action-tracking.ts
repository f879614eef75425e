/*
 * Sends analytics events for actions on a chat, together with the value and currency of the
 * customer's cart. The hooks take a chat id, look up the customer and the current path, and return
 * a callback for event handlers. That callback hands everything to a plain tracker, which can also
 * be called directly where the cart and path are at hand.
 */
import { useLocation } from "react-router";
import {
  type CartContent,
  getCartContentFromCustomer,
} from "../../agent-chat/customers/get-cart-content-from-customer";
import { useCurrentCustomer } from "../../agent-chat/customers/use-current-customer";
import { track } from "../analytics.instance";

type Extra = Record<string, string | number | boolean | undefined>;
type Tracker = (cart: CartContent, path: string, extra?: Extra) => void;

const getCartFields = ({ cart }: CartContent) => ({ cart_value: cart.total, cart_currency: cart.currency });

export function trackChatAssignedToSelf(cart: CartContent, extra?: Extra): void {
  track().chatAssignedToSelf({ button: "assign_to_me", placement: "traffic_list", ...getCartFields(cart), ...extra });
}

/**
 * `extra` may replace the button and the path here, but not the cart fields, which are spread
 * after it.
 */
export const trackChatSuperviseClicked: Tracker = (cart, path, extra) =>
  track().chatSuperviseClicked({ button: "supervise", ...extra, path: extra?.path ?? path, ...getCartFields(cart) });

/**
 * Here `extra` comes last, so a caller can override any field, such as the default placement.
 */
const createTracker =
  (event: "goToChatClicked" | "viewChatClicked" | "chatStartClicked"): Tracker =>
  (cart, path, extra) =>
    track()[event]({ path, placement: "traffic_list", application_type: "web_app", ...getCartFields(cart), ...extra });

export const trackGoToChatClicked = createTracker("goToChatClicked");

function useChatTracker(chatId: string, tracker: Tracker) {
  const customer = useCurrentCustomer(chatId);
  const { pathname } = useLocation();
  return (extra?: Extra) => tracker(getCartContentFromCustomer(customer), pathname, extra);
}

/**
 * Drops the path, so this event has one only if `extra` brings it.
 */
export const useTrackChatAssignedToSelf = (chatId: string) =>
  useChatTracker(chatId, (cart, _, extra) => trackChatAssignedToSelf(cart, extra));
export const useTrackChatSupervise = (chatId: string) => useChatTracker(chatId, trackChatSuperviseClicked);
export const useTrackGoToChat = (chatId: string) => useChatTracker(chatId, trackGoToChatClicked);
