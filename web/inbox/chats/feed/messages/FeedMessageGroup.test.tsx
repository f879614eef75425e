/*
 * Renders threads of sample events through the feed, from grouping to message bubbles, and checks
 * what an agent sees and can do. The cases cover markup and links in messages, search marks,
 * authors, files and their approval, seen marks and closing the window. The realtime connection
 * and the current agent's address are mocked, while agents and feature flags are written straight
 * into the query cache. That cache is cleared before each test, so a test sets what it needs
 * before it renders.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { queryClient } from "@/foundation/query/query-client.instance";
import type { ChatEvent, ChatUser, FileEvent } from "@/services/agent-chat/chat.types";
import { agentQuery } from "@/services/configuration/agents/agents.get";
import { FeatureFlag, featureQuery } from "@/services/flags/features.list";
import { partOf } from "@/testing/part-of";
import { renderInApp } from "@/testing/render-in-app";
import { ME, sampleAgent, sampleMessage, sampleUser } from "@/testing/sample-chats";
import { ChatThreadRenderer } from "../ChatThreadRenderer";
import { getFeedEvents, groupItems } from "../event-groups";
import { ThreadContext } from "../thread-context";

/**
 * Hoisted, because vi.mock is moved above the other code and its factory refers to this function.
 */
const send = vi.hoisted(() => vi.fn());
vi.mock(import("@/services/realtime/agent-chat-rtm.instance"), () => ({ agentChatRtm: () => partOf({ send }) }));
vi.mock(import("@/services/accounts/get-current-agent-email"), () => ({ getCurrentAgentEmail: () => ME }));

const CONTEXT = { chatId: "c1", threadId: "t1", isThreadActive: true, isLastThread: true, chatType: "my" } as const;
const USERS = [sampleUser(), sampleAgent(ME)];

/**
 * Returns the element instead of rendering it, so that a test can also pass it to rerender with
 * more events.
 */
function toThread(events: ChatEvent[], users: ChatUser[] = USERS, highlightQuery?: string) {
  return (
    <ThreadContext value={{ ...CONTEXT, highlightQuery }}>
      <ChatThreadRenderer groups={groupItems(getFeedEvents(events))} users={users} />
    </ThreadContext>
  );
}

const show = (...thread: Parameters<typeof toThread>) => renderInApp(toThread(...thread));

/**
 * A customer's PNG image unless a test changes it; the tests override only the parts they are
 * about.
 */
const sampleFile = (change: Partial<FileEvent>): FileEvent => ({
  id: "f1",
  type: "file",
  url: "https://files.example/photo",
  name: "photo.png",
  author_id: "customer-1",
  created_at: "2026-03-01T10:00:00.000Z",
  ...change,
});

beforeEach(() => {
  queryClient().clear();
  // Set after the clearing, which would remove it. With the flag off, a customer's image shows
  // without approval.
  featureQuery.set(FeatureFlag.DisturbingContentDetection, false);
});

test.each([
  ["plain text", undefined],
  ["markdown", { chats: { formatting: "commonmark" } }],
])("what a customer sends as %s does no harm", async (_, properties) => {
  // Tries a script, an event handler, an inline style, and javascript: and file: URLs. Only the
  // https link may come through.
  const text = [
    "<img src=x onerror=alert(1)><script>alert(1)</script>",
    '<a href="javascript:alert(1)" style="position:fixed">one</a>',
    "[two](javascript:alert(1)) [three](file:///etc/passwd) [four](https://shop.example/)",
  ].join("\n\n");
  const { container } = await show([sampleMessage("m1", { text, properties })]);
  // Waits for the message to render, since the query below runs once and doesn't retry.
  await expect.element(container).toHaveTextContent("three");
  const bubble = container.querySelector('[data-testid="bubble-core"]');
  const getLink = () => bubble?.querySelector("a")?.href;
  expect(bubble?.querySelectorAll("img, script, [style*=fixed]")).toHaveLength(0);
  // As markdown, its words are the link; as plain text, its URL.
  await expect.poll(getLink, { timeout: 10_000 }).toBe("https://shop.example/");
  // Counted after the poll, when the one expected link is there, so a second one would be noticed.
  expect(bubble?.querySelectorAll("a")).toHaveLength(1);
});

// The last number counts focusable elements that aren't links. The long number inside the first
// URL must not become one, while the e-mail address in the second text does.
test.each([
  ["Is it https://shop.example/order/4915112345678?", ["https://shop.example/order/4915112345678"], 0],
  ["See shop.com/monstera or ann@shop.com", ["https://shop.com/monstera"], 1],
])("links the web addresses of %s", async (text, links, details) => {
  const { container } = await show([sampleMessage("m1", { text })]);
  await expect.poll(() => [...container.querySelectorAll("a")].map((link) => link.href)).toEqual(links);
  await expect.poll(() => container.querySelectorAll("span[tabindex]").length).toBe(details);
  await expect.element(container).toHaveTextContent(text);
});

test("marks the words of a search, also in plain text", async () => {
  const { container } = await show([sampleMessage("m1", { text: "No returns, no Returns" })], USERS, "returns");
  // The search ignores case, but each mark keeps the case of the message.
  expect([...container.querySelectorAll("mark")].map((mark) => mark.textContent)).toEqual(["returns", "Returns"]);
});

test("a message of somebody who has left the chat keeps its place, under the name that teammates know", async () => {
  // Tom isn't among the chat's users, so his name can come only from this cached agent. The author
  // of the second message is in neither place, yet the text must still appear.
  agentQuery.set("tom@shop.example", {
    id: "tom@shop.example",
    account_id: "a1",
    name: "Tom Becker",
    role: "normal",
    login_status: "accepting chats",
  });
  const events = [
    sampleMessage("m1", { author_id: "tom@shop.example", text: "From Tom" }),
    sampleMessage("m2", { author_id: "gone@shop.example", text: "From nobody" }),
  ];
  const screen = await show(events);
  await expect.element(screen.getByText("Tom Becker")).toBeVisible();
  await expect.element(screen.getByText("From nobody")).toBeVisible();
  expect(screen.container.querySelectorAll(".avatar")).toHaveLength(0);
});

test("an upper-case extension is still an image; one that fails to load becomes a file card", async () => {
  const screen = await show([sampleFile({ name: "IMG_0001.JPG", url: "https://files.example/missing.jpg" })]);
  expect(screen.getByRole("button", { name: "View image IMG_0001.JPG" }).elements()).toHaveLength(1);
  // Dispatched by hand, so that the test doesn't depend on a real request failing.
  screen.getByTestId("message-bubble-image").element().dispatchEvent(new Event("error"));
  await expect.element(screen.getByRole("link", { name: "Download IMG_0001.JPG" })).toBeVisible();
});

test("a selection in the newest message survives the arrival of the next one", async () => {
  const first = sampleMessage("m1", { text: "Order ABC" });
  const screen = await show([first]);
  // The browser drops a selection when its text node is replaced, so the check below fails if the
  // next message makes the first one mount again.
  getSelection()?.selectAllChildren(screen.getByText("Order ABC").element());
  await screen.rerender(toThread([first, sampleMessage("m2", { text: "Thanks" })]));
  await expect.element(screen.getByText("Thanks")).toBeVisible();
  expect(getSelection()?.toString()).toBe("Order ABC");
});

test("a file with a URL that isn't safe is a card without a link", async () => {
  const screen = await show([sampleFile({ name: "invoice.pdf", url: "javascript:alert(1)" })]);
  await expect.element(screen.getByText("invoice")).toBeVisible();
  // The name is still shown, but there must be no anchor at all, not just one without an href.
  expect(screen.container.querySelector("a")).toBeNull();
});

test("a customer's executable is held until an agent accepts it, for all agents", async () => {
  const file = sampleFile({ name: "setup.exe", url: "https://files.example/setup.exe" });
  const screen = await show([file]);
  await screen.getByRole("button", { name: "Accept anyway" }).click();
  // Clicking alone doesn't release the file: the mocked send changes no event, so the download
  // link must still be absent.
  expect(screen.container.querySelector("a[download]")).toBeNull();
  const change = {
    chat_id: "c1",
    thread_id: "t1",
    event_id: "f1",
    properties: { qtro2: { file_safety_confirmation: true } },
  };
  // The approval is stored as a property of the event, which is how it reaches the other agents.
  expect(send).toHaveBeenCalledWith("update_event_properties", change, expect.anything());
  await screen.unmount();

  // Renders the event as it looks once it carries the property. The link appears without another
  // click, its label showing the extension in upper case.
  const accepted = await show([{ ...file, properties: { qtro2: { file_safety_confirmation: true } } }]);
  await expect.element(accepted.getByRole("link", { name: "Download setup.EXE" })).toBeVisible();
});

test("a customer's image needs an agent's approval only if the workspace enables that", async () => {
  // The default sample is an image by its name, photo.png, so the same file is held with the flag
  // on and shown with it off.
  featureQuery.set(FeatureFlag.DisturbingContentDetection, true);
  const held = await show([sampleFile({})]);
  await expect.element(held.getByText("This file may be a security threat.")).toBeVisible();
  // Removes the held version, so that the second render starts from the changed flag.
  await held.unmount();
  featureQuery.set(FeatureFlag.DisturbingContentDetection, false);
  const shown = await show([sampleFile({})]);
  expect(shown.getByTestId("message-bubble-image").elements()).toHaveLength(1);
});

test("only the last line of an ended own chat offers to close the window", async () => {
  const left = {
    type: "system_message",
    system_message_type: "customer_left",
    text: "Left",
    created_at: "2026-03-01T10:00:00Z",
  } as const;
  // Two identical lines in an inactive thread, so only their position can decide which one gets
  // the button.
  const screen = await renderInApp(
    <ThreadContext value={{ ...CONTEXT, isThreadActive: false }}>
      <ChatThreadRenderer
        groups={groupItems([
          { ...left, id: "s1" },
          { ...left, id: "s2" },
        ])}
        users={USERS}
      />
    </ThreadContext>,
  );
  await expect.element(screen.getByTestId("system-message").last()).toHaveTextContent("Close this window");
  // Exactly one button in total proves that the first line has none.
  expect(screen.getByRole("button").elements()).toHaveLength(1);
});

test("shows which of the agent's own messages the customer has seen; notes say that they are notes", async () => {
  // The customer has seen everything up to 10:00, so the message of 09:00 counts as seen and the
  // one of 11:00 only as delivered. The third is visible to agents only and is labelled as a note.
  const users = [sampleUser({ events_seen_up_to: "2026-03-01T10:00:00Z" }), sampleAgent(ME)];
  const screen = await show(
    [
      sampleMessage("m1", { author_id: ME, created_at: "2026-03-01T09:00:00Z" }),
      sampleMessage("m2", { author_id: ME, created_at: "2026-03-01T11:00:00Z" }),
      sampleMessage("m3", { author_id: ME, created_at: "2026-03-01T11:01:00Z", visibility: "agents" }),
    ],
    users,
  );
  await expect.element(screen.getByLabelText("Seen")).toBeVisible();
  expect(screen.getByLabelText("Delivered").elements()).toHaveLength(1);
  expect(screen.getByText("Internal note").elements()).toHaveLength(1);
});
