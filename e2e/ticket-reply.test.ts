/*
 * Follows drafts with images and files through reloads, changes of ticket and a second tab. Tabs
 * of one context share login and storage, and a draft changed in one is expected in the other. The
 * tests read the editor after each switch and end, where something is sent or must not be, with
 * what the sandbox says the customer received. Each switch is awaited before typing goes on, since
 * keys go to whatever has the focus.
 */
import type { Page } from "@playwright/test";
import { expect, test } from "./support/test";

const PIXEL = "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==";

/**
 * The file chooser is awaited from before the click that opens it, and only the result is waited
 * for afterwards. Waiting for it first would block the click.
 */
async function addFile(page: Page, action: string, file: { name: string; mimeType: string; buffer: Buffer }) {
  await page.getByRole("button", { name: "Add file or image" }).click();
  const chooser = page.waitForEvent("filechooser");
  await page.getByRole("menuitem", { name: action }).click();
  await (await chooser).setFiles(file);
}

test("a reply with an image and a file survives a reload and is sent from a second tab", async ({
  agentPage: page,
  sandbox,
}) => {
  const { ticket_id } = await sandbox.startTicket({ from: "ada@mail.example", name: "Ada", text: "My fern is brown" });
  const path = `inbox/tickets/all/${ticket_id}`;
  await page.goto(path);
  const editor = page.getByTestId("message-box");
  await editor.click();
  await page.keyboard.type("Water it ");
  // Bold is switched on between the two words, so the mail must later have its tag right before
  // "less".
  await page.keyboard.press("ControlOrMeta+b");
  await page.keyboard.type("less");
  await addFile(page, "Add image", { name: "fern.png", mimeType: "image/png", buffer: Buffer.from(PIXEL, "base64") });
  // An address starting with http means that the image no longer lives in the page's memory alone,
  // which the reload below depends on.
  await expect(editor.getByRole("img", { name: "image" })).toHaveAttribute("src", /^http/);
  await addFile(page, "Attach file", { name: "care.pdf", mimeType: "application/pdf", buffer: Buffer.from("%PDF") });
  await expect(page.getByRole("button", { name: "Send as Pending" })).toBeEnabled();

  await page.reload();
  await expect(editor).toContainText("Water it less");
  const secondTab = await page.context().newPage();
  await secondTab.goto(path);
  await expect(secondTab.getByTestId("message-box")).toContainText("Water it less");
  // Asks only that the button exists, not that it can be seen.
  await expect(secondTab.getByRole("button", { name: "Remove file" })).toBeAttached();
  await secondTab.getByTestId("message-box").click();
  // Moves the cursor to the very start, so the name lands in front of the restored text. The first
  // tab must then show the joined line.
  await secondTab.keyboard.press("ControlOrMeta+Home");
  await secondTab.keyboard.type("Ada: ");
  await expect(editor).toContainText("Ada: Water it less");
  await secondTab.getByRole("button", { name: "Send as Pending" }).click();

  // Sending from the second tab must also clear the text and the file from the draft in the first.
  await expect(editor).not.toContainText("Water it");
  await expect(page.getByRole("button", { name: "Remove file" })).toHaveCount(0);
  // Fetches the ticket anew on each attempt, as the mail may arrive some time after the click.
  const getReceived = async () => (await sandbox.getTicket(ticket_id)).received;
  // Exactly one mail is expected, with the image kept apart from the attached file. Either tag for
  // bold will do.
  await expect.poll(getReceived).toMatchObject([
    {
      to: "ada@mail.example",
      html: expect.stringMatching(/Ada: Water it <(b|strong)>less/),
      images: [{ name: "fern.png" }],
      files: [{ name: "care.pdf" }],
    },
  ]);
});

test("an image goes behind the draft that the agent comes back to", async ({ agentPage: page, sandbox }) => {
  // Awaited one by one, so Ada's ticket is made after Ben's.
  for (const name of ["Ben", "Ada"]) await sandbox.startTicket({ from: `${name}@mail.example`, name, text: "Hello" });
  await page.goto("inbox/tickets/all");
  const editor = page.getByTestId("message-box");
  const open = (name: string) => page.getByRole("button", { name: new RegExp(`^${name}, `) }).click();
  await open("Ben");
  await expect(editor).toBeFocused();
  await page.keyboard.type("Dear Ben,");
  await expect(editor).toContainText("Dear Ben,");
  await open("Ada");
  await expect(editor).not.toContainText("Ben");
  await open("Ben");
  await expect(editor).toContainText("Dear Ben,");
  await addFile(page, "Add image", { name: "fern.png", mimeType: "image/png", buffer: Buffer.from(PIXEL, "base64") });
  // Typing too early could put the words before the image. There is no click after this, so the
  // editor must have the focus again and the cursor behind the image.
  await editor.getByRole("img", { name: "image" }).waitFor();
  await page.keyboard.type("is yours.");
  // The s flag lets the dot match line breaks, which the image may bring between the two parts.
  await expect(editor).toContainText(/Dear Ben,.*is yours/s);
});

test("a private note stays one, whatever another tab does", async ({ agentPage: page, sandbox }) => {
  await sandbox.startTicket({ from: "ben@mail.example", name: "Ben", subject: "Invoice", text: "Hello" });
  const { ticket_id } = await sandbox.startTicket({ from: "ada@mail.example", name: "Ada", text: "My fern is brown" });
  const secondTab = await page.context().newPage();
  for (const tab of [page, secondTab]) {
    await tab.goto(`inbox/tickets/all/${ticket_id}`);
    await tab.getByTestId("message-box").waitFor();
  }
  const open = (name: string) => secondTab.getByRole("button", { name: new RegExp(`^${name}, `) }).click();
  // Both boxes are found by the name they have in note mode, so each check of their text also
  // checks that the mode has held.
  const note = page.getByRole("textbox", { name: "Private note" });
  const sameNote = secondTab.getByRole("textbox", { name: "Private note" });
  await page.getByTestId("editor-mode-menu").click();
  await page.getByRole("menuitemcheckbox", { name: "Note" }).click();
  // The second tab leaves the ticket before the note is typed. It has to pick up both the text and
  // the note mode on its return.
  await open("Ben");
  await expect(secondTab.getByRole("heading", { name: "Invoice" })).toBeVisible();
  await note.click();
  await page.keyboard.type("She never");

  await open("Ada");
  await expect(sameNote).toContainText("She never");
  await sameNote.click();
  await secondTab.keyboard.press("ControlOrMeta+a");
  // Emptying the note from the other tab must not turn the first tab back to a normal message, or
  // the next words would go to the customer.
  await secondTab.keyboard.press("Backspace");
  await expect(note).not.toContainText("She never");
  await note.click();
  await page.keyboard.type("She never pays");
  await page.keyboard.press("ControlOrMeta+Enter");
  await expect(page.getByRole("log", { name: "Conversation" })).toContainText("She never pays");
  // An empty list proves that the note stayed inside.
  expect((await sandbox.getTicket(ticket_id)).received).toEqual([]);
});
