/*
 * Runs the leads insight in a browser against agents whose state is set through the query cache.
 * Both tests start from two enabled agents, then change agent data while the banner is mounted and
 * wait for the banner to follow.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { unwrap } from "@/foundation/http/api-client";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import { aiAgentsClient } from "@/services/ai-agents/agents/agents.instance";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { cacheAiAgent } from "@/services/ai-agents/agents/agents.patch";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import { AiAgentSkillSlug } from "@/services/ai-agents/ai-agents.types";
import { openWorkspace, renderScreen } from "@/testing/render-screen";
import { LeadsAiAgentInsight } from "./LeadsAiAgentInsightBanner";

const customize = page.getByRole("button", { name: "Customize AI Agent" });
const hire = page.getByRole("button", { name: "Hire AI Agent" });

async function openWithAgents() {
  await openWorkspace();
  const [first = "", second = ""] = await aiAgentsQuery.ensure();
  // Spreads the agent so that the update touches nothing but its enabled flag.
  const setEnabled = (id: string, enabled: boolean) => aiAgentQuery.update(id, (agent) => ({ ...agent, enabled }));
  for (const id of [first, second]) setEnabled(id, true);
  return { first, second, setEnabled };
}

test("the banner leads to the first agent's skills until an agent asks for contact details", async () => {
  const { first, second } = await openWithAgents();
  // The catch-all path keeps the banner mounted after the click navigates, so it can still be
  // checked at the new location.
  const { router } = await renderScreen([{ path: "*", element: <LeadsAiAgentInsight /> }]);
  await customize.click();
  await expect.poll(() => router.state.location.pathname).toBe(getAiAgentPaths().agent(first, "skills"));
  await expect.element(customize).toBeVisible();

  const slug = AiAgentSkillSlug.CustomerDataPrechat;
  const agent = await unwrap(aiAgentsClient().patch({ id: second, skills: { [slug]: { slug, enabled: true } } }));
  // The flag is set again because the client's answer replaces the cached agent, and a disabled
  // agent would not count towards the insight.
  cacheAiAgent({ ...agent, enabled: true });
  // One agent that asks is enough to remove the advice, even though the first agent's skill is
  // untouched.
  await expect.element(customize).not.toBeInTheDocument();
});

test("dismissing one kind of advice leaves the other", async () => {
  const { first, second, setEnabled } = await openWithAgents();
  await renderScreen(<LeadsAiAgentInsight />);
  await page.getByRole("button", { name: "Dismiss" }).click();
  await expect.element(customize).not.toBeInTheDocument();
  // With no agent enabled the insight becomes the hiring one, whose own banner id is not covered
  // by the earlier dismissal.
  for (const id of [first, second]) setEnabled(id, false);
  await expect.element(hire).toBeVisible();
});
