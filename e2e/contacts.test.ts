/*
 * Drives the contacts list through a browser: search, filters, sort, the details panel, suggested
 * details, row actions, paging and the way from a chat to a profile. The helpers at the top take
 * the page as an argument, so they work just as well on a second window that openAs returns. What
 * the service holds and where it fails is arranged through the sandbox, and the tests then look at
 * what the page makes of it. Faults set without a times limit stay in force until a later
 * setFaults replaces them, so such a test clears them before it expects a recovery.
 */
import type { Page } from "@playwright/test";
import { inboxOf } from "./support/inbox";
import { expect, Teammate, test } from "./support/test";

/**
 * Rows without a data-index are left out, so the counts and text comparisons below concern
 * contacts alone.
 */
const rows = (page: Page) => page.locator("tbody tr[data-index]");
/**
 * Matches a case-insensitive substring of the row's whole text. "Contact 99" therefore doesn't
 * find "Contact 199", but a name contained in another one would find two rows, and a click on them
 * would throw.
 */
const row = (page: Page, name: string) => rows(page).filter({ hasText: name });
const details = (page: Page) => page.getByRole("complementary", { name: "Customer details" });
/**
 * The exact option applies to string names; Playwright ignores it for a regular expression, which
 * has to bring its own anchors.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name, exact: true });
const chip = (page: Page, name: string) => page.getByRole("group", { name, exact: true });
const searchBox = (page: Page) => page.getByPlaceholder("Enter name, email, or phone");
const open = (page: Page, name: string) => row(page, name).getByText(name, { exact: true }).click();

/**
 * Walks down nested menus, one click per name: "Activity", "Visits" opens Filter, then Activity,
 * then picks Visits. The focus is left wherever the picked filter puts it, and callers rely on
 * that when they go on typing with the keyboard.
 */
async function addFilter(page: Page, ...path: string[]): Promise<void> {
  await button(page, "Filter").click();
  for (const name of path) await page.getByRole("menuitem", { name }).click();
}

/**
 * The toolbar is looked up on the whole page and not within the row, so the hover has to come
 * first: it is what ties the menu to this contact.
 */
async function pickRowAction(page: Page, name: string, action: string): Promise<void> {
  await row(page, name).getByText(name, { exact: true }).hover();
  await page.getByRole("toolbar", { name: "Row actions" }).getByRole("button", { name: "Customer actions" }).click();
  await page.getByRole("menuitem", { name: action }).click();
}

test("search, filters, sort and the open customer are restored by the URL", async ({ agentPage: page, openAs }) => {
  await page.goto("customers/contacts");
  // Two characters are one short of the minimum of three, so even Enter must not start a search.
  await searchBox(page).fill("ex");
  await searchBox(page).press("Enter");
  await expect(page.getByText("Type 1 more character to search")).toBeVisible();
  // A negated URL check passes at once if nothing has happened yet. It means something here
  // because the hint before it shows that the input was already handled.
  await expect(page).not.toHaveURL(/query=/);
  await searchBox(page).fill("example");
  await expect(page).toHaveURL(/query=example/);

  await addFilter(page, "Activity", "Visits");
  await expect(chip(page, "Visits")).toBeVisible();
  // A filter that is closed before it got a value must not leave an empty chip behind.
  await page.keyboard.press("Escape");
  await expect(chip(page, "Visits")).toHaveCount(0);
  await addFilter(page, "Location", "Country");
  await page.keyboard.type("Swed");
  await page.getByRole("option", { name: "Sweden" }).click();
  await page.keyboard.press("Escape");
  await addFilter(page, "Contact details", "Name");
  await page.keyboard.type("holm");
  await page.keyboard.press("Enter");
  await page.keyboard.press("Escape");
  await page.getByRole("columnheader", { name: "Name" }).click();
  await expect(page).toHaveURL(/sortBy=name&sortOrder=asc/);
  // Counts the rows that lack the text, so zero means that all shown rows match. An empty list
  // would pass too, which is why a contact is opened from it right after.
  await expect(rows(page).filter({ hasNotText: /holm/i })).toHaveCount(0);
  await expect(rows(page).filter({ hasNotText: "Sweden" })).toHaveCount(0);
  await open(page, "Greta Holm");
  await expect(details(page)).toContainText("Opted in");

  const other = await openAs(Teammate.Admin);
  await other.goto(page.url());
  // The first window's texts are read once, while the second window is checked repeatedly until it
  // has the same rows in the same order.
  await expect(rows(other)).toHaveText(await rows(page).allTextContents());
  await expect(searchBox(other)).toHaveValue("example");
  await expect(chip(other, "Country")).toContainText("Sweden");
  await expect(chip(other, "Name")).toContainText("holm");
  await button(other, "View all").click();
  await expect(other.getByRole("region", { name: "Details drawer" }).getByText(/#47\d{3}/)).toHaveCount(3);

  // No contact has this id, so it has to vanish from the path while the query stays. The sort
  // isn't part of this address, yet is expected in the resulting one, and the closing $ rules out
  // that the earlier filters come back as well.
  await page.goto("customers/contacts/all/nobody?query=zzzz");
  await expect(page).toHaveURL(/contacts\/all\?query=zzzz&sortBy=name&sortOrder=asc$/);
  await page.getByText("Clear search").click();
  await expect(searchBox(page)).toHaveValue("");
  await expect(rows(page).first()).toBeVisible();
});

test("an edit shows in list and details of every window, and a refused one takes back only itself", async ({
  agentPage: page,
  sandbox,
  openAs,
}) => {
  await page.goto("customers/contacts/all?query=vasseur");
  await open(page, "Odile Vasseur");
  await expect(details(page)).toContainText("Odile Vasseur");
  const other = await openAs(Teammate.Admin);
  // The second window has to show the old name before the edit starts; otherwise it could simply
  // load the new one, and the live update would go untested.
  await other.goto(page.url());
  await expect(details(other)).toContainText("Odile Vasseur");

  await details(page).getByText("Odile Vasseur").click();
  // Selecting everything first makes the typed name replace the old one instead of extending it.
  await page.keyboard.press("ControlOrMeta+a");
  await page.keyboard.type("Odi Vasseur");
  await page.keyboard.press("Enter");
  // "Odi Vasseur" is no substring of "Odile Vasseur", so this row can't be found in the other
  // window until the new name has arrived there.
  await expect(row(other, "Odi Vasseur")).toBeVisible();

  const accept = { name: "Accept suggested email" };
  // One refusal: the first accept fails and the second goes through. In between, the suggestion
  // has to be back while the row is still found under its new name, so the rollback leaves the
  // earlier edit alone.
  await sandbox.setFaults({ fail: [{ match: "update_customer", status: 400, times: 1 }] });
  await row(page, "Odi Vasseur").getByRole("button", accept).click();
  await expect(page.getByText("Couldn't update customer info.")).toBeVisible();
  await expect(details(page).getByRole("button", accept)).toBeVisible();
  await row(page, "Odi Vasseur").getByRole("button", accept).click();
  await details(page).getByRole("button", { name: "Reject suggested phone number" }).click();
  for (const window of [page, other]) {
    await expect(button(window, /^Accept suggested/)).toHaveCount(0);
    await expect(row(window, "Odi Vasseur")).toContainText("odile.vasseur@example.com");
    // Name, accepted email and an empty phone number, in this order: the rejected suggestion must
    // not have been saved as a value.
    await expect(details(window)).toContainText(/Odi Vasseur.*odile.vasseur@example.com.*Add phone number/);
  }
});

test("found details are reviewed in the suggested list, or saved automatically", async ({
  agentPage: page,
  sandbox,
}) => {
  // The address in the message becomes a suggested email, which makes Ada one of the three
  // suggested contacts counted below.
  await sandbox.startChat({ name: "Ada Lind", text: "Write to ada@example.com." });
  await page.goto("customers/contacts/all");
  await button(page, "3 Suggested").click();
  await expect(rows(page)).toHaveCount(3);
  await pickRowAction(page, "Ada Lind", "Create ticket");
  // The ticket form is filled with the suggested address although nobody has accepted it yet.
  await expect(page.getByRole("dialog").getByRole("textbox", { name: /email/i })).toHaveValue("ada@example.com");
  await page.keyboard.press("Escape");

  await button(page, "Suggested details settings").click();
  const toggle = page.getByRole("switch", { name: "Save new details automatically" });
  await sandbox.setFaults({ fail: [{ match: "update_license_properties", status: 400, times: 1 }] });
  await toggle.click();
  await expect(page.getByText("Couldn't change how new details are saved.")).toBeVisible();
  // The switch has to be back at off before the next click, or that click would turn it off
  // instead of on.
  await expect(toggle).not.toBeChecked();
  await toggle.click();
  await expect(toggle).toBeChecked();
  await page.keyboard.press("Escape");
  await sandbox.startChat({ name: "Bo Lind", text: "bo@example.com" });
  // Bo's address is saved directly and leaves no suggestion, so the filtered list wouldn't contain
  // him.
  await button(page, "Remove Suggested details filter").click();
  await searchBox(page).fill("bo@ex");
  await expect(row(page, "Bo Lind")).toContainText("bo@example.com");
  // Checked after the address has appeared in the row, as a missing button proves nothing while
  // the row is still loading.
  await expect(row(page, "Bo Lind").getByRole("button", { name: /^Accept/ })).toHaveCount(0);
});

test("row actions mark, ban and ask about a contact", async ({ agentPage: page }) => {
  await page.goto("customers/contacts/all?query=theo");
  await expect(page.getByRole("img", { name: /AI Agent$/ })).toBeVisible();
  await pickRowAction(page, "Theo Marsh", "Add to VIP");
  await page.getByRole("link", { name: /^VIP/ }).click();
  // Changing to the VIP list keeps the search, so Theo is still the contact being looked for.
  await expect(page).toHaveURL(/vip\?query=theo/);
  await pickRowAction(page, "Theo Marsh", "Ban customer");
  // The menu item of the same name merely opens a confirmation. This is its button, which the role
  // tells apart from the menu item.
  await button(page, "Ban customer").click();
  await expect(row(page, "Theo Marsh").getByLabel("Banned")).toBeVisible();
  await pickRowAction(page, "Theo Marsh", "Unban customer");
  await button(page, "Unban customer").click();
  // The VIP mark has to survive the ban and its removal.
  await expect(row(page, "Theo Marsh").getByLabel("VIP")).toBeVisible();
  await pickRowAction(page, "Theo Marsh", "Ask Copilot");
  // The name can occur in the panel more than once, with some of the matches hidden, so the hidden
  // ones are filtered out before one element is asserted.
  await expect(
    details(page)
      .getByText(/Theo Marsh/)
      .filter({ visible: true }),
  ).toBeVisible();
  await expect(details(page).getByText("Marketing opt-ins")).toBeHidden();
});

test("a long list loads as it is scrolled, and recovers from failed pages", async ({ sandbox, openAs }) => {
  // The reset comes before the window is opened, so the page never works with the previous data.
  // That is why this test calls openAs itself instead of taking agentPage.
  await sandbox.reset({ chats: 0, contacts: 250 });
  const page = await openAs(Teammate.Owner);
  // Without times, each attempt fails until the faults are cleared, including the app's own
  // retries.
  await sandbox.setFaults({ fail: [{ match: "list_customers", status: 500 }] });
  await page.goto("customers/contacts/all?query=contact&sortBy=name&sortOrder=asc");
  await expect(page.getByText("We couldn't load your contacts")).toBeVisible();
  await sandbox.setFaults({});
  // The catch-up after the start keeps retrying, so no click is needed.
  await expect(page.getByText("250 customers")).toBeVisible();

  await sandbox.setFaults({ fail: [{ match: "list_customers", status: 500 }] });
  // The wheel acts on whatever is under the mouse, so the pointer has to be over the list first.
  await rows(page).nth(2).hover();
  await page.mouse.wheel(0, 20_000);
  await expect(page.getByText("Couldn't load more contacts.")).toBeVisible();
  await sandbox.setFaults({});
  await button(page, "Try again").click();
  // The click on "Try again" has moved the pointer away from the rows, so it is put back before
  // scrolling on.
  await rows(page).last().hover();
  // One scroll reaches the end of what is loaded so far, and more rows may follow. The short
  // timeout of 300 ms lets the block scroll again soon instead of waiting for a row that needs
  // another page.
  await expect(async () => {
    await page.mouse.wheel(0, 20_000);
    await expect(row(page, "Contact 99")).toBeVisible({ timeout: 300 });
  }).toPass();
});

test("a chat's hover card leads to the profile, and leads ask for a qualification field", async ({
  sandbox,
  openAs,
}) => {
  await sandbox.reset({ workspace: "new" });
  const page = await openAs(Teammate.Owner);
  await sandbox.startChat({ name: "Ada Lind", text: "I'm ada@example.com" });
  await page.goto("inbox/chats/all");
  await inboxOf(page).openChat("Ada Lind");
  await page.getByRole("group", { name: "Profile of Ada Lind" }).last().hover();
  await button(page, "Profile").click();
  await expect(chip(page, "Customer")).toContainText("Ada Lind");
  // Expects a contact id after "all", and filters as the sole parameter: [^&]+$ allows no second
  // one.
  await expect(page).toHaveURL(/contacts\/all\/[^?]+\?filters=[^&]+$/);
  await details(page).getByRole("button", { name: "Accept suggested email" }).click();
  await expect(page.getByText("Customer info updated.")).toBeVisible();

  // Accepting the email makes Ada a lead but not a qualified one: this list stays empty while the
  // next one counts her as waiting.
  await page.getByRole("link", { name: /^Qualified leads/ }).click();
  await expect(page.getByText("No qualified leads yet")).toBeVisible();
  await page.getByRole("link", { name: /^Leads/ }).click();
  await expect(page.getByText("1 lead is waiting to be qualified")).toBeVisible();
  await button(page, "Add qualification field").click();
  // The form opens with its category already given in the address, so the new field ends up among
  // the qualification fields.
  await expect(page).toHaveURL(/customer-fields\/add\?category=qualification/);
});
