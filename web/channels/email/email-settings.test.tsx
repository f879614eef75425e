/*
 * Drives the email settings in a browser against a sandbox service, from the dialogs to what the
 * table shows afterwards. The routes nest the three tabs in their layout, and open() renders one
 * of them and returns the helpers that most tests work with. A colleague's change is made by
 * calling a client directly, past the dialog under test, and a failing service by injecting a
 * fault. Assertions through expect.element retry until they hold, so the tests wait for results
 * and not for fixed times.
 */
import { afterEach, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { unwrap } from "@/foundation/http/api-client";
import { TextConflictError } from "@/foundation/query/text-conflict-error";
import { mailboxesClient } from "@/services/fernholt/mailboxes/mailboxes.instance";
import { mailboxes } from "@/services/fernholt/mailboxes/mailboxes.list";
import { replyAddressesClient } from "@/services/fernholt/reply-addresses/reply-addresses.instance";
import { replyAddresses } from "@/services/fernholt/reply-addresses/reply-addresses.list";
import { ticketingTeamsClient } from "@/services/fernholt/teams/teams.instance";
import { ticketingTeams } from "@/services/fernholt/teams/teams.list";
import { openWorkspace, renderScreen, routeOf, sandbox } from "@/testing/render-screen";
import * as domains from "./domains/domains.route";
import * as layout from "./email-settings.route";
import * as forwarding from "./forwarding/forwarding.route";
import * as replying from "./replying/reply-addresses.route";

const routes = [
  routeOf("/settings/email", layout, [
    routeOf("forwarding-addresses", forwarding),
    routeOf("reply-addresses", replying),
    routeOf("domains", domains),
  ]),
];

/**
 * The tab is the last part of the path, such as "reply-addresses", and not the area name.
 */
async function open(tab: string) {
  const screen = await renderScreen(routes, { at: `/settings/email/${tab}` });
  // A locator is looked up anew at each use, so this one can be made before a dialog is open and
  // later finds whichever dialog is showing.
  const dialog = screen.getByRole("dialog");
  return {
    screen,
    dialog,
    // Part of the row's text is enough, so "wholesale@" finds a row without its full address.
    row: (text: string) => screen.getByRole("row").filter({ hasText: text }),
    // Matched exactly, so that "Update" can't hit a button called "Update address".
    press: (name: string) => dialog.getByRole("button", { name, exact: true }).click(),
    // The same text may show in several places, and a locator with several matches would throw
    // without first().
    sees: (text: string) => expect.element(screen.getByText(text).first()).toBeVisible(),
    // Searches the whole screen, since the menu belongs to a row of the table and not to the
    // dialog.
    async choose(subject: string, action: string) {
      await screen.getByRole("button", { name: `Actions for ${subject}` }).click();
      await screen.getByRole("menuitem", { name: action }).click();
    },
  };
}

/**
 * The fault is used up by one matching request. A test can therefore press the same button twice
 * and see first the error, then the success.
 */
const failOnce = (match: string) => sandbox.setFaults({ fail: [{ match, status: 400, times: 1 }] });

// Undoes the mocked window.open, which would otherwise leave popups blocked in the tests that
// follow.
afterEach(() => vi.restoreAllMocks());

test("an address's test goes on after the dialog has closed", async () => {
  const { screen, dialog, row, press, sees } = await open("forwarding-addresses");
  await screen.getByText("Add forwarding address").click();
  await dialog.getByLabelText("Your support email").fill("help@shop.test");
  await press("Continue");
  await dialog.getByRole("button", { name: "Microsoft Outlook" }).click();
  // Read while the dialog still shows it, because the ticket below must be sent to this very
  // address.
  const to = (dialog.getByLabelText("Forwarding address").element() as HTMLInputElement).value;
  await press("Continue");
  await press("Test forwarding");
  await press("Finish");
  await expect.element(row("help@shop.test").getByRole("status")).toHaveTextContent("Testing");
  // A second address serves as the control: the running test must not change its status.
  await expect.element(row("wholesale@").getByRole("status")).toHaveTextContent("Not active");
  // Mail reaching the forwarding address is what turns "Testing" into "Active", long after the
  // dialog has gone.
  await sandbox.startTicket({ from: "ada@example.com", to, text: "Hello" });
  await expect.element(row("help@shop.test").getByRole("status")).toHaveTextContent("Active");
  await sees("Forwarding from help@shop.test works.");
});

test("a new address survives a failed save, and the next one gets a name of its own", async () => {
  const { screen, dialog, press, sees } = await open("forwarding-addresses");
  await screen.getByText("Add forwarding address").click();
  await dialog.getByLabelText("Your support email").fill("help@shop.test");
  // Set just before the save, so that no earlier request uses up the single fault.
  await failOnce("v1/mailboxes");
  await press("Continue");
  await sees("Forwarding address was not saved.");
  // The address isn't typed again: the second press relies on the field having kept it.
  await press("Continue");
  await sees("Choose your email provider");
  await press("Close");

  await screen.getByText("Add forwarding address").click();
  // Differs from the saved address only by its capital letter, so the check for duplicates has to
  // ignore case.
  await dialog.getByLabelText("Your support email").fill("Help@shop.test");
  await press("Continue");
  await sees("This address already has a forwarding address.");
  await dialog.getByLabelText("Your support email").fill("sales@shop.invalid");
  await press("Continue");
  // Getting this far shows that the second address was saved; the refusal below concerns its test
  // email alone.
  await sees("Choose your email provider");
  await press("Continue");
  await press("Test forwarding");
  await sees("refused the test email");
});

test("who edits an address that a colleague deletes is told so, and keeps what was typed", async () => {
  const { dialog, press, sees, choose } = await open("forwarding-addresses");
  await choose("wholesale@", "Edit");
  const address = dialog.getByLabelText("Your support email");
  await address.fill("trade@shop.test");
  // Removes the last mailbox in the list, the one open in the dialog. The message that follows has
  // to appear before anything is pressed.
  await unwrap(mailboxesClient().delete(mailboxes.list.read()?.at(-1) ?? ""));
  await sees("This forwarding address no longer exists.");
  // This press must neither close the dialog nor clear the field.
  await press("Update address");
  await expect.element(address).toHaveValue("trade@shop.test");
  await press("Cancel");
  await expect.element(dialog).not.toBeInTheDocument();
});

test("a new workspace sets up its default address from the empty state", async () => {
  // The workspace has to be chosen before open() renders the screen.
  await openWorkspace({ workspace: "new" });
  const { screen, dialog, row, press, sees } = await open("forwarding-addresses");
  await screen.getByLabelText("Your support email").fill("hi@shop.example");
  // Submits with the keyboard, without touching the button.
  await userEvent.keyboard("{Enter}");
  await sees("Gmail / Google Workspace");
  await press("Continue");
  await press("Test forwarding");
  // No ticket is started by hand here, unlike in the first test: the result arrives while the
  // dialog is still open.
  await sees("Forwarding works");
  await expect.element(dialog.getByRole("button", { name: "Back" })).not.toBeInTheDocument();
  await press("Finish");
  await expect.element(row("hi@shop.example").getByRole("status")).toHaveTextContent("Active");
});

test("a teammate outside the newly chosen team is dropped, and a failed delete can be repeated", async () => {
  const { screen, dialog, row, press, sees, choose } = await open("forwarding-addresses");
  await choose("wholesale@", "Edit");
  // Nothing has been changed yet, so there is nothing to save.
  await expect.element(dialog.getByRole("button", { name: "Update address" })).toBeDisabled();
  await dialog.getByRole("combobox", { name: "Assign tickets to team" }).click();
  await screen.getByRole("option", { name: "Returns" }).click();
  await press("Update address");
  await expect.element(row("wholesale@")).toHaveTextContent("Returns");
  // A teammate is written after a slash, as in "team / teammate", so a row without a slash has a
  // team only.
  await expect.element(row("wholesale@")).not.toHaveTextContent("/");

  await choose("wholesale@", "Delete");
  // The fault names one mailbox by its ID, and is set once the dialog is open and before the
  // delete is sent.
  await failOnce(`mailboxes/${mailboxes.list.read()?.at(-1)}`);
  await press("Delete address");
  await sees("Forwarding address was not deleted.");
  // Works only if the dialog has stayed open after the failure.
  await press("Delete address");
  await expect.element(row("wholesale@")).not.toBeInTheDocument();
  await expect.element(dialog).not.toBeInTheDocument();
});

test("a reply address takes a team over, and gives it back to the default address when deleted", async () => {
  const { screen, dialog, row, press, sees, choose } = await open("reply-addresses");
  await screen.getByText("Add reply address").click();
  await dialog.getByPlaceholder("Set a display name").fill("Birch Care");
  // The capital letter checks that "Returns" counts as the existing prefix "returns".
  await dialog.getByLabelText("Email prefix").fill("Returns");
  await sees("This reply address already exists.");
  await dialog.getByLabelText("Email prefix").fill("care");
  await dialog.getByRole("combobox", { name: "Teams using" }).click();
  await screen.getByRole("option", { name: "Returns" }).click();
  // Clicking the heading leaves the list of teams before the dialog's button is pressed.
  await dialog.getByRole("heading").click();
  await press("Create address");
  await sees("Reply address created but not verified");
  await userEvent.keyboard("{Escape}");
  // The pattern also fixes the order within the row: name, then status, then team.
  await expect.element(row("care@")).toHaveTextContent(/Birch Care.*Not verified.*Returns/);
  // The team now belongs to the new address, so its former address is left with "Not set".
  await expect.element(row("returns@")).toHaveTextContent("Not set");

  await choose("care@", "Delete");
  await press("Delete address");
  await expect.element(row("care@")).not.toBeInTheDocument();
  // The second filter narrows the default address's rows to the one that shows "Not set".
  await expect.element(row("Default").filter({ hasText: "Not set" })).toHaveTextContent("Returns");
});

test("the default address is renamed through its title, and a colleague's new name isn't replaced unseen", async () => {
  const { dialog, row, press, sees } = await open("reply-addresses");
  await row("Default").getByRole("button", { name: "Birch & Bloom" }).click();
  await dialog.getByPlaceholder("Set a display name").fill("The Shop");
  // Teams without a reply address of their own use the default one. Returning an empty array drops
  // a team and returning its ID keeps it, so flatMap filters and maps in one pass.
  const ids = (await unwrap(ticketingTeamsClient().list())).flatMap(({ ID, replyAddressID }) =>
    replyAddressID ? [] : ID,
  );
  const renamed = await unwrap(ticketingTeamsClient().batchUpdate({ ids, fields: { replyName: "Their Shop" } }));
  // Puts the colleague's name into the app's own list while the dialog is open, so the name it
  // started from is out of date when "Update" is pressed.
  for (const team of renamed) ticketingTeams.set(team.ID, team);
  await press("Update");
  // The first press stops at the conflict, and only the second one overwrites the colleague's
  // name. Taking the text from the error class keeps the test independent of its wording.
  await sees(new TextConflictError().message);
  await press("Update");
  await sees("Reply address updated.");
  await expect.element(row("Default")).toHaveTextContent(/The Shop.*General/);
});

test("a domain's name is checked and sent normalized, and a blocked popup leaves the manual way", async () => {
  const { screen, dialog, press, sees } = await open("domains");
  await screen.getByText("Connect domain").click();
  const name = dialog.getByLabelText("Domain name");
  // In order: a single label, a leading hyphen, an underscore, a trailing dot, and a well-formed
  // domain that is already in the list under another case.
  for (const refused of ["shop", "-shop.example", "my_shop.example", "shop.example.", "BloomStudio.example"]) {
    // A valid name goes in before each refused one, so the button has to change every time.
    // Otherwise it could still be disabled from the round before.
    await name.fill(" Shop.Example ");
    await expect.element(dialog.getByRole("button", { name: "Continue" })).toBeEnabled();
    await name.fill(refused);
    await expect.element(dialog.getByRole("button", { name: "Continue" })).toBeDisabled();
  }
  await name.fill(" Shop.Example ");
  await press("Continue");
  // Browsers return null from window.open when they block a popup.
  vi.spyOn(window, "open").mockReturnValue(null);
  await press("Verify domain ownership");
  await sees("Verification popup was blocked");
  await press("manually.");
  // The typed " Shop.Example " has lost its spaces and capitals by the time it ends the hostname.
  await expect.element(dialog.getByRole("textbox", { name: "Hostname" })).toHaveValue("mail-3910442.shop.example");
  await press("Verify and continue");
  await sees("Verification failed");
});

test("an unfinished domain resumes at its records, and only an unused domain can be deleted", async () => {
  const { screen, row, press, sees, choose } = await open("domains");
  await screen.getByRole("button", { name: "Finish setup" }).click();
  await press("manually.");
  await press("Verify and continue");
  await sees("The following records are missing or set up incorrectly: TXT, CNAME");
  await press("Close");

  await choose("birchandbloom-gifts", "Delete");
  await press("Delete domain");
  await expect.element(row("birchandbloom-gifts")).not.toBeInTheDocument();
  // For a domain in use the menu item stays visible and is only marked as disabled, so the test
  // checks the attribute and not its absence.
  await screen.getByRole("button", { name: "Actions for birchandbloom.example" }).click();
  await expect.element(screen.getByRole("menuitem", { name: "Delete" })).toHaveAttribute("aria-disabled", "true");
});

test("who renames a reply address that a colleague has deleted is told so, and keeps the name", async () => {
  const { dialog, press, sees, choose } = await open("reply-addresses");
  await choose("returns@", "Edit");
  const name = dialog.getByPlaceholder("Set a display name");
  await name.fill("Returns desk");
  const deleted = (await unwrap(replyAddressesClient().list())).find(({ prefix }) => prefix === "returns")?.ID ?? "";
  await unwrap(replyAddressesClient().delete(deleted));
  // The deletion is also entered in the app's list by hand, whereas the forwarding test above
  // waits for the news to arrive by itself.
  replyAddresses.remove(deleted);
  await press("Update");
  await sees("This reply address no longer exists.");
  await expect.element(name).toHaveValue("Returns desk");
});

test("a display name that no team would keep is refused", async () => {
  const { dialog, sees, choose } = await open("reply-addresses");
  await choose("wholesale@", "Edit");
  // No team is chosen for this address, so the new name would have nowhere to be stored.
  await dialog.getByPlaceholder("Set a display name").fill("Birch Wholesale");
  await sees("Choose at least one team to use this display name.");
  await expect.element(dialog.getByRole("button", { name: "Update" })).toBeDisabled();
});

test("a dialog ends with its tab, but one opened for the next tab shows there", async () => {
  const { screen, dialog, row, sees, choose } = await open("domains");
  await choose("birchandbloom-gifts", "Delete");
  await sees("Delete domain?");
  // Changes the tab through the router while the dialog is still open.
  await screen.router.navigate("/settings/email/reply-addresses");
  await expect.element(row("returns@")).toBeVisible();
  await screen.getByRole("tab", { name: "Domains" }).click();
  await expect.element(row("birchandbloom-gifts")).toBeVisible();
  // Checked after the row is visible, so that the dialog is missing from a loaded tab and not
  // merely from one that hasn't rendered yet.
  await expect.element(dialog).not.toBeInTheDocument();

  await screen.getByRole("tab", { name: "Replying" }).click();
  await screen.getByText("Add reply address").click();
  await dialog.getByRole("combobox", { name: "Domain" }).click();
  // This one click leaves the tab and opens a dialog for the next, so closing what belonged to the
  // old tab must spare the new dialog.
  await screen.getByText("Connect domain").click();
  await expect.element(dialog.getByLabelText("Domain name")).toBeVisible();
});

test("a narrow window shows each address's status and menu without scrolling sideways", async () => {
  // Calls renderScreen directly, because open() has no way to set a width.
  const screen = await renderScreen(routes, { at: "/settings/email/forwarding-addresses", width: 390 });
  // Practically the whole button must be in view; 0.99 leaves room for fractions of a pixel.
  await expect.element(screen.getByRole("button", { name: "Set up address" })).toBeInViewport({ ratio: 0.99 });
  await expect.element(screen.getByRole("button", { name: "Actions for wholesale@" })).toBeInViewport({ ratio: 0.99 });
});
