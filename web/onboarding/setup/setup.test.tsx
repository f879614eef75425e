/*
 * Runs the whole wizard against a sandboxed backend and checks where it ends and what was sent.
 * The routes stand in simple headings for the start page and the checklist, so a redirect shows as
 * a heading. Faults set on the sandbox make single endpoints fail in the middle of a run, and have
 * to be cleared before the part that should succeed.
 */
import { expect, test } from "vitest";
import { organizationQuery } from "@/services/accounts/organizations/organizations.get";
import { getOnboardingProgressData } from "@/services/onboarding/progress.get";
import { openWorkspace, renderScreen, routeOf, sandbox, Teammate } from "@/testing/render-screen";
import { SetupCompletionRetry } from "./flow/SetupCompletionRetry";
import { createSetupStorage } from "./flow/setup-storage";
import * as setupRoute from "./setup.route";

const routes = [
  routeOf("/onboarding/setup", setupRoute),
  { path: "/", element: <h1>Start page</h1> },
  { path: "/onboarding/list", element: <h1>Checklist</h1> },
];
const openSetup = (width?: number) => renderScreen(routes, { at: "/onboarding/setup", width });

// An agent is turned away by the permission check, while the owner passes it and is redirected
// because there is no set-up left to load.
test.each([
  [Teammate.Agent, "Start page"],
  [Teammate.Owner, "Checklist"],
])("when nothing is left to set up, %s gets to the %s", async (as, heading) => {
  await openWorkspace({ as });
  const screen = await openSetup();
  await expect.element(screen.getByRole("heading", { name: heading })).toBeVisible();
});

test("refused answers still decide which steps follow, and are sent before the set-up is completed", async () => {
  await openWorkspace({ workspace: "new" });
  const screen = await openSetup(390);
  const goOn = (name: string) => screen.getByRole("button", { name, exact: true }).click();
  await goOn("Next");
  await screen.getByRole("radio", { name: "Qualify more leads" }).click();
  // From here on each save of an answer fails, yet the wizard has to move on with what was
  // entered.
  await sandbox.setFaults({ fail: [{ match: "ruxa-onboarding/api/configuration", status: 500 }] });
  await goOn("Next");
  await screen.getByRole("button", { name: "Telegram", exact: true }).click();
  // With Telegram alone this is the last step, so the button reads "Finish"; adding email below
  // turns it back into "Next".
  await expect.element(screen.getByRole("button", { name: "Finish" })).toBeVisible();

  // Email needs a step of its own, which a narrow window shows too.
  await screen.getByRole("button", { name: "Email", exact: true }).click();
  await goOn("Next");
  await expect.element(screen.getByRole("heading", { name: "Set your name" })).toBeVisible();
  await sandbox.setFaults({});
  await screen.getByRole("textbox").fill("Birch & Bloom");
  await goOn("Finish");
  await expect.element(screen.getByRole("heading", { name: "Checklist" })).toBeVisible();
  // The last payload has to carry the intent and the channels, although their own saves were
  // refused earlier.
  expect((await sandbox.getPayloads("ruxa-onboarding/api/configuration")).at(-1)).toMatchObject({
    intent: "leads",
    channels: { email: true, telegram: true, quintaro: false },
  });
});

test("a set-up that can't be completed ends all the same, and is completed when the page next starts", async () => {
  await openWorkspace({ workspace: "new" });
  const { organization_id } = await organizationQuery.ensure();
  // Has to be stored before the page opens: with `goal` as the last step, the wizard starts at the
  // channels. The storage belongs to one organization, hence the id.
  createSetupStorage(organization_id).setLastStepKey("goal");
  const screen = await openSetup(390);
  await screen.getByRole("button", { name: "Telegram", exact: true }).click();
  // Only the progress endpoint fails, so the channels are saved and just the completion is
  // refused.
  await sandbox.setFaults({ fail: [{ match: "ruxa-onboarding/api/progress", status: 500 }] });
  await screen.getByRole("button", { name: "Finish" }).click();
  await expect.element(screen.getByRole("alert")).toHaveTextContent("Couldn't complete setup.");
  await expect.element(screen.getByRole("heading", { name: "Checklist" })).toBeVisible();

  await sandbox.setFaults({});
  // Rendering the retry component alone plays the part of the next page start.
  await renderScreen(<SetupCompletionRetry />);
  // Polled, since the retry finishes some time after the render.
  await expect.poll(getOnboardingProgressData).toMatchObject({ setup_completed: true, setup_owner_completed: true });
  expect(createSetupStorage(organization_id).getFailedCompletion()).toBeNull();
});
