/*
 * Walks through the whole set-up of a workspace as its owner and ends with a first customer's chat
 * being answered. It uses the plain page, without stored tokens, so the path begins at the
 * accounts page. The steps build on each other and can't be reordered.
 */
import { inboxOf } from "./support/inbox";
import { expect, test } from "./support/test";

test("the owner of a new workspace sets it up and answers the first customer", async ({ page, sandbox }) => {
  // The name must match exactly, as a plain string would also find buttons that merely contain it.
  const goOn = (name = "Next") => page.getByRole("button", { name, exact: true }).click();
  // Many screens share a "Next" button, so it is the heading that proves which one is showing.
  const title = (name: string) => expect(page.getByRole("heading", { name, level: 1 })).toBeVisible();

  await page.goto("inbox");
  await goOn("New workspace");
  await title("Hi, what's your name?");
  await page.getByRole("textbox").fill("Nora Lind");
  await goOn();
  await page.getByRole("radio", { name: "Serve more customers" }).click();
  await goOn();
  await title("Invite your teammates");
  // The step has to survive a reload instead of starting the set-up over.
  await page.reload();
  await title("Invite your teammates");
  await page.getByRole("textbox").fill("anna@shop.example");
  await goOn("Send invitations");

  await goOn("Website widget");
  await goOn("Email");
  await goOn();
  await title("What's your website?");
  await page.getByRole("textbox").fill("birchandbloom.example");
  await goOn();
  await title("Make the widget yours");
  await goOn();
  await title("Get your first tickets");
  await goOn("Set up forwarding");
  await goOn("Continue to testing");
  await goOn("Test forwarding");
  await expect(page.getByText("Forwarding works")).toBeVisible();
  await goOn("Finish setup");
  await title("Set your name");
  await page.getByRole("textbox").fill("Birch & Bloom");
  await goOn("Finish");
  await title("Getting started");
  await expect(page).toHaveURL(/onboarding\/list/);

  await sandbox.startChat({ name: "Ada Quill", text: "Are you open on Sunday?" });
  await page.getByRole("link", { name: "Inbox", exact: true }).click();
  const inbox = inboxOf(page);
  await inbox.openChat("Ada Quill");
  await inbox.paste("Yes, until five.");
  await expect(inbox.messages("Yes, until five.")).toBeVisible();
});
