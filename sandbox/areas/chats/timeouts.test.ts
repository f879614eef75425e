/*
 * Checks who gets or keeps a chat as time passes, with moments and elapsed minutes passed in by
 * hand, so that no test has to wait.
 */
import { expect, test } from "vitest";
import { createSandbox } from "../../app";
import { Agent } from "../team/sample";
import { handOverChats } from "./hand-over";
import { findAssignee } from "./stored-chat";
import { startChat } from "./threads";
import { applyChatTimeouts, assignWaitingChats } from "./timeouts";

test("who came while nobody was free goes to the next free teammate, and who had waited before is left to pick", () => {
  const { backend } = createSandbox();
  const start = Date.now();
  // No teammate is connected yet, so "free-agent" ends in the queue, behind the sample chats.
  const chat = startChat(backend, { id: "ida" }, { events: [], assignment: "free-agent" });
  assignWaitingChats(backend, start);
  expect(chat.thread.queue?.position).toBeGreaterThan(1);

  backend.connected.set({} as never, Agent.Nora);
  assignWaitingChats(backend, start);
  expect(findAssignee(chat)?.id).toBe(Agent.Nora);
  // Chats queued before `start` are skipped even though Nora is free now.
  const others = [...backend.workspace.chats.values()].filter(({ thread }) => thread.active && thread.queue);
  expect(others).not.toEqual([]);
});

test("the example chat stays with its owner, and ends with them", () => {
  const { backend } = createSandbox();
  const properties = { chats: { onboarding_agent_id: Agent.Nora } };
  const chat = startChat(backend, { id: "jamie" }, { events: [], assignment: { agentId: Agent.Nora }, properties });
  backend.workspace.licenseProperties.chats = { transfer_chat_after_min: 1, archive_chat_after_min: 1 };
  // Every moment counts as 60 minutes ago, far past both limits of 1 minute, so only the exemption
  // of the example chat keeps it open.
  applyChatTimeouts(backend, () => 60);
  handOverChats(backend, Agent.Nora, "signedOutRemotely");
  expect([findAssignee(chat)?.id, chat.thread.active]).toEqual([Agent.Nora, true]);
  // Unlike signing out, deleting the owner closes it.
  handOverChats(backend, Agent.Nora, "deleted");
  expect(chat.thread.active).toBe(false);
});
