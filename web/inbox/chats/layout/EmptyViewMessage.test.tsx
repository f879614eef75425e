/*
 * Checks, for an owner and an agent, that empty views give advice to match what each may do.
 */
import { expect, test } from "vitest";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { openWorkspace, renderScreen, Teammate } from "@/testing/render-screen";
import { EmptyViewMessage } from "./EmptyViewMessage";

test.each([
  [Teammate.Owner, "Add knowledge so that", 1],
  [Teammate.Agent, "Ask an admin to add knowledge so that", 0],
])("%s reads in views without chats only the advice that they can follow", async (as, advice, channelAdvice) => {
  await openWorkspace({ as });
  // Takes the sources from each AI agent, so that there is knowledge to ask for.
  for (const id of await aiAgentsQuery.ensure()) aiAgentQuery.update(id, (agent) => ({ ...agent, sources: [] }));
  const { getByText } = await renderScreen(
    <>
      <EmptyViewMessage view="active" />
      <EmptyViewMessage view="queued" />
    </>,
  );
  await expect.element(getByText(advice)).toBeVisible();
  await expect.element(getByText("No queued chats")).toBeVisible();
  // Counts over both views, of which only the queued one takes the branch with this text: once for
  // the owner, not at all for the agent.
  await expect.poll(() => getByText("Add more communication channels").elements()).toHaveLength(channelAdvice);
});
