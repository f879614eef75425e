import type { Page } from "@playwright/test";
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
    const popup = page.waitForEvent("popup");
    await page.getByRole("button", { name }).click();
    await (await popup).getByRole("button", { name: "Authorize" }).click({ noWaitAfter: true });
  }
  await page.getByRole("button", { name: "Done" }).click();
  await expect(page.getByText("Domain connected.")).toBeVisible();

  await page.getByTestId("inbox-nav-item").click();
  await expect(page).toHaveURL(/inbox/);
  await page.getByTestId("settings-nav-item").click();
  await expect(page.getByRole("row", { name: /seeds\.example/ })).toContainText("Not used in reply addresses");
});

test("the hosted ticket rules and the page keep their locations in step", async ({ agentPage: page }) => {
  await page.goto("settings/routing/ticket-rules");
  const rules = page.getByTitle("Ticket rules").contentFrame();
  await rules.getByRole("button", { name: "Add rule" }).click();
  await expect(page).toHaveURL(/ticket-rules\/new$/);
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

const listSettings = (page: Page) =>
  page
    .getByRole("navigation", { name: "Settings" })
    .getByRole("link")
    .evaluateAll((links) => links.map((link) => (link as HTMLAnchorElement).pathname));

test("a plain agent reaches no setting that the navigation hides, except to read how chats are routed", async ({
  openAs,
}) => {
  const pages = await Promise.all([Teammate.Owner, Teammate.Agent].map((teammate) => openAs(teammate)));
  const [all = [], offered = []] = await Promise.all(
    pages.map(async (page) => {
      await page.goto("settings");
      await page.getByRole("link", { name: "Company details" }).waitFor();
      return listSettings(page);
    }),
  );
  const hidden = all.filter((path) => !offered.includes(path) && !path.endsWith("/chat-routing"));
  expect(hidden.length).toBeGreaterThan(10);
  for (const path of hidden) {
    await pages[1]?.goto(path);
    await expect.soft(pages[1] as Page, path).not.toHaveURL(new RegExp(`${path}$`));
  }
});
