/*
 * Turns a validated sales activity into the content of a system message, and into the fields that
 * its analytics events share. Both functions choose by the activity's `type`, and neither renders
 * or sends anything itself.
 */
import type { SystemMessageProps } from "@/conversation/SystemMessage";
import { formatMoney } from "@/foundation/format/format-money";
import { Package } from "@/icons/lib/Package";
import { ShoppingCart } from "@/icons/lib/ShoppingCart";
import { InChatNotificationName, NotificationCategory } from "@/services/analytics/chats/chat-analytics.constants";
import { getAnalyticsSource, getPlatformName } from "../store/store-platforms";
import { type CustomerActivity, formatOrderTotal, summarizeActivity } from "./customer-activity";

export interface SalesEventNotification
  extends Pick<SystemMessageProps, "source" | "kind" | "icon" | "actions" | "details"> {
  text: string;
}

/**
 * An order gets its total in the text and an action that calls `onViewOrder`. A cart change gets
 * one detail per cart line instead and leaves the callback unused.
 */
export function toSalesEventNotification(activity: CustomerActivity, onViewOrder: () => void): SalesEventNotification {
  const source = getPlatformName(activity.store.platform);
  const text = summarizeActivity(activity);
  if (activity.type === "order") {
    const actions = [{ label: "View order", callback: onViewOrder }];
    return { source, kind: "positive", icon: Package, text: `${text} Total: ${formatOrderTotal(activity)}`, actions };
  }
  // The amount is the line's own `total_price` and isn't multiplied by the quantity: two pots
  // costing 30 together read "2 × Pot" with the amount for 30.
  const details = activity.cart_lines.map(
    ({ quantity, product, total_price, currency }) =>
      `${quantity} × ${product.title} ∙ ${formatMoney(total_price, currency)}`,
  );
  return { source, kind: activity.type === "added" ? "positive" : "warning", icon: ShoppingCart, text, details };
}

/**
 * Needs an entry for each activity type, since `describeNotification` looks the name up by `type`.
 */
const NAMES = {
  order: InChatNotificationName.ORDER_PLACED,
  added: InChatNotificationName.PRODUCT_ADDED_TO_CART,
  removed: InChatNotificationName.PRODUCT_REMOVED_FROM_CART,
};

/** What the analytics events of a notification have in common. */
export const describeNotification = ({ type, store }: CustomerActivity, threadId: string, path: string) => ({
  notification_category: type === "removed" ? NotificationCategory.WARNING : NotificationCategory.SUCCESS,
  notification_name: NAMES[type],
  source: getAnalyticsSource(store.platform),
  thread_id: threadId,
  path,
});
