/*
 * Shows one order in the details drawer, from one of two sources. `OrderDetails` asks
 * `useOrderSource` where the order can be read and prepares a view from the customer's record.
 * With a live source, `ShopifyOrderDetails` takes over and keeps that prepared view as its
 * fallback. Both end in `OrderLayout`, which draws the header, then either the skeleton or the
 * rows and item groups. Uses of the links and item actions are reported to analytics under the
 * order's platform.
 */
import type { ComponentProps, ReactNode } from "react";
import { Pill } from "@/design-system/pill/Pill";
import { DateFormat, formatDate } from "@/foundation/format/date.format";
import { formatMoney } from "@/foundation/format/format-money";
import type { CustomerOrder } from "@/services/agent-chat/customer.types";
import { track } from "@/services/analytics/analytics.instance";
import {
  AnalyticsPlacement,
  EcommerceAnalyticsAction,
  StoreRedirectName,
} from "@/services/analytics/chats/chat-analytics.constants";
import { CartPlatform } from "@/services/store-orders/currency-precision.helpers";
import { toAmount } from "@/services/store-orders/order-items";
import type { OrderLinks } from "@/services/store-orders/store-links";
import { OrderActions } from "../orders/OrderActions";
import { OrderItemGroups } from "../orders/OrderItemGroups";
import { type LiveOrderSource, useOrderSource } from "../orders/order-source";
import { useShopifyOrderDetails } from "../orders/use-shopify-order-details";
import { DetailsSkeleton } from "../panel/DetailsPlaceholders";
import { DetailsRow } from "../panel/DetailsRow";
import { getAnalyticsSource } from "../store/store-platforms";
import { DrawerBody, DrawerHeader } from "./DetailsDrawer";
import styles from "./OrderDetails.module.css";
import { OrderItemRow } from "./OrderItemRow";
import { OrderNotes } from "./OrderNotes";

/**
 * Has no `statusPageUrl`, because `report` deals with that link before it looks here. Another key
 * in `OrderLinks` needs an entry here or a branch of its own there.
 */
const REDIRECTS = {
  orderUrl: StoreRedirectName.REDIRECTED_TO_ORDER_DETAILS_IN_STORE,
  editUrl: StoreRedirectName.REDIRECTED_TO_EDIT_ORDER_IN_STORE,
};

const getAnalytics = (platform: string) => ({
  source: getAnalyticsSource(platform),
  placement: AnalyticsPlacement.ORDER_DETAILS,
});

function OrderDrawerActions({ links, platform }: { links: OrderLinks; platform: string }) {
  // The status page link counts as a copied link, so it is reported as a button click. The other
  // links lead into the store and are reported by their redirect name.
  const report = (link: keyof OrderLinks) =>
    link === "statusPageUrl"
      ? track().buttonClicked({ action: EcommerceAnalyticsAction.COPIED_ORDER_LINK, ...getAnalytics(platform) })
      : track().externalLinkClicked({ name: REDIRECTS[link], ...getAnalytics(platform) });
  return <OrderActions links={links} alwaysMenu onUse={report} />;
}

interface OrderDetailsProps {
  order: CustomerOrder;
  /** Leads back to the orders list that the order was opened from. */
  onBack?: () => void;
}

interface OrderLayoutProps extends OrderDetailsProps {
  links: OrderLinks;
  isLoading: boolean;
  /**
   * `OrderLayout` sets the two omitted props itself, so both sources render and report their items
   * in the same way. A caller only says which items there are and whether to mark the unfulfilled
   * ones.
   */
  groups: Omit<ComponentProps<typeof OrderItemGroups>, "renderItem" | "onAction">;
  /** Above the items. */
  children: ReactNode;
}

/**
 * The header stays outside the loading branch, so the title and the way back are there before the
 * items. `children` are not shown until loading has ended.
 */
function OrderLayout({ order, onBack, links, isLoading, groups, children }: OrderLayoutProps) {
  const platform = order.store_platform;
  return (
    <>
      <DrawerHeader
        title={`Order ${order.order_number}`}
        actions={<OrderDrawerActions {...{ links, platform }} />}
        onBack={onBack}
      />
      {isLoading ? (
        <DetailsSkeleton />
      ) : (
        <DrawerBody>
          <div className={styles.details}>
            <div>{children}</div>
            <OrderItemGroups
              {...groups}
              renderItem={(item, key) => <OrderItemRow key={key} item={item} />}
              onAction={(action) => track().buttonClicked({ action, ...getAnalytics(platform) })}
            />
          </div>
        </DrawerBody>
      )}
    </>
  );
}

const CreatedRow = ({ createdAt }: { createdAt: string }) => (
  <DetailsRow label="Created">{formatDate(createdAt, DateFormat.DateOnlyMedium)}</DetailsRow>
);

/**
 * `live` and `fallback` are taken out of the props, and the rest goes on to the layout. The notes
 * are keyed by the order's id: another order gets a fresh editor instead of the state of the
 * previous one.
 */
function ShopifyOrderDetails({
  live,
  fallback,
  ...props
}: OrderDetailsProps & { live: LiveOrderSource; fallback: ReactNode }) {
  const view = useShopifyOrderDetails(live);
  const { details, isLoading, links, currency, preparedFulfillments, preparedUnfulfilled } = view;
  // Loading has ended without details, so the order is shown as the customer's record has it.
  // While loading still runs, this check lets the layout through and the skeleton shows, not the
  // recorded amounts.
  if (!details && !isLoading) return fallback;
  return (
    <OrderLayout
      {...props}
      {...{ links, isLoading }}
      groups={{ preparedFulfillments, preparedUnfulfilled, marksUnfulfilled: true }}
    >
      <div className={styles.statuses}>
        {view.statuses.map((status) => (
          <Pill key={status.value} {...status} />
        ))}
      </div>
      <DetailsRow label="Total">{formatMoney(view.totalPrice, currency)}</DetailsRow>
      {view.showPaidInfo && <DetailsRow label="Paid">{formatMoney(view.payment, currency)}</DetailsRow>}
      <CreatedRow createdAt={view.createdAt} />
      {details && (
        <OrderNotes
          key={details.id}
          orderId={details.id}
          note={details.note ?? ""}
          onUpdateNote={view.handleUpdateNote}
        />
      )}
    </OrderLayout>
  );
}

/** One order in the details drawer: live from a connected Shopify store, otherwise as the customer's record has it. */
export function OrderDetails(props: OrderDetailsProps) {
  const { order } = props;
  // This `isLoading` is about finding the source and reaches only the view from the record. The
  // live view has a loading state of its own.
  const { isLoading, live, links, items } = useOrderSource(order);
  // The record gives one flat list of items, so there are no fulfilled groups here. The items are
  // marked as unfulfilled for one platform only, while the live view always marks them.
  const groups = { preparedUnfulfilled: items, marksUnfulfilled: order.store_platform === CartPlatform.WORDPRESS };
  // Creating the element doesn't render it yet. It is mounted only if it is returned below, or by
  // the live view as its fallback.
  const stored = (
    <OrderLayout {...props} {...{ links, isLoading, groups }}>
      <DetailsRow label="Total">{formatMoney(toAmount(order.total_price), order.currency)}</DetailsRow>
      <CreatedRow createdAt={order.created_at} />
    </OrderLayout>
  );
  return live ? <ShopifyOrderDetails {...props} live={live} fallback={stored} /> : stored;
}
