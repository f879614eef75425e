/*
 * Draws one order as a card that folds to thumbnails and expands to its items, grouped by
 * shipment. The parent owns the expanded state and the loaded data; the card asks for a change
 * through `onToggle` and reports its item count through `onItemsResolved` once loading is over.
 * Links, products and tracking rows all send their analytics through the card's single `report`
 * function. OrderCardError takes the card's place when an order can't be loaded.
 */
import { useEffect, useEffectEvent } from "react";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { formatMoney } from "@/foundation/format/format-money";
import { cssVar } from "@/foundation/react/css-var";
import { useNow } from "@/foundation/react/use-now";
import type { CustomerOrder } from "@/services/agent-chat/customer.types";
import { track } from "@/services/analytics/analytics.instance";
import { EcommerceAnalyticsAction } from "@/services/analytics/chats/chat-analytics.constants";
import { LinePriceCalculator } from "@/services/store-orders/line-price-calculator";
import { type OrderItem, type OrderItemGroup, toAmount } from "@/services/store-orders/order-items";
import { joinOrderItems, type PreparedFulfillment, type StatusLabel } from "@/services/store-orders/order-view";
import type { OrderLinks } from "@/services/store-orders/store-links";
import { LineItem } from "../store/LineItem";
import { OrderThumbnails } from "../store/OrderThumbnails";
import { onSurfaceClick } from "../store/on-surface-click";
import { getAnalyticsSource, getPlatformIcon } from "../store/store-platforms";
import { formatOrderRelativeTime } from "./format-order-relative-time";
import { OrderActions } from "./OrderActions";
import { OrderItemGroups } from "./OrderItemGroups";
import styles from "./Orders.module.css";

/**
 * Keyed by the names that OrderActions passes to `onUse`, so a new kind of link needs an entry
 * here as well.
 */
const LINK_ACTIONS = {
  statusPageUrl: EcommerceAnalyticsAction.COPIED_ORDER_LINK,
  orderUrl: EcommerceAnalyticsAction.ORDER_OPENED_IN_NEW_TAB,
  editUrl: EcommerceAnalyticsAction.EDIT_ORDER_CLICKED,
};

/** What a list passes to each of its cards. */
export interface OrderCardListProps {
  order: CustomerOrder;
  /** Undefined for a card that doesn't expand. */
  isExpanded: boolean | undefined;
  /**
   * Called by the order number, a click on the card's surface, the thumbnails and the "Hide
   * details" button alike.
   */
  onToggle: () => void;
  showThumbnails: boolean;
  showCollapseButton: boolean;
  /**
   * Called when loading ends, and again if the order or its number of items changes later.
   */
  onItemsResolved: (orderId: string, count: number) => void;
  placement: string;
  /** Each new value plays the highlight. */
  highlightNonce?: number;
}

interface OrderCardProps extends OrderCardListProps {
  isLoading: boolean;
  links: OrderLinks;
  statuses?: StatusLabel[];
  preparedFulfillments?: PreparedFulfillment[];
  preparedUnfulfilled: OrderItemGroup | null;
}

function OrderStatusLine({ order, statuses = [] }: Pick<OrderCardProps, "order" | "statuses">) {
  // The text is computed from the current time that useNow supplies, so it can move on while the
  // card stays open.
  const time = useNow((now) => formatOrderRelativeTime(order.created_at, now));
  return (
    <div className={styles.status}>
      <OverflowTooltipText
        text={statuses.at(-1)?.value ?? time}
        tooltip={{ kind: "invert", placement: "bottom-end", portal: true, includeShowDelay: true }}
      >
        {[time, ...statuses.map(({ value }) => value)].join("\u00a0∙\u00a0")}
      </OverflowTooltipText>
    </div>
  );
}

function OrderCardHeader({ onAction, ...card }: OrderCardProps & { onAction: (action: string) => void }) {
  // The header takes all of the card's props but reads only these, with `onAction` split off for
  // the analytics of the links.
  const { order, isExpanded, isLoading, links, statuses, onToggle } = card;
  return (
    <div>
      <div className={styles.header}>
        <Icon source={getPlatformIcon(order.store_platform)} size="medium" />
        <button type="button" className={styles.number} aria-expanded={isExpanded} onClick={onToggle}>
          {order.order_number}
        </button>
        <div className={styles.actions}>
          <OrderActions links={links} onUse={(link) => onAction(LINK_ACTIONS[link])} />
        </div>
        <Text semiBold className={styles.total}>
          {formatMoney(toAmount(order.total_price), order.currency)}
        </Text>
      </div>
      {isLoading ? <SkeletonText animated width={120} height={21} /> : <OrderStatusLine {...{ order, statuses }} />}
    </div>
  );
}

function OrderLineItem({ item, onOpenProduct }: { item: OrderItem; onOpenProduct: () => void }) {
  // The price comes from the unit value, quantity and discounts together, so the line shows what
  // the calculator makes of all three.
  const price = LinePriceCalculator.forOrder().calculate(item.value, item.qty, item.discounts, item.currency);
  return <LineItem {...{ item, price, onOpenProduct }} />;
}

export function OrderCard(props: OrderCardProps) {
  // `highlightNonce` is used as the key of the highlight element. A new value makes React replace
  // the element, which restarts its animation; the same value leaves it alone, and undefined draws
  // none.
  const { order, isExpanded, isLoading, onToggle, placement, highlightNonce } = props;
  const { preparedFulfillments = [], preparedUnfulfilled } = props;
  // Joins the shipped and unshipped items into one list, which feeds both the thumbnails and the
  // reported count.
  const { items, itemsCount } = joinOrderItems(props);
  // An effect event always sees the latest callback without being a dependency. A parent that
  // passes a new function on each render therefore doesn't make the effect run again.
  const onItemsResolved = useEffectEvent(props.onItemsResolved);
  useEffect(() => {
    // Waits for loading to end, so that a count taken from incomplete data isn't reported.
    if (!isLoading) onItemsResolved(order.order_id, itemsCount);
  }, [isLoading, order.order_id, itemsCount]);

  const report = (action: string) =>
    track().buttonClicked({ action, placement, source: getAnalyticsSource(order.store_platform) });
  const reportProduct = () => report(EcommerceAnalyticsAction.ORDER_ITEM_OPENED_IN_NEW_TAB);
  // An undefined `isExpanded` acts as collapsed here, so a card that doesn't expand never lists
  // its items.
  const showsItems = isExpanded && !isLoading;
  // A single item takes the room of its texts from the start; several fold to their thumbnails.
  const awaitsItem = isExpanded && isLoading && (order.line_items?.length ?? 1) === 1;
  // Created once and placed in one of two spots below, whose conditions exclude each other.
  const thumbnails = <OrderThumbnails items={items} isLoading={isLoading} onExpand={onToggle} />;
  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents: the order number does the same for the keyboard.
    <article
      aria-label={`Order ${order.order_number}`}
      data-order-id={order.order_id}
      className={styles.card}
      onClick={onSurfaceClick(onToggle)}
    >
      {highlightNonce !== undefined && <span key={highlightNonce} className={styles.highlight} />}
      <OrderCardHeader {...props} onAction={report} />
      {awaitsItem && <div className={styles.awaited}>{thumbnails}</div>}
      {!awaitsItem && !showsItems && (props.showThumbnails || isExpanded) && thumbnails}
      {showsItems && (
        <OrderItemGroups
          {...{ preparedFulfillments, preparedUnfulfilled }}
          marksUnfulfilled={preparedFulfillments.length > 0}
          renderItem={(item, key) => <OrderLineItem key={key} item={item} onOpenProduct={reportProduct} />}
          onAction={report}
        />
      )}
      {showsItems && props.showCollapseButton && (
        <Button kind="plain" size="xs" fullWidth onClick={onToggle}>
          Hide details
        </Button>
      )}
    </article>
  );
}

/**
 * Has the same `data-order-id` as a loaded card, so the element for an order can be found in
 * either state.
 */
export function OrderCardError({ order }: { order: CustomerOrder }) {
  return (
    <div data-order-id={order.order_id} className={styles.card}>
      <div className={styles.header}>
        <Icon source={getPlatformIcon(order.store_platform)} size="large" />
        <SkeletonText width={120} />
      </div>
      <Text size="sm" customColor={cssVar(DesignToken.ContentBasicNegative)}>
        Unable to load order
      </Text>
    </div>
  );
}
