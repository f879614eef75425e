/*
 * Drives the message editor of a whole chat screen through refinements, reply suggestions and
 * canned responses. Each test opens a workspace with two chats through openChat, types and clicks
 * as an agent would, and then compares the editor's text with what the sandbox received. Faults
 * and held requests are set in the sandbox before the action they should affect.
 */
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { useChatReplySuggestionsStore } from "@/stores/reply-suggestions";
import { holdRequests } from "@/testing/hold-requests";
import { openWorkspace, renderScreen, routeOf, sandbox } from "@/testing/render-screen";
import * as chatThread from "../chat-thread.route";
import * as chatsView from "../chats-view.route";

// Each test drives a whole chat screen.
vi.setConfig({ testTimeout: 45_000 });

const routes = [routeOf("/inbox/chats/:view", chatsView, [routeOf(":chatId/:threadId", chatThread)])];
/**
 * Locators look the element up on each use, so these constants keep working after a switch to
 * another chat.
 */
const editor = page.getByRole("region", { name: "Message editor" }).getByRole("textbox");
const button = (name: string) => page.getByRole("button", { name, exact: true });
const card = button("Use response");
/**
 * Reads the text once, without waiting; pass the function itself to expect.poll when the text is
 * still about to change.
 */
const getText = () => editor.element().textContent;

async function openChat(text = "Can I return a plant?", environment?: "labs") {
  await openWorkspace({ environment });
  // A second chat that switchTo can go to; the tests start in Ada's.
  await sandbox.startChat({ name: "Ben Other", text: "Hi" });
  const { chat_id, thread_id } = await sandbox.startChat({ name: "Ada Quill", text });
  await renderScreen(routes, { at: `/inbox/chats/my/${chat_id}/${thread_id}` });
  // Waits until the suggestion button is usable, so that typing doesn't start too early.
  await expect.element(button("Reply suggestion")).toBeEnabled();
  await editor.click();
  // The first message is the customer's opening one, so it is skipped to leave what came after it.
  const getSent = async () => (await sandbox.getChat(chat_id)).messages.slice(1).map((message) => message.text);
  return { chatId: chat_id, threadId: thread_id, getSent };
}

async function switchTo(name: string): Promise<void> {
  await button(`Open the chat with ${name}`).click();
  // The placeholder names the customer. Waiting for it keeps the next keystrokes from landing in
  // the previous chat's editor.
  await expect.element(editor).toHaveAttribute("aria-placeholder", expect.stringContaining(name));
}

async function refine(label: string): Promise<void> {
  await page.getByTestId("refine-button").click();
  await page.getByRole("menuitem", { name: label }).click();
}

test("a failed refinement leaves the text, the next one replaces it, and undo brings it back", async () => {
  await openChat();
  await userEvent.keyboard("i dont know");
  // Fails a single request, so that the second refinement in this test goes through.
  await sandbox.setFaults({
    fail: [{ match: "text-refinements/action", times: 1, error: { type: "x", message: "Too busy" } }],
  });
  await refine("Correct grammar");
  await expect.element(page.getByText("Too busy")).toBeVisible();
  expect(getText()).toBe("i dont know");
  // Opens the refinement menu from the keyboard this time, not by its button.
  await userEvent.keyboard("{Control>}j{/Control}");
  await page.getByRole("menuitem", { name: "More formal" }).click();
  await expect.poll(getText).toBe("I do not know.");
  await expect.element(editor).toHaveFocus();
  await userEvent.keyboard("{Control>}z{/Control}");
  // One undo must restore the typed text as a whole, without stopping at a state in between.
  await expect.poll(getText).toBe("i dont know");
});

test("a refinement that is chosen first takes Enter until it has been applied", async () => {
  const { getSent } = await openChat();
  await userEvent.keyboard("/gramm");
  await page.getByRole("option", { name: /Correct grammar/ }).click();
  await expect.element(page.getByTestId("inline-refinement-label")).toBeVisible();
  await userEvent.keyboard("thx");
  await expect.element(button("Enter to refine")).toBeVisible();
  // This Enter applies the refinement and must not send; the one after " Ann" sends. The sandbox
  // therefore ends up with one message rather than two.
  await userEvent.keyboard("{Enter}");
  await expect.poll(getText).toBe("Thanks.");
  await expect.element(editor).toHaveFocus();
  await userEvent.keyboard(" Ann{Enter}");
  await expect.poll(getSent).toEqual(["Thanks. Ann"]);
});

test("a selected passage is refined in place, and a deleted bold text leaves no format behind", async () => {
  await openChat(undefined, "labs");
  // Four steps to the left select " thx", including the space before it. The expected result still
  // has that space, so the refinement has to keep the whitespace around the passage.
  await userEvent.keyboard("ok. thx{Shift>}{ArrowLeft>4/}{/Shift}");
  await button("Refine text").click();
  await page.getByRole("menuitem", { name: "More formal" }).click();
  await expect.poll(getText).toBe("ok. Thank you.");
  await expect.element(editor).toHaveFocus();

  // Selects everything and makes it bold. Once that text is deleted, the word typed next must not
  // inherit the format.
  await userEvent.keyboard("{Control>}ab{/Control}");
  await expect.poll(() => editor.element().querySelector("strong")).not.toBeNull();
  await userEvent.keyboard("{Backspace}plain");
  await expect.poll(getText).toBe("plain");
  expect(editor.element().querySelector("strong")).toBeNull();
});

test("5,000 characters can be refined, and no more", async () => {
  await openChat();
  // One character over the limit shows the notice in place of a refinement; exactly 5,000 is still
  // accepted.
  await editor.fill("a".repeat(5001));
  await page.getByTestId("refine-button").click();
  await expect.element(page.getByText("Max 5000 characters to refine")).toBeVisible();
  await userEvent.keyboard("{Escape}");
  await editor.fill("a".repeat(5000));
  await refine("Correct grammar");
  // One capital and 4,999 small letters make up the 5,000. The pattern is open at the end, so the
  // refinement may add something after them.
  await expect.poll(getText).toMatch(/^Aa{4999}/);
});

test("late responses reach their own chat and no other, even one with the same text", async () => {
  const { chatId, threadId } = await openChat();
  // Keeps both kinds of response back until release, by which time the other chat is open.
  const release = holdRequests(/text-refinements|reply-suggestions/);
  await userEvent.keyboard(" thx");
  await refine("Correct grammar");
  await switchTo("Ben Other");
  await editor.click();
  // The same text as in Ada's chat, so a response that was matched by text alone would change this
  // editor too.
  await userEvent.keyboard("thx");
  await release();
  // Both stores must have settled before the next checks, or an unchanged editor would prove
  // nothing.
  await expect.poll(() => useInboxChatsStore.getState().getAiRefinementState(threadId).loading).toBe(false);
  await expect.poll(() => useChatReplySuggestionsStore.getState().suggestions[chatId]?.isLoading).toBe(false);
  expect(getText()).toBe("thx");
  await expect.element(card).not.toBeInTheDocument();
  await switchTo("Ada Quill");
  await expect.element(card).toHaveTextContent("within 30 days");
  // The refinement was applied to Ada's text although her chat wasn't open when the response came.
  expect(getText()).toBe("Thanks.");
});

test("a suggestion is retried, added and sent, and its use is reported", async () => {
  const { getSent } = await openChat();
  // The first request fails, which brings up the Retry button; the retry succeeds.
  await sandbox.setFaults({ fail: [{ match: "reply-suggestions/chats", times: 1 }] });
  await button("Reply suggestion").click();
  await button("Retry").click();
  await button("1 source").click();
  await expect.element(page.getByRole("link", { name: "Our 30-day guarantee" })).toBeVisible();
  // Looking at the suggestion and its source must leave the editor empty. Only Control+Enter adds
  // the text.
  expect(getText()).toBe("");
  await editor.click();
  await userEvent.keyboard("{Control>}{Enter}{/Control}");
  const reply = "Thanks for asking! You can return any plant within 30 days. We'll e-mail you a label.";
  await expect.poll(getText).toBe(reply);
  await userEvent.keyboard("{Enter}");
  await expect.poll(getSent).toEqual([reply]);
  // The report carries the text that was sent.
  await expect.poll(() => sandbox.getPayloads("knowledge-events")).toMatchObject([{ data: { agent_response: reply } }]);
});

test("a question that the knowledge doesn't cover offers no retry, and doesn't hold up sending", async () => {
  const { getSent } = await openChat("Gift vouchers?");
  // A space typed into the empty editor asks for a suggestion, with no click on its button.
  await userEvent.keyboard(" ");
  await expect.element(page.getByText("Copilot couldn't find answer in your sources.")).toBeVisible();
  await expect.element(button("Retry")).not.toBeInTheDocument();
  await expect.element(button("Add website")).toBeVisible();
  // With no suggestion to add, Control+Enter sends the message. The space typed earlier isn't part
  // of what arrives.
  await userEvent.keyboard("Yes{Control>}{Enter}{/Control}");
  await expect.poll(getSent).toEqual(["Yes"]);
});

test("a canned response is suggested for a new chat, and counts as used", async () => {
  const { chatId } = await openChat();
  // The template is filled in with the customer's name, and the button is found by this exact
  // text.
  const greeting = "Hi Ada Quill! How can I help you today?";
  await button(greeting).click();
  await expect.poll(getText).toBe(greeting);
  await expect.element(button(greeting)).not.toBeInTheDocument();
  expect(useInboxChatsStore.getState().getUsedCannedResponses(chatId)).toMatchObject([{ type: "event" }]);
});
