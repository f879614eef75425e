/*
 * Fills a sample workspace with past orders, current carts and the chat events that go with them.
 * The ORDERS table is turned into customer orders plus an order state kept by order id. Carts are
 * written as session fields of the customer, in the form the store's page scripts would report
 * them. Events are inserted into existing threads by time, so customers and chats must be in the
 * workspace before addShopping runs.
 */
import type { CustomerOrderLine } from "@/services/agent-chat/customer.types";
import { idFrom } from "../../core/ids";
import { daysAgo, type Workspace } from "../../core/workspace";
import { findChatOfCustomer, findCustomer, getThreads, type StoredThread } from "../chats/stored-chat";
import { describeCart, toCartItem } from "../customers/cart";
import type { OrderState } from "./describe-order";
import { convertMoney } from "./exchange-rates";
import { PRODUCTS, type ProductKey, SHOP_ID, toLine, WHOLESALE_ID } from "./products";
import { addOrder, createOrder, toCartEvent, toOrderEvent } from "./sales-events";

/**
 * Maps a product to its quantity. The order of the keys matters, since the first one becomes the
 * discounted line.
 */
type Basket = Partial<Record<ProductKey, number>>;

/**
 * One minute as a fraction of a day, because daysAgo counts in days: 10 * MINUTE is ten minutes
 * ago.
 */
const MINUTE = 1 / (24 * 60);

/**
 * Catalogue prices are in USD and are converted per unit, before any quantity is applied.
 */
const toLines = (basket: Basket, currency = "USD"): CustomerOrderLine[] =>
  Object.entries(basket).map(([key, quantity]) => {
    const { title, price } = PRODUCTS[key as ProductKey];
    return toLine(title, convertMoney(price, "USD", currency), quantity);
  });

/**
 * The fields declared here build the order; those inherited from OrderState are stored beside it
 * for describeOrder.
 */
interface OrderScript extends OrderState {
  by: string;
  number: number;
  days: number;
  basket: Basket;
  platform?: string;
  currency?: string;
}

/**
 * Platform and number together make the order id, so a pair must not occur twice. The numbers stay
 * below 48,300, where the workspace starts counting new orders.
 */
const ORDERS: OrderScript[] = [
  {
    by: "Emma Wilson",
    number: 48_190,
    days: 4.2,
    basket: { monstera: 1, pot: 1, food: 2 },
    unitDiscount: 5,
    note: "Leave the parcel with the neighbour at no. 12.",
  },
  { by: "Emma Wilson", number: 46_902, days: 58, basket: { pilea: 2 } },
  { by: "Emma Wilson", number: 45_377, days: 131, basket: { snake: 1 }, financialStatus: "REFUNDED", paid: 0 },
  { by: "Lukas Schneider", number: 48_231, days: 10 * MINUTE, basket: { olive: 1, food: 1 } },
  {
    by: "Chloé Martin",
    number: 47_655,
    days: 20,
    basket: { pilea: 1, pothos: 2, snake: 1, monstera: 1, pot: 4, food: 1, olive: 1 },
    shippedLines: 4,
  },
  { by: "Oliver Grant", number: 1042, days: 33, basket: { snake: 6, pot: 6 }, platform: "wordpress" },
  {
    by: "Beatriz Costa",
    number: 48_213,
    days: 0.6,
    basket: { olive: 2, pot: 2 },
    financialStatus: "PARTIALLY_PAID",
    paid: 80,
  },
  { by: "Beatriz Costa", number: 311, days: 76, basket: { pothos: 1 }, platform: "custom" },
  { by: "Inês Pereira", number: 48_177, days: 6, basket: { pilea: 1 } },
  { by: "Yuna Mori", number: 47_720, days: 18, basket: { pilea: 1, pot: 1 }, currency: "JPY" },
  { by: "Priya Nair", number: 48_102, days: 9, basket: { monstera: 1, pot: 2 } },
  {
    by: "Sofia Almeida",
    number: 48_066,
    days: 11,
    basket: { pothos: 3 },
    financialStatus: "PENDING",
    paid: 0,
    shippedLines: 0,
  },
  { by: "Elsa Nyström", number: 46_120, days: 95, basket: { olive: 1, snake: 2 } },
];

const findByName = ({ customers }: Workspace, name: string) => customers.get(idFrom(`customer ${name}`));

function addOrders(workspace: Workspace): void {
  // Whatever is not named here ends up in `state`, so a new field in OrderScript must be named too
  // unless it belongs to the order state.
  for (const { by, number, days, basket, platform, currency, ...state } of ORDERS) {
    const customer = findByName(workspace, by);
    // An order whose customer is not in the workspace is skipped.
    if (!customer) continue;
    const lines = toLines(basket, currency);
    // The unit discount applies to the first line alone. For order 48190 that is one monstera, so
    // 5 * 1 = 5 comes off the total; with two of them it would be 10.
    const discount = (state.unitDiscount ?? 0) * (lines[0]?.quantity ?? 0);
    const order = createOrder({ number, lines, platform, currency, discount, createdAt: daysAgo(days) });
    addOrder(customer, order);
    workspace.orderStates.set(order.order_id, state);
  }
}

/**
 * Keeps a thread's events in order of time. With events at 10:00, 10:05 and 10:20, a draft of
 * 10:05 goes to index 1, ahead of its equal; one older than all of them goes to index 0. The id
 * counts the events before the insertion, so the sixth event ends in _6 wherever it lands.
 */
function insertEvent({ id, events }: StoredThread, draft: ReturnType<typeof toOrderEvent>, created_at: string): void {
  const at = events.findLastIndex((event) => event.created_at < created_at) + 1;
  events.splice(at, 0, { ...draft, id: `${id}_${events.length + 1}`, created_at });
}

function addCarts(workspace: Workspace): void {
  // Appends to the session fields and returns the thread of the customer's chat, or undefined if
  // the customer or the chat is missing.
  const setCart = (name: string, fields: Record<string, string>[]) => {
    const customer = findByName(workspace, name);
    if (customer) customer.session_fields = [...(customer.session_fields ?? []), ...fields];
    return customer && findChatOfCustomer(workspace, customer.id)?.thread;
  };
  // Each field is an object of its own with a single key, and the cart travels as a JSON string.
  const describe = (platform: string, storeId: string, cart: object) =>
    [
      { cca_platform: platform },
      { cca_store_id: storeId },
      { _ruxo_cart: JSON.stringify(cart) },
    ] satisfies object[] as Record<string, string>[];

  // The cart and the two events tell one story: three pots, plant food and a pothos go in, then
  // the pothos comes out a minute later, which leaves the cart set here. Change them together.
  const thread = setCart("Chloé Martin", describeCart(toLines({ pot: 3, food: 1 })));
  if (thread) {
    insertEvent(thread, toCartEvent("added", toLines({ pot: 3, food: 1, pothos: 1 })), daysAgo(10 * MINUTE));
    insertEvent(thread, toCartEvent("removed", toLines({ pothos: 1 })), daysAgo(9 * MINUTE));
  }

  // The fixed amounts have to agree with the totals below: 40 * 900 = 36,000, and 15 percent of
  // that is 5,400, which leaves 30,600. The value set here replaces the one from toCartItem.
  const pots = toLines({ pot: 40 }).map((line) => ({
    ...toCartItem(line),
    value: 900,
    discounts: [{ amount: 5400, title: "VOLUME_15" }],
  }));
  setCart(
    "Oliver Grant",
    describe("wordpress", WHOLESALE_ID, {
      version: "2",
      currency: "EUR",
      subtotal: 36_000,
      total: 30_600,
      items: pots,
    }),
  );

  // This cart names its products by id alone, so the page looks them up in the store.
  const unnamed = toLines({ pilea: 2, pothos: 1 }, "JPY").map(({ variant_id, price, quantity }) => ({
    variantId: variant_id,
    value: price,
    qty: quantity,
  }));
  // The subtotal and total are literals while the item values come from the converted prices, so a
  // changed price or rate does not carry over to them.
  setCart(
    "Haruto Sato",
    describe("shopify", SHOP_ID, { version: "2.1", currency: "JPY", subtotal: 7050, total: 7050, items: unnamed }),
  );
  // A cart that exists but holds nothing, unlike that of a customer without cart fields.
  setCart("Beatriz Costa", describe("shopify", SHOP_ID, { currency: "USD", subtotal: 0, total: 0, items: [] }));
}

/** Gives every order that was placed in the course of a thread its event there. */
function addOrderEvents({ chats, customers }: Workspace): void {
  for (const chat of chats.values()) {
    for (const order of customers.get(findCustomer(chat)?.id ?? "")?.orders ?? []) {
      // An order belongs to the first thread that had begun by then and whose last event is not
      // older. In a thread from 10:00 to 10:30, an order of 10:30 counts and one of 10:31 does
      // not.
      const thread = getThreads(chat).find(
        ({ created_at, events }) =>
          created_at <= order.created_at && order.created_at <= (events.at(-1)?.created_at ?? ""),
      );
      if (thread) insertEvent(thread, toOrderEvent(order), order.created_at);
    }
  }
}

/** Gives the sample's customers carts and orders in every state. */
export function addShopping(workspace: Workspace): void {
  // Must come before addOrderEvents, which reads the orders from the customers.
  addOrders(workspace);
  addCarts(workspace);
  addOrderEvents(workspace);
}
