/*
 * Checks that the advice for AI agents without knowledge depends on whether the teammate may
 * manage them.
 */
import { expect, test } from "vitest";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { openWorkspace, renderScreen, Teammate } from "@/testing/render-screen";
import { AiAgentEmptyState } from "./AiAgentEmptyState";

test.each([
  [Teammate.Owner, "Add knowledge so that"],
  [Teammate.Agent, "Ask an admin to add knowledge so that"],
])("%s reads why AI agents without knowledge have no chats", async (as, advice) => {
  await openWorkspace({ as });
  // Each agent is emptied in the cache before rendering, because a single one with sources would
  // make `hasSources` true and hide the advice.
  for (const id of await aiAgentsQuery.ensure()) aiAgentQuery.update(id, (agent) => ({ ...agent, sources: [] }));
  const { getByText } = await renderScreen(<AiAgentEmptyState view="active" title="No chats" />);
  await expect.element(getByText(advice)).toBeVisible();
});
