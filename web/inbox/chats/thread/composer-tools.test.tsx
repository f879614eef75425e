/*
 * Drives the message editor's tools through the real chat screen in a browser, against a sandbox
 * backend. Each test opens a workspace with two customer chats, types or clicks as an agent would,
 * then checks the editor's text, what the sandbox received, or the store. Sending and picking are
 * asynchronous, so most checks poll, and a step that depends on an earlier one waits for its
 * visible result first.
 */
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { ClientType, getClientId } from "@/services/configuration/properties/client-types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { openWorkspace, renderScreen, routeOf, sandbox } from "@/testing/render-screen";
import * as chatThread from "../chat-thread.route";
import * as chatsView from "../chats-view.route";

// Each test drives a whole chat screen and loads pickers on demand.
vi.setConfig({ testTimeout: 45_000 });

const routes = [routeOf("/inbox/chats/:view", chatsView, [routeOf(":chatId/:threadId", chatThread)])];
const box = page.getByRole("region", { name: "Message editor" });
const editor = box.getByRole("textbox");
const option = (name: string) => page.getByRole("option", { name });
const getText = () => editor.element().textContent;

/**
 * Prepares two chats and opens Ada Quill's, leaving Ben Other's as the target for switching. The
 * editor is clicked last, so tests can type straight away.
 */
async function openChat(options?: Parameters<typeof openWorkspace>[0]) {
  await openWorkspace(options);
  await sandbox.startChat({ name: "Ben Other", text: "Hi" });
  const { chat_id, thread_id } = await sandbox.startChat({ name: "Ada Quill", text: "Hello" });
  await renderScreen(routes, { at: `/inbox/chats/my/${chat_id}/${thread_id}` });
  await editor.click();
  // Drops the first message, the customer's "Hello", so that the result holds just what was sent
  // after it.
  const getSent = async () => (await sandbox.getChat(chat_id)).messages.slice(1).map(({ text }) => text);
  // Replaces the properties in the cached summary, so a test can change the channel midway without
  // a new chat.
  const setChannel = (type: ClientType) =>
    chatSummaryQuery.update(chat_id, (chat) => ({ ...chat, properties: { source: { client_id: getClientId(type) } } }));
  return { getSent, setChannel };
}

const switchTo = (name: string) => page.getByRole("button", { name: `Open the chat with ${name}` }).click();

test("a canned response replaces its shortcut, with its variables filled in, and Enter then sends", async () => {
  const { getSent } = await openChat();
  await userEvent.keyboard("#hell");
  await expect.element(page.getByText("Hello, this is %teammate-name%", { exact: false })).toBeVisible();
  await userEvent.keyboard("{ArrowUp}{ArrowDown}{Enter}");
  // The response ends with a space, so the next typing follows on directly. This Enter picked the
  // response and sent nothing.
  await expect.poll(getText).toBe("Hi Ada Quill! How can I help you today? ");
  // "#4711" matches no response, so Enter sends the message here instead of picking.
  await userEvent.keyboard("Order #4711{Enter}");
  await expect.poll(getSent).toEqual(["Hi Ada Quill! How can I help you today? Order #4711"]);
});

test("a response that is picked from the toolbar tags the thread once it is sent", async () => {
  await openChat();
  const button = box.getByRole("button", { name: "Canned response" });
  // The second click takes back the # that the first one put in, which leaves the editor empty.
  // The third click, below, opens the picker for real.
  await button.dblClick();
  await expect.poll(getText).toBe("");
  await button.click();
  await expect.element(option("#bye")).toBeVisible();
  await userEvent.keyboard("shipp");
  await page.getByRole("button", { name: /Orders leave/ }).click();
  await userEvent.keyboard("{Enter}");
  await expect.element(page.getByText(/Tagged as "delivery"/).first()).toBeVisible();
  // The record of used responses has to be emptied after the send, or a later message could be
  // tagged for a response it doesn't contain.
  expect(useInboxChatsStore.getState().usedCannedResponses).toEqual({});
});

test("a # that has led to no canned response isn't sent, but one before a number is", async () => {
  const { getSent } = await openChat();
  const send = box.getByRole("button", { name: "Send" });
  await userEvent.keyboard("See you then.");
  await box.getByRole("button", { name: "Canned response" }).click();
  // The button puts its # at the end of the existing text. On sending, the # goes but the space
  // before it stays, hence "See you then. " in the final list.
  await expect.poll(getText).toBe("See you then. #");
  await send.click();
  await expect.poll(getText).toBe("");
  // A lone # leaves nothing to send: the editor is cleared and the final list has no entry for it.
  await userEvent.keyboard("#");
  await send.click();
  await expect.poll(getText).toBe("");
  await userEvent.keyboard("Use #hello");
  await send.click();
  await expect.poll(getText).toBe("");
  // Two steps left from the end put the caret before "12", so the # lands there and gives "Order
  // #12", which is kept.
  await userEvent.keyboard("Order 12{ArrowLeft}{ArrowLeft}#");
  await send.click();
  await expect.poll(getSent).toEqual(["See you then. ", "Use #hello", "Order #12"]);
});

test("the action picker leads to the other tools, and doesn't follow to another chat", async () => {
  const { getSent } = await openChat();
  await userEvent.keyboard("/cann");
  await expect.element(option("Canned response")).toBeVisible();
  await userEvent.keyboard("{Enter}");
  await expect.element(option("#bye")).toBeVisible();
  // Picking the option swaps "/cann" for the # that opens the canned responses.
  expect(getText()).toBe("#");
  await userEvent.keyboard("{Escape}/emo");
  await option("Emoji").click();
  await expect.element(page.getByPlaceholder("Search emojis")).toHaveFocus();
  // Clicking a tab would normally move the focus; the search field has to keep it, so the arrow
  // keys below still work.
  await page.getByRole("tab", { name: "Search" }).click();
  await expect.element(page.getByPlaceholder("Search emojis")).toHaveFocus();
  await userEvent.keyboard("{ArrowRight}{Enter}");
  await expect.poll(getText).toBe("😀");
  await userEvent.keyboard(" /");
  await expect.element(option("Summarize chat")).toBeVisible();
  // Switches with the picker still open. Both the draft and the picker must stay behind with the
  // first chat.
  await switchTo("Ben Other");
  await expect.poll(getText).toBe("");
  await expect.element(option("Summarize chat")).not.toBeInTheDocument();
  // Every Enter above chose an option, so none may have sent a message.
  expect(await getSent()).toEqual([]);
});

test("by keyboard, the pickers tell what is highlighted, and an emoji can be chosen from any category", async () => {
  await openChat();
  // Focus stays on the field while aria-activedescendant names the highlighted option. Reading
  // that attribute checks what a screen reader would be told.
  const getHighlighted = () =>
    document.getElementById(document.activeElement?.getAttribute("aria-activedescendant") ?? "")?.textContent;
  await userEvent.keyboard("#by");
  await expect.poll(getHighlighted).toMatch(/^#bye|^Thanks/);
  // Escape closes the picker but leaves its text, so three Backspaces remove "#by" before the next
  // command.
  await userEvent.keyboard("{Escape}{Backspace}{Backspace}{Backspace}/emo");
  await option("Emoji").click();
  await expect.element(page.getByPlaceholder("Search emojis")).toHaveFocus();
  await userEvent.keyboard("four_leaf{Tab}");
  await expect.poll(getHighlighted).toBe("🍀");
  await userEvent.keyboard("{Tab}{Tab}{Enter}{ArrowRight}");
  await expect.poll(getHighlighted).toBe("😃");
  await userEvent.keyboard("{Enter}");
  await expect.poll(getText).toBe("😃");
});

test("emoji are completed after a colon, and emoticons are converted", async () => {
  const { getSent } = await openChat();
  // The colon in "10:30" must not start a completion, and ":)" is converted as typing goes on.
  await userEvent.keyboard("At 10:30 :) :thumbs_u");
  await expect.element(option("thumbs_up")).toBeVisible();
  // The first Enter accepts the completion, the second sends the message.
  await userEvent.keyboard("{Enter}{Enter}");
  await expect.poll(getSent).toEqual(["At 10:30 🙂 👍"]);
  expect(useInboxChatsStore.getState().emojiStats).toEqual({ slightly_smiling_face: 1, thumbs_up: 1 });
});

test("a queued form stays with its chat and through a failure, until it is sent", async () => {
  await openChat();
  const tile = box.getByText("Return request");
  await userEvent.keyboard("/add form");
  await expect.element(option("Return request")).toBeVisible();
  // Set before the form is queued and limited to one failure: the first send fails and the second
  // gets through.
  await sandbox.setFaults({ fail: [{ match: "send_event", times: 1 }] });
  await userEvent.keyboard("{Enter}");
  await expect.element(tile).toBeVisible();
  // The tile locator is evaluated anew at each check, so it can be absent in one chat and found
  // again in the other.
  await switchTo("Ben Other");
  await expect.element(tile).not.toBeInTheDocument();
  await switchTo("Ada Quill");
  await box.getByRole("button", { name: "Send" }).click();
  await expect.element(page.getByText("Couldn't send the form")).toBeVisible();
  await expect.element(tile).toBeVisible();
  await box.getByRole("button", { name: "Send" }).click();
  await expect.element(tile).not.toBeInTheDocument();
  // The log may hold several sends, so the last one is examined.
  const sends = (await sandbox.getLog()).filter(({ name }) => name === "send_event");
  expect(sends.at(-1)?.payload).toMatchObject({ event: { type: "form", form_type: "custom_form", visibility: "all" } });
});

test("a channel's length limit cuts the excess in front of the caret, and a call allows notes only", async () => {
  const { setChannel } = await openChat();
  setChannel(ClientType.INSTAGRAM);
  await userEvent.keyboard("end{Home}");
  const clipboardData = new DataTransfer();
  // 1007 pasted characters and the 3 of "end" make 1010. The expected text is 997 + 3 = 1000, so
  // the 10 in excess come off the paste, not off the text behind the caret.
  clipboardData.setData("text/plain", "x".repeat(1007));
  // A hand-made event carries the clipboard data. It bubbles to reach listeners higher up, and is
  // cancelable so that a handler can prevent the default paste.
  editor.element().dispatchEvent(new ClipboardEvent("paste", { clipboardData, bubbles: true, cancelable: true }));
  await expect.poll(getText).toBe(`${"x".repeat(997)}end`);
  await expect.element(box.getByText("You've reached the maximum message length.")).toBeVisible();
  setChannel(ClientType.LIVE_CALLS);
  await expect.element(box.getByRole("button", { name: "Note" })).toBeDisabled();
});

test("in labs, bold text and links survive a switch of chats and go out as CommonMark", async () => {
  const { getSent } = await openChat({ environment: "labs" });
  // Shift is held for four steps left, which fits only because "four" and "here" have four letters
  // each.
  const selectLastWord = () => userEvent.keyboard("{Shift>}{ArrowLeft>4/}{/Shift}");
  await userEvent.keyboard("2*2 is four");
  await selectLastWord();
  await page.getByRole("button", { name: "Bold" }).click();
  await userEvent.keyboard("{End}");
  await expect.element(page.getByTestId("inline-text-actions")).not.toBeInTheDocument();
  // Moves out of the bold text first: the expected message has " see here" in plain type.
  await userEvent.keyboard("{ArrowRight} see here");
  await selectLastWord();
  await page.getByRole("button", { name: "Link" }).click();
  await expect.element(page.getByRole("textbox", { name: "Link", exact: true })).toHaveFocus();
  // Escape abandons the link, and no anchor may remain. The word is then selected again for the
  // real attempt.
  await userEvent.keyboard("{Escape}");
  await expect.poll(() => editor.element().querySelector("a")).toBeNull();
  await userEvent.keyboard("{End}");
  await selectLastWord();
  await page.getByRole("button", { name: "Link" }).click();
  await expect.element(page.getByRole("textbox", { name: "Link", exact: true })).toHaveFocus();
  await userEvent.keyboard("example.com{Enter}");
  // Leaves and returns before sending, so the formatting has to survive being stored as a draft.
  // The literal * in "2*2" must come out escaped, or it could be read as emphasis.
  await switchTo("Ben Other");
  await expect.poll(getText).toBe("");
  await switchTo("Ada Quill");
  await box.getByRole("button", { name: "Send" }).click();
  await expect.poll(getSent).toEqual(["2\\*2 is **four** see [here](https://example.com)"]);
});

test("the action picker stays open while it summarizes, and the agent can write on and send", async () => {
  const { getSent } = await openChat();
  await userEvent.keyboard("Thanks /summ");
  await expect.element(option("Summarize chat")).toBeEnabled();
  // Slows the sandbox once the option is ready, so the "Summarizing chat…" state lasts long enough
  // to be seen.
  await sandbox.setFaults({ delay_ms: 500 });
  await userEvent.keyboard("{Enter}");
  await expect.element(option("Summarizing chat…")).toBeVisible();
  // "/summ" has been removed by now, so the typing continues after "Thanks ". Enter must send
  // here, not choose from the open picker.
  await userEvent.keyboard("for waiting{Enter}");
  await expect.poll(getSent).toEqual(["Thanks for waiting"]);
});
