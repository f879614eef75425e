/*
 * Drives the chat actions through the rendered inbox routes, against a sandbox service. Results
 * are checked on screen, in the inbox store, and in the payloads and chats the sandbox holds.
 * openChat prepares a workspace, one chat from Ada Quill and the screen that shows it; tests that
 * need a channel, several chats or another address take those steps themselves. Faults are limited
 * to one match, so the same action fails once and then succeeds without a reset.
 */
import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { ListMode } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { openWorkspace, renderScreen, routeOf, sandbox, Teammate } from "@/testing/render-screen";
import * as aiAgentChats from "../ai-agents/ai-agent-chats.route";
import * as chatRedirect from "../chat.route";
import * as chatThread from "../chat-thread.route";
import * as chatsView from "../chats-view.route";

/**
 * A function rather than a constant, so that each parent route gets child objects of its own.
 */
const thread = () => [routeOf(":chatId", chatRedirect), routeOf(":chatId/:threadId", chatThread)];
const routes = [
  routeOf("/inbox/chats/:view", chatsView, thread()),
  routeOf("/inbox/ai-agents/:agentId/active", aiAgentChats, thread()),
];

/**
 * The chat is started before the screen is rendered, because the address needs its chat and thread
 * ids. Passing "none" leaves it without an agent.
 */
async function openChat(options?: Parameters<typeof openWorkspace>[0], assign: "agent" | "none" = "agent") {
  await openWorkspace(options);
  const chat = await sandbox.startChat({ name: "Ada Quill", text: "Hello", assign });
  const screen = await renderScreen(routes, { at: `/inbox/chats/all/${chat.chat_id}/${chat.thread_id}` });
  const openMenu = () => screen.getByTestId("chat-header-actions").click();
  // Opens the menu itself, so callers pass only the item's name and don't call openMenu first.
  async function choose(name: string): Promise<void> {
    await openMenu();
    await screen.getByRole("menuitem", { name }).click();
  }
  return { chat, screen, openMenu, choose };
}

test("a refused transfer keeps the choice, and the second try hands the chat over", async () => {
  const { chat, screen, choose } = await openChat();
  // Only the first transfer is refused. The second click further down reaches the service
  // normally.
  await sandbox.setFaults({ fail: [{ match: "transfer_chat", error: "validation", times: 1 }] });
  await choose("Transfer to…");
  const dialog = screen.getByRole("dialog", { name: "Transfer chat" });
  await expect.element(dialog.getByRole("button", { name: "Tom Becker" })).toBeVisible();
  // Tom was awaited first, so Nora's absence is checked in a loaded list and not in one that is
  // still empty.
  await expect.element(dialog.getByRole("button", { name: "Nora Lindqvist" })).not.toBeInTheDocument();

  // Nothing is clicked before typing, so this also proves that the dialog puts the focus in its
  // search box.
  await userEvent.keyboard("nobody");
  await expect.element(dialog.getByText("No teammates found")).toBeVisible();
  await dialog.getByRole("searchbox").fill("tom");
  // The keyboard alone picks Tom and sends the transfer: the failure below appears without a click
  // on the Transfer button.
  await userEvent.keyboard("{ArrowDown}{Enter}");
  await expect.element(screen.getByText("Failed to transfer the chat.")).toBeVisible();
  // A refused transfer must not leave the chat marked in the store as on its way to somebody else.
  expect(useInboxChatsStore.getState().chatsInPotentialTransfer).toEqual([]);

  // Tom isn't picked again. The retry works only if the dialog stayed open and kept the choice.
  await dialog.getByRole("button", { name: "Transfer", exact: true }).click();
  await expect.element(screen.getByText("Chat transferred to Tom Becker.")).toBeVisible();
  // The chat now belongs to Tom, so the screen has to move on. That can happen after the toast,
  // hence the poll.
  await expect.poll(() => useInboxChatsStore.getState().currentlyDisplayedChat?.chatId).not.toBe(chat.chat_id);
});

test("whoever hands a chat to a team goes on with their own, and not with the team's queue", async () => {
  const { screen, choose } = await openChat();
  // This chat waits in the queue and is the one the agent must not be led to.
  await sandbox.startChat({ name: "Bo Reed", text: "Hi there", assign: "queue" });
  // The queue begins right below the chat.
  useInboxChatsStore.getState().setViewOrder("my", "asc");
  await choose("Transfer to…");
  const dialog = screen.getByRole("dialog", { name: "Transfer chat" });
  // Text is matched as a case-insensitive substring by default, so without `exact` "Team" could
  // also match a word such as "teammates".
  await dialog.getByText("Team", { exact: true }).click();
  await dialog.getByRole("button", { name: "Sales" }).click();
  await dialog.getByRole("button", { name: "Transfer", exact: true }).click();
  await expect.element(screen.getByText("Chat transferred to Sales.")).toBeVisible();
  // Emma Wilson's chat comes with the workspace. Going by position alone would have opened Bo
  // Reed's, which stands directly below the one handed over.
  await expect.element(screen.getByRole("heading", { name: "Emma Wilson" })).toBeVisible();
});

test("a failed transcript keeps the address, and the checkbox sets every flag", async () => {
  const { chat, screen, choose } = await openChat();
  await sandbox.setFaults({ fail: [{ match: "send_transcript", status: 400, times: 1 }] });
  await choose("Send transcript");
  // The menu entry has the same name but the role menuitem, so this finds the form's button. The
  // locator is looked up again at each use and serves for both clicks.
  const send = screen.getByRole("button", { name: "Send transcript" });
  // Without an address there is nothing to send to, so the form starts out blocked.
  await expect.element(send).toBeDisabled();
  await screen.getByLabelText("Enter e-mail").fill("ada@example.com");
  await screen.getByText("Include system messages").click();
  await send.click();
  await expect.element(screen.getByText("Chat transcript has not been sent.")).toBeVisible();
  // The address isn't typed again, so the second request can only carry it if the form outlived
  // the failure.
  await send.click();
  await expect.element(screen.getByText("Chat transcript sent to email.")).toBeVisible();
  // The last payload is the retry's. The single checkbox has to switch on both flags, the one for
  // notes and the one for geolocation.
  expect((await sandbox.getPayloads("send_transcript")).at(-1)).toMatchObject({
    thread_id: chat.thread_id,
    recipient: "ada@example.com",
    include_supervisors_and_private_notes: true,
    include_geolocation: true,
  });
});

test("a banned customer's chat offers only to lift the ban", async () => {
  const { screen, openMenu, choose } = await openChat();
  await choose("Ban this customer");
  await screen.getByRole("button", { name: "Ban customer" }).click();
  await expect.element(screen.getByText("The customer has been banned.")).toBeVisible();
  await openMenu();
  await expect.element(screen.getByRole("menuitem", { name: "Unban this customer" })).toBeVisible();
  // The unban item was awaited first, so the menu is known to be open and this absence means
  // something.
  await expect.element(screen.getByRole("menuitem", { name: "Open chat" })).not.toBeInTheDocument();
});

// Each row holds the channel, its display name, the part of the ban request's URL to fail, the
// failure text and the menu label that lifts the block. The labels differ: WhatsApp shares "Unban
// this customer" with the ordinary ban, while Telegram is named.
test.each([
  [
    "whatsapp",
    "WhatsApp",
    "/services/whatsapp/phone-numbers/109354001/ban/",
    "Couldn't block customer.",
    "Unban this customer",
  ],
  [
    "telegram",
    "Telegram",
    "/services/telegram/tg/bots/7204118001/ban/",
    "Couldn't block on Telegram.",
    "Unblock on Telegram",
  ],
])("a customer is blocked on %s at the second try, and unblocked", async (channel, name, match, failure, unban) => {
  await openWorkspace();
  // The channel has to be connected before a customer can write in through it, a step that
  // openChat doesn't have.
  await sandbox.connectChannel(channel);
  const chat = await sandbox.writeIn(channel, { name: "Ada Quill", text: "Hello", assign: "agent" });
  const screen = await renderScreen(routes, { at: `/inbox/chats/all/${chat.chat_id}/${chat.thread_id}` });
  await screen.getByTestId("chat-header-actions").click();
  await screen.getByRole("menuitem", { name: `Block on ${name}` }).click();
  // The first click uses up the fault. The second presses the same button, which must still be on
  // screen.
  await sandbox.setFaults({ fail: [{ match, status: 400, times: 1 }] });
  await screen.getByRole("button", { name: `Block on ${name}` }).click();
  await expect.element(screen.getByText(failure)).toBeVisible();
  await screen.getByRole("button", { name: `Block on ${name}` }).click();
  await expect.element(screen.getByText(`The customer has been blocked on ${name}.`)).toBeVisible();
  // The customer's next message is refused, so the block holds in the service and not just on
  // screen.
  await expect(sandbox.write(chat.chat_id, "Hello?")).rejects.toThrow("403");

  await screen.getByTestId("chat-header-actions").click();
  await screen.getByRole("menuitem", { name: unban }).click();
  // Whatever the menu item is called, the button that confirms names the channel in both rows.
  await screen.getByRole("button", { name: `Unblock on ${name}` }).click();
  await expect.element(screen.getByRole("region", { name: "Message editor" })).toBeVisible();
  // No assertion is needed: this call would throw, as it did above, if the block were still in
  // force.
  await sandbox.write(chat.chat_id, "Hello again");
});

test("a supervisor's half-written note stays a note when they take the chat over", async () => {
  const { chat, screen, choose } = await openChat({ as: Teammate.Admin });
  await screen.getByRole("button", { name: "Supervise chat" }).click();
  const textbox = screen.getByRole("region", { name: "Message editor" }).getByRole("textbox");
  await textbox.click();
  await userEvent.keyboard("Offer no refund");
  await choose("Take over chat");
  // Waits until the chat is the agent's own. Pressing Enter sooner would send the note while still
  // supervising and prove nothing about the takeover.
  await expect.element(screen.getByRole("button", { name: "Transfer chat" })).toBeVisible();
  await textbox.click();
  await userEvent.keyboard("{Enter}");
  // toMatchObject compares the length of arrays too, so exactly one event may have been sent, and
  // it must be visible to agents only.
  await expect.poll(() => sandbox.getPayloads("send_event")).toMatchObject([{ event: { visibility: "agents" } }]);
  // The one message left is the customer's "Hello"; the note didn't become a second.
  expect((await sandbox.getChat(chat.chat_id)).messages).toHaveLength(1);
});

// Each row holds a word for the title, the faults to set and the replies expected in Bo Reed's
// chat. A refused pick must deliver nothing, neither to him nor to Ada Quill.
test.each([
  ["picked", [], ["Hello Bo"]],
  ["refused", [{ match: "add_user_to_chat", status: 500, times: 1 }], []],
])("a chat that is %s in the list opens: what is typed next is for no other customer", async (_, fail, received) => {
  await openWorkspace();
  const open = await sandbox.startChat({ name: "Ada Quill", text: "Hello", assign: "agent" });
  const picked = await sandbox.startChat({ name: "Bo Reed", text: "Hi there", assign: "queue" });
  const screen = await renderScreen(routes, { at: `/inbox/chats/queued/${open.chat_id}/${open.thread_id}` });
  const textbox = screen.getByRole("region", { name: "Message editor" }).getByRole("textbox");
  // The focus starts in Ada's composer, so keys that land in the wrong chat would land in hers.
  await textbox.click();
  await screen.getByRole("button", { name: "Open the chat with Bo Reed" }).hover();
  await screen.getByTestId("chat-list-actions").last().click();
  await sandbox.setFaults({ fail });
  await screen.getByRole("menuitem", { name: "Pick from queue" }).click();
  await expect.element(screen.getByRole("heading", { name: "Bo Reed" })).toBeVisible();
  // Only a successful pick is expected to move the focus into the composer. After a refusal the
  // keys are typed without waiting for it.
  if (received.length > 0) await expect.element(textbox).toHaveFocus();
  await userEvent.keyboard("Hello Bo{Enter}");
  // The first message is the customer's own, so slicing it off leaves the replies.
  const getReplies = async (id: string) => (await sandbox.getChat(id)).messages.slice(1).map(({ text }) => text);
  await expect.poll(() => getReplies(picked.chat_id)).toEqual(received);
  expect(await getReplies(open.chat_id)).toEqual([]);
});

test("at the chat limit, a chat can be archived but not taken", async () => {
  // The workspace brings the agent to the limit of 30. Taking another chat requires fewer than 30,
  // and 30 < 30 is false. The opened chat is unassigned, so it doesn't count towards the limit.
  const { screen, openMenu } = await openChat({ chats: 30 }, "none");
  await expect.element(screen.getByRole("button", { name: "Archive", exact: true })).toBeEnabled();
  await expect.element(screen.getByRole("button", { name: "Assign to me" })).toBeDisabled();
  await openMenu();
  await expect.element(screen.getByRole("menuitem", { name: "Assign to me" })).toHaveAttribute("aria-disabled", "true");
});

test("returning to a chat that was read sends no second read receipt", async () => {
  // Makes the page count as focused whatever state the browser window is in, so that the receipts
  // don't depend on it.
  vi.spyOn(document, "hasFocus").mockReturnValue(true);
  const { chat, screen } = await openChat();
  // Counts only receipts that mention Ada's chat, since reading Bo's may send one as well.
  const getReceipts = async () =>
    (await sandbox.getPayloads("mark_events_as_seen")).filter((sent) => JSON.stringify(sent).includes(chat.chat_id));
  // The first receipt must be out before the chat is left, or it could arrive later and look like
  // a repeated one.
  await expect.poll(getReceipts).not.toEqual([]);
  await sandbox.startChat({ name: "Bo Reed", text: "Hi there" });
  await screen.getByRole("button", { name: "Open the chat with Bo Reed" }).click();
  await expect.element(screen.getByRole("article").getByText("Hi there")).toBeVisible();
  const { length } = await getReceipts();

  await screen.getByRole("button", { name: "Open the chat with Ada Quill" }).click();
  await expect.element(screen.getByRole("article").getByText("Hello")).toBeVisible();
  // A new message gives the test something to wait for, as a receipt that is never sent can't be
  // awaited.
  await sandbox.write(chat.chat_id, "One more thing");
  await expect.element(screen.getByRole("article").getByText("One more thing")).toBeVisible();
  // If one receipt had been sent before, two are expected now, the second for the new message.
  // Another one for the return itself would make three.
  await expect.poll(getReceipts).toHaveLength(length + 1);
});

test("an unknown AI agent leads to the first one's chats, and one of them can be taken over", async () => {
  const screen = await renderScreen(routes, { at: "/inbox/ai-agents/gone/active" });
  await expect.element(screen.getByRole("heading", { name: "Fern", level: 1 })).toBeVisible();
  await expect.element(screen.getByText(/^Fern is chatting with/)).toBeVisible();
  await screen.getByRole("button", { name: "Take over chat" }).click();
  // Taking over leaves the AI agent's list for the agent's own chats, where the composer is
  // available.
  await expect.element(screen.getByRole("heading", { name: "My chats", level: 1 })).toBeVisible();
  await expect.element(screen.getByRole("region", { name: "Message editor" })).toBeVisible();
});

test("a link to a chat that doesn't exist leads back to the list", async () => {
  const screen = await renderScreen(routes, { at: "/inbox/chats/my/GONE" });
  await expect.element(screen.getByText("Chat not found.")).toBeVisible();
  // The link named the "my" view, yet the way back leads to "All chats".
  await expect.element(screen.getByRole("heading", { name: "All chats", level: 1 })).toBeVisible();
});

test("archiving the open chat leads to the one that stood below it, which a double click spares", async () => {
  await openWorkspace();
  // The order of these calls sets the order of the list: Bo's chat, started before Ada's, stands
  // below it. Cy's is there so that moving the other way would open a different chat.
  const below = await sandbox.startChat({ name: "Bo Reed", text: "Hi", assign: "none" });
  const chat = await sandbox.startChat({ name: "Ada Quill", text: "Hello", assign: "none" });
  await sandbox.startChat({ name: "Cy Moss", text: "Hey", assign: "none" });
  const screen = await renderScreen(routes, { at: `/inbox/chats/unassigned/${chat.chat_id}` });
  const archive = screen.getByRole("button", { name: "Archive", exact: true });
  await archive.click();
  await expect.element(screen.getByRole("heading", { name: "Bo Reed" })).toBeVisible();
  expect(screen.router.state.location.pathname).toContain(below.chat_id);
  // A `detail` of 2 marks the second click of a double click. The button now acts on Bo's chat,
  // which that click must leave alone.
  archive.element().dispatchEvent(new MouseEvent("click", { bubbles: true, detail: 2 }));
  // One payload in total, for Ada's chat: the second click sent none.
  expect(await sandbox.getPayloads("deactivate_chat")).toMatchObject([{ id: chat.chat_id }]);
});

test("in a narrow window, a row's quick action stays on the list", async () => {
  await openWorkspace();
  const { chat_id } = await sandbox.startChat({ name: "Ada Quill", text: "Hello" });
  const screen = await renderScreen(routes, { at: "/inbox/chats/my", width: 390 });
  const quickAction = (name: string) => screen.getByRole("button", { name });
  await quickAction("Close chat").first().click();
  // The row's button and the one that confirms share a name, so the latter is looked up inside the
  // dialog.
  await screen.getByRole("dialog").getByRole("button", { name: "Close chat" }).click();
  await expect.poll(async () => (await sandbox.getChat(chat_id)).active).toBe(false);
  await quickAction("Archive chat").first().click();
  await expect.element(quickAction("Open the chat with Ada Quill")).not.toBeInTheDocument();
  // An idle router has no navigation under way that could still leave the list, so the path
  // checked next is final.
  expect(screen.router.state.navigation.state).toBe("idle");
  expect(screen.router.state.location.pathname).toBe("/inbox/chats/my");
});

test("in a narrow window, the next chat opens once the open one is archived", async () => {
  await openWorkspace();
  const { chat_id, thread_id } = await sandbox.startChat({ name: "Ada Quill", text: "Hello", assign: "agent" });
  const screen = await renderScreen(routes, { at: `/inbox/chats/my/${chat_id}/${thread_id}`, width: 390 });
  await screen.getByRole("button", { name: "Close chat" }).click();
  await screen.getByRole("dialog").getByRole("button", { name: "Close chat" }).click();
  await screen.getByRole("button", { name: "Archive chat" }).click();
  // Ada's heading has to go first, or the editor found next could still belong to her chat.
  await expect.element(screen.getByRole("heading", { name: "Ada Quill" })).not.toBeInTheDocument();
  await expect.element(screen.getByRole("region", { name: "Message editor" })).toBeVisible();
});

test("the team filter narrows the teammates' chats, and is kept in the URL", async () => {
  await openWorkspace();
  useInboxChatsStore.setState({ listMode: ListMode.Detailed });
  useInboxChatsStore
    .getState()
    .setChatGroupsUnfoldState({ my: false, queued: false, unassigned: false, supervised: false });
  const screen = await renderScreen(routes, { at: "/inbox/chats/all" });
  // Counts what is rendered at that moment, without waiting. The list must therefore have loaded
  // before the first count, which is why the editor is awaited.
  const countRows = () => screen.getByRole("button", { name: /^Open the chat with/ }).elements().length;
  await expect.element(screen.getByRole("region", { name: "Message editor" })).toBeVisible();
  const all = countRows();
  await screen.getByRole("region", { name: "Chats" }).getByText("All", { exact: true }).click();
  await screen.getByRole("option").last().click();
  await expect.poll(countRows).toBeLessThan(all);
  // The pattern is anchored at both ends, so a numeric id such as `?team=7` must be the whole
  // query.
  expect(screen.router.state.location.search).toMatch(/^\?team=\d+$/);
});

test("an AI agent that is off can be turned on from its empty list", async () => {
  // No agent has this id, so the screen falls back to the first one and Willow has to be chosen by
  // hand.
  const screen = await renderScreen(routes, { at: "/inbox/ai-agents/gone/active" });
  await screen.getByRole("button", { name: "Choose AI Agent" }).click();
  await screen.getByRole("menuitemcheckbox", { name: "Willow" }).click();
  await screen.getByRole("button", { name: "Turn on AI Agent" }).click();
  await expect.element(screen.getByText("AI Agent turned on.")).toBeVisible();
  await expect.element(screen.getByRole("button", { name: "Turn on AI Agent" })).not.toBeInTheDocument();
});
