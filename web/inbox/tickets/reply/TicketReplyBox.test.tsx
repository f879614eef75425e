/*
 * Runs the reply box in a real browser against a sandbox of the ticket service, from typing to
 * what the customer receives. `openTickets` prepares a workspace with a ticket each from Ada and
 * Bob and opens Ada's; the tests then type, drop files and switch between the two.
 * `sandbox.setFaults` delays or fails requests to hold the box in states that are otherwise too
 * short to observe. Other tabs and earlier page loads are imitated by writing to the inbox store
 * directly. Most outcomes are checked with `getReceived`, so they don't rest on the screen alone.
 */
import { Link, useLocation, useParams } from "react-router";
import { expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { getPlainText, plainTextToDocument } from "@/conversation/ticket-text/rich-text-document";
import { unwrap } from "@/foundation/http/api-client";
import { fernholtAgentQuery, ME } from "@/services/fernholt/agents/agents.get";
import { fernholtAgentsClient } from "@/services/fernholt/agents/agents.instance";
import { ticketCannedResponsesClient } from "@/services/fernholt/canned-responses/canned-responses.instance";
import { ensureTicket } from "@/services/fernholt/tickets/tickets.get";
import { ticketsClient } from "@/services/fernholt/tickets/tickets.instance";
import { createTransaction, uploadAttachments } from "@/services/fernholt/transactions/transactions.update";
import { fernholtRtm } from "@/services/realtime/fernholt-rtm.instance";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { openWorkspace, renderScreen, sandbox } from "@/testing/render-screen";
import { NewTicketComposer } from "./NewTicketComposer";
import { useReplyActivity } from "./reply-activity";
import { TicketReplyBox } from "./TicketReplyBox";

/**
 * Locators are resolved anew at each use, so these constants hold across tests and after the box
 * has rendered again. The test ID finds the text area in both modes, while its accessible name
 * tells a reply from a note.
 */
const editable = page.getByTestId("message-box");
const button = (name: string) => page.getByRole("button", { name, exact: true });
const sendButton = button("Send as Pending");
const linkField = page.getByRole("textbox", { name: "Link", exact: true });
/**
 * What the customer has got, oldest first. Notes don't appear here.
 */
const getReceived = async (ticketID: string) => (await sandbox.getTicket(ticketID)).received;

/**
 * Draws a real PNG, so that the image can be decoded like one from a user.
 */
async function createImage(name: string): Promise<File> {
  const canvas = new OffscreenCanvas(200, 100);
  canvas.getContext("2d")?.fillRect(0, 0, 200, 100);
  return new File([await canvas.convertToBlob()], name, { type: "image/png" });
}

function toTransfer(files: File[]): DataTransfer {
  const dataTransfer = new DataTransfer();
  for (const file of files) dataTransfer.items.add(file);
  return dataTransfer;
}

/**
 * Pastes by way of a `beforeinput` event with its own `DataTransfer`, which leaves the system
 * clipboard alone. It returns before the images are uploaded, so tests have to wait for a visible
 * result.
 */
async function pasteImages(...names: string[]): Promise<void> {
  const dataTransfer = toTransfer(await Promise.all(names.map(createImage)));
  const init = { inputType: "insertFromPaste", dataTransfer, bubbles: true, cancelable: true };
  editable.element().dispatchEvent(new InputEvent("beforeinput", init));
}

/**
 * The event's target is the frame, not the text in it, so `handleDrop` attaches the file whatever
 * its type. An image would be attached as well.
 */
function attachFile(name: string): void {
  const init = { dataTransfer: toTransfer([new File(["content"], name)]), bubbles: true, cancelable: true };
  page.getByRole("region", { name: "Message editor" }).element().dispatchEvent(new DragEvent("drop", init));
}

/**
 * The update goes past the cache, so the cached agent is invalidated and loaded again. Without
 * this, the box could open with the previous signature.
 */
async function setSignature(text: string): Promise<void> {
  const { ID } = await fernholtAgentQuery.ensure();
  await unwrap(fernholtAgentsClient().update(ID, { signature: { richTextObj: plainTextToDocument(text) } }));
  await fernholtAgentQuery.invalidate(ME);
  await fernholtAgentQuery.ensure();
}

/**
 * Gives the box its ticket from the path and forces notes while there is any query. "Notes only"
 * adds `?notes` to the current path, and the link to a ticket drops it again.
 */
function TicketScreen({ ada, bob, customerEmail }: { ada: string; bob: string; customerEmail?: string }) {
  return (
    <>
      <nav style={{ height: 400 }}>
        <Link to={`/${ada}`}>Ada</Link> <Link to={`/${bob}`}>Bob</Link> <Link to="?notes">Notes only</Link>
      </nav>
      <TicketReplyBox
        ticketID={useParams().id ?? ""}
        customerEmail={customerEmail}
        forceNoteMode={useLocation().search !== ""}
      />
    </>
  );
}

/** Ada's ticket, with links to it and to Bob's. */
async function openTickets(prepare?: () => Promise<unknown>, customerEmail?: string) {
  await openWorkspace();
  // The signature is cleared before `prepare` runs, so that a test can set its own there. The
  // other way round, it would be wiped.
  await setSignature("");
  await prepare?.();
  const start = async (name: string) =>
    (await sandbox.startTicket({ from: `${name.toLowerCase()}@mail.example`, name, text: "Hello" })).ticket_id;
  const [ada, bob] = [await start("Ada"), await start("Bob")];
  await renderScreen([{ path: "/:id", element: <TicketScreen {...{ ada, bob, customerEmail }} /> }], { at: `/${ada}` });
  // Waiting for the focus lets every test type at once, without a click.
  await expect.element(editable).toHaveFocus();
  return { ada, bob };
}

/**
 * Waits for the customer's address to be visible, so it suits a ticket that opens as a reply.
 * Where a note is expected, the tests click the link themselves and wait for the text box instead.
 */
async function switchTo(name: string): Promise<void> {
  await page.getByRole("link", { name }).click();
  await expect.element(page.getByText(`${name.toLowerCase()}@mail.example`)).toBeVisible();
}

// The first half checks that the same DOM element is kept while nothing has been typed. The second
// half presses undo in Bob's box, which would bring back "For Ada" if the history were shared. Bob
// gets no draft from being looked at, whereas Ada's is stored.
test("the next ticket takes over an unused editor, but neither its text nor its history", async () => {
  const { ada, bob } = await openTickets();
  await switchTo("Bob");
  const unused = editable.element();
  await switchTo("Ada");
  expect(editable.element()).toBe(unused);
  await editable.click();
  await userEvent.keyboard("For Ada");
  await switchTo("Bob");
  await editable.click();
  await userEvent.keyboard("{Control>}z{/Control}");
  await expect.element(editable).not.toHaveTextContent("For Ada");
  const { draftMessages } = useInboxTicketsStore.getState();
  expect([ada in draftMessages, bob in draftMessages]).toEqual([true, false]);
});

test("a reply reaches the customer with its formatting and files, and the next one starts afresh", async () => {
  const { ada } = await openTickets();
  await userEvent.keyboard("Hi {Control>}b{/Control}Ada{Control>}b{/Control} {Control>}k{/Control}");
  await linkField.fill("shop.example/returns");
  await userEvent.keyboard("{Enter}");
  await expect.element(editable).toHaveFocus();
  await pasteImages("kept.png", "deleted.png");
  attachFile("label.pdf");
  await expect.poll(() => button("Alt text").all()).toHaveLength(2);
  // The caret is behind the second image, so Backspace deletes `deleted.png` and leaves one "Alt
  // text" button, which the next step needs to be unambiguous.
  await userEvent.keyboard("{Backspace}");
  await button("Alt text").click();
  await page.getByPlaceholder("Enter alt text").fill("The lamp");
  await button("Done").click();
  await sendButton.click();

  await expect
    .poll(() => getReceived(ada))
    .toMatchObject([{ images: [{ name: "kept.png" }], files: [{ name: "label.pdf" }] }]);
  const html = (await getReceived(ada))[0]?.html;
  expect(html).toMatch(/Hi <(b|strong)>Ada<\/.*href="https:\/\/shop.example\/returns".*alt="The lamp"/);
  expect((await sandbox.getTicket(ada)).status).toBe("pending");
  // Exactly one transaction is created, although two images and a file were added at nearly the
  // same time.
  expect(await sandbox.getPayloads("/v1/transactions")).toEqual([{ type: "ticket", ticketID: ada }]);

  await expect.element(button("Remove file")).not.toBeInTheDocument();
  await expect.element(editable).toHaveFocus();
  await userEvent.keyboard("One more thing{Control>}{Enter}{/Control}");
  await expect
    .poll(async () => (await getReceived(ada))[1])
    .toMatchObject({ text: "One more thing", images: [], files: [] });
});

// "shop.example/returns" is completed to a full URL and sent as a link. "shop" can't become one,
// so the link goes and the text before it stays, including its trailing space.
test.each([
  ["shop.example/returns", 'Your label: <a href="https://shop.example/returns">Link</a>'],
  ["shop", "Your label: "],
])("a link to %s that is still being edited is sent complete or not at all", async (url, html) => {
  const { ada } = await openTickets();
  await userEvent.keyboard("Your label: {Control>}k{/Control}");
  await linkField.fill(url);
  await sendButton.click();
  await expect.poll(() => getReceived(ada)).toMatchObject([{ html: `<p>${html}</p>` }]);
});

// An empty link is dropped in two ways: by the shortcut for the next ticket, and by sending. The
// exact matches on "Hello" would fail if the link left any text behind.
test("a link without a URL goes once the agent opens the next ticket or sends the reply", async () => {
  const { ada } = await openTickets();
  await userEvent.keyboard("Hello{Control>}k{/Control}");
  await expect.element(linkField).toBeVisible();
  await userEvent.keyboard("{Alt>}{ArrowDown}{/Alt}");
  await expect.element(editable).toHaveTextContent(/^Hello$/);

  await editable.click();
  await userEvent.keyboard("{Control>}k{/Control}");
  await expect.element(linkField).toBeVisible();
  await editable.click();
  await userEvent.keyboard("{Control>}{Enter}{/Control}");
  await expect.poll(() => getReceived(ada)).toMatchObject([{ text: "Hello" }]);
});

// Checks the signature in the first reply and in the one after it, and that the shortcut for
// attaching a file neither formats nor interrupts the text.
test("every reply is signed", async () => {
  const { ada } = await openTickets(() => setSignature("Kind regards"));
  await expect.element(editable).toHaveTextContent("Kind regards");
  // The file dialog is opened by a click on an input. The stub keeps the native dialog from
  // opening, which would block the browser, and counts the call.
  const openPicker = vi.spyOn(HTMLInputElement.prototype, "click").mockReturnValue();
  onTestFinished(() => openPicker.mockRestore());
  await userEvent.keyboard("It's {Control>}u{/Control}on its way{Control>}{Enter}{/Control}");
  expect(openPicker).toHaveBeenCalledTimes(1);
  await expect.poll(async () => (await getReceived(ada))[0]?.html).toContain("<p>It&#39;s on its way</p>");
  // `\W*` allows for the blank line above the signature; any word left from the sent reply would
  // make the match fail.
  await expect.element(editable).toHaveTextContent(/^\W*Kind regards$/);
  await userEvent.keyboard("And free!{Control>}{Enter}{/Control}");
  await expect.poll(async () => (await getReceived(ada))[1]?.text).toMatch(/^And free!\s+Kind regards$/);
});

// The caret has to return to the second line, not to the start or the end of the document. If it
// landed behind the signature, the expected text would come out in another order.
test("a look at another ticket leaves the caret on the line that was begun above the signature", async () => {
  const { ada } = await openTickets(() => setSignature("Kind regards"));
  await expect.element(editable).toHaveTextContent("Kind regards");
  await userEvent.keyboard("Dear Ada,{Enter}");
  await switchTo("Bob");
  await switchTo("Ada");
  await expect.element(editable).toHaveFocus();
  await userEvent.keyboard("it's on its way{Control>}{Enter}{/Control}");
  await expect.poll(async () => (await getReceived(ada))[0]?.text).toBe("Dear Ada,\nit's on its way\n\nKind regards");
});

// The click moves the focus out of the text, so the shortcut is caught outside it. The delay
// leaves time between the send and the reset of the box, after which the signature must be there
// again.
test("the next reply is also signed after a shortcut that was pressed beside the box", async () => {
  const { ada } = await openTickets(() => setSignature("Kind regards"));
  await sandbox.setFaults({ delay_ms: 200 });
  await userEvent.keyboard("On its way");
  await button("Toggle recipient details").click();
  await userEvent.keyboard("{Control>}{Enter}{/Control}");
  await expect.poll(() => getReceived(ada)).toHaveLength(1);
  await expect.element(editable).toHaveTextContent(/^\W*Kind regards$/);
});

// Follows one reply through a failed and a successful send. The text area is read-only while a
// send is running, so keys pressed then must reach neither this reply nor the next one.
test("a reply stays in its box until the ticket has it, and what is typed meanwhile is for nobody", async () => {
  const { ada } = await openTickets();
  const match = `/v1/tickets/${ada}`;
  // Only the first PATCH is refused, so the second try goes through without a change to the
  // faults. The delay still applies to it.
  await sandbox.setFaults({ delay_ms: 500, fail: [{ match, method: "PATCH", status: 400, times: 1 }] });
  await userEvent.keyboard("On its way{Control>}{Enter}{/Control}");
  await expect.element(editable).toHaveAttribute("contenteditable", "false");
  // Typed into a read-only box; the exact match after the failure shows that it was dropped.
  await userEvent.keyboard("and free");
  await expect.element(page.getByText("Message could not be sent.")).toBeVisible();
  await expect.element(editable).toHaveTextContent(/^On its way$/);

  await expect.element(editable).toHaveFocus();
  await userEvent.keyboard("!{Control>}{Enter}{/Control}");
  await expect.element(editable).toHaveAttribute("contenteditable", "false");
  // The shortcut for switching to a note is pressed during the send too, followed by more text.
  await userEvent.keyboard("{Control>}m{/Control}He never");
  await expect.element(editable).toHaveAttribute("contenteditable", "true");
  // The box is editable again by now, yet these keys belong to the sentence that was begun during
  // the send, so they must not land either. Text counts again from the click on.
  await userEvent.keyboard(" pays");
  await editable.click();
  await userEvent.keyboard("Bye");
  await expect.element(editable).toHaveTextContent(/^Bye$/);
  expect(await getReceived(ada)).toMatchObject([{ text: "On its way!" }]);
});

// When the reply has been sent, the box is emptied and would normally take the focus. It must not
// do so while the agent is typing an address. The reply on its way still goes to the old one.
test("a new address that is typed while a reply is on its way keeps the caret", async () => {
  const { ada } = await openTickets();
  await sandbox.setFaults({ delay_ms: 500 });
  await userEvent.keyboard("On its way{Control>}{Enter}{/Control}");
  await button("ada@mail.example").click();
  const address = page.getByTestId("requester-email-input");
  await address.fill("boss@mail.co");
  await expect.element(editable).toHaveTextContent(/^$/);
  await expect.element(address).toHaveFocus();
  expect(await getReceived(ada)).toMatchObject([{ to: "ada@mail.example" }]);
});

// `execCommand` inserts text without any key events, as such tools do. The comma typed after each
// insertion shows that the editor's own document has kept up with the DOM and that the caret is in
// the right place.
test("what a text expander writes is sent", async () => {
  const { ada } = await openTickets();
  for (const text of ["On its way", " tomorrow"]) {
    document.execCommand("insertText", false, text);
    await expect.element(sendButton).toBeEnabled();
    await userEvent.keyboard(",");
  }
  await userEvent.keyboard("{Control>}{Enter}{/Control}");
  await expect.poll(() => getReceived(ada)).toMatchObject([{ text: "On its way, tomorrow," }]);
});

// Takes a reply with a signature, turns it into a note, leaves and returns, then sends it and
// leaves again before it is saved. The mode has to survive the first switch and be reset after the
// send.
test("a note loses the signature, stays a note across tickets, never leaves, and is followed by a reply", async () => {
  const { ada } = await openTickets(() => setSignature("Kind regards"));
  await expect.element(editable).toHaveTextContent("Kind regards");
  // A box that holds nothing but the signature has nothing to send.
  await expect.element(sendButton).toBeDisabled();
  await userEvent.keyboard("Looks like");
  // The menu is focused and operated by keys alone, because the focus has to go back to the text
  // afterwards without a click.
  page.getByTestId("editor-mode-menu").element().focus();
  await userEvent.keyboard("{Enter}{ArrowDown}{ArrowDown}{Enter}");
  // Whoever has chosen this by keyboard goes on writing, too.
  await expect.element(page.getByRole("textbox", { name: "Private note" })).toHaveFocus();
  await userEvent.keyboard(" fraud");
  await switchTo("Bob");
  await page.getByRole("link", { name: "Ada" }).click();
  await page.getByRole("textbox", { name: "Private note" }).click();
  // Slows the send down, so that the switch to Bob happens while the note is still on its way.
  await sandbox.setFaults({ delay_ms: 500 });
  await userEvent.keyboard("{Control>}{Enter}{/Control}");
  await switchTo("Bob");

  await expect
    .poll(async () => (await ensureTicket(ada)).events?.at(-1))
    .toMatchObject({ message: { isPrivate: true, text: "Looks like fraud" } });
  // The status stays "open", whereas the button for a reply sets it to "pending", and nothing has
  // reached the customer.
  expect(await sandbox.getTicket(ada)).toMatchObject({ status: "open", received: [] });
  await page.getByRole("link", { name: "Ada" }).click();
  await expect.element(page.getByRole("textbox", { name: "Reply" })).toBeVisible();
});

// Two uploads are under way when the agent leaves. Their results have to end up in Ada's draft and
// not in Bob's box, and Ada's reply can't be sent before that.
test("uploads that end after a switch stay with their ticket, and block sending until then", async () => {
  const { ada, bob } = await openTickets();
  await userEvent.keyboard("For Ada");
  // Bob's ticket is loaded before the delay is set, so that the switch is quick and the uploads
  // are still running when it happens.
  await ensureTicket(bob);
  await sandbox.setFaults({ delay_ms: 500 });
  await pasteImages("photo.png");
  attachFile("label.pdf");
  await expect.element(page.getByRole("progressbar", { name: "Uploading image" })).toBeVisible();
  await expect.element(sendButton).toBeDisabled();
  // The disabled button doesn't cover the shortcut, which has to be refused separately and says
  // so.
  await userEvent.keyboard("{Control>}{Enter}{/Control}");
  await expect.element(page.getByText("Not sent yet.")).toBeVisible();
  await switchTo("Bob");
  // The image gets its `resourceID` once it is uploaded, so its appearance in the stored draft
  // shows that the upload ended there after the switch.
  await expect.poll(() => JSON.stringify(useInboxTicketsStore.getState().draftMessages[ada])).toContain("resourceID");
  await expect.element(sendButton).toBeDisabled();
  expect(button("Remove file").query()).toBeNull();

  await sandbox.setFaults({});
  await switchTo("Ada");
  await expect.element(button("Remove file")).toBeInTheDocument();
  await sendButton.click();
  await expect
    .poll(() => getReceived(ada))
    .toMatchObject([{ images: [{ name: "photo.png" }], files: [{ name: "label.pdf" }] }]);
  expect(await getReceived(bob)).toEqual([]);
});

// Each row gives the title, the mode expected on return, a reply stored by another tab, if any,
// and the faults. A file for a note must reopen the box as a note, even if a reply has been
// written elsewhere meanwhile. If the upload fails, nothing is left of the note and the box is a
// reply.
test.each([
  ["reaches its note only after a switch isn't sent to the customer", "Private note", "", []],
  ["is on its way to a note isn't sent with the reply of another tab", "Private note", "Dear Ada", []],
  ["fails after a switch leaves no note behind", "Reply", "", [{ match: "/v1/transactions", status: 500 }]],
])("a file that %s", async (_, name, reply, fail) => {
  const { ada, bob } = await openTickets();
  await ensureTicket(bob);
  await userEvent.keyboard("{Control>}m{/Control}");
  await expect.element(page.getByRole("textbox", { name: "Private note" })).toBeVisible();
  // The delay keeps the upload running while the test switches to Bob and writes the other tab's
  // draft.
  await sandbox.setFaults({ delay_ms: 1500, fail });
  attachFile("claim.pdf");
  await expect.poll(() => useReplyActivity.getState().uploads).toHaveProperty(ada);
  await switchTo("Bob");
  await expect.element(page.getByRole("textbox", { name: "Reply" })).toBeVisible();
  // Replacing the stored drafts from outside stands in for another tab that shares the store.
  if (reply) useInboxTicketsStore.setState({ draftMessages: { [ada]: plainTextToDocument(reply) } });
  // The entry for Ada goes when the upload has ended, in success or failure. The timeout is raised
  // because several delayed requests can follow one another.
  await expect.poll(() => useReplyActivity.getState().uploads, { timeout: 10_000 }).not.toHaveProperty(ada);
  await page.getByRole("link", { name: "Ada" }).click();
  await expect.element(page.getByRole("textbox", { name })).toBeVisible();
});

// The mode was chosen without any text, so no draft holds it. Another tab's draft shows as a reply
// for as long as it exists; once it is gone, the agent's own choice has to come back.
test("a note that was chosen for an empty box stays chosen after another tab has answered the customer", async () => {
  const { ada } = await openTickets();
  await userEvent.keyboard("{Control>}m{/Control}");
  await expect.element(page.getByRole("textbox", { name: "Private note" })).toBeVisible();
  useInboxTicketsStore.setState({ draftMessages: { [ada]: plainTextToDocument("Dear Ada") } });
  await expect.element(page.getByRole("textbox", { name: "Reply" })).toHaveTextContent("Dear Ada");
  useInboxTicketsStore.setState({ draftMessages: {} });
  await expect.element(page.getByRole("textbox", { name: "Private note" })).toHaveTextContent(/^$/);
});

// Combines a failed image upload, an undo, a failed send and a doubled shortcut. "Sorry" has to
// come through all of them and arrive once, without the image.
test("a failed upload and a failed send lose no text, and a second try sends once", async () => {
  const { ada } = await openTickets();
  await userEvent.keyboard("Sorry");
  await sandbox.setFaults({ fail: [{ match: "/v1/transactions", status: 500, times: 1 }] });
  await pasteImages("photo.png");
  await expect.element(page.getByText("Failed to upload image.")).toBeVisible();
  // Undo takes back the "!" just typed. It must not bring back the image that was removed after
  // its upload failed.
  await userEvent.keyboard("!{Control>}z{/Control}");
  await sandbox.setFaults({ fail: [{ match: `/v1/tickets/${ada}`, method: "PATCH", status: 400, times: 1 }] });
  await sendButton.click();
  await expect.element(page.getByText("Message could not be sent.")).toBeVisible();

  await editable.click();
  // Enter is pressed twice with Control held, and the second press must not start another send.
  // `toMatchObject` compares the array's length too, so a duplicate would fail.
  await userEvent.keyboard("{Control>}{Enter}{Enter}{/Control}");
  await expect.element(editable).not.toHaveTextContent("Sorry");
  expect(await getReceived(ada)).toMatchObject([{ text: "Sorry", images: [] }]);
});

// The agent is looking at Bob's ticket when the failure arrives, so the message has to say whose
// reply it was. The delay of two seconds leaves time for the switch.
test("a reply that fails once the next ticket is open names its customer", async () => {
  const { ada, bob } = await openTickets();
  await userEvent.keyboard("Sorry");
  await ensureTicket(bob);
  await sandbox.setFaults({ delay_ms: 2000, fail: [{ match: `/v1/tickets/${ada}`, method: "PATCH", status: 400 }] });
  await userEvent.keyboard("{Control>}{Enter}{/Control}");
  await switchTo("Bob");
  await expect.element(page.getByText("Message to Ada could not be sent.")).toBeVisible();
});

// The service saves the reply, but the client sees a failed request, with or without a gateway's
// status. Showing an error here would lead the agent to send the reply twice.
test.each([undefined, 502])("a reply whose response was lost counts as sent (gateway: %s)", async (status) => {
  const { ada } = await openTickets();
  const match = `/v1/tickets/${ada}`;
  await sandbox.setFaults({
    fail: [
      { match, method: "PATCH", loses_response: true, status, times: 1 },
      { match, method: "GET", status: 500, times: 1 },
    ],
  });
  await userEvent.keyboard("Sorry{Control>}{Enter}{/Control}");
  await expect.element(editable).not.toHaveTextContent("Sorry");
  expect(await getReceived(ada)).toMatchObject([{ text: "Sorry" }]);
  expect(page.getByText("Message could not be sent.").query()).toBeNull();
});

// Imitates a send that was recorded in the store by a tab that no longer exists. What happens to
// the text depends on the record's age and on whether the ticket has got the message.
test("a reply that a closed tab was sending is cleared if it has arrived, and can be sent again if not", async () => {
  const { ada } = await openTickets();
  const { setRunningSend } = useInboxTicketsStore.getState();
  // The recorded text is "Sorry!" while the box holds "Sorry !", so the two have to be matched in
  // spite of the different spacing. The last event's ID marks where the ticket stood before the
  // send.
  const abandoned = { text: "Sorry!", isPrivate: false, lastEventID: (await ensureTicket(ada)).events?.at(-1)?.ID };
  await userEvent.keyboard("Sorry !");
  // A start at 0 is long past, and the ticket has no such message, so the send counts as failed
  // and the text stays.
  setRunningSend(ada, { ...abandoned, startedAt: 0 });
  await expect.element(page.getByText("Message could not be sent.")).toBeVisible();
  await expect.element(editable).toHaveTextContent("Sorry !");

  // A send that has just started may still arrive, so the button is blocked. The update below then
  // delivers the message as the closed tab would have, which clears the box.
  setRunningSend(ada, { ...abandoned, startedAt: Date.now() });
  await expect.element(sendButton).toBeDisabled();
  const message = { richTextObj: plainTextToDocument("Sorry !") };
  await unwrap(ticketsClient().update(ada, { message, isPrivate: false }));
  await expect.element(editable).not.toHaveTextContent("Sorry");
  expect(await getReceived(ada)).toHaveLength(1);
});

// The last event's ID is read before the note is saved, so the note is newer than the record and
// counts as delivered, although the send began at 0. The box is emptied but must not fall back to
// a reply.
test("the box stays a note for whoever has reloaded the page while a note was being sent", async () => {
  const { ada } = await openTickets();
  const lastEventID = (await ensureTicket(ada)).events?.at(-1)?.ID;
  await userEvent.keyboard("{Control>}m{/Control}Fraud");
  await expect.element(page.getByRole("textbox", { name: "Private note" })).toHaveTextContent("Fraud");
  const message = { richTextObj: plainTextToDocument("Fraud") };
  await unwrap(ticketsClient().update(ada, { message, isPrivate: true }));
  useInboxTicketsStore.getState().setRunningSend(ada, { text: "Fraud", isPrivate: true, lastEventID, startedAt: 0 });
  await expect.element(page.getByRole("textbox", { name: "Private note" })).toHaveTextContent(/^$/);
});

// The draft has text but no files, so nothing is lost with the old transaction and the reply goes
// out without a warning.
test("a draft whose transaction is gone can still be sent", async () => {
  const { ada } = await openTickets();
  useInboxTicketsStore.getState().setDraftTransactionID(ada, "expired");
  await userEvent.keyboard("Still here{Control>}{Enter}{/Control}");
  await expect.poll(() => getReceived(ada)).toMatchObject([{ text: "Still here" }]);
});

// Files live in a transaction, so an unknown ID makes them unusable. The first send has to stop,
// because a reply that says "See the form" shouldn't leave without it. The files are removed and
// the text is kept.
test("expired files stop one send and are reported; new ones go into a new transaction", async () => {
  const { ada } = await openTickets();
  const expire = () => useInboxTicketsStore.getState().setDraftTransactionID(ada, "expired");
  await userEvent.keyboard("See the form");
  attachFile("old.pdf");
  await expect.poll(() => useInboxTicketsStore.getState().draftAttachments[ada]).toHaveLength(1);
  expire();
  await sendButton.click();
  await expect.element(page.getByText("The files in this draft have expired.")).toBeVisible();
  await expect.element(button("Remove file")).not.toBeInTheDocument();
  expect(await getReceived(ada)).toEqual([]);

  // Expires the draft's transaction again, this time before a file is added, so `new.pdf` can
  // arrive only if a new transaction is made for it.
  expire();
  await editable.click();
  attachFile("new.pdf");
  await expect.poll(() => useInboxTicketsStore.getState().draftAttachments[ada]).toHaveLength(1);
  await sendButton.click();
  await expect.poll(() => getReceived(ada)).toMatchObject([{ text: "See the form", files: [{ name: "new.pdf" }] }]);
});

// A file that failed to upload doesn't block the reply, and its error disappears with the send.
// The second half fails an upload after the agent has left, when Ada's box isn't there to show the
// error.
test("a failed attachment doesn't stay for the next reply, and is reported after a switch too", async () => {
  const { bob } = await openTickets();
  await userEvent.keyboard("Hello");
  await sandbox.setFaults({ fail: [{ match: "/attachments", status: 500 }] });
  attachFile("first.pdf");
  await expect.element(page.getByText("Couldn't upload first.pdf")).toBeVisible();
  await sendButton.click();
  await expect.element(button("Remove file")).not.toBeInTheDocument();
  await expect.element(page.getByText("Couldn't upload first.pdf")).not.toBeInTheDocument();

  await ensureTicket(bob);
  await sandbox.setFaults({ delay_ms: 500, fail: [{ match: "/attachments", status: 500 }] });
  attachFile("second.pdf");
  await switchTo("Bob");
  await expect.element(page.getByText("Couldn't upload second.pdf")).toBeVisible();
});

// The box is a note here because of `forceNoteMode`, not by the agent's choice. Text that was seen
// as private must not turn into a reply when the restriction ends, so it is still saved as a note.
test("text shown as a forced note loses the signature, and stays a note when replying is allowed again", async () => {
  const { ada } = await openTickets(() => setSignature("Kind regards"));
  await userEvent.keyboard("Hm");
  await page.getByRole("link", { name: "Notes only" }).click();
  await expect.element(editable).not.toHaveTextContent("Kind regards");
  await page.getByRole("link", { name: "Ada" }).click();
  await editable.click();
  await userEvent.keyboard("{Control>}{Enter}{/Control}");
  await expect
    .poll(async () => (await ensureTicket(ada)).events?.at(-1))
    .toMatchObject({ message: { isPrivate: true, text: "Hm" } });
});

/**
 * Gives the agent a signature that consists of one uploaded image. The update has to name the
 * transaction in which the image was uploaded, and the image refers to its upload by `resourceID`.
 */
async function signWithLogo(): Promise<void> {
  const { ID } = await fernholtAgentQuery.ensure();
  const { ID: transactionID } = await createTransaction({ type: "agent", agentID: ID });
  const [logo] = await uploadAttachments(transactionID, [await createImage("logo.png")]);
  const image = { type: "image" as const, url: logo?.url, resourceID: logo?.ID, children: [{ text: "" }] };
  const changes = { signature: { richTextObj: [{ type: "paragraph" as const, children: [image] }] }, transactionID };
  await unwrap(fernholtAgentsClient().update(ID, changes));
  await fernholtAgentQuery.invalidate(ME);
  await fernholtAgentQuery.ensure();
}

// The signature's image is copied into the draft's transaction, which is then replaced by an
// unknown one. Unlike a file the agent has attached, this must not stop the reply: the image is
// still sent with a URL.
test("a signature's image whose copy has expired reaches the customer all the same", async () => {
  const { ada } = await openTickets(signWithLogo);
  await userEvent.keyboard("Hello");
  await expect.element(sendButton).toBeEnabled();
  useInboxTicketsStore.getState().setDraftTransactionID(ada, "expired");
  await sendButton.click();
  await expect.poll(async () => (await getReceived(ada))[0]?.html).toContain('<img src="http');
});

// Going to a note removes the signature and going back adds it again, each within the delay of the
// requests for its image. The expected list has a single `logo.png`, so a second copy would fail
// the test, as would one among the files.
test("a signature's image goes out once, also after a quick detour to a note", async () => {
  const { ada } = await openTickets(signWithLogo);
  await userEvent.keyboard("Hello");
  await sandbox.setFaults({ delay_ms: 200 });
  for (const name of ["Note", "Message"]) {
    await page.getByTestId("editor-mode-menu").click();
    await page.getByRole("menuitemcheckbox", { name }).click();
  }
  await sandbox.setFaults({});
  await sendButton.click();
  await expect.poll(() => getReceived(ada)).toMatchObject([{ images: [{ name: "logo.png" }], files: [] }]);
});

// Six lines are enough for the button to be offered. Once the text is deleted there is nothing to
// expand, so the minimized state has to end by itself.
test("a long reply can be minimized until it is short again", async () => {
  await openTickets();
  await userEvent.keyboard("a{Enter}".repeat(6));
  await button("Minimize message box").click();
  await expect.poll(() => editable.element().clientHeight).toBeLessThan(50);
  await editable.click();
  await userEvent.keyboard("{Control>}a{/Control}{Backspace}");
  await expect.element(button("Expand message box")).not.toBeInTheDocument();
});

// Goes through the ways to open and leave the picker before inserting the response: typing `#`,
// Escape, the toolbar button, and a second press of it. The response has a variable, an image in
// its text and a separate file.
test("a canned response brings its text, variables and files; Escape or a second press removes the phrase", async () => {
  const { ada } = await openTickets(async () => {
    const { ID: transactionID } = await createTransaction({ type: "cannedResponse" });
    const files = [await createImage("steps.png"), new File(["x"], "form.pdf")];
    // Both files are uploaded, but only the first is referred to in the text. `form.pdf` therefore
    // has to come out as an attachment, the image as part of the text.
    const [image] = await uploadAttachments(transactionID, files);
    const inline = { type: "image" as const, url: image?.url, resourceID: image?.ID, children: [{ text: "" }] };
    const richTextObj = [{ type: "paragraph" as const, children: [{ text: "Dear {{requesterName}}" }, inline] }];
    await unwrap(
      ticketCannedResponsesClient().create({ shortcuts: ["zebra"], teamID: null, richTextObj, transactionID }),
    );
  });
  const picker = page.getByRole("dialog", { name: "Canned responses picker" });
  await userEvent.keyboard("#z");
  await expect.element(picker).toBeVisible();
  await userEvent.keyboard("{Escape}");
  await button("Canned responses").click();
  await picker.getByRole("option").first().click();
  await button("Back to tags").click();
  await expect.element(editable).toHaveFocus();
  await button("Canned responses").click();
  await expect.element(picker).not.toBeInTheDocument();
  await userEvent.keyboard("#zeb");
  await expect.element(picker.getByText("Dear Ada")).toBeVisible();
  await userEvent.keyboard("{Enter}bye");
  await expect.poll(() => button("Remove file").all()).toHaveLength(1);
  // The exact text shows that the variable was filled in and that none of the `#` phrases from the
  // earlier steps was left behind.
  expect(getPlainText(useInboxTicketsStore.getState().draftMessages[ada] ?? [])).toBe("Dear Ada bye");
  await sendButton.click();
  await expect
    .poll(() => getReceived(ada))
    .toMatchObject([{ images: [{ name: "steps.png" }], files: [{ name: "form.pdf" }] }]);
});

// A trailing `#` without a word is taken for an unfinished phrase and removed on sending. One that
// is followed by text, as in "Use #hello" or "Order #12", is the agent's own and stays.
test("a # that has led to no canned response isn't sent, but one before a number is", async () => {
  const { ada } = await openTickets();
  await userEvent.keyboard("#{Control>}{Enter}{/Control}");
  await expect.element(editable).toHaveTextContent(/^$/);
  await userEvent.keyboard("See you then.");
  await button("Canned responses").click();
  await expect.element(editable).toHaveTextContent("See you then. #");
  await sendButton.click();
  await expect.element(editable).toHaveTextContent(/^$/);
  // The two presses of the left arrow put the caret before "12", so the `#` is typed last but
  // isn't at the end of the text.
  const typed = ["Use #hello", "Order 12{ArrowLeft}{ArrowLeft}#"];
  for (const text of typed) {
    await userEvent.keyboard(`${text}{Control>}{Enter}{/Control}`);
    await expect.element(editable).toHaveTextContent(/^$/);
  }
  // A lone `#` isn't in this list, since the first send of the test delivered nothing. The space
  // that the button put before its `#` remains in the first reply.
  const received = ["See you then. ", "Use #hello", "Order #12"];
  await expect.poll(() => getReceived(ada)).toMatchObject(received.map((text) => ({ text })));
});

// The delay is set before the box opens, so the responses aren't there yet when `#` is typed.
// Escape has to work on the phrase even without a list to close.
test("Escape also removes the phrase while the canned responses are still loading", async () => {
  await openTickets(() => sandbox.setFaults({ delay_ms: 1000 }));
  await userEvent.keyboard("Hi #");
  await expect.element(editable).toHaveTextContent("Hi #");
  await userEvent.keyboard("{Escape}Ada");
  await expect.element(editable).toHaveTextContent(/^Hi Ada$/);
});

// The command's text stays in the editor while its action runs. It must be left out both when the
// draft is stored on leaving and when the reply is sent, so that just "Thanks" remains.
test("a command whose action is still running is neither kept in the reply nor sent", async () => {
  const { ada, bob } = await openTickets();
  await ensureTicket(bob);
  async function summarize(): Promise<void> {
    await userEvent.keyboard("/summ");
    await expect.element(page.getByRole("option", { name: "Summarize ticket" })).toBeEnabled();
    // The delay is set only after the option is enabled, so that it holds up the action and not
    // the menu.
    await sandbox.setFaults({ delay_ms: 1000 });
    await userEvent.keyboard("{Enter}");
    await expect.element(page.getByRole("option", { name: "Summarizing ticket…" })).toBeVisible();
  }
  await userEvent.keyboard("Thanks ");
  await summarize();
  // As by keyboard, which leaves the focus in the reply.
  page
    .getByRole("link", { name: "Bob" })
    .element()
    .dispatchEvent(new MouseEvent("click", { bubbles: true, cancelable: true }));
  await expect.element(page.getByText("bob@mail.example")).toBeVisible();
  await sandbox.setFaults({});
  await switchTo("Ada");
  await expect.element(editable).toHaveTextContent(/^Thanks$/);
  await summarize();
  await userEvent.keyboard("{Control>}{Enter}{/Control}");
  await expect.poll(async () => (await getReceived(ada))[0]?.text.trim()).toBe("Thanks");
});

// An invalid address is refused with a message, and the old one is back after a click elsewhere. A
// valid one is saved without its surrounding spaces and replaces the email alone, so the
// requester's name has to be unchanged.
test("only a valid address replaces the recipient's, who keeps their name", async () => {
  const { ada } = await openTickets();
  const { name } = (await ensureTicket(ada)).requester;
  const input = page.getByTestId("requester-email-input");
  await button("ada@mail.example").click();
  await input.fill("ada@");
  await userEvent.keyboard("{Enter}");
  await expect.element(page.getByText("Enter correct email address")).toBeVisible();
  await editable.click();
  await button("ada@mail.example").click();
  await input.fill(" ada@work.example ");
  await userEvent.keyboard("{Enter}");
  await expect.element(page.getByText("Reply-to email updated.")).toBeVisible();
  // Without this, two missing names would pass as a name that was kept.
  expect(name).toBeTruthy();
  expect((await ensureTicket(ada)).requester).toEqual({ name, email: "ada@work.example" });
});

// Switching to a note has to end the announcement, and the "!" typed there must not start another.
// The comparison covers all calls, so an additional one for the note or for Bob would fail.
test("teammates are notified of a reply being typed, but not of a note", async () => {
  const notify = vi.spyOn(fernholtRtm(), "notify").mockImplementation(() => {});
  onTestFinished(() => notify.mockRestore());
  const { ada } = await openTickets();
  // A new connection would announce it again.
  await expect.poll(() => fernholtRtm().getConnectionId()).not.toBeNull();
  await userEvent.keyboard("Hello");
  await page.getByTestId("editor-mode-menu").click();
  await page.getByRole("menuitemcheckbox", { name: "Note" }).click();
  await editable.click();
  await userEvent.keyboard("!");
  await switchTo("Bob");
  expect(notify.mock.calls).toEqual([
    [ada, "ticketTypingStart"],
    [ada, "ticketTypingStop"],
  ]);
});

// The spy is set after "Hello" was typed, so the call it sees can't be the first announcement but
// has to come from the reconnection. It passes calls through, unlike the stub in the test before.
test("typing is announced again on a new connection", async () => {
  const { ada } = await openTickets();
  await expect.poll(() => fernholtRtm().getConnectionId()).not.toBeNull();
  await userEvent.keyboard("Hello");
  const notify = vi.spyOn(fernholtRtm(), "notify");
  onTestFinished(() => notify.mockRestore());
  await sandbox.setFaults({ socket: "drop" });
  await expect.poll(() => notify.mock.calls, { timeout: 10_000 }).toContainEqual([ada, "ticketTypingStart"]);
});

test("a reply to another address than the customer's is warned of, again after the address changes", async () => {
  await openTickets(undefined, "ada@home.example");
  const banner = page.getByText("This reply goes to");
  expect(banner.query()).toBeNull();
  await userEvent.keyboard("Hello");
  await expect.element(banner).toBeVisible();
  await page.getByRole("button", { name: /close|dismiss/i }).click();
  await expect.element(banner).not.toBeInTheDocument();
  await button("ada@mail.example").click();
  await page.getByTestId("requester-email-input").fill("ada@work.example");
  await userEvent.keyboard("{Enter}");
  // The dismissal applied to the earlier address. The new one differs from the customer's as well,
  // so the warning has to return.
  await expect.element(banner).toBeVisible();
});

// Without a ticket there is nothing to send to, so the form learns everything through callbacks.
// The upload state is reported once at the start and then at each change, hence false, true,
// false.
test("in a form it reports its text, transaction and uploads, and doesn't send", async () => {
  const [onChange, onUploading] = [vi.fn(), vi.fn()];
  await renderScreen(<NewTicketComposer onChange={onChange} uploadingCallback={onUploading} />);
  await editable.click();
  await userEvent.keyboard("Hi");
  attachFile("label.pdf");
  await expect.poll(() => onUploading.mock.calls.flat()).toEqual([false, true, false]);
  expect(onChange).toHaveBeenCalledWith({ transactionID: expect.any(String) });
  // Changes of the text and of the transaction arrive in separate calls, so the last one that has
  // a `message` is looked up.
  expect(getPlainText(onChange.mock.calls.findLast(([{ message }]) => message)?.[0].message.richTextObj)).toMatch(
    /^Hi/,
  );
  expect(button("Remove file").all()).toHaveLength(1);
  expect(sendButton.query()).toBeNull();
});
