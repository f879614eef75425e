/*
 * Follows visitors through the real-time customer list, with the sandbox playing the visitor and
 * the browser playing the agent. Visitors and page views are posted while the list is open, so
 * rows have to change by push, without a reload. The tests also cover how filters live in the URL,
 * how column choices are saved, and how a date field behaves away from UTC. `row` finds a customer
 * by text, and `pickRowAction` builds on it to reach the actions of that row.
 */
import type { Page } from "@playwright/test";
import type { SandboxControl } from "../sandbox/testing/control-client";
import { expect, test } from "./support/test";

const row = (page: Page, name: string) => page.getByRole("row").filter({ hasText: name });

async function addVisitor(sandbox: SandboxControl, visitor: object): Promise<string> {
  // The spread comes last, so a caller can replace the default address or title. A visitor given
  // just a name starts on "Home", which later expectations rely on.
  const body = { url: "https://birchandbloom.example/", title: "Home", ...visitor };
  return (await sandbox.call<{ customer_id: string }>("POST", "visitors", body)).customer_id;
}

async function pickRowAction(page: Page, name: string, action: string): Promise<void> {
  // The toolbar is looked up on the whole page and not within the row, so this hover is what ties
  // it to the right customer.
  await row(page, name).getByText(name, { exact: true }).hover();
  await page.getByRole("toolbar", { name: "Row actions" }).getByRole("button", { name: "Customer actions" }).click();
  await page.getByRole("menuitem", { name: action }).click();
}

test("a visitor arrives, browses and gets a message, which a failure doesn't lose", async ({
  agentPage: page,
  sandbox,
}) => {
  await page.goto("inbox/chats/all");
  await page.getByRole("link", { name: "Customers", exact: true }).click();
  await expect(page.getByRole("heading", { name: "All customers" })).toBeVisible();
  // Added after the list has loaded, so the row has to arrive by itself.
  const id = await addVisitor(sandbox, { name: "Vera Lind" });
  await expect(row(page, "Vera Lind")).toContainText("Browsing");

  await row(page, "Vera Lind").getByText("Vera Lind").click();
  for (let count = 1; count <= 21; count++) {
    await sandbox.call("POST", `visitors/${id}/pages`, {
      url: `https://birchandbloom.example/${count}`,
      title: `Page ${count}`,
    });
  }
  // An address that isn't a web page must be listed by its title, but not offered as a link.
  await sandbox.call("POST", `visitors/${id}/pages`, { url: "file:///etc/passwd", title: "Local file" });
  const pages = page.getByRole("list", { name: "Visited pages" });
  // Given an array, `toHaveText` checks number and order as well: exactly three items, the newest
  // first.
  await expect(pages.getByRole("listitem")).toHaveText([/^Local file/, /^Page 21/, /^Page 20/]);
  await expect(row(page, "Vera Lind")).toContainText("Local file");
  await expect(page.getByRole("link", { name: "Local file" })).toHaveCount(0);
  await page.getByRole("button", { name: "Show 18 more pages" }).click();
  // There are 23 visits: Home, 21 numbered pages and the local file. The newest 20 run from the
  // local file down to Page 3, and Home follows as the first visit, which makes 21 items: the 3
  // shown before and 18 more. Pages 1 and 2 are left out.
  await expect(pages).toContainText(/Page 3.*Showing last 20 pages.*Home/);

  await pickRowAction(page, "Vera Lind", "Send custom message");
  const message = page.getByPlaceholder("Type your message here");
  const send = page.getByRole("button", { name: "Send", exact: true });
  await message.fill("  ");
  await expect(send).toBeDisabled();
  await message.fill("Need help choosing?");
  // The first request to start the chat fails and the second passes, so the same text has to be
  // still in the box for the second click.
  await sandbox.setFaults({ fail: [{ match: "start_chat", status: 500, times: 1 }] });
  await send.click();
  await expect(page.getByText("Failed to start chat.")).toBeVisible();
  await expect(message).toHaveValue("Need help choosing?");
  await send.click();
  await expect(row(page, "Vera Lind")).toContainText("Chatting");

  await page.getByRole("button", { name: "Go to chat" }).click();
  await expect(page).toHaveURL(/inbox\/chats\/all\//);
  await expect(page.getByText("Need help choosing?").last()).toBeVisible();
  // A locator searches again at each use, so `pages` now finds the list beside the opened chat.
  await expect(pages).toContainText("Local file");
});

test("filters follow pushes, and are restored by the URL and by going back", async ({ agentPage: page, sandbox }) => {
  const id = await addVisitor(sandbox, { name: "Vera Lind" });
  await page.goto("customers/real-time/browsing?keep=1");
  await page.getByRole("button", { name: "Filter", exact: true }).click();
  await page.getByRole("option", { name: "Last page title" }).click();
  await page.getByRole("textbox", { name: "Last page title contains" }).fill("gift");
  await page.keyboard.press("Enter");
  await page.keyboard.press("Escape");
  await expect(page.getByText("No matching customers found")).toBeVisible();
  // The unrelated `keep` parameter must survive when the filter is written into the URL.
  await expect(page).toHaveURL(/\?keep=1&last-page-title__contains=gift&operator=and$/);

  // "Gift cards" is the first title that contains "gift", in whatever case, so this push has to
  // bring the visitor into the filtered list.
  await sandbox.call("POST", `visitors/${id}/pages`, {
    url: "https://birchandbloom.example/gifts",
    title: "Gift cards",
  });
  await expect(row(page, "Vera Lind")).toBeVisible();
  await page.reload();
  await expect(page.getByText("1 customer", { exact: true })).toBeVisible();

  await page.getByRole("link", { name: /^Queued/ }).click();
  await expect(page.getByRole("button", { name: "Clear all" })).toBeHidden();
  // Changing the segment drops the whole query, and going back must bring the filter with it.
  await expect(page).toHaveURL(/queued$/);
  await page.goBack();
  await expect(page.getByText("1 customer", { exact: true })).toBeVisible();
  await expect(row(page, "Vera Lind")).toBeVisible();

  // The segment holds under Or too: Vera passes the chip, but isn't chatting.
  await page.goto("customers/real-time/chatting?name__contains=vera&operator=or");
  await page.getByRole("button", { name: "Clear filters" }).click();
  // Row 0 holds the column headers, so index 1 is the first customer.
  await expect(page.getByRole("row").nth(1)).toContainText("Chatting");
  await expect(page).toHaveURL(/chatting$/);
});

test("a queued chat is picked from its row", async ({ agentPage: page, sandbox }) => {
  await sandbox.startChat({ name: "Quinn Ames", text: "Anyone there?", assign: "queue" });
  await page.goto("customers/real-time/queued");
  await pickRowAction(page, "Quinn Ames", "Pick from queue");
  await expect(page.getByText("Chat picked from the queue.")).toBeVisible();
  await expect(row(page, "Quinn Ames")).toBeHidden();
});

test("hiding the sorted column clears the sort, and is saved even when the agent leaves at once", async ({
  agentPage: page,
  sandbox,
}) => {
  await page.goto("customers/real-time/all");
  const header = (name: string) => page.getByRole("columnheader", { name });
  await header("Activity").click();
  // Confirms that the click moved the sort away from this column. Without it, the check after
  // hiding Activity could pass although nothing had changed.
  await expect(header("Time on pages")).not.toHaveAttribute("aria-sort", "ascending");
  await page.getByRole("button", { name: "Columns" }).click();
  await page.getByRole("dialog", { name: "Columns" }).getByText("Activity").click();
  await expect(header("Time on pages")).toHaveAttribute("aria-sort", "ascending");
  await page.getByRole("link", { name: /^Inbox/ }).click();
  // The save may reach the sandbox after the navigation, so its log is polled as one string.
  await expect.poll(async () => JSON.stringify(await sandbox.call("GET", "log"))).toContain('"activity"');

  await page.goto("customers");
  // Waits for the table first, because a column also counts as hidden while nothing has been
  // drawn.
  await expect(header("Last page")).toBeVisible();
  await expect(header("Activity")).toBeHidden();
});

test.describe("west of Greenwich", () => {
  // Chicago is behind UTC, so midnight UTC on the 15th is still the evening of the 14th there, and
  // a mix-up of the two would show as a day's difference.
  test.use({ timezoneId: "America/Chicago" });

  test("the details ask for a customer, whose date field then matches the day that it shows", async ({
    agentPage: page,
    sandbox,
  }) => {
    await addVisitor(sandbox, { name: "Vera Lind" });
    await page.goto("customers/real-time/browsing");
    const details = page.getByRole("complementary", { name: "Customer details" });
    await details.getByRole("button", { name: "Copilot" }).click();
    await expect(details.getByText("Get more insights about the customer with Copilot")).toBeVisible();
    await row(page, "Vera Lind").getByText("Vera Lind").click();
    await expect(details.getByRole("textbox")).toBeVisible();

    await details.getByRole("button", { name: "Details" }).click();
    await details.getByRole("group", { name: "Next delivery" }).getByText("Add value").click();
    const saving = page.waitForResponse("**/set_customer_properties_values");
    await page.getByRole("dialog", { name: "Choose a date" }).getByText("15", { exact: true }).click();
    // Entries such as `[["a", "b"]]` flatten to `["a", "b"]`, which gives the first property's id
    // and the value that was sent for it.
    const [id, day] = Object.entries((await saving).request().postDataJSON().properties).flat();
    // The range spans the sent day from its first to its last minute, so the customer is found if
    // the stored day is the one that was picked.
    await page.goto(`customers/real-time/browsing?customer-field__${id}__date__is-between=${day}T00:00~${day}T23:59`);
    await expect(page.getByRole("button", { name: "Clear all" })).toBeVisible();
    await expect(row(page, "Vera Lind")).toBeVisible();
  });
});
