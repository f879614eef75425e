/*
 * Checks the orders list's rules without rendering: how a run of actions changes the reducer's
 * state, how many thumbnails fit a width, and how an order's age reads. The tables give input and
 * expected result, so a new case is one more row.
 */
import { expect, test } from "vitest";
import { countVisibleThumbnails } from "../store/count-thumbnails";
import { formatOrderRelativeTime } from "./format-order-relative-time";
import { createOrdersListState, type OrdersListAction, reduceOrdersList } from "./orders-list-state";

const resolved = (count: number): OrdersListAction => ({ type: "resolved", orderId: "a", count });
const toggled = (orderId: string): OrdersListAction => ({ type: "toggled", orderId, collapseToThumbnails: true });
const requested: OrdersListAction = { type: "requested", orderId: "a", showThumbnails: true };

// The actions run in sequence from a state where order a is open with thumbnails. In the third
// row, a folds at 3 items, the toggle reopens it, and the count of 4 leaves it open.
test.each<[string, OrdersListAction[], object]>([
  ["one item stays open", [resolved(1)], { expandedId: "a" }],
  ["several items fold", [resolved(3)], { expandedId: undefined, hasMovedAway: false }],
  ["they fold only once", [resolved(3), toggled("a"), resolved(4)], { expandedId: "a" }],
  ["folding leaves another order open", [toggled("b"), resolved(3)], { expandedId: "b", hasMovedAway: true }],
  [
    "a requested order stays open",
    [toggled("b"), requested, requested, resolved(3)],
    { expandedId: "a", highlight: { nonce: 2 } },
  ],
])("%s", (_, actions, state) => {
  expect(actions.reduce(reduceOrdersList, createOrdersListState("a", true))).toMatchObject(state);
});

// Six of six fit in 280 pixels, yet with seven just five show, even at 300.
test.each([
  [7, 300, 5],
  [6, 280, 6],
  [3, 80, 1],
])("of %d thumbnails, %d pixels show %d", (count, width, visible) => {
  expect(countVisibleThumbnails(count, width)).toBe(visible);
});

// The negative row is an order placed in the future. The row of 37 hours runs from noon to 01:00
// two dates later in UTC, so it is past "Yesterday" before 48 hours are up.
test.each([
  [-5, "Now"],
  [0.99, "Now"],
  [59, "59m ago"],
  [61, "1h ago"],
  [30 * 60, "Yesterday"],
  [37 * 60, "Mar 10, 2026"],
  [50 * 60, "Mar 10, 2026"],
])("an order of %d minutes ago reads %s", (minutes, text) => {
  const placed = "2026-03-10T12:00:00Z";
  expect(formatOrderRelativeTime(placed, Date.parse(placed) + minutes * 60_000)).toBe(text);
});
