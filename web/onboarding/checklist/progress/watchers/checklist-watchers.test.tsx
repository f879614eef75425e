/*
 * Mounts the watchers in two sandbox workspaces, and checks the progress they record, the number
 * of updates they send and the events they track.
 */
import { expect, test } from "vitest";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import { getOnboardingProgressData } from "@/services/onboarding/progress.get";
import { recordAnalytics } from "@/testing/record-analytics";
import { openWorkspace, renderScreen, sandbox } from "@/testing/render-screen";
import { ChecklistWatchers } from "./ChecklistWatchers";

/**
 * Sorted, as the order in which the updates arrive doesn't matter; empty until the progress has
 * loaded.
 */
const getCompletedSteps = () => Object.keys(getOnboardingProgressData()?.checklist_steps ?? {}).sort();

/** The updates that the page has sent. */
async function getUpdates() {
  const log = await sandbox.getLog();
  return log
    .filter(({ name, method }) => name.endsWith("/api/progress") && method === "POST")
    .map((entry) => entry.payload);
}

test("records every step that is already done, each of them once, and the whole checklist after the last", async () => {
  await openWorkspace({ workspace: "moved" });
  // Starts before the render, since the watchers may record at once.
  const getEvents = recordAnalytics();
  const { router } = await renderScreen(<ChecklistWatchers />);
  const done = ["configure_ai_agent", "connect_domain", "forward_emails"];
  await expect.poll(getCompletedSteps).toEqual(done);
  expect(await getUpdates()).toHaveLength(done.length);

  // The last step is done by visiting an agent's screen, so only the route has to change.
  await router.navigate(getAiAgentPaths().agent("any"));
  await expect.poll(() => getOnboardingProgressData()?.checklist_completed).toBe(true);
  // Three steps came before; this one and the whole checklist add two, which makes five.
  expect(await getUpdates()).toHaveLength(done.length + 2);
  const names = getEvents("onboardingChecklistStepCompleted").map(({ step_name }) => step_name);
  expect(names.sort()).toEqual([...done, "migrated_visit_ai_agent"]);
});

test("ticks a new workspace's steps off as they are done, and its milestones as it reaches them", async () => {
  await openWorkspace({ workspace: "new" });
  await renderScreen(<ChecklistWatchers />);
  // The progress is loaded before the ticket arrives, so the watchers see the change happen.
  await expect.poll(() => getOnboardingProgressData()).toBeTruthy();
  await sandbox.startTicket({ from: "ada@customer.example", text: "Where is my order?" });
  await expect.poll(getCompletedSteps).toEqual(["forward_emails"]);
  await expect.poll(() => getOnboardingProgressData()?.checklist_milestones).toEqual({ channel_live: "completed" });
});
