/*
 * Shows a customer's total spend and order count as one row of the card. `LifetimeSpend` picks
 * between a placeholder and `Spend`, which turns the text of `formatLifetimeSpend` into a button
 * with a tooltip when a context provides a details drawer. A click on it is tracked first and then
 * switches the drawer to the orders list.
 */
import { groupBy, sumBy } from "es-toolkit";
import { useContext } from "react";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { formatMoney } from "@/foundation/format/format-money";
import { countOf } from "@/foundation/format/numbers";
import { getCurrentPath } from "@/foundation/links/strip-basename";
import { InboxSidebarContent } from "@/foundation/paths/inbox-sidebar";
import { Money } from "@/icons/lib/Money";
import type { CustomerOrder } from "@/services/agent-chat/customer.types";
import { track } from "@/services/analytics/analytics.instance";
import { AnalyticsPlacement, EcommerceAnalyticsAction } from "@/services/analytics/chats/chat-analytics.constants";
import { toAmount } from "@/services/store-orders/order-items";
import { DetailsDrawerContext } from "../drawer/details-drawer.context";
import { CARD_TOOLTIP, CardRow, Placeholder } from "./CardRow";
import styles from "./CustomerCard.module.css";

/** "$120.00 · 3 orders". Amounts in different currencies can't be added, so each currency gets its own sum. */
export function formatLifetimeSpend(orders: CustomerOrder[]): string {
  // Orders without a currency are counted as USD: 100 USD, 20 without a currency and 5 EUR give
  // two sums, 120 USD and 5 EUR, joined by " + ". The count spans all currencies, here 3 orders.
  const sums = Object.entries(groupBy(orders, ({ currency }) => currency || "USD")).map(([currency, same]) =>
    formatMoney(
      sumBy(same, ({ total_price }) => toAmount(total_price)),
      currency,
    ),
  );
  return `${sums.join(" + ")} · ${countOf(orders.length, "order")}`;
}

function Spend({ orders }: { orders: CustomerOrder[] }) {
  const drawer = useContext(DetailsDrawerContext);
  // Outside a drawer provider there is nothing to open, so the sum stays plain text.
  if (!drawer) return formatLifetimeSpend(orders);
  function openOrders() {
    track().buttonClicked({
      action: EcommerceAnalyticsAction.OPENED_ORDER_HISTORY,
      placement: AnalyticsPlacement.CUSTOMER_DETAILS_SIDE_PANEL,
      path: getCurrentPath(),
      source: orders[0]?.store_platform || "unknown",
    });
    // The check above doesn't narrow `drawer` inside a hoisted function declaration, hence the
    // `?.`.
    drawer?.open({ sidebar_content: InboxSidebarContent.orders_list });
  }
  const button = (
    <button type="button" className={styles.spend} onClick={openOrders}>
      {formatLifetimeSpend(orders)}
    </button>
  );
  return (
    <Tooltip {...CARD_TOOLTIP} triggerRenderer={button}>
      Customer lifetime spend and orders
    </Tooltip>
  );
}

/** What the customer has spent in all; it opens their orders in the details drawer. */
export function LifetimeSpend({ orders, isLoading }: { orders: CustomerOrder[] | undefined; isLoading: boolean }) {
  return (
    <CardRow icon={Money}>
      {orders?.length ? <Spend orders={orders} /> : <Placeholder isLoading={isLoading}>No orders</Placeholder>}
    </CardRow>
  );
}
