/*
 * Follows customer fields through their uses: filled in beside a chat, managed in the settings,
 * and used as criteria that qualify a lead. Several actions take two requests, one for the field
 * and one for the segment definition that lists the qualification fields. The tests let the second
 * one fail once and then repeat the action, to see that a half-finished change is reported and can
 * be completed. Where live updates matter, a second window is opened before the change is made.
 */
import type { Page } from "@playwright/test";
import type { SandboxControl } from "../sandbox/testing/control-client";
import { inboxOf } from "./support/inbox";
import { expect, Teammate, test } from "./support/test";

const row = (page: Page, name: string) => page.getByRole("group", { name, exact: true });
/**
 * Refuses the next matching request and lets later ones pass, so the same action can be repeated
 * right away to test the recovery. It replaces the faults set before.
 */
const failOnce = (sandbox: SandboxControl, match: string) =>
  sandbox.setFaults({ fail: [{ match, status: 400, times: 1 }] });

/**
 * Works on an empty field only, as it looks for the "Add value" placeholder. A second call for the
 * same field therefore also proves that the first value was taken back.
 */
async function fill(page: Page, name: string, value: string): Promise<void> {
  await row(page, name).getByText("Add value").click();
  await page.keyboard.type(value);
  await page.keyboard.press("Enter");
}

async function describeField(page: Page, name: string, type: string): Promise<void> {
  await page.getByRole("textbox", { name: "Field name" }).fill(name);
  await page.getByRole("combobox", { name: "Field type" }).click();
  await page.getByRole("option", { name: type }).click();
}

async function chooseAction(page: Page, field: string, action: string): Promise<void> {
  await page.getByRole("button", { name: `Actions for ${field}` }).click();
  await page.getByRole("menuitem", { name: action }).click();
}

test("filled fields qualify a lead in every window, and a refused one takes back only itself", async ({
  agentPage: page,
  sandbox,
  openAs,
}) => {
  await sandbox.startChat({ name: "Ada Lind", text: "Hello" });
  await page.goto("inbox/chats/all");
  await inboxOf(page).openChat("Ada Lind");
  const other = await openAs(Teammate.Admin);
  await other.goto(page.url());
  // The other window has to be loaded before anything is filled in, so that the value below
  // reaches it as an update.
  await expect(row(other, "Company")).toBeVisible();
  await page.getByText("Add email").click();
  await page.keyboard.type("ada@example.com");
  await page.keyboard.press("Enter");

  await fill(page, "Company", "Moss Ltd");
  await expect(row(other, "Company")).toContainText("Moss Ltd");
  await failOnce(sandbox, "set_customer_properties_values");
  await fill(page, "Plants needed", "40");
  await expect(page.getByText("Couldn't update customer info.")).toBeVisible();
  // The refused number must not take the company with it, although both belong to the same
  // customer.
  await expect(row(page, "Company")).toContainText("Moss Ltd");
  await fill(page, "Plants needed", "40");
  // With email, company and number of plants present, the lead counts as qualified, in the window
  // that made the change and in the one that merely watched.
  for (const window of [page, other]) await expect(window.getByRole("button", { name: /^Qualified on/ })).toBeVisible();

  await page.getByRole("button", { name: "Add qualification field" }).click();
  await page.getByRole("menuitem", { name: "New custom field" }).click();
  await describeField(page, "Budget", "Number");
  // Lets the field be created but refuses to add it to the criteria. "Try again" then has to
  // finish the second half.
  await failOnce(sandbox, "update_segment_definition");
  await page.getByRole("dialog").getByRole("button", { name: "Add field" }).click();
  await page.getByRole("dialog").getByRole("button", { name: "Try again" }).click();
  await expect(page.getByRole("dialog")).toBeHidden();
  await expect(page.locator("#qualification")).toContainText("Budget");
  // Budget is now a criterion without a value. The lead keeps its qualification, but the label
  // says that it was earned under the former criteria.
  await expect(page.getByRole("button", { name: /^Qualified under the previous criteria/ })).toBeVisible();
});

test("an admin adds, edits and deletes a field in the settings", async ({ agentPage: page, sandbox }) => {
  await page.goto("settings/customers/customer-fields");
  await page.getByRole("button", { name: "Add field" }).click();
  await describeField(page, "Pot size", "Single choice");
  // A single choice field without any choice is refused, and the message has to go as soon as one
  // is typed. That is why the choice is entered key by key below.
  await page.getByRole("button", { name: "Add field" }).click();
  await expect(page.getByText("Add at least one choice.")).toBeVisible();
  await page.getByRole("textbox", { name: "Choice 1" }).pressSequentially("Small");
  await expect(page.getByText("Add at least one choice.")).toBeHidden();
  await page.getByRole("button", { name: "Add field" }).click();
  // Found by type and by "Pot", not by the full name, so the same locator still fits after "Pot
  // size" is renamed to "Pot width".
  const listed = page.getByRole("row").filter({ hasText: "Single choice" }).filter({ hasText: "Pot" });
  await expect(listed).toContainText("Customer context");

  await listed.click();
  await page.getByRole("textbox", { name: "Field name" }).fill("Pot width");
  await page.getByRole("radiogroup").getByText("Qualification", { exact: true }).click();
  await failOnce(sandbox, "update_segment_definition");
  await page.getByRole("button", { name: "Save" }).click();
  // The new name is stored while the move was refused, so the message has to tell the two apart.
  // Saving again completes the move.
  await expect(page.getByText("The field was updated, but couldn't be moved to qualification.")).toBeVisible();
  await page.getByRole("button", { name: "Save" }).click();
  await expect(listed).toContainText(/Pot width.*Qualification/);

  // Has no times limit: the check whether a field is in use keeps failing, even when it is tried
  // again.
  await sandbox.setFaults({ fail: [{ match: "get_segment_definitions", status: 400 }] });
  await chooseAction(page, "Notes", "Delete");
  // Starts listening before the click, as a request sent at once would otherwise be missed. It is
  // awaited afterwards, so that the disabled button is checked during or after the second attempt.
  const hasAsked = page.waitForRequest(/get_segment_definitions/);
  await page.getByRole("dialog").getByRole("button", { name: "Try again" }).click();
  await hasAsked;
  await expect(page.getByRole("button", { name: "Delete field" })).toBeDisabled();
  await sandbox.setFaults({});
  await page.getByRole("button", { name: "Cancel" }).click();
  await chooseAction(page, "Notes", "Delete");
  await expect(page.getByRole("dialog")).toContainText("Notes will be deleted");
  await page.getByRole("button", { name: "Cancel" }).click();

  await chooseAction(page, "Company", "Delete");
  // A field that a form still uses gets an explanation naming that form, in contrast to Notes, for
  // which the deletion was offered.
  await expect(page.getByRole("dialog")).toContainText("Company is used in the form Office planting quote");
  await page.getByRole("button", { name: "Cancel" }).click();
  await chooseAction(page, "Pot width", "Delete");
  // Pot width is a qualification field, so it has to leave the criteria before it is deleted. If
  // that is refused, the field itself must remain, and the second click does both.
  await failOnce(sandbox, "update_segment_definition");
  await page.getByRole("button", { name: "Delete field" }).click();
  await expect(page.getByText("so it wasn't deleted")).toBeVisible();
  await page.getByRole("button", { name: "Delete field" }).click();
  await expect(page.getByText("Field deleted.")).toBeVisible();
  await expect(listed).toBeHidden();
  // No field has the id "deleted", so the edit page has to explain this and return to the list.
  await page.goto("settings/customers/customer-fields/deleted/edit");
  await expect(page.getByText("This field no longer exists.")).toBeVisible();
  await expect(page).toHaveURL(/customer-fields$/);
});

test("a lead who meets the loosened criteria is marked as qualified from the keyboard", async ({
  agentPage: page,
  sandbox,
}) => {
  await sandbox.startChat({ name: "Ada Lind", text: "Hello" });
  await page.goto("inbox/chats/all");
  await inboxOf(page).openChat("Ada Lind");
  // Kept to return to the very same chat after the detour through the settings.
  const chatUrl = page.url();
  await page.getByText("Add email").click();
  await page.keyboard.type("ada@example.com");
  await page.keyboard.press("Enter");
  await fill(page, "Company", "Moss Ltd");
  // The values have to be saved before the page is left, as navigating away could abort the
  // request. There may be one notice per saved value, hence first().
  await expect(page.getByText("Customer info updated.").first()).toBeVisible();

  await page.goto("settings/customers/qualification");
  await expect(row(page, "Qualified leads")).toContainText(/\d+ last week/);
  // The lead lacks Plants needed. Without this criterion, the email and company already given are
  // enough.
  await page.getByRole("button", { name: "Remove Plants needed" }).click();
  await page.getByRole("button", { name: "Remove field" }).click();
  await expect(page.getByText("Field removed from qualification.")).toBeVisible();

  await page.goto(chatUrl);
  // The chat has to be ready before the focus is set, or the message box could take the focus away
  // while it loads.
  await inboxOf(page).textbox.waitFor();
  // Focus instead of hover: the action has to show up for keyboard users too, and be the next stop
  // for Tab.
  await page.getByRole("button", { name: "May meet the new criteria" }).focus();
  await expect(page.getByRole("button", { name: "Mark as qualified" })).toBeVisible();
  await page.keyboard.press("Tab");
  await page.keyboard.press("Enter");
  await expect(page.getByRole("button", { name: /^Qualified on/ })).toBeVisible();
});

test("in a new workspace the empty card opens after the first reply, and a suggestion fills it", async ({
  sandbox,
  openAs,
}) => {
  // The reset precedes openAs, so that the window starts in the new workspace.
  await sandbox.reset({ workspace: "new" });
  const page = await openAs(Teammate.Owner);
  await sandbox.startChat({ name: "Ada Lind", text: "Hello" });
  await page.goto("inbox/chats/all");
  await inboxOf(page).openChat("Ada Lind");
  const toggle = page.getByRole("button", { name: "Customer context", exact: true });
  // Closed at first, so that the open state at the end can be put down to the reply and the
  // suggestion.
  await expect(toggle).toHaveAttribute("aria-expanded", "false");
  await inboxOf(page).write("Hi Ada");
  // The second click of the double click must neither add the field twice nor close the card
  // again; two rows of this name would make the next check throw.
  await page.getByRole("button", { name: "Industry" }).dblclick();
  await expect(row(page, "Industry")).toBeVisible();
  await expect(toggle).toHaveAttribute("aria-expanded", "true");
});

test("without the flags, one card holds every field and there are no qualification settings", async ({
  agentPage: page,
}) => {
  // Answers the request for features with an empty list. The route is registered before the first
  // navigation, since the app could otherwise start with the real flags.
  await page.route("**/feature-control/v1/features/*", (route) => route.fulfill({ json: { feature_flags: [] } }));
  await page.goto("settings/customers/qualification");
  await page.getByRole("link", { name: "Customer fields" }).click();
  // Waiting for a column that is there in any case shows that the table is loaded. The missing
  // Category column and link then can't be a matter of time.
  await expect(page.getByRole("columnheader", { name: "Description" })).toBeVisible();
  await expect(page.getByRole("columnheader", { name: "Category" })).toBeHidden();
  await expect(page.getByRole("link", { name: "Qualification" })).toBeHidden();

  await page.goto("customers/real-time/chatting");
  await page.getByRole("cell", { name: "@" }).first().click();
  // The card with this id now carries the plain title and holds Company as well as Notes, so the
  // fields of both categories are in one place.
  await expect(page.locator("#qualification")).toContainText(/Customer fields.*Company.*Notes/);
  await expect(page.locator("#customer-context")).toBeHidden();
});
