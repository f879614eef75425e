/*
 * Checks on a rendered chat screen that the confirmation for closing a chat survives a failed
 * request and works when confirmed again. The sandbox supplies the chat and the failure, and the
 * dialog is opened through the store instead of a button.
 */
import { expect, test } from "vitest";
import { InboxChatModalType } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { openWorkspace, renderScreen, routeOf, sandbox } from "@/testing/render-screen";
import * as chatThread from "../chat-thread.route";
import * as chatsView from "../chats-view.route";
// Loads with the test: the server of the tests sends its hundreds of modules more slowly than a wait lasts.
import "./ChatModals";

const routes = [routeOf("/inbox/chats/:view", chatsView, [routeOf(":chatId/:threadId", chatThread)])];

test("stays open when closing the chat fails, and closes it on the second try", async () => {
  await openWorkspace();
  const { chat_id, thread_id } = await sandbox.startChat({ name: "Ada Quill", text: "Hello" });
  const screen = await renderScreen(routes, { at: `/inbox/chats/my/${chat_id}/${thread_id}` });
  await expect.element(screen.getByRole("button", { name: "Open the chat with Ada Quill" })).toBeVisible();
  // With `times: 1` just the first `deactivate_chat` request fails, so the second click gets
  // through without resetting the fault.
  await sandbox.setFaults({ fail: [{ match: "deactivate_chat", error: "authorization", times: 1 }] });

  useInboxChatsStore.getState().openModal({ type: InboxChatModalType.CloseConfirmation, props: { chatId: chat_id } });
  const confirm = screen.getByRole("dialog", { name: "Close this chat?" }).getByRole("button", { name: "Close chat" });
  await confirm.click();
  // Waiting for the error ensures that the first attempt has ended before the second click.
  await expect.element(screen.getByText("Failed to close the chat.")).toBeVisible();
  await confirm.click();
  await expect.poll(() => useInboxChatsStore.getState().currentModal).toBeNull();
  // An empty store only proves that the dialog is gone, so the sandbox is asked about the chat
  // itself.
  expect((await sandbox.getChat(chat_id)).active).toBe(false);
});
