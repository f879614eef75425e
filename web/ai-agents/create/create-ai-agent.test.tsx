/*
 * Drives the creation dialog in a browser against a sandboxed service and checks payloads,
 * analytics and the resulting URL. The first test follows the name through changes of goal, a
 * failed creation and a retry. The second cancels, then lets the set-up patch fail after the agent
 * was created.
 */
import { expect, test } from "vitest";
import { userEvent } from "vitest/browser";
import { recordAnalytics } from "@/testing/record-analytics";
import { openWorkspace, renderScreen, sandbox } from "@/testing/render-screen";
import { CreateAiAgentModal } from "./CreateAiAgentModal";

async function openDialog() {
  await openWorkspace();
  // An object, so that tests still read the current count after destructuring it.
  const onClose = { count: 0 };
  const screen = await renderScreen(
    <CreateAiAgentModal
      onClose={() => {
        onClose.count++;
      }}
    />,
  );
  // Not exact, because a card's text holds the description as well as the label.
  const goal = (name: string) => screen.getByRole("button", { name });
  const button = (name: string) => screen.getByRole("button", { name, exact: true });
  return { screen, onClose, goal, button, name: screen.getByRole("textbox", { name: "Name" }) };
}

test("the goal names the agent until the user does, and its instructions follow the creation", async () => {
  const { screen, onClose, goal, button, name } = await openDialog();
  const getEvents = recordAnalytics();
  await expect.element(button("Next")).toBeDisabled();
  await goal("Grow sales").click();
  await button("Next").click();
  await expect.element(name).toHaveValue("AI Sales Assistant");
  await button("Back").click();
  await goal("Scale support").click();
  await expect.element(goal("Scale support")).toHaveAttribute("aria-pressed", "true");
  await button("Next").click();
  await expect.element(name).toHaveValue("AI Support Agent");
  // No click is needed first: the change of step has focused the name field and its preset is
  // selected, so the spaces replace it and leave a blank name.
  await userEvent.keyboard("   ");
  await expect.element(button("Create AI Agent")).toBeDisabled();
  await name.fill(" Moss ");
  await button("Back").click();
  await goal("Generate leads").click();
  await button("Next").click();
  await expect.element(name).toHaveValue(" Moss ");

  // The fault fires once, so the second click on the same button succeeds with the values that the
  // form has kept.
  await sandbox.setFaults({ fail: [{ match: "agents/create", status: 500, times: 1 }] });
  await button("Create AI Agent").click();
  await expect.element(screen.getByText("Couldn't create AI Agent.")).toBeVisible();
  await expect.element(name).toHaveValue(" Moss ");
  expect(onClose.count).toBe(0);

  await button("Create AI Agent").click();
  await expect.poll(screen.getUrl).toMatch(/^\/ai-agents\/[^/]+\/launch-guide$/);
  expect(onClose.count).toBe(1);
  expect((await sandbox.getPayloads("agents/create")).at(-1)).toMatchObject({
    name: "Moss",
    tone_of_voice: "friendly",
    teams: [0],
  });
  // The goal chosen last, leads, decides the instructions, although the name was typed while
  // support was chosen.
  expect((await sandbox.getPayloads("agents/patch")).at(-1)).toMatchObject({
    custom_instructions_raw: expect.stringMatching(/^You're a friendly assistant/),
  });
  // One event despite two attempts, since the failed request rejects before tracking. The count of
  // 1 is the general team.
  expect(getEvents("aiAgentCreated")).toMatchObject([
    { group_count: 1, is_name_modified: true, onboarding_use_case: "leads" },
  ]);
});

test("an agent without its default set-up is still opened, and closing reports the step", async () => {
  const { screen, onClose, goal, button } = await openDialog();
  const getEvents = recordAnalytics();
  await goal("Generate leads").click();
  await button("Next").click();
  await button("Close").click();
  expect(getEvents("createAiAgentCancelled")).toMatchObject([{ step: "teams", onboarding_use_case: "leads" }]);
  expect(onClose.count).toBe(1);

  // `onClose` only counts here, so the dialog stays mounted after closing and can still be
  // submitted.
  await sandbox.setFaults({ fail: [{ match: "agents/patch", status: 500 }] });
  await button("Create AI Agent").click();
  await expect.element(screen.getByText("AI Agent was created, but default setup could not be applied.")).toBeVisible();
  await expect.poll(screen.getUrl).toMatch(/launch-guide$/);
});
