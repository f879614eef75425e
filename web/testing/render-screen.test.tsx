/*
 * Runs real screens against the sandbox, and shows the order that such tests need: open a
 * workspace, prepare its data or faults, then render. Chats are checked from both ends, through
 * the sandbox and on the screen.
 */
import { expect, test } from "vitest";
import { userEvent } from "vitest/browser";
import { useSideNavStore } from "@/app-shell/frame/side-nav-store";
import * as chatThread from "@/inbox/chats/chat-thread.route";
import * as chatsView from "@/inbox/chats/chats-view.route";
import { accountQuery } from "@/services/accounts/accounts.get";
import { openWorkspace, renderScreen, routeOf, sandbox, Teammate } from "./render-screen";

const routes = [routeOf("/inbox/chats/:view", chatsView, [routeOf(":chatId/:threadId", chatThread)])];

// Both runs use the same customer name, so a chat left by the first could give the second two
// matching buttons.
test.each(["first", "second"])("the %s test talks to a customer in a workspace of its own", async () => {
  await openWorkspace();
  const { chat_id, thread_id } = await sandbox.startChat({ name: "Ada Quill", text: "Hello" });
  const screen = await renderScreen(routes, { at: `/inbox/chats/my/${chat_id}/${thread_id}` });
  await expect.element(screen.getByRole("button", { name: "Open the chat with Ada Quill" })).toBeVisible();

  await screen.getByRole("region", { name: "Message editor" }).getByRole("textbox").click();
  await userEvent.keyboard("Hi Ada{Enter}");
  // Asks the sandbox instead of the screen, which proves that the message was delivered and not
  // just drawn.
  await expect.poll(async () => (await sandbox.getChat(chat_id)).messages.at(-1)?.text).toBe("Hi Ada");
  await sandbox.write(chat_id, "Is it in stock?");
  await expect.element(screen.getByRole("article").getByText("Is it in stock?")).toBeVisible();
});

test("a fault set before the first render reaches the screen", async () => {
  await openWorkspace();
  // Must come before the render, which may request the list at once.
  await sandbox.setFaults({ fail: [{ match: "list_chats", status: 500 }] });
  const screen = await renderScreen(routes, { at: "/inbox/chats/my" });
  await expect.element(screen.getByRole("button", { name: "Reload" })).toBeVisible();
});

const Greeting = () => <p>{accountQuery.read("me")?.email.toLowerCase()}</p>;

test.each(Object.values(Teammate))("%s signs in with default stores", async (email) => {
  await openWorkspace({ as: email });
  const screen = await renderScreen(<Greeting />);
  await expect.element(screen.getByText(email)).toBeVisible();
  // Compares with the store's initial state, so the test holds whichever default is chosen.
  const { pinned } = useSideNavStore.getInitialState();
  expect(useSideNavStore.getState().pinned).toBe(pinned);
  // Leaves the store changed on purpose: the next teammate's run fails if the stores aren't reset
  // in between.
  useSideNavStore.getState().setPinned(!pinned);
});
