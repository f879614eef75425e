/*
 * Holds the contact-specific parts of the details: the age of the contact, the latest orders and
 * the marketing opt-ins. Each works from the data it is given or looks up, and two of them render
 * nothing when that data is missing, while the orders card has a text for an empty list. The
 * complete list of orders opens in the surrounding details drawer.
 */
import { useContext } from "react";
import { CARD_TOOLTIP, CardRow } from "@/customer-details/customer-card/CardRow";
import { DetailsDrawerContext } from "@/customer-details/drawer/details-drawer.context";
import { OrdersList } from "@/customer-details/orders/OrdersList";
import { DetailsRow } from "@/customer-details/panel/DetailsRow";
import { DraggableDetailsCard } from "@/customer-details/panel/DraggableDetailsCard";
import { Button } from "@/design-system/button/Button";
import { Tag } from "@/design-system/tag/Tag";
import { Text } from "@/design-system/text/Text";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { DateFormat, formatDate } from "@/foundation/format/date.format";
import { InboxSidebarContent } from "@/foundation/paths/inbox-sidebar";
import { ArrowForward } from "@/icons/lib/ArrowForward";
import { Calendar } from "@/icons/lib/Calendar";
import type { Customer } from "@/services/agent-chat/customer.types";
import { OrderListPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import { useMergedCustomer } from "@/services/customer-data/merged-customers.get";
import styles from "./ContactCards.module.css";
import { formatPresentSince } from "./format-present-since";

/**
 * A missing date becomes an empty string, which formatPresentSince answers with undefined, as it
 * does for unreadable and future dates.
 */
export function PresentSince({ created = "" }: { created: string | undefined }) {
  const text = formatPresentSince(created);
  // Also protects the tooltip: below this line the date is known to be readable, so it can be
  // formatted.
  if (!text) return null;
  return (
    <CardRow icon={Calendar}>
      <Tooltip {...CARD_TOOLTIP} triggerRenderer={<span>{text}</span>}>
        Contact created on {formatDate(created, DateFormat.DateMediumTimeShort)}
      </Tooltip>
    </CardRow>
  );
}

/**
 * With 5 orders the tag reads 5, two orders are listed and the button for the rest appears. With
 * exactly 2 there is no button, as nothing is left out.
 */
const SHOWN_ORDERS = 2;

/**
 * Orders that are undefined are treated like an empty list, so both show the same text and no tag.
 */
export function CustomerOrdersCard({ customer: { orders = [] } }: { customer: Customer }) {
  // The context may hold no drawer, hence the optional call when the button is clicked.
  const drawer = useContext(DetailsDrawerContext);
  const label = (
    <span className={styles.label}>
      <Text as="span" bold>
        Orders
      </Text>
      {orders.length > 0 && <Tag size="sm" value={orders.length} />}
    </span>
  );
  // The slice takes the orders as they come, without sorting, and the first of them starts
  // expanded. A lone order is the one case in which the list is asked to collapse to thumbnails.
  return (
    <DraggableDetailsCard label={label} isLazy>
      {orders.length === 0 ? (
        <span className={styles.secondary}>No orders yet</span>
      ) : (
        <OrdersList
          orders={orders.slice(0, SHOWN_ORDERS)}
          showThumbnails
          collapseToThumbnails={orders.length === 1}
          defaultExpandedOrderId={orders[0]?.order_id}
          placement={OrderListPlacement.CUSTOMER_ORDERS}
        />
      )}
      {orders.length > SHOWN_ORDERS && (
        <Button
          kind="text"
          size="sm"
          icon={ArrowForward}
          iconPosition="right"
          className={styles.more}
          onClick={() => drawer?.open({ sidebar_content: InboxSidebarContent.orders_list })}
        >
          View all
        </Button>
      )}
    </DraggableDetailsCard>
  );
}

export function CustomerMarketingOptIns({ customerId }: { customerId: string }) {
  // Looks the record up by id instead of taking the customer from the caller, because the opt-ins
  // are read from the merged record.
  const { data } = useMergedCustomer(customerId);
  // No card is shown while the record is absent; "Not opted in" would be a claim about data that
  // hasn't arrived.
  if (!data) return null;
  // Consent has to be an explicit true. A record without opt-ins, or without one for SMS, reads as
  // not opted in.
  const isOptedIn = data.opt_ins?.sms === true;
  return (
    <DraggableDetailsCard label="Marketing opt-ins">
      <DetailsRow label="SMS">
        <Tag size="sm" kind={isOptedIn ? "success" : "default"} className={styles.end}>
          {isOptedIn ? "Opted in" : "Not opted in"}
        </Tag>
      </DetailsRow>
    </DraggableDetailsCard>
  );
}
