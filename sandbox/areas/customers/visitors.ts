/*
 * Plays the part of people on the shop's website, who arrive, come back, open pages, order and
 * leave. Apart from ordering, which is handed to the sales code, each step changes the customer
 * object in place and pushes an event about it. The running visit is kept in `visit`; leaving
 * moves it to `last_visit`, from which a return starts the next one.
 */
import type { Customer, CustomerOrder, CustomerVisit } from "@/services/agent-chat/customer.types";
import type { Backend } from "../../core/backend";
import { ipAddressFrom, newId } from "../../core/ids";
import { notFound } from "../../core/service-error";
import { findChatOfCustomer } from "../chats/stored-chat";
import { toLine } from "../stores/products";
import { submitOrder } from "../stores/sales-events";
import { recordWidgetActivity } from "../websites/websites";
import { type CartLine, describeCart } from "./cart";
import { describeCustomer } from "./describe-customer";

/**
 * Only `url` is required; a visitor without other details is an anonymous one on a first visit.
 */
export interface Arrival {
  url: string;
  name?: string;
  email?: string;
  visits?: number;
  cart?: CartLine[];
  secondsAgo?: number;
  title?: string;
  /** Where the visitor comes from, and with which browser. */
  origin?: Pick<CustomerVisit, "ip" | "user_agent" | "referrer" | "geolocation" | "previous_visit_started_at">;
}

export function findVisitor({ workspace }: Backend, id: string): Customer {
  const visitor = workspace.customers.get(id);
  if (!visitor) throw notFound("Visitor");
  return visitor;
}

/** Every page view ends here, a visit's first one too, once it has been pushed. The page is the visit's last. */
function recordPageView(visitor: Customer): void {
  visitor.statistics = { ...visitor.statistics, page_views_count: (visitor.statistics?.page_views_count ?? 0) + 1 };
}

/** Adds a visitor who has just opened the shop's website. */
export function addVisitor(backend: Backend, arrival: Arrival): Customer {
  const { url, name, email, visits = 1, cart, secondsAgo = 0, title = url, origin } = arrival;
  // With `secondsAgo` at 90, the customer, the visit and its first page all date from 90 seconds
  // before now.
  const startedAt = new Date(Date.now() - secondsAgo * 1000).toISOString();
  const id = newId();
  // `origin` is spread after the address derived from the id, so an `ip` given there wins.
  const visitor: Customer = {
    id,
    name,
    email,
    created_at: startedAt,
    online: true,
    visit: {
      started_at: startedAt,
      ip: ipAddressFrom(id),
      ...origin,
      last_pages: [{ url, title, opened_at: startedAt }],
    },
    session_fields: cart ? describeCart(cart) : [],
    statistics: { visits_count: visits },
  };
  backend.workspace.customers.set(visitor.id, visitor);
  recordWidgetActivity(backend.workspace, url);
  backend.pushes.send("incoming_customer", describeCustomer(visitor, undefined));
  recordPageView(visitor);
  return visitor;
}

/** Starts a new visit of a customer who has left. */
export function returnVisitor({ workspace, pushes }: Backend, visitor: Customer, url: string, title = url): void {
  const now = new Date().toISOString();
  // Details such as the address and location carry over from the last visit, but its end must not,
  // or the new visit would look finished.
  const { ended_at: _, ...previous } = visitor.last_visit ?? {};
  visitor.online = true;
  visitor.visit = { ...previous, started_at: now, last_pages: [{ url, title, opened_at: now }] };
  // A customer without statistics is taken to have been here once, so this visit becomes the
  // second.
  visitor.statistics = { ...visitor.statistics, visits_count: (visitor.statistics?.visits_count ?? 1) + 1 };
  const chat = findChatOfCustomer(workspace, visitor.id);
  const user = chat?.users.find(({ id }) => id === visitor.id);
  // Set before the push, whose description includes the chat. A customer whose thread is closed
  // does not become present in it again.
  if (user && chat?.thread.active) user.present = true;
  pushes.send("incoming_customer", describeCustomer(visitor, chat));
  recordPageView(visitor);
}

export function openPage({ pushes }: Backend, visitor: Customer, url: string, title = url): void {
  const page = { url, title, opened_at: new Date().toISOString() };
  // The new page goes to the end, as the last entry stands for the page that is open now.
  visitor.visit = { ...visitor.visit, last_pages: [...(visitor.visit?.last_pages ?? []), page] };
  pushes.send("customer_page_updated", { id: visitor.id, page });
  recordPageView(visitor);
}

export const placeOrder = (backend: Backend, visitor: Customer, total: number): CustomerOrder =>
  submitOrder(backend, visitor, { lines: [toLine("House plant of your choice", total, 1)] });

export function removeVisitor(backend: Backend, visitor: Customer): void {
  const left_at = new Date().toISOString();
  visitor.online = false;
  // The visit must be copied before the next line clears it. Its end and the pushed `left_at` are
  // the same moment.
  visitor.last_visit = { ...visitor.visit, ended_at: left_at };
  visitor.visit = undefined;
  const user = findChatOfCustomer(backend.workspace, visitor.id)?.users.find(({ id }) => id === visitor.id);
  if (user) user.present = false;
  backend.pushes.send("customer_left", { id: visitor.id, left_at });
}
