/*
 * Checks that settings reopen where they were left, that framed screens and the page agree on
 * their location, and that a plain agent can't reach hidden settings by address. The last test
 * compares the links that an owner and an agent are offered, then visits the difference as the
 * agent. The locators are looked up anew at each use, so they stay valid across navigations and
 * reloads.
 */
import type { Page } from "@playwright/test";
import { listSettingsItems, settingsNavigation } from "../web/routing/settings/settings-navigation";
import { expect, Teammate, test } from "./support/test";

test("a domain is connected through its DNS provider, and the settings reopen where they were left", async ({
  agentPage: page,
}) => {
  await page.goto("inbox/chats/all");
  await page.getByTestId("settings-nav-item").click();
  await page.getByTestId("channel-card-email").click();
  await expect(page).toHaveURL(/settings\/email\/forwarding-addresses$/);
  await page.getByRole("tab", { name: "Domains" }).click();
  await page.getByText("Connect domain").click();
  await page.getByLabel("Domain name").fill("seeds.example");
  await page.keyboard.press("Enter");
  for (const name of ["Verify domain ownership", "Connect your domain"]) {
    // The wait begins before the click, since a popup that opens earlier would be missed.
    const popup = page.waitForEvent("popup");
    await page.getByRole("button", { name }).click();
    await (await popup).getByRole("button", { name: "Authorize" }).click({ noWaitAfter: true });
  }
  await page.getByRole("button", { name: "Done" }).click();
  await expect(page.getByText("Domain connected.")).toBeVisible();

  await page.getByTestId("inbox-nav-item").click();
  await expect(page).toHaveURL(/inbox/);
  await page.getByTestId("settings-nav-item").click();
  // The row is on the "Domains" tab, so seeing it without another click proves that the tab was
  // remembered.
  await expect(page.getByRole("row", { name: /seeds\.example/ })).toContainText("Not used in reply addresses");

  await page.getByRole("link", { name: "Chat forms" }).click();
  const team = page.getByRole("combobox", { name: "Set up for team" });
  await team.click();
  await page.getByRole("option", { name: "Sales" }).click();
  // The choice must be in the address before the page is left, or there may be nothing to come
  // back to.
  await expect(page).toHaveURL(/group=1/);
  await page.getByTestId("inbox-nav-item").click();
  await expect(page).toHaveURL(/inbox/);
  await page.getByTestId("settings-nav-item").click();
  await expect(team).toContainText("Sales");
});

test("the hosted ticket rules and the page keep their locations in step", async ({ agentPage: page }) => {
  await page.goto("settings/routing/ticket-rules");
  const rules = page.getByTitle("Ticket rules").contentFrame();
  await rules.getByRole("button", { name: "Add rule" }).click();
  await expect(page).toHaveURL(/ticket-rules\/new$/);
  // The click showed that the frame moves the page's address; the reload shows that the address
  // also moves the frame, as the form must still be there.
  await page.reload();
  await rules.getByLabel("Name").fill("Tag refunds");
  await rules.getByRole("button", { name: "Save" }).click();
  await expect(page).toHaveURL(/ticket-rules$/);

  const rule = rules.getByRole("listitem").filter({ hasText: "Tag refunds" });
  await page.goto(`automations/ticket-rules?highlightRuleId=${await rule.getAttribute("id")}`);
  await expect(rule).toHaveAttribute("aria-current", "true");

  await page.getByRole("link", { name: "Email templates" }).click();
  await page.getByTitle("Email templates").contentFrame().getByRole("button", { name: "Edit" }).first().click();
  await expect(page).toHaveURL(/email-templates\/ticket-received$/);
});

/** Teammates without the entry may open these. */
const OPEN_TO_MORE = listSettingsItems(settingsNavigation).filter(({ screenPermissions }) => screenPermissions);

async function listSettings(page: Page): Promise<string[]> {
  await page.goto("settings/company-details");
  const links = page.locator('a[href*="/settings/"]');
  // Unlike an assertion, evaluateAll doesn't wait, so a known link has to appear first.
  await links.filter({ hasText: "Company details" }).waitFor();
  // A pathname has no query, so links that differ only in that collapse into one entry.
  return links.evaluateAll((all) => [...new Set(all.map((link) => (link as HTMLAnchorElement).pathname))]);
}

test("a plain agent can't open the settings that the navigation hides from them", async ({ openAs }) => {
  // One page load for each hidden path takes long; this triples the time limit.
  test.slow();
  const agentPage = await openAs(Teammate.Agent);
  const [all, offered] = [await listSettings(await openAs(Teammate.Owner)), await listSettings(agentPage)];
  // If the owner sees a, b and c, the agent sees a, and the entry of b has screen permissions,
  // only c is left to be tried.
  const hidden = all.filter((path) => !offered.includes(path) && !OPEN_TO_MORE.some(({ to }) => path.endsWith(to)));
  // With an empty list the loop below would pass without checking anything.
  expect(hidden.length).toBeGreaterThan(10);
  for (const path of hidden) {
    await agentPage.goto(path);
    // A soft failure lets the remaining paths be tried, and the path as the message tells which
    // one stayed open.
    await expect.soft(agentPage, path).not.toHaveURL(new RegExp(`${path}$`));
  }
});
