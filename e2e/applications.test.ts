/*
 * Follows an embedded application through the places where an agent meets it, and checks that it
 * shows the customer of the open conversation. The first test grants points and traces the number
 * through the section, tab, message box and dialog. The second starts from a ticket, then posts
 * messages to the host page from inside the application's frame.
 */
import { inboxOf } from "./support/inbox";
import { expect, test } from "./support/test";

test("an installed application follows the open chat in its section, tab, buttons and dialog", async ({
  agentPage: page,
  sandbox,
}) => {
  await sandbox.reset({ history: true });
  await sandbox.startChat({ name: "Bo Field", text: "Hello" });
  await sandbox.startChat({ name: "Ada Lind", text: "Do I have points?" });
  await page.goto("inbox/chats/all");
  const inbox = inboxOf(page);
  await inbox.openChat("Ada Lind");
  const section = page.locator("[data-card-id=custom-clubchats]");
  const chooseAction = async (name: string) => {
    await page.getByTestId("chat-header-actions").click();
    await page.getByRole("menuitem", { name }).click();
  };
  await section.getByRole("button", { name: "Bloom Club", exact: true }).click();
  // The text of neighbouring elements is joined without a space, hence "Balance0".
  await expect(section).toContainText("Balance0 points");

  await chooseAction("Grant 50 bonus points");
  await expect(page.getByText("Webhook sent successfully")).toBeVisible();
  // The section is refreshed once the webhook is confirmed, so that it reads the new balance: 0 +
  // 50 = 50.
  await section.getByRole("button", { name: "Refresh" }).click();
  await expect(section).toContainText("50 points");

  await section.getByRole("button", { name: "Open Bloom Club" }).click();
  const tab = page.frameLocator("[title='Bloom Club plugin widget']");
  await tab.getByRole("button", { name: "Put the balance into the message" }).click();
  // The button is inside the application's frame and the message box outside it, so this proves
  // that the text crossed over.
  await expect(inbox.textbox).toHaveText("You have 50 points.");

  await chooseAction("Show member card");
  const dialog = page.getByRole("dialog", { name: "Show member card modal" });
  await expect(dialog.frameLocator("iframe").getByRole("main")).toContainText("Ada Lind 50 points");
  await dialog.getByRole("button", { name: "Close" }).click();

  // The application can't respond about the next customer, and must not be left showing the last one.
  await page.route("**/bloom-club/points*", () => {});
  await inbox.openChat("Bo Field");
  await page.getByRole("button", { name: "Details", exact: true }).click();
  // The route's handler neither answers nor aborts, so the request stays pending and this state
  // lasts. Ada's 50 points would be found here if the section kept its old content.
  await expect(section).toContainText("Loading…");
});

test("an application beside a ticket learns of its requester, and its cards reach the customer of a chat", async ({
  agentPage: page,
  sandbox,
}) => {
  await sandbox.reset({ history: true });
  const { ticket_id } = await sandbox.startTicket({ from: "emma.wilson@example.com", text: "My points?" });
  await page.goto(`inbox/tickets/all/${ticket_id}`);
  const section = page.locator("[data-card-id=custom-clubtickets]");
  await section.getByRole("button", { name: "Bloom Club", exact: true }).click();
  await expect(section).toContainText("300 points");

  await page.getByRole("link", { name: /My chats/ }).click();
  await inboxOf(page).textbox.waitFor();
  await page.getByRole("button", { name: "Bloom Club", exact: true, pressed: false }).first().click();
  const points = page.frameLocator("[title='Bloom Club plugin widget']").getByText(/\d+ points/);
  // The function runs inside the application's frame, where parent is the host page, so the
  // message arrives as if the application had sent it. Waiting for the points element also ensures
  // that the frame has loaded.
  const sendCards = (card: object) =>
    points.evaluate(
      (_, event_data) => parent.postMessage({ event_name: "quintaro:send_cards", event_data }, "*"),
      card,
    );
  // A card without a template is refused with a message, while the complete one below reaches the
  // chat.
  await sendCards({});
  await expect(page.getByText("Invalid rich message card")).toBeVisible();
  await sendCards({ template_id: "cards", elements: [{ title: "Gold member" }] });
  await expect(page.getByRole("listitem").filter({ hasText: "Gold member" })).toBeVisible();
});
