/*
 * Drives the reply box in a real browser, from keystrokes and paste events to the message that the
 * sandbox receives. Before each test, the setup opens a workspace, turns on two flags, gives the
 * agent the signature "Nora", starts a ticket and puts the caret into the rendered editor. The
 * tests then type on from there, and those about the outgoing message finish through a shared
 * helper that sends it and returns what arrived.
 */
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
// Loaded lazily by the reply box, and here with the test file, so that no wait includes it.
import "@/composer/ticket/nodes/NodeTicketEditable";
import { plainTextToDocument } from "@/conversation/ticket-text/rich-text-document";
import { unwrap } from "@/foundation/http/api-client";
import { fernholtAgentQuery, ME } from "@/services/fernholt/agents/agents.get";
import { fernholtAgentsClient } from "@/services/fernholt/agents/agents.instance";
import { EnvironmentFlag, environmentFlags } from "@/services/flags/environment-flags.instance";
import { openWorkspace, renderScreen, sandbox } from "@/testing/render-screen";
import { TicketReplyBox } from "./TicketReplyBox";

const editable = page.getByTestId("message-box");
const button = (name: string) => page.getByRole("button", { name, exact: true });
const FLAGS: string[] = [EnvironmentFlag.TicketsNodeEditor, EnvironmentFlag.TicketsInlineTextActions];
/**
 * Undefined as soon as no element is marked as the signature, even if the name is still in the
 * text.
 */
const getSignature = () => editable.element().querySelector("[data-signature=true]")?.textContent;

let ticketID: string;

beforeEach(async () => {
  await openWorkspace();
  // Has to be read before the spy is in place: the mock falls back on it for all other flags, and
  // would otherwise call itself without end.
  const { isEnabled } = environmentFlags();
  const flag = vi
    .spyOn(environmentFlags(), "isEnabled")
    .mockImplementation((key) => FLAGS.includes(key) || isEnabled(key));
  // Puts the real function back, so that the two flags don't stay on for later tests.
  onTestFinished(() => flag.mockRestore());
  const { ID } = await fernholtAgentQuery.ensure();
  await unwrap(fernholtAgentsClient().update(ID, { signature: { richTextObj: plainTextToDocument("Nora") } }));
  // The agent was cached before the signature was saved. The cached copy is dropped and loaded
  // again ahead of the rendering, so that the editor starts with "Nora".
  await fernholtAgentQuery.invalidate(ME);
  await fernholtAgentQuery.ensure();
  ticketID = (await sandbox.startTicket({ from: "ada@mail.example", name: "Ada", text: "Hello" })).ticket_id;
  await renderScreen([
    {
      path: "/",
      element: (
        <div style={{ paddingTop: 400 }}>
          <TicketReplyBox ticketID={ticketID} />
        </div>
      ),
    },
  ]);
  // Lexical sets this attribute when it takes over the element; a click before that would reach an
  // editor that isn't ready.
  await expect.element(editable).toHaveAttribute("data-lexical-editor");
  await editable.click();
  // The tests type above the signature, so it has to be there before the first key.
  await expect.poll(getSignature).toBe("Nora");
});

/**
 * Dispatches a paste event with contents of the test's choosing, which leaves the system's
 * clipboard out of it. The event is cancelable because an editor that handles a paste itself has
 * to stop the browser's own.
 */
function paste(data: Record<string, string>, file?: File): void {
  const clipboardData = new DataTransfer();
  for (const [type, value] of Object.entries(data)) clipboardData.setData(type, value);
  if (file) clipboardData.items.add(file);
  editable.element().dispatchEvent(new ClipboardEvent("paste", { clipboardData, bubbles: true, cancelable: true }));
}

/**
 * Sends with the keyboard shortcut, so the focus must be in the editor. The mail arrives some time
 * later, hence the polling; as exactly one is expected, a test can call this once per ticket.
 */
async function send() {
  await expect.element(button("Send as Pending")).toBeEnabled();
  await userEvent.keyboard("{Control>}{Enter}{/Control}");
  await expect.poll(async () => (await sandbox.getTicket(ticketID)).received).toHaveLength(1);
  return (await sandbox.getTicket(ticketID)).received[0];
}

test("a reply is sent with its formatting, link, image and signature, and can't be undone back", async () => {
  await userEvent.keyboard("Hi {Control>}b{/Control}Ada{Control>}b{/Control}{Control>}u{/Control} see ");
  // The HTML says something else than the plain text, so the link that appears shows that a pasted
  // address wins over the HTML beside it.
  paste({ "text/plain": "https://shop.example/a", "text/html": "<i>other</i>" });
  await expect.element(editable.getByRole("link")).toBeVisible();
  const canvas = new OffscreenCanvas(200, 100);
  // The return value isn't needed: the call gives the canvas a context, without which some
  // browsers refuse to convert it.
  canvas.getContext("2d");
  paste({}, new File([await canvas.convertToBlob()], "lamp.png", { type: "image/png" }));
  // This button comes with the image, so waiting for it keeps "bye" from being typed too early.
  await expect.element(button("Alt text")).toBeInTheDocument();
  await userEvent.keyboard("bye");

  const mail = await send();
  // Bold may arrive as either tag. The order matters: formatted name, link, image, last words,
  // signature.
  expect(mail?.html).toMatch(/Hi <(b|strong)>Ada<\/\w+> see <a href="https:\/\/shop.example\/a".*<img.*bye.*Nora/);
  expect(mail?.images).toMatchObject([{ name: "lamp.png" }]);
  await expect.element(editable).not.toHaveTextContent("Ada");
  // The sent text must not return by undo into the emptied box, where it could be sent a second
  // time.
  await userEvent.keyboard("{Control>}z{/Control}");
  await expect.element(editable).not.toHaveTextContent("Ada");
});

test("the action picker switches to a note, which drops the signature and keeps the text", async () => {
  await userEvent.keyboard("Check this /note");
  await page.getByRole("option", { name: "Switch to note" }).click();
  // Waits for the switch to take effect before typing goes on.
  await expect.poll(getSignature).toBeUndefined();
  await userEvent.keyboard("please");
  // The whole text is compared: "/note" has gone, and "please" lands where it stood.
  await expect.poll(() => editable.element().textContent).toBe("Check this please");
});

test("text typed below the signature is the agent's own", async () => {
  // In one sequence, Enter would come before the event that tells the editor where the caret is.
  await userEvent.keyboard("{Control>}{End}{/Control}");
  await userEvent.keyboard("{Enter}PS");
  // Typing there takes the mark off the block, but its text remains, as the sent message below
  // shows: "Nora" is still in it, followed by the new line.
  await expect.poll(getSignature).toBeUndefined();
  await userEvent.keyboard(": thanks");
  expect((await send())?.text).toMatch(/Nora\s+PS: thanks/);
});

test("a refinement replaces the text and leaves the signature", async () => {
  await userEvent.keyboard("i think so");
  await button("Refine message").click();
  await page.getByRole("menuitem", { name: "Correct grammar" }).click();
  // The match heeds case, so the capital is what tells the refined text from the typed one.
  await expect.element(editable).toHaveTextContent("I think so");
  expect(getSignature()).toBe("Nora");
});

test("Space asks for a suggestion, and the shortcut adds it above the signature", async () => {
  await expect.element(button("Reply Suggestions")).toBeVisible();
  // Gives the suggestion a customer's question to answer.
  await sandbox.writeToTicket(ticketID, "Can I return a plant?");
  await userEvent.keyboard(" ");
  await expect.element(button("Use response")).toBeVisible();
  // The same keys that send a reply elsewhere. While a suggestion is open they must insert it
  // instead, which is why the last line checks that nothing was received.
  await userEvent.keyboard("{Control>}{Enter}{/Control}");
  await expect.element(editable).toHaveTextContent(/within 30 days.*Nora$/);
  expect((await sandbox.getTicket(ticketID)).received).toEqual([]);
});

test("lists and pasted HTML are edited in place, and undone step by step", async () => {
  // Names the physical key, since Shift changes the character that it types.
  await userEvent.keyboard("one{Control>}{Shift>}[Digit8]{/Shift}{/Control}");
  await expect.element(editable.getByRole("listitem")).toHaveTextContent("one");
  await userEvent.keyboard("{Enter}two ");
  // With no address in the plain text, the HTML is the one that is used.
  paste({ "text/plain": "x", "text/html": "<b>wrong</b>" });
  await expect.element(editable).toHaveTextContent("two wrong");
  // One undo takes back the paste alone: "two wrong" becomes "two ", and typing goes on to "two
  // right" within the same list item.
  await userEvent.keyboard("{Control>}z{/Control}right");
  expect((await send())?.html).toMatch(/<ul><li>one<\/li><li>two right<\/li><\/ul>/);
});

test("a canned response replaces its phrase, and a link is made in its dialog", async () => {
  await userEvent.keyboard("#refu");
  await expect.element(page.getByRole("dialog", { name: "Canned responses picker" })).toBeVisible();
  // Takes the response that the picker has highlighted; the typed "#refu" must go with it, as
  // checked at the end.
  await userEvent.keyboard("{Enter}");
  await expect.element(editable).toHaveTextContent("refunded");
  await userEvent.keyboard("{Control>}k{/Control}");
  // Typed without a scheme; the sent link has to begin with https all the same.
  await page.getByRole("textbox", { name: "Link", exact: true }).fill("shop.example/returns");
  await userEvent.keyboard("{Enter}");
  // The sending shortcut goes to whatever has the focus, so the editor must have it back from the
  // dialog first.
  await expect.element(editable).toHaveFocus();
  const mail = await send();
  expect(mail?.html).toMatch(/refunded.*<a href="https:\/\/shop.example\/returns".*Nora/);
  expect(mail?.text).not.toContain("#refu");
});

test("selected text gets the formatting bar", async () => {
  // Selects from the caret back to the start of the line, which is just "word".
  await userEvent.keyboard("word{Shift>}{Home}{/Shift}");
  await button("Bold").click();
  expect((await send())?.html).toMatch(/<(b|strong)>word</);
});
