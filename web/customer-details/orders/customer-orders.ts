/*
 * Sorts a customer's orders and picks those for the recent list.
 */
import type { CustomerOrder } from "@/services/agent-chat/customer.types";
import { supportsOrderDisplay } from "../store/store-platforms";

/** The ids of the details cards that hold orders. */
export const ORDER_CARD_IDS = {
  recent: "recentOrdersV2",
  duringChat: "orderDuringChatV2",
  afterChat: "orderAfterChatV2",
} as const;

/**
 * Sorts a copy, so the caller's array keeps its order; undefined gives an empty list.
 */
export const sortByRecency = (orders: CustomerOrder[] = []): CustomerOrder[] =>
  orders.toSorted((a, b) => Date.parse(b.created_at) - Date.parse(a.created_at));

/**
 * Filters before slicing, so an order of an unsupported platform doesn't use up a place.
 */
export const getRecentOrders = (orders: CustomerOrder[] | undefined): CustomerOrder[] =>
  sortByRecency(orders)
    .filter(({ store_platform }) => supportsOrderDisplay(store_platform))
    .slice(0, 2);
