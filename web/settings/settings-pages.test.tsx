/*
 * Drives the tag, field and summary settings in a browser, with the sandbox answering requests. A
 * test renders one path from a shared route table, acts through roles and labels as a user would,
 * and then checks the screen, the stored records or the logged payloads. Where a role or a
 * record's id matters, openWorkspace runs first, and changes by a colleague are made directly
 * through the API clients.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { unwrap } from "@/foundation/http/api-client";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { accountQuery } from "@/services/accounts/accounts.get";
import { ME } from "@/services/accounts/accounts.instance";
import { agentsClient } from "@/services/configuration/agents/agents.instance";
import { customerPropertiesClient } from "@/services/customer-data/customer-properties.instance";
import { customerPropertyDefinitionsQuery } from "@/services/customer-data/list-customer-property-definitions";
import { customFieldsClient } from "@/services/fernholt/custom-fields/custom-fields.instance";
import { customFieldQuery, ticketFields } from "@/services/fernholt/custom-fields/custom-fields.list";
import { openWorkspace, renderScreen, routeOf, sandbox, Teammate } from "@/testing/render-screen";
import * as aiSummary from "./ai-summary/ai-summary.route";
import * as customerFields from "./customer-fields/customer-fields.route";
import * as editCustomerField from "./customer-fields/edit-field.route";
import * as chatTags from "./tags/chat-tags.route";
import * as tagsIndex from "./tags/tags-index.route";
import * as tags from "./tags/tags-layout.route";
import * as ticketTags from "./tags/ticket-tags.route";
import * as addField from "./ticket-fields/add-ticket-field.route";
import * as editField from "./ticket-fields/edit-ticket-field.route";
import * as fields from "./ticket-fields/ticket-fields.route";
import * as weeklySummary from "./weekly-summary/weekly-summary.route";

const routes = [
  routeOf("/settings/tags", tags, [routeOf("", tagsIndex), routeOf("chat", chatTags), routeOf("ticket", ticketTags)]),
  routeOf("/settings/tickets/ticket-fields", fields),
  routeOf("/settings/tickets/ticket-fields/add", addField),
  routeOf("/settings/tickets/ticket-fields/:customFieldID/edit", editField),
  routeOf(SettingsPaths.CUSTOMER_CUSTOM_FIELDS, customerFields),
  routeOf(`${SettingsPaths.CUSTOMER_CUSTOM_FIELDS}/:id/edit`, editCustomerField),
  routeOf("/settings/ai-summary", aiSummary),
  routeOf("/settings/weekly-summary", weeklySummary),
];

/**
 * Takes the path without its "/settings/" prefix; tests that already hold a full path call
 * renderScreen themselves.
 */
const open = (path: string) => renderScreen(routes, { at: `/settings/${path}` });
/**
 * Exact, because a role's name otherwise also matches as part of a longer one, whatever its case.
 */
const button = (name: string) => page.getByRole("button", { name, exact: true });
/**
 * The last match is taken, so text that also occurs earlier on the page doesn't make the locator
 * ambiguous.
 */
const expectText = (text: string) => expect.element(page.getByText(text).last()).toBeVisible();
/**
 * Matches the end of the logged name, so whatever precedes the action is ignored. The payloads
 * keep the order of the log.
 */
const listPayloads = async (action: string) =>
  (await sandbox.getLog()).filter(({ name }) => name.endsWith(action)).map(({ payload }) => payload);

/**
 * The item is looked up only after the click, as the menu has to be open first.
 */
async function choose(menu: string, item: string) {
  await button(menu).click();
  await page.getByRole("menuitem", { name: item }).click();
}

test("chat tags are created one after another, never twice, and deleted from the auto-tags of each team", async () => {
  await open("tags/chat");
  await choose("Add new tag", "Chat tag");
  // Keeps the dialog open after a save, so the same name field can be checked below and Cancel is
  // needed to leave.
  await page.getByText("Create another").click();
  const name = page.getByLabelText("Tag name");
  await name.fill("refund");
  await button("Create tag").click();
  // The chat tag form doesn't compare names itself: this text stands for the AlreadyExists error
  // of the rejected create call.
  await expectText("Tag already exists.");
  await name.fill(" gift ");
  await button("Create tag").click();
  // An emptied field shows that the save succeeded and that the form is ready for the next tag.
  await expect.element(name).toHaveValue("");
  await button("Cancel").click();
  await expect.element(page.getByRole("row", { name: /gift/ })).toHaveTextContent("All teams");

  // No "times" is given, so the fault lasts for the rest of the test. The deletion still has to be
  // reported as done and the tag has to leave the table.
  await sandbox.setFaults({ fail: [{ match: "delete-tag", status: 400 }] });
  await choose("Actions for invoice", "Delete tag");
  await button("Delete tag").click();
  await expectText("Tag deleted.");
  await expect.element(page.getByRole("table")).not.toHaveTextContent("invoice");
  // Polled, since the requests may still be arriving in the log when the table has already
  // changed.
  await expect.poll(() => listPayloads("delete-tag")).toHaveLength(2);
});

test("a ticket tag for all teams has no team, is shown among its kind, and its name is then taken", async () => {
  await open("tags/chat");
  await choose("Add new tag", "Ticket tag");
  await page.getByLabelText("Tag name").fill("gift");
  await button("Create tag").click();
  // The dialog was opened on the chat tab, so this row is found only if saving moved on to the
  // list of ticket tags.
  await expect.element(page.getByRole("row", { name: /gift/ })).toHaveTextContent("All teams");
  await choose("Add new tag", "Ticket tag");
  await page.getByLabelText("Tag name").fill("Gift");
  // Appears without a submit, because the ticket tag form validates on each change. "Gift" clashes
  // with "gift", as the comparison ignores case.
  await expectText("Tag already exists.");
  await expect.element(button("Create tag")).toBeDisabled();
});

test("an agent sees the chat tags without the ways to change them", async () => {
  await openWorkspace({ as: Teammate.Agent });
  await open("tags/chat");
  await button("Actions for refund").click();
  // Anchored at both ends, so one more item in the menu would fail the test.
  await expect.element(page.getByRole("menu")).toHaveTextContent(/^See tagged chats$/);
  await expect.element(button("Add new tag")).not.toBeInTheDocument();
});

test("the tags open on those of tickets for an admin whose chats are suspended", async () => {
  await openWorkspace({ as: Teammate.Admin });
  await unwrap(agentsClient().suspend({ id: Teammate.Admin }));
  // Fetched after the suspension, so that the screen starts out from the suspended account.
  await accountQuery.fetch(ME);
  await open("tags");
  // The path names no tab, so the index route has to choose one; with chats suspended it must be
  // that of the tickets.
  await expect.element(page.getByRole("tab", { selected: true })).toHaveTextContent("Ticket tags");
  await expect.element(page.getByRole("row", { name: /invoice/ })).toBeVisible();
});

test("a ticket field keeps its choices' ids when it is edited, and those that are removed", async () => {
  await openWorkspace();
  // The list yields ids and the records are read one by one; an id without a record is left out
  // instead of becoming undefined.
  const readFields = async () => (await ticketFields.list.fetch()).flatMap((id) => ticketFields.record.read(id) ?? []);
  const all = await readFields();
  const field = all.find(({ type }) => type === "singleChoice");
  // The three parts meet different fates below: the first choice is renamed, the second removed,
  // and the others must stay as they are.
  const [first, removed, ...others] = field?.definition?.singleChoice?.options ?? [];
  await open(`tickets/ticket-fields/${field?.ID}/edit`);
  // Borrows the name of another field to provoke the duplicate message before a free name is
  // entered.
  await page.getByLabelText("Name").fill(all.find((other) => other !== field)?.displayName ?? "");
  await page.getByLabelText("Choice 1", { exact: true }).fill("Renamed");
  await expectText("Another field already has this name.");
  await page.getByLabelText("Name").fill("Cause");
  // Counting starts at zero, so this is the second choice, the one held in "removed".
  await button("Remove choice").nth(1).click();
  await button("Save changes").click();
  // Being back on the list shows that the save is over; reading the records earlier could return
  // the old ones.
  await expect.element(page.getByRole("heading", { name: "Ticket fields" })).toBeVisible();
  const stored = (await readFields()).find(({ ID }) => ID === field?.ID);
  // A removed choice stays in its place and is only marked as unavailable. toMatchObject also
  // compares the length of an array, so a dropped or added choice would fail here.
  expect(stored?.definition?.singleChoice?.options).toMatchObject([
    { ID: first?.ID, displayName: "Renamed" },
    { ...removed, availableDuringEdit: false },
    ...others,
  ]);
});

test("a new ticket field can be deactivated and deleted, but one in use can't be deleted", async () => {
  await open("tickets/ticket-fields/add?redirectUrl=/inbox/tickets/all");
  await page.getByLabelText("Name").fill("Pot size");
  await page.getByRole("combobox", { name: "Teams" }).click();
  await page.getByRole("option", { name: "Select all" }).click();
  await page.getByRole("heading").click();
  await button("Create ticket field").click();
  const status = page.getByRole("switch", { name: "Toggle Pot size status" });
  await status.click();
  // The switch only asks; the field is deactivated by this confirmation, after which the switch
  // shows off.
  await button("Deactivate field").click();
  await expect.element(status).not.toBeChecked();
  await choose("Actions for Pot size", "Delete");
  await button("Delete field").click();
  await expect.element(status).not.toBeInTheDocument();

  // For a field in use the same menu item leads to an explanation with a way to its tickets, not
  // to a confirmation.
  await choose("Actions for Order number", "Delete");
  await expect.element(page.getByRole("dialog")).toHaveTextContent(/Can't delete ticket field.*View related tickets/);
});

test("a fixed summary language needs a language, and auto-detect deletes it", async () => {
  await open("ai-summary");
  await page.getByText("Always use one language").click();
  // Saved with no language chosen, so the form has to stop it with a message; the payload count at
  // the end shows that nothing was sent.
  await button("Save changes").click();
  await expectText("Select a language.");
  await page.getByRole("combobox", { name: "Language" }).click();
  await page.getByRole("option", { name: "Czech" }).click();
  await button("Save changes").click();
  // Cancel disappears once nothing is left to save, so this waits for the first save before the
  // setting is changed again.
  await expect.element(button("Cancel")).not.toBeInTheDocument();
  await page.getByText("Detect automatically").click();
  await button("Save changes").click();
  // Setting and deleting the language both log a name with this ending, hence two entries; the
  // first carries "cs" for Czech.
  await expect.poll(async () => (await listPayloads("summary-language")).length).toBe(2);
  expect((await listPayloads("summary-language"))[0]).toEqual({ value: { lang: "cs" } });
});

test("resubscribing to the weekly summary can be tried again after a failure", async () => {
  await open("weekly-summary?state=Subscribed");
  // Only the first request fails, so the second attempt gets through without clearing the fault.
  await sandbox.setFaults({ fail: [{ match: "update_agent", status: 400, times: 1 }] });
  await button("Resubscribe").click();
  await button("Try again").click();
  await expect.element(page.getByRole("heading")).toHaveTextContent("You’ve resubscribed");
  // The last payload is that of the retry. Other subscriptions may stand beside the weekly
  // summary.
  expect((await listPayloads("update_agent")).at(-1)).toMatchObject({
    email_subscriptions: expect.arrayContaining(["weekly_summary"]),
  });
});

test("who edits a customer field that a colleague deletes is told so, and keeps what was typed", async () => {
  await openWorkspace();
  const { id = "" } = (await customerPropertyDefinitionsQuery.fetch()).find(({ name }) => name === "Company") ?? {};
  await renderScreen(routes, { at: `${SettingsPaths.CUSTOMER_CUSTOM_FIELDS}/${id}/edit` });
  const name = page.getByLabelText("Name");
  await name.fill("Mine");
  // Deleted through the client while the form is open, as a colleague would do it.
  await unwrap(customerPropertiesClient().deleteDefinition({ id }));
  // No save was pressed, so the form has to notice the deletion by itself.
  await expectText("This field no longer exists.");
  await button("Back to editing").click();
  await expect.element(name).toHaveValue("Mine");
  await button("Cancel").click();
  await expect.element(page.getByRole("table")).toBeVisible();
});

// Each case gives a function instead of plain values, because the ids can be read only once the
// workspace is open. It returns the form's path, a rename made outside the form, and a fetch that
// brings the new name into the app.
test.each([
  [
    "ticket",
    async () => {
      const [ID = ""] = await ticketFields.list.fetch();
      const rename = () => unwrap(customFieldsClient().update(ID, { displayName: "Theirs" }));
      return { path: `/settings/tickets/ticket-fields/${ID}/edit`, rename, load: () => customFieldQuery.fetch(ID) };
    },
  ],
  [
    "customer",
    async () => {
      const { id = "" } = (await customerPropertyDefinitionsQuery.fetch()).find(({ name }) => name === "Company") ?? {};
      const rename = () => unwrap(customerPropertiesClient().updateDefinition({ id, name: "Theirs" }));
      return {
        path: `${SettingsPaths.CUSTOMER_CUSTOM_FIELDS}/${id}/edit`,
        rename,
        load: customerPropertyDefinitionsQuery.fetch,
      };
    },
  ],
])("a colleague's new name of a %s field is replaced only once the user knows of it", async (_, find) => {
  await openWorkspace();
  const { path, rename, load } = await find();
  await renderScreen(routes, { at: path });
  await page.getByLabelText("Name").fill("Mine");
  await rename();
  // Lets the app learn of "Theirs" while the form still holds "Mine"; the first save below then
  // has a conflict to report.
  await load();
  await button("Save changes").click();
  await expectText("This has been changed meanwhile.");
  // The same button now overwrites the colleague's name, since the user has been told of the
  // change.
  await button("Save changes").click();
  await expect.element(page.getByRole("table")).toHaveTextContent("Mine");
});
