/*
 * Checks the growth tabs on two levels. The tables call getGoalBannerAction and getDefaultGoal
 * directly to pin down the order of their rules and the fallback. The other tests render whole
 * tabs and go through links, buttons and menus by their accessible names, so a changed label
 * breaks them as well. Where a test needs a certain workspace or role, openWorkspace has to finish
 * before the screen is rendered.
 */
import { expect, test } from "vitest";
import { renderScreen, sandbox, Teammate } from "@/testing/render-screen";
import { openWorkspace } from "@/testing/workspace";
import { getGoalBannerAction } from "./goal-banner-action";
import { KeepGrowingTab } from "./KeepGrowingTab";
import { getDefaultGoal } from "./keep-growing-cards";
import { ReachFirstGoalTab } from "./ReachFirstGoalTab";

/**
 * A live channel and nothing else, which leads to the inbox. Each row below states only where it
 * differs.
 */
const LIVE = {
  hasReachedGoal: false,
  hasLiveChannel: true,
  isWidgetInstalled: false,
  visitorsOnline: 0,
  isEmailOnly: false,
};

// The first two rows set two facts at once to show which one wins: a missing channel over a
// reached goal, and a reached goal over an installed widget.
test.each([
  [{ hasLiveChannel: false, hasReachedGoal: true }, "Connect channel", "/settings/channels"],
  [{ hasReachedGoal: true, isWidgetInstalled: true }, "Keep growing", "/onboarding/list?tab=keep-growing"],
  [{ isWidgetInstalled: true, visitorsOnline: 1 }, "View 1 visitor online", "/customers/real-time/all"],
  [{ isWidgetInstalled: true }, "View 0 visitors online", "/customers/real-time/all"],
  [{ isEmailOnly: true }, "Go to inbox", "/inbox/tickets/all"],
  [{}, "Go to inbox", "/inbox"],
])("with %o the first goal's next action is %s", (facts, children, to) => {
  const action = getGoalBannerAction({ ...LIVE, ...facts });
  expect(action).toMatchObject({ children, to });
  // Looks for the key, not its value. This works because the one row that names visitorsOnline
  // sets it to 1; a row that named it with 0 would expect a dot that isn't there.
  expect(Boolean(action.iconSlot)).toBe("visitorsOnline" in facts);
});

// A missing intent and an unknown one both fall back to serving more customers.
test.each([
  [undefined, "serve-more-customers"],
  ["sales", "grow-sales"],
  ["leads", "qualify-more-leads"],
  ["something new", "serve-more-customers"],
])("an owner with the intent %s sees the goal %s first", (intent, goal) => {
  expect(getDefaultGoal(intent).key).toBe(goal);
});

test("recommends steps for another goal, without storing it", async () => {
  const screen = await renderScreen(<KeepGrowingTab />);
  const steps = screen.getByRole("region", { name: "Recommended next steps" });
  await expect.element(steps.getByRole("link", { name: "Create canned response" })).toBeVisible();
  // The trigger shows the goal in lower case, while the menu items keep the capital, hence the two
  // spellings in this test.
  await steps.getByRole("button", { name: "serve more customers" }).click();
  expect(screen.getByRole("menuitem").elements()).toHaveLength(2);
  await screen.getByRole("menuitem", { name: "Grow sales" }).click();
  await expect.element(steps.getByRole("button", { name: "grow sales" })).toBeVisible();
  // Clicked only after the trigger shows the new goal, so the link belongs to the cards for sales.
  await steps.getByRole("link", { name: "Set up campaign" }).click();
  expect(screen.router.state.location).toMatchObject({
    pathname: "/customers/campaigns/all",
    state: { referring_location: "onboarding_checklist" },
  });
});

test("leads a new workspace from its first channel to its first customers", async () => {
  await openWorkspace({ workspace: "new" });
  const screen = await renderScreen(<ReachFirstGoalTab />);
  await expect.element(screen.getByRole("link", { name: "Connect channel" })).toBeVisible();
  await expect.element(screen.getByText("Be where your customers are")).toBeVisible();
  // The incoming e-mail is what makes a channel active. The banner and the tile then have to
  // change on the screen that is already open, without a new render call.
  await sandbox.startTicket({ from: "ada@customer.example", text: "Where is my order?" });
  await expect.element(screen.getByRole("link", { name: "Go to inbox" })).toBeVisible();
  await expect.element(screen.getByText("1 channel active")).toBeVisible();
});

test("an agent is advised only what they may do", async () => {
  await openWorkspace({ as: Teammate.Agent });
  const screen = await renderScreen(
    <>
      <ReachFirstGoalTab />
      <KeepGrowingTab />
    </>,
  );
  // Waits until the cards are there. The checks below read the elements at once, so before this
  // they would find nothing and pass on an empty screen.
  await expect.element(screen.getByRole("link", { name: "Create canned response" })).toBeVisible();
  // Each name covers another way to hide a link: a filtered card, a tile that returns null, and a
  // figure drawn as a plain row.
  for (const name of ["Set up chat routing", /Reach customers on more channels/, /Active channels/])
    expect(screen.getByRole("link", { name }).elements()).toEqual([]);
  expect(screen.getByRole("button", { name: "Preview and customize" }).elements()).toEqual([]);
});
