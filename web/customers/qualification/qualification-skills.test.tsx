import { expect, test } from "vitest";
import { renderScreen, sandbox } from "@/testing/render-screen";
import { QualificationSkills } from "./QualificationSkills";

test("the ticket skill is set up in one draft, however often that is begun", async () => {
  const { getByRole, getUrl } = await renderScreen(<QualificationSkills />);
  const setup = getByRole("button", { name: "Setup" });
  await setup.click();
  await expect.poll(getUrl).toMatch(/^\/playbook\/.+from=%2Fsettings%2Fcustomers%2Fqualification/);
  const url = getUrl();
  await setup.click();
  // Each looks for a draft, and the first also for what has its name already.
  await expect.poll(() => sandbox.getPayloads("v1.0/workflows")).toHaveLength(3);
  await expect.element(setup).toHaveAttribute("aria-disabled", "false");
  expect(getUrl()).toBe(url);
  expect(await sandbox.getPayloads("workflow_platform/workflows")).toHaveLength(1);
});
