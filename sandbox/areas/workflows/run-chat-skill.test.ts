/*
 * Runs a skill with a single transfer step on a sample chat, directly on a fresh backend. The two
 * cases differ only in the step's target, a teammate or a team, and the chat's assignee afterwards
 * shows which of them was followed.
 */
import { expect, test } from "vitest";
import { ChatActionKey } from "@/services/workflows/catalogue-keys";
import { toSkillTasks } from "@/services/workflows/ticket-skill-definition";
import { WorkflowTriggerType } from "@/services/workflows/workflows-api.types";
import { createBackend } from "../../core/backend";
import { idFrom } from "../../core/ids";
import { AREA_STATES } from "../all-areas";
import { findAssignee, type StoredChat } from "../chats/stored-chat";
import { Agent, Team } from "../team/sample";
import { runChatSkill } from "./run-chat-skill";
import { createWorkflow } from "./workflows.state";

test.each([
  ["the teammate whom its author has named", { agent_id: Agent.Tom }, true],
  ["a team", { team_id: Team.Sales }, false],
])("a skill hands a chat over to %s", async (_, target, isForTom) => {
  const backend = createBackend(AREA_STATES);
  const { workspace } = backend;
  const chat = workspace.chats.get(idFrom("chat Ben Foster")) as StoredChat;
  const skill = createWorkflow(
    "skill",
    {
      name: "Hand over",
      trigger: { type: WorkflowTriggerType.AiAgent, ai_agent_id: idFrom("AI agent Fern") },
      source: { type: "builder" },
      definition: { tasks: toSkillTasks([ChatActionKey.TransferChat, { target }]) },
    },
    "",
    "",
  );
  // A bot's step runs only while that bot is the chat's assignee, so the sample chat has to be
  // with Fern.
  runChatSkill(backend, chat, skill, { botId: Agent.Fern });
  await expect.poll(() => skill.executions, { timeout: 3000 }).toEqual({ completed: 1, failed: 0 });
  // For the team, this checks only that Tom didn't get the chat, not who did.
  expect(findAssignee(chat)?.id === Agent.Tom).toBe(isForTom);
});
