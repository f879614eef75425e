/*
 * Fills the details drawer with a cart, a single order or the orders list, chosen by the `sidebar`
 * state of the drawer context. Opening an order from the list and going back both change that
 * state through `open`, and the matching content is rendered in turn. The wrapper around it takes
 * care of the keyboard focus when such a switch removes the focused element.
 */
import { useContext, useEffect, useRef } from "react";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { InboxSidebarContent } from "@/foundation/paths/inbox-sidebar";
import { Package } from "@/icons/lib/Package";
import type { Customer, CustomerOrder } from "@/services/agent-chat/customer.types";
import { OrderListPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import { CustomerCart } from "../cart/CustomerCart";
import { sortByRecency } from "../orders/customer-orders";
import { OrdersList } from "../orders/OrdersList";
import { DrawerBody, DrawerHeader } from "./DetailsDrawer";
import { DetailsDrawerContext, toOrderSidebar } from "./details-drawer.context";
import { OrderDetails } from "./OrderDetails";

function Empty({ title }: { title: string }) {
  return <EmptyState centered icon={<Icon source={Package} />} title={title} />;
}

/** Orders are looked up among this customer's only, so a link can't put another customer's order beside them. */
function Content({ customer }: { customer: Customer | undefined }) {
  const drawer = useContext(DetailsDrawerContext);
  if (!drawer?.sidebar) return null;
  const { sidebar, open } = drawer;
  const orders = sortByRecency(customer?.orders);

  if (sidebar.sidebar_content === InboxSidebarContent.cart) {
    return (
      <>
        <DrawerHeader title="Cart" />
        <DrawerBody>{customer ? <CustomerCart customer={customer} /> : <Empty title="No products yet" />}</DrawerBody>
      </>
    );
  }

  if (sidebar.sidebar_content === InboxSidebarContent.order) {
    const order = orders.find(({ order_id }) => order_id === sidebar.order_id);
    // `from_list` is set by `openOrder` below; an order opened without it gets no back button, as
    // the user didn't come from the list.
    const onBack = sidebar.from_list ? () => open({ sidebar_content: InboxSidebarContent.orders_list }) : undefined;
    // The key mounts the details anew for another order, so state such as a half-typed note can't
    // carry over.
    if (order) return <OrderDetails key={order.order_id} order={order} onBack={onBack} />;
    return (
      <>
        <DrawerHeader title="Order" />
        <Empty title="Order not found" />
      </>
    );
  }

  const openOrder = (order: CustomerOrder) => open({ ...toOrderSidebar(order), from_list: true });
  return (
    <>
      <DrawerHeader title="Orders" />
      <DrawerBody>
        {orders.length === 0 && <Empty title="No orders yet" />}
        <OrdersList
          orders={orders}
          showThumbnails
          placement={OrderListPlacement.CUSTOMER_ORDERS}
          onOpenOrder={openOrder}
        />
      </DrawerBody>
    </>
  );
}

export function CustomerDrawerContent({ customer }: { customer: Customer | undefined }) {
  const sidebar = useContext(DetailsDrawerContext)?.sidebar;
  const ref = useRef<HTMLDivElement>(null);
  // Going from the list to an order and back removes the focused button; the drawer takes the focus to keep its keys.
  useEffect(() => {
    // The body is the active element once the focused one is gone; focus that is elsewhere, such
    // as in a text field, is left alone. The closest section is that of `DetailsDrawer`, whose key
    // handler closes it on Escape but gets key events just while the focus is inside.
    if (sidebar && document.activeElement === document.body) ref.current?.closest("section")?.focus();
  }, [sidebar]);
  // `display: contents` keeps this wrapper out of the layout, so header and body are laid out as
  // children of the drawer itself.
  return (
    <div ref={ref} style={{ display: "contents" }}>
      <Content customer={customer} />
    </div>
  );
}
