/*
 * Drives the contacts route in a real browser against a sandbox that records request payloads and
 * can be told to fail chosen requests. A test renders an address below /customers/contacts, acts
 * through roles and visible text, then asserts on what is shown, on the URL or on the recorded
 * payloads. The locators at the top are lazy queries, so they can be shared by tests and created
 * before anything is rendered.
 */
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { setCustomerData } from "@/services/agent-chat/customers/customers";
import { openWorkspace, renderScreen, routeOf, sandbox, waitForConnection } from "@/testing/render-screen";
import { ActiveSegmentProvider } from "../segments/ActiveSegmentProvider";
import * as contacts from "./contacts.route";

/**
 * ContactsRoute reads the active segment from context, so it can't render without this provider
 * around it.
 */
const Screen = () => (
  <ActiveSegmentProvider>
    <contacts.default />
  </ActiveSegmentProvider>
);
/**
 * The spread keeps the route module's own loader, handle and revalidation rule; just the component
 * is swapped for the wrapped one.
 */
const routes = [routeOf("/customers/contacts/:view/:customerId?", { ...contacts, default: Screen })];
const renderContacts = (target: string) => renderScreen(routes, { at: `/customers/contacts/${target}` });

const button = (name: string) => page.getByRole("button", { name, exact: true });
/**
 * Limited to the table because an open contact's name also appears in the details column, where an
 * unscoped query would match twice.
 */
const cell = (name: string) => page.getByRole("table").getByText(name, { exact: true });
const details = page.getByRole("complementary", { name: "Customer details" });

test("an unknown id of a chat's customer opens the contact with the same e-mail address", async () => {
  await openWorkspace();
  // The chat's customer must exist before the screen renders, because its e-mail address is the
  // sole link between the id "visitor" and the listed contact.
  setCustomerData({ id: "visitor", email: "theo.marsh@example.com" }, { shouldCreate: true });
  const screen = await renderContacts("all/visitor?query=theo");
  await expect.element(details.getByText("Theo Marsh")).toBeVisible();
  // The URL keeps the id it was opened with, even though the contact on show has another one.
  expect(screen.getUrl()).toContain("/all/visitor");
});

test("a suspended agent is asked to request access, and no contact is requested", async () => {
  await openWorkspace({ as: "oscar@birchandbloom.example" });
  await renderContacts("all");
  await expect.element(page.getByText("Need access to chats?")).toBeVisible();
  // Checked after the prompt is visible, so that the screen has had its chance to send the
  // request.
  expect(await sandbox.getPayloads("list_customers")).toEqual([]);
});

test("a customer who fails to load stays open and can be requested again", async () => {
  await renderContacts("all?query=theo");
  await waitForConnection();
  // The fault covers the single-customer request alone, so the list still loads and offers a row
  // to click.
  await sandbox.setFaults({ fail: [{ match: "get_customer", status: 500 }] });
  await cell("Theo Marsh").click();
  await expect.element(details.getByText("Couldn't load customer details.")).toBeVisible();
  // The fault has to be lifted before the retry, or the second request would fail like the first.
  await sandbox.setFaults({});
  await button("Try again").click();
  await expect.element(details.getByText("Theo Marsh")).toBeVisible();
});

test("no chat is requested for a contact who has never had one", async () => {
  await renderContacts("all?query=theo");
  await cell("Theo Marsh").click();
  await expect.element(details.getByText("No recent conversations")).toBeInTheDocument();
  // A contact without chats has no chat id to ask for, so a request with an empty id would show
  // that the lookup ran anyway.
  expect(await sandbox.getPayloads("get_chat")).not.toContainEqual({ chat_id: "" });
});

test("a shortcut leads from a contact's row to the details and back", async () => {
  await renderContacts("all?query=theo");
  await cell("Theo Marsh").click();
  await expect.element(details.getByText("Theo Marsh")).toBeVisible();
  const row = page.getByRole("row", { name: /Theo Marsh/ });
  // Focus is put on the row itself, which gives the second press of the shortcut a known element
  // to return to.
  row.element().focus();
  await userEvent.keyboard("{Control>}.{/Control}");
  await expect.element(details.getByRole("button", { name: "Details", exact: true })).toHaveFocus();
  await userEvent.keyboard("{Control>}.{/Control}");
  await expect.element(row).toHaveFocus();
  // Control and slash moves focus to the text box in the details. From there Control and full stop
  // leads to the Details button, not back to the row.
  await userEvent.keyboard("{Control>}/{/Control}");
  await expect.element(details.getByRole("textbox")).toHaveFocus();
  await userEvent.keyboard("{Control>}.{/Control}");
  await expect.element(details.getByRole("button", { name: "Details", exact: true })).toHaveFocus();
});

test("a press on a row applies the filter that is being typed", async () => {
  const { router } = await renderContacts("all?query=theo");
  await expect.element(cell("Theo Marsh")).toBeVisible();
  await button("Filter").click();
  await page.getByRole("menuitem", { name: "Contact details" }).click();
  await page.getByRole("menuitem", { name: "Name" }).click();
  // Enter is deliberately absent: the value is still a draft when the row is pressed, and the
  // press has to both apply it and open the contact.
  await userEvent.keyboard("marsh");
  await cell("Theo Marsh").click();
  await expect.element(details.getByText("Theo Marsh")).toBeVisible();
  // The screen was opened with the query "theo", so "marsh" can have reached the URL through the
  // filter alone.
  expect(router.state.location.search).toContain("marsh");
});

test("a listed contact becomes a VIP without waiting for its record", async () => {
  await renderContacts("all?query=theo");
  // With the full record unavailable, the VIP mark can appear only if the action makes do with
  // what the list already holds.
  await sandbox.setFaults({ fail: [{ match: "get_customer", status: 500 }] });
  await cell("Theo Marsh").hover();
  await page.getByRole("toolbar").getByRole("button", { name: "Customer actions" }).click();
  await page.getByRole("menuitem", { name: "Add to VIP" }).click();
  await expect.element(page.getByRole("row", { name: /Theo Marsh/ }).getByLabelText("VIP")).toBeVisible();
});

test("a ticket that is sent to a suggested address belongs to its contact and confirms that address", async () => {
  await renderContacts("all?query=pryce");
  await cell("Owen Pryce").hover();
  await page.getByRole("toolbar").getByRole("button", { name: "Customer actions" }).click();
  await page.getByRole("menuitem", { name: "Create ticket" }).click();
  await page.getByLabelText("Subject").fill("Your order");
  // The message field is reached by position, as the last text box of the dialog, so a text box
  // added after it would break this step.
  await page.getByRole("dialog").getByRole("textbox").last().click();
  await userEvent.keyboard("It is on its way");
  await button("Create ticket").click();
  // Polled because the update is sent some time after the click. The match on a one-element array
  // also proves that the address is confirmed once.
  await expect.poll(() => sandbox.getPayloads("update_customer")).toMatchObject([{ email: "owen.pryce@example.com" }]);
  // The contact's id is read from the recorded update, so the ticket is compared with the same
  // contact without a fixed id in the test.
  const [contact] = (await sandbox.getPayloads("update_customer")) as { id: string }[];
  expect(await sandbox.getPayloads("/v1/tickets")).toContainEqual(expect.objectContaining({ customerID: contact?.id }));
});
