import { expect, test } from "vitest";
import { openSocket } from "../../testing/open-socket";
import { startSandbox } from "../../testing/start-sandbox";
import { Agent } from "../team/sample";

test.each([
  ["is assigned to an agent of the general team", Agent.Nora, true],
  ["is assigned to an agent outside the general team", Agent.Aisha, true],
  ["waits in the queue of an agent who doesn't accept chats", Agent.Mateo, false],
])("a new chat %s", async (_, agentId, isAssigned) => {
  const sandbox = await startSandbox();
  const socket = await openSocket(sandbox, agentId);
  await fetch(`${sandbox.origin}/customer/start`, { method: "POST", body: new URLSearchParams({ text: "Hello" }) });
  const { payload } = await socket.waitFor(({ action }) => action === "incoming_chat");
  const thread = isAssigned ? { user_ids: expect.arrayContaining([agentId]) } : { queue: expect.anything() };
  expect(payload).toMatchObject({ chat: { thread } });
});
