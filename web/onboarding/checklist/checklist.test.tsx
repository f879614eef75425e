/*
 * Runs the real route in a browser against a sandbox, and checks what users see. Each test starts
 * from a new workspace, then injects faults, connects channels or starts chats. Changes made in
 * the sandbox behind an open page show up once the queries are invalidated.
 */
import { beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import { queryClient } from "@/foundation/query/query-client.instance";
import { openWorkspace, renderScreen, routeOf, sandbox, Teammate } from "@/testing/render-screen";
import * as checklist from "./checklist.route";

const open = (search = "") =>
  renderScreen([routeOf("/onboarding/list", checklist)], { at: `/onboarding/list${search}` });

/**
 * Matches part of an item's text, so a step is found whatever else its card shows.
 */
const step = (name: string) => page.getByRole("listitem").filter({ hasText: name });
const tab = (name: string) => page.getByRole("button", { name, exact: true });

beforeEach(() => openWorkspace({ workspace: "new" }));

test("one step is open at a time, and a skipped one makes room for the next", async () => {
  await open();
  const train = page.getByRole("button", { name: "Train AI Agent with knowledge" });
  const domain = page.getByRole("button", { name: "Connect your domain" });
  await expect.element(train).toHaveAttribute("aria-expanded", "true");
  // CreateAccountStep passes nothing but a title, so there is nothing to expand and no button.
  await expect.element(page.getByRole("button", { name: /Create Ruxo account/ })).not.toBeInTheDocument();

  await domain.click();
  await expect.element(train).toHaveAttribute("aria-expanded", "false");
  // The fault hits a single request: the first click on Skip shows the error, and the second goes
  // through.
  await sandbox.setFaults({ fail: [{ match: "progress", status: 400, times: 1 }] });
  const skip = step("Connect your domain").getByRole("button", { name: "Skip", exact: true });
  await skip.click();
  await expect.element(page.getByText("Couldn't skip the step. Try again.")).toBeVisible();
  await skip.click();
  await expect.element(step("Connect your domain").getByText("Skipped")).toBeVisible();
  await expect.element(skip).not.toBeInTheDocument();
  // With the skipped step out of the way, the training step is open again, as it is still to be
  // done.
  await expect.element(train).toHaveAttribute("aria-expanded", "true");
});

test("a plain agent isn't asked to do what only admins may", async () => {
  await openWorkspace({ as: Teammate.Agent });
  await open("?tab=get-started");
  await expect.element(step("Create Ruxo account")).toBeVisible();
  await expect.element(page.getByRole("list", { name: "Steps" }).getByRole("listitem")).toHaveLength(1);
});

test("a tab that has failed returns when it is reloaded", async () => {
  // Without a number of times the fault lasts until it is cleared below, so the content can't
  // recover before Reload is clicked.
  await sandbox.setFaults({ fail: [{ match: "api/configuration", status: 500 }] });
  await open();
  await expect.element(page.getByText("Can't load this view")).toBeVisible();
  await sandbox.setFaults({});
  await page.getByRole("button", { name: "Reload" }).click();
  await expect.element(page.getByText("Train AI Agent with knowledge")).toBeVisible();
});

test("a first channel leaves the open tab alone", async () => {
  await open();
  await expect.element(page.getByText("Train AI Agent with knowledge")).toBeVisible();
  await sandbox.connectChannel("messenger");
  await queryClient().invalidateQueries();
  // Time for the new stage to render.
  await new Promise((resolve) => setTimeout(resolve, 100));
  // The workspace is now in reach-first-goal, but the default tab is the stage at the last
  // navigation, and there has been none since. The page follows a change of stage by itself only
  // from reach-first-goal to keep-growing.
  await expect.element(tab("Get started")).toHaveAttribute("aria-pressed", "true");
});

test("the first goal opens the next tab for those who watch it", async () => {
  // Connected before the page opens, so that it starts on the second tab, the only one that gives
  // way to the next.
  await sandbox.connectChannel("messenger");
  const { getUrl } = await open();
  await expect.element(tab("Reach first goal")).toHaveAttribute("aria-pressed", "true");
  // Three customers are the fewest that lead to keep-growing; with two the stage would stay as it
  // is.
  for (const name of ["Ada", "Ben", "Cleo"]) await sandbox.startChat({ name, text: "Hi" });
  await queryClient().invalidateQueries();
  await expect.element(tab("Keep growing")).toHaveAttribute("aria-pressed", "true");
  expect(getUrl()).toBe("/onboarding/list?tab=keep-growing");
});
