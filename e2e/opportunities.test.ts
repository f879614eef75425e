/*
 * Tests the launch of campaigns from the shopping opportunities above the live traffic list, and
 * from the campaigns page in the labs environment. The pages show whether a campaign runs, while
 * the sandbox's log shows how many requests that took, which is how a duplicate is found. Faults
 * and delays are set just before the step that they should hit, because lost responses, double
 * clicks and outdated pages are the cases where a second campaign could arise.
 */
import type { Page } from "@playwright/test";
import { type SandboxControl, Teammate } from "../sandbox/testing/control-client";
import { expect, test } from "./support/test";

const TRAFFIC = "customers/real-time/all";

const getPanel = (page: Page) => page.getByRole("region", { name: "Shopping opportunities" });
const getSwitch = (page: Page, name: string) => page.getByRole("switch", { name });

/**
 * Returns the payloads in the order of the log. A request that was answered with an error is
 * included, so a failed try counts too.
 */
const listRequests = async (sandbox: SandboxControl, action: string) =>
  (await sandbox.getLog()).filter(({ name }) => name.endsWith(action)).map(({ payload }) => payload);

async function showTiles(page: Page): Promise<void> {
  await page.goto(TRAFFIC);
  // The panel closes again if the visitors come after more than five seconds.
  await expect(page.getByRole("row").filter({ hasText: "Isabel Ferreira" })).toBeVisible();
  await getPanel(page).getByRole("button", { name: "View all" }).click();
}

test("an opportunity narrows the list, and its campaign is launched once, after a failure", async ({
  agentPage: page,
  sandbox,
}) => {
  const url = "https://birchandbloom.example/products/fern";
  const cart = [{ title: "Fern", price: 150_000 }];
  await sandbox.call("POST", "visitors", { name: "Vera Lind", url, cart, seconds_ago: 200 });
  await showTiles(page);
  const panel = getPanel(page);
  await panel.getByRole("button", { name: "Evaluating a product", exact: true }).click();
  await expect(page.getByText("1 customer", { exact: true })).toBeVisible();
  await page.reload();
  await expect(page.getByRole("row").filter({ hasText: "Vera Lind" })).toBeVisible();
  // The cart holds 150,000, yet $99,999.99 is expected, so this also covers the upper limit of the
  // amount. The figures and labels have no spaces between them.
  await expect(panel).toContainText("$99,999.99Revenue at stake1Shoppers now");

  const dialog = page.getByRole("dialog", { name: "Evaluating a product" });
  // Runs once for the failure and once for the success, so the dialog has to open in the same
  // state both times. Choosing the team disables the switch, which fits the "0" for is_ai_campaign
  // in the expected request.
  async function launch() {
    await panel.getByRole("button", { name: "Preview and launch" }).click();
    await expect(dialog.getByRole("switch")).toBeChecked();
    await dialog.getByRole("combobox", { name: "Team" }).click();
    await page.getByRole("option", { name: "Sales" }).click();
    await expect(dialog.getByRole("switch")).toBeDisabled();
    await dialog.getByRole("button", { name: "Launch campaign" }).dblclick();
    await expect(dialog).toBeHidden();
  }
  // The delay keeps the first request open while the second half of the double click arrives. The
  // failure is used up after one match, so the second launch goes through.
  await sandbox.setFaults({ delay_ms: 100, fail: [{ match: "create_greeting", status: 500, times: 1 }] });
  await launch();
  await expect(page.getByText("Failed to create campaign")).toBeVisible();
  await launch();
  await expect(panel).toContainText("Potential revenue");
  const properties = {
    use_case: "USE_CASE_ANSWER_PRODUCT_QUESTIONS",
    created_via: "opportunities",
    is_ai_campaign: "0",
  };
  // Two launches with two clicks each may leave just two entries, as the arrays must be equally
  // long. The empty object stands for the failed try, whatever it contained.
  expect(await listRequests(sandbox, "create_greeting")).toMatchObject([{}, { group: 1, active: true, properties }]);

  await panel.getByRole("button", { name: "View campaign" }).click();
  await expect(page.getByRole("group", { name: /^Campaign: Answer product questions/ })).toBeInViewport();
});

test("a tile never doubles a campaign whose response was lost, or that a colleague has launched", async ({
  agentPage: page,
  openAs,
  sandbox,
}) => {
  const colleague = await openAs(Teammate.Admin);
  const name = "Comparing products campaign";
  // Both pages load before the campaign exists, so the colleague's page is out of date once the
  // other one has launched it.
  await Promise.all([showTiles(page), showTiles(colleague)]);
  await expect(getSwitch(colleague, name)).toBeEnabled();
  await page.route("**/create_greeting", async (route) => {
    // The request does reach the sandbox and creates the campaign; only then is the response
    // dropped. The page sees a failed request and has to find out that the campaign exists.
    await route.fetch();
    await route.abort();
  });
  await getSwitch(page, name).click();
  await expect(getSwitch(page, name)).toBeChecked();
  await expect(page.getByText("Campaign created")).toBeVisible();

  // The colleague's switch still looks off, so this click asks for a campaign that is already
  // there and must end in a notice.
  await getSwitch(colleague, name).click();
  await expect(colleague.getByText("This team already has this campaign.")).toBeVisible();
  // From here on the switch knows the existing campaign, so it is stopped and started without
  // creating another.
  await getSwitch(colleague, name).click();
  await expect(getSwitch(colleague, name)).not.toBeChecked();
  await getSwitch(colleague, name).click();
  await expect(getSwitch(colleague, name)).toBeChecked();
  expect(await listRequests(sandbox, "create_greeting")).toHaveLength(1);
});

test("capture creates the missing campaigns and restarts stopped ones, but nothing without the list", async ({
  agentPage: page,
  sandbox,
}) => {
  // Without a number of times, the list keeps failing until the faults are replaced below.
  await sandbox.setFaults({ fail: [{ match: "list_greetings", status: 400 }] });
  await showTiles(page);
  const capture = getSwitch(page, "Capture opportunities");
  await expect(getPanel(page).getByRole("alert")).toBeVisible();
  // While the list is unknown, a tile can't tell whether its campaign exists, so it offers no
  // switch.
  await expect(getPanel(page).getByRole("switch")).toHaveCount(0);
  await capture.click();
  await expect(page.getByText("Some campaigns couldn't be started.")).toBeVisible();
  await sandbox.setFaults({});
  await page.getByRole("button", { name: "Try again" }).click();
  await capture.click();
  await getSwitch(page, "Looking for help campaign").click();
  // All eight campaigns have to be off here, so that capture has every one of them to start.
  await expect(getPanel(page).getByRole("switch", { checked: false })).toHaveCount(8);

  await sandbox.setFaults({ delay_ms: 100 });
  await capture.dblclick();
  await expect(getPanel(page).getByRole("switch", { checked: true })).toHaveCount(8);
  // Eight switches are on after seven creations, so one campaign was restarted instead of created.
  // A double click that counted twice during the delay would show up as more.
  expect(await listRequests(sandbox, "create_greeting")).toHaveLength(7);
  await page.reload();
  await expect(capture).toBeChecked();
});

test("a plain agent can't turn capture on", async ({ openAs }) => {
  const page = await openAs(Teammate.Agent);
  await page.goto(TRAFFIC);
  await page.getByRole("button", { name: "Skip" }).click();
  await expect(async () => {
    // The pointer leaves first, because a tooltip opens as the pointer enters; hovering again on
    // the same spot might not trigger it.
    await page.mouse.move(0, 0);
    await getSwitch(page, "Capture opportunities").hover();
    await expect(page.getByText("Only an administrator can change this.")).toBeVisible({ timeout: 2000 });
  }).toPass();
  await expect(getSwitch(page, "Capture opportunities")).toBeDisabled();
});

test.describe("with smart campaigns", () => {
  test.use({ environment: "labs" });

  test("a campaign is enabled, republished, stopped and started again for a team", async ({
    agentPage: page,
    sandbox,
  }) => {
    await page.goto("customers/campaigns");
    const block = page.getByRole("article", { name: "Comparing products" });
    await expect(block).toContainText("0matches in the last 7 days");
    await block.getByRole("button", { name: "Enable" }).click();
    const teams = block.getByRole("region", { name: "Teams that run Comparing products" });
    await expect(teams).toContainText("Waiting for the first display");
    const republish = block.getByRole("button", { name: "Republish" });
    // There is nothing to republish until a setting differs from the published one; the switch
    // below makes that difference.
    await expect(republish).toBeDisabled();
    await block.getByRole("switch").click();
    await republish.click();
    await expect(page.getByText("Campaign republished")).toBeVisible();
    await teams.getByRole("button", { name: /^More actions/ }).click();
    await page.getByRole("menuitem", { name: "Deactivate" }).click();
    await block.getByRole("button", { name: "Enable again" }).click();
    await expect(teams).toBeVisible();
    // Only "Enable" creates, with the AI setting at "1". Republishing sends "0", and stopping and
    // starting again are updates of the same campaign, so the order of the three entries follows
    // the clicks above.
    expect(await listRequests(sandbox, "create_greeting")).toMatchObject([{ properties: { is_ai_campaign: "1" } }]);
    expect(await listRequests(sandbox, "update_greeting")).toMatchObject([
      { active: true, properties: { is_ai_campaign: "0" } },
      { active: false },
      { active: true },
    ]);

    await page.getByRole("button", { name: "Leads" }).click();
    await expect(page.getByRole("article", { name: "Looking for help" })).toContainText("Requires an active AI Agent");
    await page.getByRole("button", { name: "Other" }).click();
    // Only the labels and their order are fixed; the figures may be any whole numbers.
    await expect(page.getByRole("region", { name: "Last 7 days" })).toContainText(/Displays\d+Interactions\d+Orders/);
    await page.getByRole("button", { name: /^More actions/ }).click();
    await page.getByRole("menuitem", { name: "Deactivate" }).click();
    await expect(getSwitch(page, "Personalize with AI Agent")).toBeDisabled();
    await page.getByRole("link", { name: "See full report" }).click();
    await expect(page.getByRole("heading", { level: 1 })).toHaveText(/Campaigns? conversion/);
    await expect(page.getByText("Welcome returning customers").first()).toBeVisible();
  });
});
