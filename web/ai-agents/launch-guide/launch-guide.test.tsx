/*
 * Runs the guide's route against a sandboxed workspace and checks activation, the redirect of a
 * finished guide, and the suggested questions. Each test opens the guide of a named agent through
 * openGuide, after beforeEach has opened the workspace. What matters is read from the screen, from
 * the payloads the sandbox received and from recorded analytics.
 */
import { beforeEach, expect, test } from "vitest";
import { unwrap } from "@/foundation/http/api-client";
import { aiAgentsClient } from "@/services/ai-agents/agents/agents.instance";
import { recordAnalytics } from "@/testing/record-analytics";
import { openWorkspace, renderScreen, routeOf, sandbox } from "@/testing/render-screen";
import * as launchGuide from "./launch-guide.route";

beforeEach(() => openWorkspace());

async function openGuide(name: string) {
  const agent = (await unwrap(aiAgentsClient().list())).find((entry) => entry.name === name);
  // The catch-all route stands in for the rest of the app, so a redirect away from the guide shows
  // up as "Somewhere else".
  const screen = await renderScreen(
    [routeOf("/ai-agents/:agentId/launch-guide", launchGuide), { path: "*", element: <p>Somewhere else</p> }],
    { at: `/ai-agents/${agent?.id}/launch-guide` },
  );
  return { screen, agent, button: (label: string) => screen.getByRole("button", { name: label }) };
}

test("turns an agent on as a backup, after asking about its missing knowledge", async () => {
  const { screen, agent, button } = await openGuide("Willow");
  const getEvents = recordAnalytics();
  await button("Activate your AI Agent").click();
  await button("Use as backup").click();
  await expect.element(screen.getByText("Help your AI Agent give better answers")).toBeVisible();
  // Pressing the button has only opened the question so far, so no status may have been sent.
  expect(await sandbox.getPayloads("update-status")).toEqual([]);

  // The agent must not go live in another place among the team than the chosen one.
  await sandbox.setFaults({ fail: [{ match: "batch_update_bots", status: 400, times: 1 }] });
  await button("Turn on anyway").click();
  await expect.element(screen.getByText("Couldn't turn on AI Agent.")).toBeVisible();
  // The priority is set before the status, so a failure there must leave the agent off.
  expect(await sandbox.getPayloads("update-status")).toEqual([]);

  // The fault applied to one request, so the same path is taken again from the step's button and
  // now succeeds.
  await button("Use as backup").click();
  await button("Turn on anyway").click();
  await expect.element(screen.getByText("AI Agent turned on.")).toBeVisible();
  await expect.element(screen.getByText("Answering chats")).toBeVisible();
  // Takes the last payload, as the failed attempt may have left one too.
  const [request] = (await sandbox.getPayloads("batch_update_bots")).slice(-1) as { requests: unknown[] }[];
  // Choosing backup must give "last" to each of the agent's teams, not just to one.
  const groups = agent?.teams.map((id) => ({ id, priority: "last" }));
  expect(request?.requests).toEqual([{ id: agent?.platform_bot_id, groups }]);
  // Two presses of "Use as backup" make two reports, although only the second turned the agent on.
  expect(getEvents("aiAgentLaunchGuideStepActionPerformed")).toMatchObject([
    { step_name: "accepting_chats", action: "turn_on_backup", priority: "backup", is_step_completed: false },
    { action: "turn_on_backup" },
  ]);
});

test("gives way to the overview of an agent that has all it needs", async () => {
  const { screen } = await openGuide("Fern");
  await expect.element(screen.getByText("Somewhere else")).toBeVisible();
});

test("offers questions from the agent's knowledge below its greeting, each once", async () => {
  const { screen } = await openGuide("Moss");
  const preview = screen.getByRole("region", { name: "AI agent preview" });
  const question = preview.getByRole("button", { name: "How do gift cards work?" });
  await question.click();
  const next = preview.getByRole("button", { name: "Can I use a gift card for several orders?" });
  // The same text now appears as a sent message, while the button that offered it must be gone and
  // another question is offered.
  await expect.element(preview.getByText("How do gift cards work?")).toBeVisible();
  await expect.element(next).toBeVisible();
  await expect.element(question).not.toBeInTheDocument();
});
