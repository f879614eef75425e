/*
 * Lists an order's items in groups, one for each shipment and a last one for what hasn't been
 * shipped. A shipment's group opens with a tracking row that shows its delivery status and, if it
 * has a tracking link, buttons to copy and open it. The caller decides how an item looks through
 * `renderItem` and receives the analytics action of each tracking button through `onAction`.
 */
import type { ReactNode } from "react";
import { InlineCopyButton } from "@/design-system/copy-button/InlineCopyButton";
import { Pill } from "@/design-system/pill/Pill";
import { Text } from "@/design-system/text/Text";
import { EcommerceAnalyticsAction } from "@/services/analytics/chats/chat-analytics.constants";
import type { OrderItem, OrderItemGroup } from "@/services/store-orders/order-items";
import { getDeliveryLabel, type PreparedFulfillment } from "@/services/store-orders/order-view";
import { getItemKey } from "../store/OrderThumbnails";
import { StoreLinkButton } from "../store/StoreLinkButton";
import styles from "./Orders.module.css";

function FulfillmentTracking({
  fulfillment,
  onAction,
}: {
  fulfillment: PreparedFulfillment;
  onAction: (action: string) => void;
}) {
  // There may be no label for a status, in which case the pill is left out.
  const status = getDeliveryLabel(fulfillment.displayStatus);
  // The first entry with a link wins. If the first of three entries has none, the second entry's
  // link is used and the third is ignored; if none has one, both buttons are left out.
  const url = fulfillment.trackingInfo.find((entry) => entry.url)?.url;
  return (
    <div className={styles.tracking}>
      <Text size="sm" className={styles.secondary}>
        Tracking
      </Text>
      {status && <Pill size="sm" {...status} />}
      {url && (
        <div className={styles.tracking__actions}>
          <InlineCopyButton
            textToCopy={url}
            tooltipText="Copy tracking link"
            tooltipPlacement="top"
            onCopy={() => onAction(EcommerceAnalyticsAction.TRACKING_LINK_CLICKED)}
          />
          <StoreLinkButton
            url={url}
            label="View tracking details"
            onClick={() => onAction(EcommerceAnalyticsAction.TRACKING_DETAILS_OPENED_IN_NEW_TAB)}
          />
        </div>
      )}
    </div>
  );
}

interface OrderItemGroupsProps {
  /**
   * The names have to differ within an order, since they are the React keys of the groups.
   */
  preparedFulfillments?: PreparedFulfillment[];
  /**
   * Null leaves out the whole group, badge included, whatever `marksUnfulfilled` says.
   */
  preparedUnfulfilled: OrderItemGroup | null;
  /** Whether the unfulfilled items get their badge. */
  marksUnfulfilled: boolean;
  /** Returns a list item. */
  renderItem: (item: OrderItem, key: string) => ReactNode;
  onAction: (action: string) => void;
}

/** An order's items: each shipment under its tracking row, then what hasn't been shipped. */
export function OrderItemGroups({
  preparedFulfillments = [],
  preparedUnfulfilled,
  marksUnfulfilled,
  renderItem,
  onAction,
}: OrderItemGroupsProps) {
  // The position is counted anew in each group, which is enough because React keys need to be
  // unique only within their own list. The caller has to put the key it receives on the element it
  // returns.
  const renderItems = ({ items }: OrderItemGroup) => (
    <ul className={styles.items}>{items.map((item, at) => renderItem(item, getItemKey(item, at)))}</ul>
  );
  return (
    <>
      {preparedFulfillments.map((fulfillment) => (
        <div key={fulfillment.name} className={styles.group}>
          <FulfillmentTracking fulfillment={fulfillment} onAction={onAction} />
          {renderItems(fulfillment)}
        </div>
      ))}
      {preparedUnfulfilled && (
        <div className={styles.group}>
          {marksUnfulfilled && (
            <div className={styles.tracking}>
              <Pill size="sm" kind="warning" value={`Unfulfilled (${preparedUnfulfilled.itemsCount})`} />
            </div>
          )}
          {renderItems(preparedUnfulfilled)}
        </div>
      )}
    </>
  );
}
