/*
 * Drives the mirrowe pages in a browser, with the real route modules and a sandbox that answers
 * requests. The tests act through rows, menus and dialogs, then look at the screen, the URL or,
 * through the stories client, the stored data. Failures are planned with `failOnce` just ahead of
 * the request that should fail, so the order of the calls matters.
 */
import { beforeEach, expect, test } from "vitest";
import { userEvent } from "vitest/browser";
import { getConfig } from "@/foundation/config/config.instance";
import { unwrap } from "@/foundation/http/api-client";
import { mirroweStoriesClient } from "@/services/mirrowe/stories.instance";
import { openWorkspace, renderScreen, routeOf, sandbox, Teammate } from "@/testing/render-screen";
import * as hostedPage from "./hosted-mirrowe.route";
import * as hostedLayout from "./hosted-mirrowes-layout.route";
import * as list from "./mirrowes.route";
import * as layout from "./mirrowes-layout.route";

/**
 * Two children have an empty path: the list takes `/team/mirrowes` itself, and the hosted layout
 * takes the deeper paths through its `*` child. `/ai-agents` is a bare text that gives the
 * redirect somewhere to land.
 */
const routes = [
  routeOf("/team/mirrowes", layout, [routeOf("", list), routeOf("", hostedLayout, [routeOf("*", hostedPage)])]),
  { path: "/ai-agents", element: "AI agents" },
];

beforeEach(() => openWorkspace());

async function openList() {
  const screen = await renderScreen(routes, { at: "/team/mirrowes" });
  // A locator searches anew at each use, so `row` still works after the table has rendered again.
  const row = (name: string) => screen.getByRole("row", { name });
  // Waits for a known row, so that a test starts from the loaded list and not from the skeleton.
  await expect.element(row("Delivery questions")).toBeVisible();
  return {
    ...screen,
    row,
    async choose(name: string, action: string) {
      await row(name).getByRole("button", { name: "Open actions menu" }).click();
      await screen.getByText(action, { exact: true }).click();
    },
  };
}

/**
 * The fault is used up by one matching request, so the same press can fail first and succeed when
 * repeated.
 */
const failOnce = (id = "") => sandbox.setFaults({ fail: [{ match: id, status: 400, times: 1 }] });
/**
 * Asks the backend instead of the screen, which shows that a change was really saved. It matches
 * the current name, so a renamed story is found only by its new one.
 */
const findStory = async (name: string) =>
  (await unwrap(mirroweStoriesClient().list())).find((bot) => bot.name === name);

test("a bot in the live chat alone is switched in its row, one with several channels in a dialog", async () => {
  const { row, getByRole, getByText, getUrl } = await openList();
  await row("Delivery questions").getByRole("switch").click({ force: true });
  await expect.element(row("Delivery questions")).toHaveTextContent("Offline");
  expect((await findStory("Delivery questions"))?.channels).toMatchObject([{ enabled: false }]);
  // The button is disabled only for a story without channels, so this is the row that covers that
  // case.
  await expect.element(row("Repotting workshop").getByRole("button", { name: "Offline" })).toBeDisabled();

  await row("Opening hours").getByRole("button", { name: "Online" }).click();
  // The lookup finishes before the fault is set and so can't use it up. The fault is tied to the
  // second channel, whose switch is pressed next.
  await failOnce((await findStory("Opening hours"))?.channels[1]?.id);
  const messenger = getByRole("switch", { name: "Birch & Bloom is enabled" });
  await messenger.click({ force: true });
  await expect.element(getByRole("dialog", { name: "Edit mirrowe status modal" })).toBeVisible();
  await expect.element(getByText("Couldn't change the channel's status.")).toBeVisible();
  // The channel starts out disabled, so an unchecked switch shows that the failed change left
  // nothing behind.
  await expect.element(messenger).not.toBeChecked();
  await messenger.click({ force: true });
  await expect.element(messenger).toBeChecked();
  // Had a press on a control reached the row, the bot's own page would be open now.
  expect(getUrl()).toBe("/team/mirrowes");
});

test("a failed change keeps its dialog and the typed name, and the list follows a successful one", async () => {
  const { row, choose, getByRole, getByText, getByLabelText } = await openList();
  // Taken before the rename, as the old name finds nothing afterwards. The id stays the same and
  // serves for the failed deletion too.
  const id = (await findStory("Opening hours"))?.id;
  await choose("Opening hours", "Rename");
  // The keyboard types into whatever has the focus, so the field must have it first.
  await expect.element(getByLabelText("Mirrowe name")).toHaveFocus();
  await userEvent.keyboard("When we are open");
  await failOnce(id);
  await getByRole("button", { name: "Save changes" }).click();
  await expect.element(getByText("Couldn't update mirrowe.")).toBeVisible();
  await getByRole("button", { name: "Save changes" }).click();
  await expect.element(getByText("Mirrowe updated.")).toBeVisible();

  await choose("When we are open", "Delete");
  await failOnce(id);
  const confirm = getByRole("button", { name: "Delete mirrowe" });
  await confirm.click();
  await expect.element(getByText("Couldn't delete mirrowe.")).toBeVisible();
  await confirm.click();
  await expect.poll(() => row("When we are open").query()).toBeNull();
  expect(await findStory("When we are open")).toBeUndefined();
});

test("the old builder opens an old bot, where there is one", async () => {
  getConfig().web.mirrowe = "";
  const { row, choose, getUrl } = await openList();
  await row("Thank-you voucher").getByText("Thank-you voucher").click();
  // For a story of the old version, `open` never navigates inside the app, so the URL is the same.
  expect(getUrl()).toBe("/team/mirrowes");
  // The menu ignores the version and reaches the dashboard even for this bot.
  await choose("Thank-you voucher", "Edit");
  await expect.poll(getUrl).toMatch(/^\/team\/mirrowes\/dashboard\/\w+$/);
});

test("the builder's frame shows the page's path, and the list is up to date after it", async () => {
  const { row, getByRole, getUrl, router } = await openList();
  await getByRole("button", { name: "New mirrowe" }).click();
  await expect.poll(getUrl).toBe("/team/mirrowes/stories/create");
  await expect.poll(() => document.querySelector("iframe")?.src).toContain("/stories/create?theme=");
  const bot = await findStory("Opening hours");
  // Goes straight to the backend, past the app's own update functions, as a change made in the
  // frame would. The list can only learn of it because the hosted page invalidates the stories
  // when it unmounts.
  await unwrap(mirroweStoriesClient().update(bot?.id ?? "", { name: "Renamed in the frame" }));
  await router.navigate("/team/mirrowes");
  await expect.element(row("Renamed in the frame")).toBeVisible();
});

test("a list that can't be loaded says so", async () => {
  // Set before rendering, since the route's loader asks for the stories as the page opens.
  await failOnce("zidevaz/stories");
  const { getByRole, getByText } = await renderScreen(routes, { at: "/team/mirrowes" });
  await expect.element(getByText("An unexpected error occurred.")).toBeVisible();
  await expect.element(getByRole("button", { name: "Retry" })).toBeVisible();
});

test("only those with a role in the bot product get in", async () => {
  // Opens the workspace a second time, after `beforeEach`, now as a teammate who lacks the
  // permission.
  await openWorkspace({ as: Teammate.Agent });
  const { getUrl } = await renderScreen(routes, { at: "/team/mirrowes" });
  await expect.poll(getUrl).toBe("/ai-agents");
});
