/*
 * Carries news about customers into the places that hold them: the cached profiles, the merged
 * customers, the users inside chats and the remembered pages. Most handlers read the stored
 * customer first, work out a partial change from it and write that back. Several need the state
 * from before their own write, so the order of reading and writing matters. Changes that may move
 * a customer between lists end in a shared, delayed refresh, so a burst of pushes doesn't cost a
 * request each.
 */
import { pick } from "es-toolkit";
import { noop } from "@/foundation/async/noop";
import { refreshQueries } from "@/foundation/query/single-query";
import { extractHostname } from "@/foundation/validation/links";
import { customerPagesStore } from "@/stores/customer-pages";
import type { ChatSummary } from "../agent-chat/chat.types";
import { patchUserInChats } from "../agent-chat/chats/chat-records";
import { chatSummaryQuery } from "../agent-chat/chats/chat-summaries";
import { isSampleChat } from "../agent-chat/chats/sample-chat";
import { decorateSampleChatCustomer, SAMPLE_STATISTICS } from "../agent-chat/chats/sample-chat-customer";
import { type Customer, type CustomerChanges, CustomerStatus } from "../agent-chat/customer.types";
import { readCustomer, readCustomerIds, setCustomerData, setManyCustomerData } from "../agent-chat/customers/customers";
import { getCustomerChatId } from "../agent-chat/customers/get-customer-chat-id";
import { mergeCustomerProperties } from "../agent-chat/customers/merge-customer";
import { patchMergedCustomer, updateMergedCustomer } from "../customer-data/merged-customers";
import { mergedCustomerQuery } from "../customer-data/merged-customers.get";
import { forgetPredictedMemberships } from "../customer-data/predicted-memberships";
import { isTicketListOfCustomer, ticketKeys } from "../fernholt/tickets/tickets.keys";
import { notifyCustomerEvent } from "./notify-customer-event";
import type { RtmPushMessage } from "./push.types";
import { refreshCustomerListsSoon } from "./refresh-customer-lists";
import { endTyping } from "./typing-pushes";

/** Pages that aren't part of a business's website: previews, the widget's own frames and local files. */
const IGNORED_PAGES = [/^about:/, /^blob:/, /^data:/, /^file:/, /^chrome-extension:/, /\/\/(localhost|127\.0\.0\.1)\b/];

/** Fields that customer lists filter by: a change to one may move the customer to other lists. */
const LIST_CONDITIONS = [
  "email",
  "phone_number",
  "suggested_email",
  "suggested_phone_number",
  "relationship_level",
  "customer_properties",
];

/**
 * Gives undefined both for a customer without a chat and for a chat whose summary isn't cached.
 * Callers therefore can't take undefined to mean that there is no chat.
 */
function readCustomersChat(customer: Pick<Customer, "chats">): ChatSummary | undefined {
  const chatId = getCustomerChatId(customer);
  return chatId ? chatSummaryQuery.read(chatId) : undefined;
}

function isSampleCustomer(customer: Pick<Customer, "chats">): boolean {
  const summary = readCustomersChat(customer);
  return summary !== undefined && isSampleChat(summary);
}

const decorate = (customer: Customer): Customer =>
  isSampleCustomer(customer) ? decorateSampleChatCustomer(customer, readCustomer(customer.id)) : customer;

/**
 * A running visit wins over the last one, and a customer with neither has an empty list.
 */
const getPages = ({ visit, last_visit }: Customer) => (visit ?? last_visit)?.last_pages ?? [];

function rememberPages(customers: Customer[]): void {
  const entries = customers.flatMap((customer) => {
    // Pages A, B and C give A as the starting page and [B, C] as the last pages. A customer
    // without pages gives no entry, so pages remembered earlier aren't replaced with nothing.
    const [startingPage, ...lastPages] = getPages(customer);
    return startingPage ? [[customer.id, { startingPage, lastPages }] as const] : [];
  });
  if (entries.length > 0) customerPagesStore.getState().setManyCustomersPages(Object.fromEntries(entries));
}

/**
 * Returns a set, so two pages of shop.example count as one website. Ignored pages go first, and
 * addresses without a readable hostname are dropped after that.
 */
function getHostNames(customer: Customer): Set<string> {
  const urls = getPages(customer).map((page) => page.url);
  const ownUrls = urls.filter((url) => !IGNORED_PAGES.some((pattern) => pattern.test(url)));
  return new Set(ownUrls.map(extractHostname).filter((hostname) => hostname !== null));
}

/** The first screen doesn't wait for news of websites, so their code isn't among that of the connections. */
async function markWebsitesActive(customer: Customer): Promise<void> {
  const hostnames = getHostNames(customer);
  // Stops before the import, so a visitor with only ignored pages doesn't cause the code to be
  // loaded.
  if (hostnames.size === 0) return;
  const { markWebsiteActive } = await import("./mark-website-active");
  for (const hostname of hostnames) void markWebsiteActive(hostname);
}

export async function handleIncomingCustomer({ payload }: RtmPushMessage<"incoming_customer">): Promise<void> {
  // Has to be read before the profile is written below, or each arrival would look like a visitor
  // who is already here.
  const isKnownVisitor = readCustomer(payload.id)?.online === true;
  // Only an explicit false counts as offline; a payload without the field is announced. The
  // announcement isn't awaited, so it doesn't hold up the profile.
  if (payload.online !== false && !isKnownVisitor) void notifyCustomerEvent(payload);
  setCustomerData(decorate(payload), { isCompleteProfile: true });
  rememberPages([payload]);
  await markWebsitesActive(payload);
}

export function handleCustomerPageUpdated({ payload: { id, page } }: RtmPushMessage<"customer_page_updated">): void {
  const customer = readCustomer(id);
  if (!customer) return;
  customerPagesStore.getState().addPage(id, page);
  // The pushed page is joined to the stored ones first, since the change carries the full list and
  // not just the addition.
  setCustomerData({ id, visit: { last_pages: [...getPages(customer), page] } });
}

export function handleCustomerUpdated({ payload }: RtmPushMessage<"customer_updated">): void {
  const customer = readCustomer(payload.id);
  // Holds only the fields that are in the payload, so a push without a name doesn't blank the name
  // in the chats. A level of null is passed on as undefined, which clears it there.
  const asUser = {
    ...pick(payload, ["name", "email"]),
    ...("relationship_level" in payload && { relationship_level: payload.relationship_level ?? undefined }),
  };
  if (Object.keys(asUser).length > 0) patchUserInChats(payload.id, asUser);
  patchMergedCustomer(payload);
  if (LIST_CONDITIONS.some((name) => name in payload)) refreshCustomerListsSoon();

  // The stored customer is preferred for finding the chat, and the payload is used only if none is
  // stored. The check matters only when statistics are pushed, as those would overwrite the sample
  // ones.
  const isSample = payload.statistics && isSampleCustomer(customer ?? payload);
  setCustomerData(isSample ? { ...payload, statistics: { ...payload.statistics, ...SAMPLE_STATISTICS } } : payload);
}

function getStateAfterVisit(customer: Customer): CustomerStatus | undefined {
  // Customers from messaging channels have never visited the website.
  if (!customer.visit && !customer.last_visit) return CustomerStatus.Offline;
  const summary = readCustomersChat(customer);
  // The thread's summary is more reliable than the stored state when both exist: "chatting" with
  // an inactive last thread gives Left. Without a summary, Chatting and Queued are taken at their
  // word.
  const isStillChatting = summary
    ? summary.last_thread_summary.active
    : customer.state === CustomerStatus.Chatting || customer.state === CustomerStatus.Queued;
  return isStillChatting ? customer.state : CustomerStatus.Left;
}

/**
 * Builds the change only and writes nothing, so it serves both a single departure and the batch
 * made from a snapshot. The state is worked out from the customer as they were before leaving.
 */
const toLeftCustomer = (customer: Customer, leftAt: string): CustomerChanges => ({
  id: customer.id,
  online: false,
  last_visit: { ended_at: leftAt },
  state: getStateAfterVisit(customer),
});

export function handleCustomerLeft({ payload: { id, left_at } }: RtmPushMessage<"customer_left">): void {
  const customer = readCustomer(id);
  if (!customer) return;
  setCustomerData(toLeftCustomer(customer, left_at));
  const summary = readCustomersChat(customer);
  // Typing is tracked by chat and thread, so it can be ended only when the summary is known.
  if (summary) endTyping(summary.id, summary.last_thread_summary.id, id);
}

/**
 * Handles the snapshot of current visitors, sent once after each login. Whoever is missing from it has left during the
 * outage before.
 */
export function handleIncomingCustomers({ payload: { customers } }: RtmPushMessage<"incoming_customers">): void {
  const presentIds = new Set(customers.map(({ id }) => id));
  const now = new Date().toISOString();
  // Only stored customers who were online are marked as left. Someone known from elsewhere,
  // without the online field, is skipped, and so is anyone who had already left. If v1 and v2 were
  // online and the snapshot holds v1, only v2 gets a change.
  const left = readCustomerIds().flatMap((id) => {
    const customer = presentIds.has(id) ? undefined : readCustomer(id);
    return customer?.online ? toLeftCustomer(customer, now) : [];
  });
  // Arrivals and departures are written together. Unlike a single arrival, a snapshot plays no
  // sounds and marks no websites as active.
  setManyCustomerData([...customers.map(decorate), ...left]);
  rememberPages(customers);
}

export function handleOrderCreated({ payload }: RtmPushMessage<"order_created">): void {
  const { customer_id: id, ...order } = payload;
  // Gives false for an order that is already listed. Spreading false adds nothing, so a repeated
  // push neither lists the order twice nor raises the count. Otherwise the order goes first and a
  // missing count becomes 1.
  const addOrder = ({ orders = [], statistics }: Customer) =>
    !orders.some(({ order_id }) => order_id === order.order_id) && {
      orders: [order, ...orders],
      statistics: { ...statistics, orders_count: (statistics?.orders_count ?? 0) + 1 },
    };
  const customer = readCustomer(id);
  if (customer) setCustomerData({ id, ...addOrder(customer) });
  // The merged customer runs the same check on its own orders, because the two copies may not hold
  // the same ones.
  updateMergedCustomer(id, (stored) => ({ ...stored, ...addOrder(stored) }));
}

export function handleCustomerPropertiesUpdated({
  payload: { customer_id: id, properties },
}: RtmPushMessage<"customer_properties_values_updated">): void {
  const update = (customer: Customer) => mergeCustomerProperties(customer, properties);
  const customer = readCustomer(id);
  if (customer) setCustomerData(update(customer));
  updateMergedCustomer(id, update);
  refreshCustomerListsSoon();
}

export function handleSegmentMembershipsUpdated({
  payload: { customer_id: id, segment_memberships },
}: RtmPushMessage<"segment_memberships_updated">): void {
  // Predictions are dropped before the real memberships are written, so an outdated guess doesn't
  // stand beside them.
  forgetPredictedMemberships(id);
  setCustomerData({ id, segment_memberships });
  patchMergedCustomer({ id, segment_memberships });
  refreshCustomerListsSoon();
}

/** What a customer's card lists. Pushes about tickets keep only the list of the inbox current. */
export function refreshTicketsOfCustomer({ payload }: RtmPushMessage<"ticket_created" | "ticket_deleted">): void {
  const predicate = isTicketListOfCustomer(payload.customer_id);
  // The predicate narrows the refresh to this customer's lists, leaving those of others fresh. A
  // failed refresh is swallowed, as nobody waits for it.
  void refreshQueries({ queryKey: ticketKeys.list, predicate }).catch(noop);
}

export function handleTicketCreated({ payload }: RtmPushMessage<"ticket_created">): void {
  const { customer_id: id, ticket_id, created_at } = payload;
  // Comes before the check for duplicates, so the merged customer is loaded afresh even when the
  // ticket is already listed in the profile.
  void mergedCustomerQuery.invalidate(id);
  const tickets = readCustomer(id)?.tickets ?? [];
  if (tickets.some((ticket) => ticket.ticket_id === ticket_id)) return;
  setCustomerData({ id, tickets: [{ ticket_id, created_at }, ...tickets] });
}

export function handleTicketDeleted({
  payload: { customer_id: id, ticket_id },
}: RtmPushMessage<"ticket_deleted">): void {
  void mergedCustomerQuery.invalidate(id);
  const tickets = readCustomer(id)?.tickets;
  // Without a stored list nothing is written, so "not known" doesn't turn into an empty list.
  if (tickets) setCustomerData({ id, tickets: tickets.filter((ticket) => ticket.ticket_id !== ticket_id) });
}
