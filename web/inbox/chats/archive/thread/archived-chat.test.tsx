/*
 * Browser tests of the archived thread screen: its footer as bans and new chats come and go, and
 * its feed with a long thread. Each test has archiveChat start a chat and close it through the
 * API, and then opens the screen at the thread's address.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { unwrap } from "@/foundation/http/api-client";
import { chatsClient } from "@/services/agent-chat/chats/chats.instance";
import { customerBansQuery } from "@/services/configuration/customer-bans.get";
import { customerBansClient } from "@/services/configuration/customer-bans.instance";
import { agentChatRtm } from "@/services/realtime/agent-chat-rtm.instance";
import { openWorkspace, renderScreen, sandbox, Teammate } from "@/testing/render-screen";
import { archiveRoutes } from "../testing/archive-routes";

const button = (name: string) => page.getByRole("button", { name, exact: true });
const footer = page.getByTestId("chat-footer");
/**
 * Supervise leads out of the archive, so its target needs a route here, even an empty one.
 */
const routes = [...archiveRoutes, { path: "/inbox/chats/supervised/*", element: null }];

/** Ada's first thread, closed after `messages` messages. */
async function archiveChat(messages = 1) {
  // Rendering is left to the returned open function, so that a test can still change data before
  // the screen first reads it, as the ban test does.
  await openWorkspace();
  const chat = await sandbox.startChat({ name: "Ada Quill", text: "Message 1." });
  // The first message came with the chat, so the count starts at 2: for 90 messages the loop
  // writes 89.
  for (let count = 2; count <= messages; count++) await sandbox.write(chat.chat_id, `Message ${count}.`);
  await unwrap(chatsClient().deactivateChat({ id: chat.chat_id }));
  return { ...chat, open: () => renderScreen(routes, { at: `/inbox/chats/archive/${chat.thread_id}` }) };
}

test("a banned customer's chat can be reopened once they are unbanned", async () => {
  const { customer_id, open } = await archiveChat();
  await unwrap(customerBansClient().ban({ customer_id, days: 1 }));
  // The ban went straight through the client, so a cached list of bans wouldn't know of it yet.
  await customerBansQuery.invalidate();
  await open();
  await expect.element(footer).toHaveTextContent("The customer has been banned.");
  await button("Unban").click();
  // The first button opens a dialog and this one confirms it. Exact names keep "Unban" from
  // matching both.
  await button("Unban customer").click();
  await expect.element(button("Reopen")).toBeVisible();
});

test("the footer follows the customer's new chat as it changes hands", async () => {
  const { chat_id: id, open } = await archiveChat();
  const screen = await open();
  await button("Reopen").click();
  await expect.element(footer).toHaveTextContent("You're chatting with this customer");
  const target = { type: "agent" as const, ids: [Teammate.Admin] };
  // The chat stays live but passes to a teammate, so the footer has to change without a reload.
  await agentChatRtm().send("transfer_chat", { id, target, ignore_agents_availability: true });
  await expect.element(footer).toHaveTextContent("There is an active chat with this customer");
  await button("Supervise").click();
  await expect.element(page.getByText("Moved to Supervised")).toBeVisible();
  await expect.poll(screen.getUrl).toContain(`/inbox/chats/supervised/${id}`);
});

test("a long thread renders the rest as the reader scrolls down", async () => {
  await (await archiveChat(90)).open();
  const feed = page.getByTestId("chat-feed");
  await expect.element(feed).toHaveTextContent("Message 1.");
  expect(feed.element().textContent).not.toContain("Message 90.");
  // Each attempt scrolls again, because newly rendered messages make the feed longer and one
  // scroll may stop short of the end.
  await expect
    .poll(() => {
      feed.element().scrollBy(0, 10_000);
      return feed.element().textContent;
    })
    .toContain("Message 90.");
});
