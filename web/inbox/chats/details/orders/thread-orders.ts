/*
 * Turns thread events and order attributions into customer orders. Both functions validate with
 * the same schema and convert with `toCustomerOrder`, and both catch errors per record, so a bad
 * one costs only itself. Nothing is sorted here: the result is oldest first only if the input is.
 */
import { orderPayloadSchema, toCustomerOrder } from "@/customer-details/sales-events/customer-activity";
import { logError } from "@/foundation/observability/log-error";
import { type ChatEvent, SystemEventSubtype } from "@/services/agent-chat/chat.types";
import type { CustomerOrder } from "@/services/agent-chat/customer.types";
import { isSystemEvent } from "@/services/agent-chat/threads/chat-events";
import type { ThreadRef } from "@/services/agent-chat/threads/threads";
import type { OrderAttribution } from "@/services/customer-data/merged-customers.types";
import type { AttributedThread } from "@/services/customer-data/order-attributions.list";

/** The orders of a thread's events, oldest first. A malformed one is reported and skipped. */
export function getOrdersDuringChat(
  thread: ThreadRef,
  events: ChatEvent[],
  customerOrders?: CustomerOrder[],
): CustomerOrder[] {
  // With `flatMap`, returning an empty array drops the record from the result.
  return events.flatMap((event) => {
    if (!isSystemEvent(event) || event.subtype !== SystemEventSubtype.StoreOrderWasCreated) return [];
    try {
      // Broken JSON and a payload of the wrong shape both throw within the `try`, so they end in
      // the same report.
      return toCustomerOrder(
        orderPayloadSchema.parse(JSON.parse(event.details ?? "")),
        event.created_at,
        customerOrders,
      );
    } catch (error) {
      logError("Failed to read the order of an event:", error, { extra: { ...thread, eventId: event.id } });
      return [];
    }
  });
}

/** The orders attributed to a thread, oldest first. A malformed one is reported and skipped. */
export function getOrdersAfterChat(
  thread: AttributedThread,
  attributions: OrderAttribution[],
  customerOrders?: CustomerOrder[],
): CustomerOrder[] {
  return attributions.flatMap(({ event_details, created_at }, attributionIndex) => {
    try {
      const payload = event_details?.payload;
      // Checked ahead of the schema to give this case a message of its own. The throw is caught
      // just below.
      if (!payload?.store || !payload.order)
        throw new Error("Attribution event_details payload is missing store or order");
      return toCustomerOrder(orderPayloadSchema.parse(payload), created_at, customerOrders);
    } catch (error) {
      // The report identifies an attribution by its position in the input list.
      logError("Failed to read the order of an attribution:", error, { extra: { ...thread, attributionIndex } });
      return [];
    }
  });
}
