/*
 * Runs the Setup button against the sandbox and checks which workflow it opens. The first test
 * starts with no skill and presses twice, expecting one draft to be created and reopened. The
 * second starts with a published skill and adds a draft later, expecting the draft to take over.
 */
import { expect, test } from "vitest";
import { unwrap } from "@/foundation/http/api-client";
import { QUALIFIED_LEAD_SKILL } from "@/services/workflows/qualified-lead-skill";
import { workflowsClient } from "@/services/workflows/workflows.instance";
import { openWorkspace, renderScreen, sandbox } from "@/testing/render-screen";
import { QualificationSkills } from "./QualificationSkills";

test("the ticket skill is set up in one draft, however often that is begun", async () => {
  const { getByRole, getUrl } = await renderScreen(<QualificationSkills />);
  const setup = getByRole("button", { name: "Setup" });
  await setup.click();
  await expect.poll(getUrl).toMatch(/^\/playbook\/.+from=%2Fsettings%2Fcustomers%2Fqualification/);
  // Kept to show that the second press ends at the same draft.
  const url = getUrl();
  await setup.click();
  // Each looks for the skill, and the first also for what has its name already.
  await expect.poll(() => sandbox.getPayloads("v1.0/workflows")).toHaveLength(3);
  // The button is enabled again once the second run is over. Without this wait the two checks
  // below could pass before that run had a chance to create another draft.
  await expect.element(setup).toHaveAttribute("aria-disabled", "false");
  expect(getUrl()).toBe(url);
  expect(await sandbox.getPayloads("workflow_platform/workflows")).toHaveLength(1);
});

test("the ticket skill that is published already is opened, and its draft before it", async () => {
  await openWorkspace();
  const { id } = await unwrap(workflowsClient().create(QUALIFIED_LEAD_SKILL));
  const { getByRole, getUrl } = await renderScreen(<QualificationSkills />);
  const setup = getByRole("button", { name: "Setup" });
  await setup.click();
  await expect.poll(getUrl).toContain(id);
  // It has the same name as the published skill, so the lookup now returns both and has to choose.
  const draft = await unwrap(workflowsClient().create({ ...QUALIFIED_LEAD_SKILL, draft: true }));
  await setup.click();
  await expect.poll(getUrl).toContain(draft.id);
});
