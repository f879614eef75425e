/*
 * Creates tickets by hand and from a chat, and makes the service lose the response to the creating
 * request. The page then can't tell from the response whether the ticket exists, so the tests
 * check what it does next: show the ticket, or report an error and still end up with a single one.
 * Reloads in between show that drafts and saved details don't depend on the page's memory.
 */
import { inboxOf } from "./support/inbox";
import { expect, test } from "./support/test";

test("an agent creates a ticket by hand, and its details survive a reload", async ({ agentPage: page, sandbox }) => {
  await page.goto("inbox/tickets/all");
  await page.getByRole("button", { name: "New ticket", exact: true }).click();
  const dialog = page.getByRole("dialog", { name: "Create new ticket" });
  await dialog.getByLabel("Subject").fill("Your replacement pot");
  await dialog.getByLabel("Customer email").fill("ada@example.com");
  await dialog.getByRole("group", { name: "Order number" }).getByText("Add value").click();
  await page.keyboard.type("A-1042");
  await page.keyboard.press("Enter");
  await dialog.getByRole("textbox").last().click();
  await page.keyboard.type("It leaves us tomorrow.");
  // Hits the creating POST alone. Reading tickets still works, and the ticket is expected to open
  // as if nothing had happened.
  await sandbox.setFaults({ fail: [{ match: "/v1/tickets", method: "POST", loses_response: true }] });
  await dialog.getByRole("button", { name: "Create ticket" }).click();
  await page.getByRole("button", { name: "View ticket" }).click();
  await expect(page.getByRole("main").getByText("It leaves us tomorrow.")).toBeVisible();

  const details = page.getByRole("complementary", { name: "Details" });
  await expect(details).toContainText("ada@example.com");
  await details.getByRole("button", { name: "Follow ticket" }).click();
  await expect(details.getByRole("button", { name: "Unfollow ticket" })).toBeVisible();
  await page.reload();
  await expect(details.getByRole("group", { name: "Order number" })).toContainText("A-1042");
  await expect(details.getByRole("button", { name: "Unfollow ticket" })).toBeVisible();
});

test("a chat becomes a ticket, whose card shows in the chat's feed", async ({ agentPage: page, sandbox }) => {
  const { chat_id, thread_id } = await sandbox.startChat({ name: "Ada Lind", text: "My parcel is late" });
  await page.goto("inbox/chats/all");
  await inboxOf(page).openChat("Ada Lind");
  // Used three times, because each reload closes the drawer.
  async function openDrawer(): Promise<void> {
    await page.getByRole("main").getByRole("button", { name: "Chat actions" }).first().click();
    await page.getByRole("menuitem", { name: "Create ticket" }).click();
  }
  await openDrawer();
  const drawer = page.getByRole("region", { name: "Details drawer" });
  await drawer.getByLabel("Subject").fill("Late parcel");
  await drawer.getByLabel("Customer email").fill("ada@example.com");
  await page.reload();
  await openDrawer();
  // The draft was never submitted, so its subject has to come from storage that outlasts the page.
  await expect(drawer.getByLabel("Subject")).toHaveValue("Late parcel");
  const create = drawer.getByRole("button", { name: "Create ticket" });
  // With the GET failing as well, the page can't look up whether the ticket was made, so here it
  // has to report an error.
  await sandbox.setFaults({
    fail: [
      { match: "/v1/tickets", method: "POST", loses_response: true },
      { match: "/v1/tickets", method: "GET", status: 500 },
    ],
  });
  await create.click();
  await expect(page.getByText("Couldn't create ticket.")).toBeVisible();
  await sandbox.setFaults({});
  await page.reload();
  await openDrawer();
  await drawer.getByLabel("Subject").fill("A late parcel");
  await create.click();
  await expect(drawer).toBeHidden();
  // The text is matched as a substring regardless of case, so "Late parcel" as well as "A late
  // parcel" would count. One match therefore means that the second attempt added no second ticket
  // card.
  await expect(page.getByRole("main").getByText("Late parcel")).toHaveCount(1);

  await page.getByRole("button", { name: "View", exact: true }).click();
  await expect(page.getByRole("main").getByText("My parcel is late").first()).toBeVisible();
  const source = page.getByRole("group", { name: "Source" }).getByRole("link", { name: "Chat", exact: true });
  // The source has to name both the chat and the thread it came from, not just the customer's
  // latest conversation.
  await expect(source).toHaveAttribute("href", `/app/inbox/chats/all/${chat_id}/${thread_id}`);
});
