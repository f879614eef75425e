/*
 * Sends customer pushes through the real dispatcher and checks what they leave in the customer,
 * chat, website and ticket caches. The connection, the agent's email and the sound player are
 * mocked, and played sounds are collected in a shared array. The caches live outside the tests, so
 * they are cleared before each one. Handlers start while push is still running, so synchronous
 * changes can be checked on the next line; work behind an await or a dynamic import has to be
 * waited for.
 */
import { QueryObserver } from "@tanstack/react-query";
import { beforeEach, expect, test, vi } from "vitest";
import { queryClient } from "@/foundation/query/query-client.instance";
import { isFreshQuery } from "@/foundation/query/single-query";
import { customerPagesStore } from "@/stores/customer-pages";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { stubPage } from "@/testing/page-stubs";
import { partOf } from "@/testing/part-of";
import { ME, sampleSummary, sampleThread } from "@/testing/sample-chats";
import { chatSummaryQuery } from "../agent-chat/chats/chat-summaries";
import type { Customer, CustomerOrder } from "../agent-chat/customer.types";
import { readCustomer, setCustomerData } from "../agent-chat/customers/customers";
import { agentQuery } from "../configuration/agents/agents.get";
import type { ConfigurationAgent } from "../configuration/configuration.types";
import { mergedCustomersKeys } from "../customer-data/merged-customers.keys";
import { ticketKeys } from "../fernholt/tickets/tickets.keys";
import { findListedWebsiteByHostname } from "../websites/websites.get";
import { websitesKeys } from "../websites/websites.keys";
import { dispatchRtmPush } from "./dispatch-rtm-push";
import type { RtmPushes } from "./push.types";
import { refreshCustomerListsSoon } from "./refresh-customer-lists";

/**
 * Vitest hoists vi.mock above this declaration, which works because emit touches the array only
 * when a sound is played. It is emptied in place between tests, as the mock keeps using this same
 * array.
 */
const sounds: string[] = [];

vi.mock(import("../accounts/get-current-agent-email"), () => ({ getCurrentAgentEmail: () => ME }));
vi.mock(import("../realtime/agent-chat-rtm.instance"), () => ({ agentChatRtm: vi.fn() }));
vi.mock(import("../notifications/sound-player.instance"), () => ({
  soundPlayer: () => partOf({ emit: (name: string) => void sounds.push(name) }),
}));

const push = <Name extends keyof RtmPushes>(action: Name, payload: RtmPushes[Name]) =>
  dispatchRtmPush({ type: "push", action, payload });

const visitor = (change: Partial<Customer> = {}): Customer => ({ id: "v1", name: "Ann", online: true, ...change });
/**
 * Stores a visitor directly, without a push, so a test can begin with a known customer and no
 * arrival is announced.
 */
const keep = (change: Partial<Customer>) => setCustomerData(visitor(change), { shouldCreate: true });

beforeEach(() => {
  queryClient().clear();
  // A refresh still waiting from an earlier test could otherwise fire in the next one and add a
  // request to its count.
  refreshCustomerListsSoon.cancel();
  sounds.length = 0;
  stubPage();
  // Lists both visitor notifications for the agent, the same two names the first test expects to
  // hear.
  agentQuery.set(ME, { id: ME, notifications: ["new_visitor", "returning_visitor"] } as ConfigurationAgent);
});

test("visitors are announced by whether they have been here before, and only when they come", async () => {
  push("incoming_customer", visitor({ id: "new", statistics: { visits_count: 1 } }));
  push("incoming_customer", visitor({ id: "back", statistics: { visits_count: 2 } }));
  // The second push for "back" finds that visitor already online, so it adds no sound and the list
  // stays at two.
  push("incoming_customer", visitor({ id: "back", statistics: { visits_count: 2 } }));
  await vi.waitFor(() => expect(sounds).toEqual(["new_visitor", "returning_visitor"]));
});

test("a visitor's pages are remembered and show that the widget works on their websites", async () => {
  const website = { hostname: "shop.example", uuid: "w1", status: "not_connected", first_activity_date: "2026-01-01" };
  queryClient().setQueryData(websitesKeys.infinite, {
    pages: [{ websites: { results: [website], metadata: {} } }],
    pageParams: [""],
  });
  // The first page becomes the starting page and the other two the last pages. The preview stays
  // in this history but is ignored when the websites are worked out.
  const [start, next, preview] = [
    { url: "https://shop.example/" },
    { url: "https://shop.example/cart" },
    { url: "about:blank" },
  ] as const;
  push("incoming_customer", visitor({ visit: { last_pages: [start, next, preview] } }));
  // Goes back to the first page: the history gets it again at the end, with no check for
  // duplicates, so the three stored pages become four.
  push("customer_page_updated", { id: "v1", page: start });
  expect(customerPagesStore.getState().getPages("v1")).toEqual({
    startingPage: start,
    lastPages: [next, preview, start],
  });
  expect(readCustomer("v1")?.visit?.last_pages).toHaveLength(4);
  // Polled because the code that marks a website as active is loaded with a dynamic import. The
  // first activity date must survive, while a last activity date is added.
  await expect
    .poll(() => findListedWebsiteByHostname("shop.example"))
    .toMatchObject({
      status: "connected",
      first_activity_date: "2026-01-01",
      last_activity_date: expect.any(String),
    });
});

test("a new name and address reach the chats of a customer, also of one who isn't on the website", () => {
  chatSummaryQuery.set("c1", sampleSummary("c1"));
  const contact = { name: "Anna", email: "anna@example.com" };
  // No profile is stored for customer-1, so the change has to reach the chat by the user's id and
  // not through a cached customer.
  push("customer_updated", { id: "customer-1", ...contact, relationship_level: null });
  expect(chatSummaryQuery.read("c1")?.users[0]).toMatchObject(contact);
});

const CHATS = [{ chat_id: "c1", thread_id: "t1", last_thread_started_at: "" }];

// The columns are the name, the stored customer, whether the last thread is active, and the
// expected state. Where the third is undefined no summary is stored, and the customer's own state
// decides. In the second row the ended thread outweighs the stored "chatting", which gives "left".
test.each<[string, Partial<Customer>, boolean | undefined, string]>([
  ["whose chat goes on", { state: "chatting", chats: CHATS }, true, "chatting"],
  ["whose chat has ended", { state: "chatting", chats: CHATS }, false, "left"],
  ["who waits in a chat that isn't known", { state: "queued", chats: CHATS }, undefined, "queued"],
  ["who only looked around", { state: "browsing" }, undefined, "left"],
])("a visitor %s leaves", (_, change, active, state) => {
  keep({ ...change, visit: { started_at: "09:00", last_pages: [{ url: "/" }] } });
  if (active !== undefined) {
    chatSummaryQuery.set("c1", sampleSummary("c1", { last_thread_summary: sampleThread("t1", { active }) }));
  }
  push("customer_left", { id: "v1", left_at: "10:00" });
  // The handler passes only ended_at for the last visit, so the start time and the pages expected
  // here must be carried over from the stored visit.
  expect(readCustomer("v1")).toMatchObject({
    online: false,
    state,
    // The visited pages are kept.
    last_visit: { started_at: "09:00", ended_at: "10:00", last_pages: [{ url: "/" }] },
  });
});

test("a customer who leaves isn't typing any more", () => {
  const { setSneakPeek, getAllSneakPeeks } = useInboxChatsStore.getState();
  chatSummaryQuery.set("c1", sampleSummary("c1"));
  keep({ chats: CHATS });
  // The peek is stored under c1-t1 because the handler takes the thread from the chat's summary,
  // not from the thread_id in CHATS.
  setSneakPeek("c1", "c1-t1", { author_id: "v1", text: "And where", timestamp: 1, type: "customer" }, "customer");
  push("customer_left", { id: "v1", left_at: "10:00" });
  expect(getAllSneakPeeks("c1", "c1-t1")).toEqual({});
});

test("whoever left while the connection was lost is missing from the next snapshot", () => {
  push("incoming_customers", { customers: [visitor({ id: "gone", visit: { started_at: "09:00" } }), visitor()] });
  // Bea has a profile but was never online, so her absence from the second snapshot must not turn
  // her into someone who left.
  setCustomerData({ id: "by-phone", name: "Bea" }, { shouldCreate: true });
  push("incoming_customers", { customers: [visitor()] });
  // The end of the visit is the moment the snapshot is handled, so only its type can be checked.
  const left = { online: false, state: "left", last_visit: { started_at: "09:00", ended_at: expect.any(String) } };
  expect(readCustomer("gone")).toMatchObject(left);
  expect([readCustomer("v1")?.online, readCustomer("by-phone")?.online]).toEqual([true, undefined]);
});

test("orders are counted, and wipe nothing else", () => {
  keep({ statistics: { visits_count: 4 } });
  const order: CustomerOrder = {
    store_platform: "shopify",
    store_uuid: "s1",
    order_id: "o1",
    order_number: "1",
    currency: "USD",
    total_price: "10.00",
    created_at: "",
  };
  push("order_created", { customer_id: "v1", ...order });
  push("order_created", { customer_id: "v1", ...order, order_id: "o2" });
  // An order of an unknown customer must not create a profile.
  push("order_created", { customer_id: "nobody", ...order });
  // The count starts from a missing orders_count, so two orders give 0 + 1 + 1 = 2, and the four
  // visits stay. The newer order is listed first.
  expect(readCustomer("v1")?.statistics).toEqual({ visits_count: 4, orders_count: 2 });
  expect(readCustomer("v1")?.orders?.map(({ order_id }) => order_id)).toEqual(["o2", "o1"]);
  expect(readCustomer("nobody")).toBeUndefined();
});

test("a new ticket refreshes the lists of its customer alone", async () => {
  const lists = ["v1", "v2"].map((customerID) => ticketKeys.page({ customerID }));
  for (const key of lists) queryClient().setQueryData(key, { ids: [] });
  push("ticket_created", { customer_id: "v1", ticket_id: "t1", created_at: "2026-05-04T10:00:00Z" });
  // Waits because the refresh is the second handler of this push and starts only after the first
  // has been awaited.
  await vi.waitFor(() => expect(lists.map((key) => isFreshQuery(key))).toEqual([false, true]));
});

test("many changes at once cost one request for the lists of customers on screen", async () => {
  // Only the timeouts are faked, so the two seconds below pass at once while dates and promises
  // work as usual.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  const fetchList = vi.fn(async () => ({ customers: [], total: 0 }));
  const list = new QueryObserver(queryClient(), { queryKey: [...mergedCustomersKeys.lists, {}], queryFn: fetchList });
  const close = list.subscribe(() => {});
  await vi.waitFor(() => expect(list.getCurrentResult().isSuccess).toBe(true));
  for (let count = 0; count < 100; count++) push("customer_updated", { id: `v${count}`, email: "ann@example.com" });
  await vi.advanceTimersByTimeAsync(2000);
  // One request is the first load of the observed list, and the other covers all hundred pushes,
  // each of which changes an email and so asks for a refresh.
  expect(fetchList).toHaveBeenCalledTimes(2);
  close();
  vi.useRealTimers();
});
