/*
 * Runs a whole chat section in a browser against a mocked service, from the list requests to the
 * rows, the route and the open conversation. The service has to be mocked before `show`, since
 * rendering starts the requests. Some tests then change the cached chats directly and wait for the
 * screen or the router to follow. The query cache and the inbox store outlive a test, so both are
 * reset before each one.
 */
import { Profiler, Suspense } from "react";
import { Outlet } from "react-router";
import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { cleanup } from "vitest-browser-react";
import { sleep } from "@/foundation/async/promise-utils";
import { queryClient } from "@/foundation/query/query-client.instance";
import type { ChatSummary, ChatViewType, ListChatsRequest } from "@/services/agent-chat/chat.types";
import { ACTIVE_CHATS_REQUEST, addChatsPage } from "@/services/agent-chat/chats/chat-lists";
import { updateChatSummary } from "@/services/agent-chat/chats/chat-summaries";
import { groupQuery } from "@/services/configuration/groups/groups.get";
import { groupsQuery } from "@/services/configuration/groups/groups.list";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { mockService, Refusal } from "@/testing/mock-service";
import { mockToken } from "@/testing/mock-token";
import { renderInApp } from "@/testing/render-in-app";
import { ME, sampleAgent, sampleMessage, sampleSummary, sampleThread, sampleUser } from "@/testing/sample-chats";
import { ChatsLayout } from "./ChatsLayout";
// Loaded lazily, and here with the test file, so that no wait includes it.
import "../actions/ActiveChatMenu";
import "@/customer-details/hover-card/BaseCustomerProfileCard";

vi.mock(import("@/services/accounts/get-current-agent-email"), () => ({ getCurrentAgentEmail: () => ME }));
// Matches the `group_ids: [1]` that `sampleChat` gives its chats, so that the agent has access to
// them.
vi.mock(import("@/services/configuration/groups/get-user-group-ids"), () => ({ getUserGroupIds: () => ["1"] }));
// On a busy machine, the trouble of being unconnected would be announced in the middle of a test.
vi.mock(import("@/services/realtime/use-realtime-availability"), () => ({ useRtmAvailable: () => true }));
/**
 * Called for each commit in which something inside the header rendered, its children included. A
 * spy on `ChatHeader` alone would miss those.
 */
const headerRenders = vi.fn();
vi.mock(import("./ChatHeader"), async (load) => {
  const { ChatHeader } = await load();
  return {
    ChatHeader: (props) => (
      <Profiler id="header" onRender={headerRenders}>
        <ChatHeader {...props} />
      </Profiler>
    ),
  };
});
mockToken();

/**
 * The name also serves as the chat's id, so "Ben" opens at `/Ben/Ben-t1`. `change` is spread last
 * and replaces whole fields: passing `users` drops the default agent along with the customer.
 */
function sampleChat(name: string, change: Partial<ChatSummary> = {}): ChatSummary {
  const event = sampleMessage("e", { text: `${name} says hello` });
  return sampleSummary(name, {
    users: [sampleUser({ name }), sampleAgent(ME)],
    access: { group_ids: [1] },
    last_event_per_type: { message: { event, thread_id: `${name}-t1`, thread_created_at: event.created_at } },
    ...change,
  });
}

/**
 * Differs from an open chat in two ways: it has no agent among its users, and its last thread is
 * inactive but pinned.
 */
const unassigned = (name: string) =>
  sampleChat(name, {
    users: [sampleUser({ name })],
    last_thread_summary: sampleThread(`${name}-t1`, { active: false, properties: { routing: { pinned: true } } }),
  });

/** Mocks the service with these open and unassigned chats. */
function serve(open: ChatSummary[], waiting: ChatSummary[] = []): void {
  // The filter alone tells the two requests apart: with `include_active` the answer is the open
  // chats, otherwise the waiting ones. `found_chats` equals the length of the page, so nothing is
  // left to fetch.
  mockService({
    list_chats({ filters }: ListChatsRequest) {
      const chats_summary = filters?.include_active ? open : waiting;
      return { chats_summary, found_chats: chats_summary.length };
    },
  });
}

/**
 * `path` follows the view, so `show("all", "/Ben/Ben-t1")` starts at
 * `/inbox/chats/all/Ben/Ben-t1`. Without it no chat is in the address, and the layout has to
 * choose one.
 */
async function show(view: ChatViewType, path = "") {
  const element = (
    <div style={{ width: 1200, height: 600 }}>
      <Suspense>
        <ChatsLayout view={view}>
          <Outlet />
        </ChatsLayout>
      </Suspense>
    </div>
  );
  // Matches only with both a chat and a thread in the path, so its text on screen proves that a
  // chat is open.
  const children = [{ path: ":chatId/:threadId", element: <p>The conversation</p> }];
  // The loader's promise never settles, which keeps a navigation to this route pending until the
  // test ends.
  const slowRoute = { path: "/slow", loader: () => new Promise(() => {}) };
  const screen = await renderInApp([{ path: "/inbox/chats/:view", element, children }, slowRoute], {
    at: `/inbox/chats/${view}${path}`,
  });
  return { screen, router: screen.router };
}

// The previous screen is unmounted first, so that emptying the cache and the store can't make it
// render or fetch again. The group is then put into the cache by hand, because `serve` only
// answers `list_chats`.
beforeEach(async () => {
  await cleanup();
  await page.viewport(1280, 800);
  queryClient().clear();
  useInboxChatsStore.setState(useInboxChatsStore.getInitialState());
  groupQuery.set("1", { id: 1, name: "Support" });
  groupsQuery.set(["1"]);
});

test("opens the first chat, and another one on a click", async () => {
  serve([sampleChat("Ann"), sampleChat("Ben")]);
  const { screen, router } = await show("all");
  await expect.element(screen.getByText("The conversation")).toBeVisible();
  expect(router.state.location.pathname).toBe("/inbox/chats/all/Ann/Ann-t1");
  await screen.getByRole("button", { name: "Open the chat with Ben" }).click();
  await expect.poll(() => router.state.location.pathname).toBe("/inbox/chats/all/Ben/Ben-t1");
});

test("a teammate's example chat doesn't open by itself", async () => {
  // Jamie is first in the list, but the onboarding agent of that chat isn't `ME`, so the choice
  // passes on to Ben.
  serve([
    sampleChat("Jamie", { properties: { chats: { onboarding_agent_id: "boss@shop.example" } } }),
    sampleChat("Ben"),
  ]);
  const { router } = await show("all");
  await expect.poll(() => router.state.location.pathname).toBe("/inbox/chats/all/Ben/Ben-t1");
});

test("a name in the list shows the customer's card, and opens the chat like the rest of its row", async () => {
  serve([sampleChat("Ann"), sampleChat("Ben")]);
  const { screen, router } = await show("all");
  const name = screen.getByRole("group", { name: "Profile of Ben" });
  await name.hover();
  await expect.element(screen.getByRole("dialog", { name: "Profile of Ben" })).toBeVisible();
  await name.click();
  await expect.poll(() => router.state.location.pathname).toBe("/inbox/chats/all/Ben/Ben-t1");
});

test("counts each unassigned chat once, also those that the list has fetched, until somebody takes it", async () => {
  serve([], ["A", "B", "C", "D", "E"].map(unassigned));
  const { screen } = await show("unassigned");
  await expect.element(screen.getByText("Unassigned", { exact: true }).last()).toBeVisible();
  await expect.element(screen.getByText("5", { exact: true })).toBeVisible();
  // Puts a chat with the same id but with an agent among its users into the cache. The count has
  // to fall from five to four from this alone, without another answer from the service.
  updateChatSummary("A", () => sampleChat("A"));
  await expect.element(screen.getByText("4", { exact: true })).toBeVisible();
});

/** A message of the last chat in the list makes it the first. */
async function showReorderedList() {
  serve([sampleChat("Ada"), sampleChat("Ben"), sampleChat("Cleo")]);
  const { screen } = await show("all", "/Ben/Ben-t1");
  const rows = screen.getByRole("button", { name: /^Open the chat with/ });
  await expect.element(rows.nth(2)).toBeVisible();
  // Reads the names off the rows' labels: "Open the chat with Cleo" gives "Cleo", which is also
  // the id that `writeInLastChat` needs.
  const getOrder = () => rows.elements().map((row) => row.getAttribute("aria-label")?.split(" ").at(-1) ?? "");
  function writeInLastChat(): string {
    const last = getOrder().at(-1) ?? "";
    // The present time makes this the newest message, without which the chat would have no reason
    // to move up.
    const event = sampleMessage("new", { text: "Still there?", created_at: new Date().toISOString() });
    updateChatSummary(last, (summary) => ({
      ...summary,
      last_event_per_type: { message: { event, thread_id: `${last}-t1`, thread_created_at: event.created_at } },
    }));
    return last;
  }
  return { rows, getOrder, writeInLastChat };
}

test("a message that reorders the list renders nothing of the open chat's header", async () => {
  const { getOrder, writeInLastChat } = await showReorderedList();
  // Each attempt clears the counter, writes in whichever chat is last by then and waits until it
  // is on top. Polling repeats the whole attempt until one passes without a render, so renders
  // from lazy loading only cost a retry. As the order rotates, the open chat can be the one that
  // gets the message.
  async function countRendersDuringReorder() {
    headerRenders.mockClear();
    const last = writeInLastChat();
    await expect.poll(() => getOrder()[0]).toBe(last);
    return headerRenders.mock.calls.length;
  }
  // The header's own parts load at first.
  await expect.poll(countRendersDuringReorder).toBe(0);
});

test("a message doesn't reorder the list while somebody points at a row", async () => {
  const { rows, getOrder, writeInLastChat } = await showReorderedList();
  const order = getOrder();
  await userEvent.hover(rows.first());
  const last = writeInLastChat();
  // A fixed wait, since a poll for the old order would pass at once, before a reorder had time to
  // happen.
  await sleep(500);
  expect(getOrder()).toEqual(order);
  await userEvent.unhover(rows.first());
  await expect.poll(() => getOrder()[0]).toBe(last);
});

test("a folded group shows the chat that is open in it, until it is folded again", async () => {
  // The group starts folded in the store, yet the row shows because its chat is open. The first
  // click hides the row and leaves the stored value at false; the second shows it again and stores
  // true.
  useInboxChatsStore.getState().setChatGroupsUnfoldState({ my: false });
  serve([sampleChat("Ann")]);
  const { screen } = await show("all", "/Ann/Ann-t1");
  const row = screen.getByRole("button", { name: "Open the chat with Ann" });
  const header = screen.getByRole("button", { name: "My chats 1" });
  await expect.element(row).toBeVisible();
  await header.click();
  await expect.element(row).not.toBeInTheDocument();
  expect(useInboxChatsStore.getState().chatGroupsUnfoldState).toEqual({ my: false });
  await header.click();
  await expect.element(row).toBeVisible();
  expect(useInboxChatsStore.getState().chatGroupsUnfoldState).toEqual({ my: true });
});

test("renders only the visible rows of a thousand chats, and lets the keyboard reach them all", async () => {
  serve(Array.from({ length: 1000 }, (_, at) => sampleChat(`Customer ${at}`)));
  const { screen } = await show("my", "/Customer%200/x");
  const first = screen.getByRole("button", { name: "Open the chat with Customer 0", exact: true });
  await expect.element(first).toBeVisible();
  // The container is 600 pixels high, so a few dozen rows are plenty. A list that rendered
  // everything would have a thousand.
  expect(document.querySelectorAll("[data-row]").length).toBeLessThan(40);
  first.element().focus();
  // Goes to whichever element has the focus at that moment, so "ArrowUp" starts from the row that
  // "End" has reached: 999, then 998.
  const press = (key: string) =>
    document.activeElement?.dispatchEvent(new KeyboardEvent("keydown", { key, bubbles: true, cancelable: true }));
  press("End");
  await expect.element(screen.getByRole("button", { name: "Open the chat with Customer 999" })).toHaveFocus();
  press("ArrowUp");
  await expect.element(screen.getByRole("button", { name: "Open the chat with Customer 998" })).toHaveFocus();
});

test("a chat far down the list is in view, whether the page opens on it or a link leads to it", async () => {
  serve(Array.from({ length: 200 }, (_, at) => sampleChat(`C${at}`)));
  const { screen, router } = await show("my", "/C150/x");
  const row = (name: string) => screen.getByRole("button", { name: `Open the chat with ${name}`, exact: true });
  await expect.element(row("C150")).toBeInViewport({ ratio: 0.9 });
  // The count in the group's header has to stay in view too, although the list has scrolled to row
  // 150.
  await expect.element(screen.getByText("200", { exact: true })).toBeInViewport();
  await router.navigate("/inbox/chats/my/C170/x");
  await expect.element(row("C170")).toBeInViewport({ ratio: 0.9 });
});

test("a view without chats says so", async () => {
  serve([]);
  const { screen } = await show("my");
  await expect.element(screen.getByText("No chats to handle")).toBeVisible();
});

test("unassigned chats that fail to load aren't reported as none, and can be loaded again", async () => {
  // Read at each request, so that flipping it lets the retry succeed with the same mock. The
  // active chats load as an empty list throughout, which leaves the unassigned request as the only
  // failure.
  let isDown = true;
  mockService({
    list_chats({ filters }: ListChatsRequest) {
      if (filters?.include_active) return { chats_summary: [], found_chats: 0 };
      return isDown ? new Refusal(422) : { chats_summary: [unassigned("Ann")], found_chats: 1 };
    },
  });
  const { screen } = await show("unassigned");
  await expect.element(screen.getByText("Couldn't load unassigned chats.")).toBeVisible();
  await expect.element(screen.getByText("No unassigned chats")).not.toBeInTheDocument();
  isDown = false;
  await screen.getByRole("button", { name: "Try again" }).click();
  await expect.element(screen.getByText("The conversation")).toBeVisible();
});

test("a first chat that arrives doesn't cancel a navigation that has begun", async () => {
  serve([]);
  const { screen, router } = await show("my");
  await expect.element(screen.getByText("No chats to handle")).toBeVisible();
  // Not awaited, since the navigation can't finish while the loader hangs.
  void router.navigate("/slow");
  addChatsPage(ACTIVE_CHATS_REQUEST, { chats_summary: [sampleChat("Ann")], found_chats: 1 });
  await expect.element(screen.getByRole("button", { name: "Open the chat with Ann" })).toBeVisible();
  // Ann's row is visible by now, so the layout has seen its first chat. Opening it would have
  // replaced the pending location, which is still `/slow`.
  expect(router.state.navigation.location?.pathname).toBe("/slow");
});
