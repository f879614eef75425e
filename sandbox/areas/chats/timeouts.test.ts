import { expect, test } from "vitest";
import { createSandbox } from "../../app";
import { Agent } from "../team/sample";
import { findAssignee } from "./stored-chat";
import { startChat } from "./threads";
import { assignWaitingChats } from "./timeouts";

test("who came while nobody was free goes to the next free teammate, and who had waited before is left to pick", () => {
  const { backend } = createSandbox();
  const start = Date.now();
  const chat = startChat(backend, { id: "ida" }, { events: [], assignment: "free-agent" });
  assignWaitingChats(backend, start);
  expect(chat.thread.queue?.position).toBeGreaterThan(1);

  backend.connected.set({} as never, Agent.Nora);
  assignWaitingChats(backend, start);
  expect(findAssignee(chat)?.id).toBe(Agent.Nora);
  const others = [...backend.workspace.chats.values()].filter(({ thread }) => thread.active && thread.queue);
  expect(others).not.toEqual([]);
});
