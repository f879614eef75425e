/*
 * Runs the campaign list in a real browser against a sandbox backend, from the route tree down to
 * the stored payloads. A test opens a view, acts through visible controls and then checks the
 * cards, the URL or the requests that the sandbox received. Campaigns are known by their ids in
 * the sandbox's data, so a change to that data breaks the expected numbers. Where a test needs its
 * own teammate, environment or faults from the start, it opens the workspace before it renders,
 * and a fault for a single action is set just before that action.
 */
import { describe, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { unwrap } from "@/foundation/http/api-client";
import { greetingsClient } from "@/services/configuration/greetings/greetings.instance";
import { holdRequests } from "@/testing/hold-requests";
import { recordAnalytics } from "@/testing/record-analytics";
import { openWorkspace, renderScreen, routeOf, sandbox, Teammate } from "@/testing/render-screen";
import * as campaigns from "../campaigns.route";
import * as index from "../campaigns-index.route";
import * as edit from "../editor/edit-campaign.route";
import * as layout from "./campaigns-layout.route";
import * as list from "./campaigns-list.route";

const BASE = "/customers/campaigns";

/**
 * The layout has no path of its own, so both lists sit directly under the base. React Router ranks
 * the static "custom" above ":view", whatever their order. "add" renders nothing, since the tests
 * only check the URL that leads there.
 */
const routes = [
  routeOf(BASE, campaigns, [
    routeOf("", index),
    routeOf("", layout, [routeOf("custom", list), routeOf(":view", list)]),
    { path: "add", element: null },
    routeOf("edit/:id", edit),
  ]),
];

const getCards = () => [...document.querySelectorAll<HTMLElement>("[data-campaign-card]")];
/**
 * A card's element id is its campaign's id, and the result follows the order in the document, not
 * the position on the screen.
 */
const getCardIds = () => getCards().map(({ id }) => Number(id));
const button = (name: string) => page.getByRole("button", { name, exact: true });
const card = (name: string) => page.getByRole("group", { name, exact: true });
/**
 * The same text may appear more than once, and without first() a locator that matches several
 * elements would be rejected.
 */
const expectText = (text: string) => expect.element(page.getByText(text, { exact: true }).first()).toBeVisible();
const getMenuItems = () =>
  page
    .getByRole("menuitem")
    .elements()
    .map(({ textContent }) => textContent);
/**
 * Fails one matching request and lets the next through, so a test can repeat an action and see it
 * succeed.
 */
const failOnce = (match: string) => sandbox.setFaults({ fail: [{ match, status: 400, times: 1 }] });

/**
 * Waits for the first card, so it suits only views that hold at least one campaign and load
 * without an error.
 */
async function renderList(view: string) {
  const screen = await renderScreen(routes, { at: `${BASE}/${view}` });
  await expect.poll(getCards).not.toEqual([]);
  // The target is the URL without the base but with the hash, such as "/ongoing#3" after campaign
  // 3 has been started.
  return { ...screen, getTarget: () => screen.getUrl().replace(BASE, "") + screen.router.state.location.hash };
}

const openMenu = (name: string) => button(`More actions for ${name}`).click();

async function act(name: string, action: string) {
  await openMenu(name);
  await page.getByRole("menuitem", { name: action, exact: true }).click();
}

describe("the list", () => {
  test("deals the newest campaigns across the columns, and Tab follows that order", async () => {
    const { getTarget } = await renderList("");
    expect(getTarget()).toBe("/all");
    // Ten campaigns in three columns: 10, 9 and 8 form the top row, 7, 6 and 5 the next. The
    // document holds one column after the other, hence 10, 7, 4, 1 first.
    expect(getCardIds()).toEqual([10, 7, 4, 1, 9, 6, 3, 8, 5, 2]);
    const getFocusedCard = () => document.activeElement?.closest("[data-campaign-card]")?.id;

    document.getElementById("9")?.focus();
    // Tabs until the focus leaves the card, however many controls it holds. The next card must be
    // 8, the next newest, although 6 follows 9 in the document.
    while (getFocusedCard() === "9") await userEvent.tab();
    expect(document.activeElement?.id).toBe("8");
    await userEvent.tab({ shift: true });
    // Going backwards enters card 9 at its last control, the report link, which may appear only
    // once the card is active.
    await expect.poll(() => document.activeElement?.ariaLabel).toBe("View campaign report");
    expect(getFocusedCard()).toBe("9");

    // The first Tab goes from the report link to card 8 itself, the second to its menu button.
    // Enter must open the menu without also reaching the card, which would open the editor and
    // change the URL.
    await userEvent.tab();
    await userEvent.tab();
    await userEvent.keyboard("{Enter}");
    await expect.poll(getMenuItems).toEqual(["Edit", "Change name", "Duplicate", "Start", "Delete"]);
    expect(getTarget()).toBe("/all");
  });

  test("cuts the conditions to three rows and counts the rest", async () => {
    await renderList("inactive");
    const more = card("Edit campaign: Call us about large orders")
      .getByText(/^\+\d+$/)
      .element();
    const shown = [...(more.closest("[class*=_tags_]:not([class*=more])")?.children ?? [])] as HTMLElement[];
    // Tags on the same row share an offsetTop, so the number of distinct values is the number of
    // rows.
    expect(new Set(shown.map(({ offsetTop }) => offsetTop)).size).toBe(3);
    // One of the children is the counter, so it is subtracted before the hidden conditions are
    // added: five children with "+3" make 4 + 3 = 7.
    expect(shown.length - 1 + Number(more.textContent)).toBe(7);
  });

  test("filters by name and team, and clearing keeps the table", async () => {
    await renderList("all");
    // The capitals show that the search ignores case.
    await page.getByLabelText("Search campaigns").fill("WELCOME");
    await expect.poll(getCardIds).toEqual([9, 1]);
    await button("List view").click();
    await page.getByRole("combobox", { name: "Team" }).click();
    await page.getByRole("option", { name: "Sales" }).click();
    await expectText("No matching campaigns found");
    await button("Clear filters").click();
    // A screen reader reads a row's name by the same id as a link finds the row.
    const getNamedRows = () =>
      [...document.querySelectorAll("tbody tr[id]")].filter((row) => row.ariaLabelledByElements?.[0] === row);
    // All ten campaigns are back, and as table rows, so clearing the filters has not reset the
    // view to the grid.
    await expect.poll(() => getNamedRows().length).toBe(10);
  });

  test("keeps its filters while a campaign is edited, unless they would hide it afterwards", async () => {
    const { router } = await renderList("all");
    const search = page.getByLabelText("Search campaigns");
    await search.fill("plant");
    await button("List view").click();
    async function publishAs(name: string, oldName: string) {
      // Navigating through the router keeps the app running. A page load would lose whatever is
      // held in memory and prove nothing about the filters.
      await router.navigate(`${BASE}/edit/2`);
      await button(oldName).click();
      await page.getByLabelText("Campaign name").fill(name);
      await userEvent.keyboard("{Enter}");
      await button("Publish").click();
    }
    await publishAs("Plant helper", "Help with the olive tree");
    await expect.element(search).toHaveValue("plant");
    await expect.element(page.getByRole("row", { name: "Plant helper" })).toBeVisible();
    // "Plant helper" still matches the search for "plant", but "Fern helper" doesn't, so this time
    // the search has to be emptied for the row to show.
    await publishAs("Fern helper", "Plant helper");
    await expect.element(search).toHaveValue("");
    await expect.element(page.getByRole("row", { name: "Fern helper" })).toBeVisible();
  });

  test("shows the campaigns when their figures fail, and an error when they fail themselves", async () => {
    await openWorkspace();
    await sandbox.setFaults({ fail: [{ match: "campaigns_conversion", status: 403 }] });
    await renderList("scheduled");
    // The figures show on an active card, so the pointer has to rest on it first.
    await card("Edit campaign: Free delivery week").hover();
    await expectText("Data unavailable right now");

    await openWorkspace();
    await sandbox.setFaults({ fail: [{ match: "list_greetings", status: 403 }] });
    // Renders directly, because renderList would wait for cards that never come.
    await renderScreen(routes, { at: `${BASE}/all` });
    await expectText("You don't have access to this page");
  });

  test("an agent manages only the campaigns of their own teams", async () => {
    await openWorkspace({ as: Teammate.Agent });
    const { getTarget } = await renderList("ongoing");
    // The card is aria-disabled, so the click is forced instead of waiting for it to become
    // enabled. The unchanged URL below shows that it did nothing.
    await card("Campaign: Plant doctor (read-only)").click({ force: true });
    await expect.element(button("More actions for Plant doctor")).toHaveAttribute("aria-disabled", "true");
    await expect.element(button("Campaign settings")).not.toBeInTheDocument();
    expect(getTarget()).toBe("/ongoing");

    await button("New campaign").click();
    await button("Greet first-time visitors").click();
    await expect.poll(getTarget).toBe("/add?templateId=welcome-new-visitors&category=welcome&groupId=1");
  });

  test("the multiple campaigns switch shows what is stored", async () => {
    await renderList("ongoing");
    await button("Campaign settings").click();
    const toggle = page.getByRole("switch", { name: "Multiple campaigns" });
    await expect.element(toggle).toBeChecked();
    await failOnce("update_license_properties");
    await toggle.click();
    await expectText("Failed to update campaign settings. Please try again.");
    // The switch must be on again after the failed update. The fault is then used up, so the
    // second click turns it off.
    await expect.element(toggle).toBeChecked();
    await toggle.click();
    await expectText("Multiple campaigns disabled");
    await expect.element(toggle).not.toBeChecked();
  });
});

describe("actions", () => {
  test("starting sends only the status, clears a past end, and survives a failed read-back", async () => {
    const { getTarget } = await renderList("inactive");
    // Only reading the campaign after the update fails. The update itself succeeds, so the user
    // must still be led to the campaign in its new list.
    await failOnce("get_greeting");
    await act("Spring sale", "Start");
    await expect.poll(getTarget).toBe("/ongoing#3");
    // An exact match: any further field in the payload, such as the name, would fail the test.
    expect(await sandbox.getPayloads("update_greeting")).toEqual([
      { id: 3, active: true, active_from: "", active_until: "" },
    ]);
    await expect.poll(getCardIds).toContain(3);
  });

  test("starting the last inactive AI campaign says that no AI agent will send it, unless it fails", async () => {
    await openWorkspace();
    // Activates 3 and 8 and deactivates 10, which leaves 10 as the only campaign in the inactive
    // list.
    for (const id of [3, 8, 10]) await unwrap(greetingsClient().update(id, { active: id !== 10 }));
    const getEvents = recordAnalytics();
    await renderList("inactive");
    const name = "Answer purchase questions";
    await expect.element(page.getByLabelText(`Campaign: ${name} (requires an active AI agent)`)).toBeVisible();
    await failOnce("update_greeting");
    await act(name, "Start");
    await expectText("Failed to start campaign.");
    await act(name, "Start");
    await expectText("Campaign is on, waiting for AI Agent");
    await button("Maybe later").click();
    // The failed attempt is reported as well, hence two "start" events before the notice. The
    // lengths must match too, so an extra event would fail the test.
    expect(getEvents("campaignsActionCompleted")).toMatchObject(
      ["start", "start", "ai_agent_off_notice", "ai_agent_off_dismissed"].map((action) => ({ action })),
    );
    await openMenu(name);
    await expect.poll(getMenuItems).toEqual(["Change name", "Deactivate"]);
  });

  test("a copy is inactive and made once; a late one doesn't pull the user back", async () => {
    const { getTarget, router } = await renderList("ongoing");
    await act("Plant doctor", "Duplicate");
    await button("Continue").click();
    // The existing ids end at 10, so the first copy gets 11.
    await expect.poll(getTarget).toBe("/inactive#11");

    // Keeps the second copy pending, so that its placeholder and the disabled menu item can be
    // seen and the user can leave before it is done.
    const release = holdRequests(/create_greeting/);
    await act("Spring sale", "Duplicate");
    await expect.element(page.getByTestId("campaign-placeholder")).toBeVisible();
    await openMenu("Spring sale");
    await expect.element(page.getByRole("menuitem", { name: "Duplicate" })).toBeDisabled();
    await router.navigate(`${BASE}/all`);
    await release();
    await expect.element(page.getByTestId("campaign-placeholder")).not.toBeInTheDocument();
    expect(getTarget()).toBe("/all");
    // Exactly two requests, so neither copy was created twice.
    expect(await sandbox.getPayloads("create_greeting")).toMatchObject([
      { name: "Copy of Plant doctor", active: false },
      { name: "Copy of Spring sale", active: false },
    ]);
  });

  test("renaming refuses a taken name and keeps the input after a failure", async () => {
    await renderList("inactive");
    await act("Spring sale", "Change name");
    const field = page.getByRole("textbox", { name: "Campaign name" });
    // Differs from "Plant doctor" only in case, and that campaign is not in the inactive list: the
    // check ignores case and looks beyond the visible cards.
    await field.fill("plant doctor");
    await expectText("A campaign with this name already exists");
    await expect.element(button("Save")).toBeDisabled();
    await field.fill("Autumn sale");
    await failOnce("update_greeting");
    await button("Save").click();
    await expectText("Failed to update campaign name");
    // Saves again without typing, which only works if the field still holds "Autumn sale".
    await button("Save").click();
    await expect.element(card("Edit campaign: Autumn sale")).toBeVisible();
    expect((await sandbox.getPayloads("update_greeting")).at(-1)).toEqual({ id: 3, name: "Autumn sale" });
  });

  test("a failed deletion stays open, and one that a colleague made first counts as done", async () => {
    await renderList("inactive");
    await act("Spring sale", "Delete");
    await failOnce("delete_greeting");
    await button("Delete campaign").click();
    await expectText("Failed to delete campaign.");
    // Deletes the campaign behind the open dialog's back, as a colleague would, so the next
    // attempt concerns a campaign that no longer exists.
    await unwrap(greetingsClient().delete(3));
    await button("Delete campaign").click();
    await expect.poll(getCardIds).toEqual([8]);
  });
});

test("with smart campaigns, the custom list holds the editable ones and keeps its status in the URL", async () => {
  await openWorkspace({ environment: "labs" });
  const { getTarget } = await renderList("custom?status=scheduled");
  expect(getCardIds()).toEqual([7]);
  await page.getByRole("combobox", { name: "Status" }).click();
  await page.getByRole("option", { name: "Inactive" }).click();
  await expect.poll(getTarget).toBe("/custom?status=inactive");
  await act("Spring sale", "Start");
  // The status filter is dropped from the URL, because campaign 3 is no longer inactive and the
  // filter would hide it.
  await expect.poll(getTarget).toBe("/custom#3");
  // Without a filter the list holds 1 to 8, but not 9 and 10. A plain sort() compares numbers as
  // text, which is harmless for single digits.
  await expect.poll(() => getCardIds().sort()).toEqual([1, 2, 3, 4, 5, 6, 7, 8]);

  await button("New campaign").click();
  await button("Recover carts").click();
  await expect.element(button("Greet first-time visitors")).not.toBeInTheDocument();
  // Starts from a known template, so that one Tab reaches the next one in the category and Enter
  // picks it.
  document.getElementById("prevent-cart-abandonment")?.focus();
  await userEvent.tab();
  await userEvent.keyboard("{Enter}");
  await expect.poll(getTarget).toBe("/add?templateId=convert-returning-carts&category=checkout&groupId=0");
});
