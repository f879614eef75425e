/*
 * Runs the chat and ticket canned response routes in a browser against a sandbox backend. The
 * helpers at the top find cards and buttons by exact name, fill the dialog and set faults. The
 * tests then check that retries create no duplicates, who may make a response private, team
 * defaults, filters, rows that hold still under the pointer, and file attachments. Several read
 * the request log or the services' own data, because the screen alone wouldn't show a repeated
 * call or a lost file.
 */
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import {
  cannedResponseQuery,
  cannedResponsesQuery,
  removeCannedResponse,
} from "@/services/configuration/canned-responses/canned-responses.get";
import { ticketCannedResponses } from "@/services/fernholt/canned-responses/canned-responses.list";
import { openWorkspace, renderScreen, routeOf, sandbox } from "@/testing/render-screen";
import * as chat from "./chat/chat-responses.route";
import * as ticket from "./ticket/ticket-responses.route";

const routes = [routeOf("/chat", chat), routeOf("/ticket", ticket)];

/**
 * A locator is resolved anew at each use, so these can be shared by the tests although no dialog
 * exists yet.
 */
const dialog = page.getByRole("dialog");
const button = (name: string) => page.getByRole("button", { name, exact: true });
const card = (name: string) => page.getByRole("article", { name, exact: true });
/**
 * Takes the last match, since the same text may be on the page more than once.
 */
const expectToast = (text: string) => expect.element(page.getByText(text).last()).toBeVisible();
const failOnce = (match: string) => sandbox.setFaults({ fail: [{ match, status: 400, times: 1 }] });
/**
 * Compares the end of the logged name, so whatever precedes the action doesn't matter.
 */
const countCalls = async (action: string) =>
  (await sandbox.getLog()).filter(({ name }) => name.endsWith(action)).length;

async function addShortcut(shortcut: string) {
  await dialog.getByLabelText("Shortcuts picker").fill(shortcut);
  await userEvent.keyboard("{Enter}");
}

/**
 * The option is looked up on the whole page and not in the dialog, so it is found wherever the
 * picker renders its list.
 */
async function pick(picker: string, option: string) {
  await dialog.getByRole("combobox", { name: picker }).click();
  await page.getByRole("option", { name: option, exact: true }).click();
}

test("a chat response whose auto-tags fail to save is created once, and gets them at the next try", async () => {
  await renderScreen(routes, { at: "/chat" });
  await button("New canned response").click();
  await dialog.getByLabelText("Response text").fill("Hi !");
  // Moves the caret from the end to just before the "!", so the variable lands inside the text, as
  // "Hi %customer-name%!".
  await userEvent.keyboard("{ArrowLeft}");
  await button("Add variable").click();
  await page.getByRole("menuitem", { name: "Customer name" }).click();
  // Typed with a "#", while the card is later found as "aaa", so the sign must not become part of
  // the shortcut.
  await addShortcut("#aaa");
  await pick("Autotags picker", "delivery");
  await userEvent.keyboard("{Escape}");
  // A tag picked for all teams stops counting when the response goes to Sales, giving 0/10. It has
  // to count again, as 1/10, once all teams are back, so switching teams must not lose it.
  await pick("Available to team", "Sales");
  await expect.element(dialog.getByText("0/10 tags")).toBeVisible();
  await pick("Available to team", "All teams");
  await expect.element(dialog.getByText("1/10 tags")).toBeVisible();

  // Two faults meet in one submit: the answer to the create call is lost, and the auto-tags call
  // is refused. The toast that follows is about the tags, so the lost answer alone must not end
  // the save.
  const losesResponse = { match: "create_canned_response", loses_response: true };
  await sandbox.setFaults({ fail: [losesResponse, { match: "add-config", status: 400, times: 1 }] });
  await button("Create response").click();
  await expectToast("Failed to add autotags for given canned response.");
  await button("Create response").click();
  await expectToast("Chat canned response created");
  await expect.element(card("aaa")).toHaveTextContent(/Hi %customer-name%!.*1\stag/);
  // One call across both clicks: the second attempt has to add the tags to the response that
  // exists already.
  expect(await countCalls("create_canned_response")).toBe(1);

  await card("aaa").getByRole("button", { name: "Edit" }).click();
  await dialog.getByLabelText("Response text").fill("Hello");
  await button("Update response").click();
  await expect.element(card("aaa")).toHaveTextContent("Hello");
  expect(await countCalls("set-config")).toBe(1);

  await card("aaa").getByRole("button", { name: "Delete" }).click();
  await button("Delete response").click();
  await expect.element(card("aaa")).not.toBeInTheDocument();
});

// Each row gives a response, an action and how many "Private" options to expect. The response by
// Tom shows none when edited but one when copied, because the copy belongs to the viewer.
test("only its author can make a stored response private, but anybody a copy of it", async () => {
  await renderScreen(routes, { at: "/chat" });
  // The viewer has written the first one, and Tom the second.
  for (const [name, action, count] of [
    ["shipping", "Edit", 1],
    ["return", "Edit", 0],
    ["return", "Copy", 1],
  ] as const) {
    await page.getByLabelText("Search canned responses").fill(name);
    await card(name).getByRole("button", { name: action }).click();
    // Waits for the form, since the count on the next line is taken once and would also be 0 in a
    // dialog that is still opening.
    await expect.element(dialog.getByLabelText("Response text")).toBeVisible();
    expect(dialog.getByText("Private", { exact: true }).elements()).toHaveLength(count);
    await button("Cancel").click();
  }
});

test("whoever is in several teams writes a new response for one of them", async () => {
  await openWorkspace({ as: "mateo@birchandbloom.example" });
  await renderScreen(routes, { at: "/chat" });
  await button("New canned response").click();
  // Nobody has picked a team yet, so "Sales" must come from the default for a viewer with several
  // teams.
  await expect.element(dialog.getByRole("combobox", { name: "Available to team" })).toHaveTextContent("Sales");
  await dialog.getByLabelText("Response text").fill("Water it once a week.");
  await addShortcut("once");
  await button("Create response").click();
  await expect.element(card("once")).toHaveTextContent("Sales");
});

test("a chip that is closed without a choice goes away, and filters can be cleared", async () => {
  await renderScreen(routes, { at: "/chat" });
  await button("Filter").click();
  await page.getByText("Suggested").click();
  await expect.element(page.getByText("Not suggested")).toBeVisible();
  // Closes the chip without a choice, after which the chip itself has to disappear.
  await userEvent.keyboard("{Escape}");
  await expect.element(page.getByText("Suggested")).not.toBeInTheDocument();
  await page.getByLabelText("Search canned responses").fill("no such text");
  await button("Clear filters").click();
  await expect.element(page.getByRole("article").first()).toBeVisible();
});

test("the response that somebody points at keeps its place when a colleague deletes one above it", async () => {
  await renderScreen(routes, { at: "/chat" });
  const cards = page.getByRole("article");
  await expect.element(cards.nth(2)).toBeVisible();
  // Remembers the names of the first two cards before the deletion, to tell later whether the list
  // has moved.
  const [first = "", second] = cards.elements().map((element) => element.getAttribute("aria-label") ?? "");
  const ids = await cannedResponsesQuery.ensure({ visibility: "all" });
  // Finds the id behind the first card by looking for its name among the tags of the cached
  // responses.
  const gone = ids.find((id) => cannedResponseQuery.read(id)?.tags.includes(first)) ?? 0;
  // The pointer rests on the third card, which would move up as soon as the first one went away.
  await cards.nth(2).hover();
  removeCannedResponse(gone);
  // A fixed wait is needed because the next check expects no change: without it, the check would
  // pass before the list had a chance to move.
  await new Promise((resolve) => setTimeout(resolve, 1000));
  await expect.element(cards.first()).toHaveAccessibleName(first);
  // Escape ends the hold, so the list catches up and the second card becomes the first.
  await userEvent.keyboard("{Escape}");
  await expect.element(cards.first()).toHaveAccessibleName(second);
});

/**
 * Attaches a file without the browser's own file dialog, which a test can't operate. For one call,
 * `click` on an input is replaced by a function that puts the original back, sets the files and
 * fires the change event. It has to be a `function`, since `this` is the input that was clicked.
 */
async function attach(name: string) {
  const files = new DataTransfer();
  files.items.add(new File(["text"], name, { type: "text/plain" }));
  const { click } = HTMLInputElement.prototype;
  HTMLInputElement.prototype.click = function pickFiles() {
    HTMLInputElement.prototype.click = click;
    this.files = files.files;
    this.dispatchEvent(new Event("change"));
  };
  await dialog.getByRole("button", { name: /attach/i }).click();
}

/**
 * For "aa" this makes the text "Text of aa", the file aa.txt and the shortcut "aa", so a file that
 * ends up in the wrong response is easy to spot.
 */
async function fillTicketResponse(shortcut: string) {
  await dialog.getByRole("textbox", { name: "Response text" }).click();
  await userEvent.keyboard(`Text of ${shortcut}`);
  await attach(`${shortcut}.txt`);
  await addShortcut(shortcut);
  await button("Create response").click();
}

/**
 * Gives undefined when no response has this as its first shortcut, so a response that wasn't
 * created fails the comparison too.
 */
async function readFileNames(shortcut: string) {
  const responses = (await ticketCannedResponses.list.fetch()).map(ticketCannedResponses.record.read);
  return responses.find((response) => response?.shortcuts[0] === shortcut)?.attachments.map(({ name }) => name);
}

test("ticket responses made in a row keep their own files, also through an edit and a failed one", async () => {
  await renderScreen(routes, { at: "/ticket" });
  await button("New canned response").click();
  await dialog.getByText("Create another").click();
  // The answer to the first create request is lost, yet "aa" must still be stored with its file.
  await sandbox.setFaults({ fail: [{ match: "cannedResponses", method: "POST", loses_response: true, times: 1 }] });
  await fillTicketResponse("aa");
  // The old text has to be gone before the next response is typed, because the same dialog stays
  // open for it.
  await expect.element(dialog.getByText("Text of aa")).not.toBeInTheDocument();
  // Switches the option off again, so the dialog closes after "ab".
  await dialog.getByText("Create another").click();
  await fillTicketResponse("ab");
  await expect.element(dialog).not.toBeInTheDocument();
  // Compares whole lists: "ab" must not carry aa.txt over from the form before it.
  expect([await readFileNames("aa"), await readFileNames("ab")]).toEqual([["aa.txt"], ["ab.txt"]]);

  // When the attachments can't be loaded, the dialog has to close with a message, so that nobody
  // edits a response whose files are absent from the form.
  await failOnce("attachments");
  await card("aa").getByRole("button", { name: "Edit" }).click();
  await expectToast("Couldn't load attachments");
  await expect.element(dialog).not.toBeInTheDocument();

  await card("aa").getByRole("button", { name: "Edit" }).click();
  await expect.element(dialog.getByText("Text of aa")).toBeVisible();
  // An untouched form can't be submitted; the shortcut added next is the change that enables the
  // button.
  await expect.element(button("Update response")).toBeDisabled();
  await addShortcut("again");
  await button("Update response").click();
  await expectToast("Ticket canned response updated");
  // The edit didn't touch the files, so the update must leave aa.txt in place.
  expect(await readFileNames("aa")).toEqual(["aa.txt"]);

  await card("ab").getByRole("button", { name: "Copy" }).click();
  await expect.element(dialog.getByText("Text of ab")).toBeVisible();
  await addShortcut("copy");
  await button("Create response").click();
  // A copy takes over the text but not the attachments. The card is found by the text of its new
  // shortcut, because the original "ab" is still in the list.
  await expect.element(page.getByRole("article").filter({ hasText: "copy" })).not.toHaveTextContent("ab.txt");
});
