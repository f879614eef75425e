/*
 * Checks what the ticket list remembers and what it forgets: filters saved as a view, the scroll
 * position and the search. Each test sets a state, reloads the page and compares, with the address
 * and the title as further evidence. A reload has to wait until the state has been stored, or
 * there would be nothing to restore.
 */
import { expect, test } from "./support/test";

test("an agent filters the tickets, saves them as a view and finds it after a reload", async ({
  agentPage: page,
  sandbox,
}) => {
  const list = page.getByRole("region", { name: "Tickets" });
  await page.goto("inbox/tickets");
  await expect(page).toHaveURL(/tickets\/all\/.+order=desc/);
  // Arrives while the list is open, so the row has to appear without a reload.
  await sandbox.startTicket({ from: "ada@example.com", subject: "Lost invoice", text: "May I have a copy?" });
  const row = list.getByRole("button", { name: /Lost invoice/ });
  await expect(row).toBeVisible();

  await page.getByRole("button", { name: "Show filters" }).click();
  await page.getByTestId("status").click();
  await page.getByRole("option", { name: "Pending" }).click();
  await page.keyboard.press("Escape");
  // The new ticket is not pending, so its absence shows that the filter works.
  await expect(row).toBeHidden();

  await page.getByRole("button", { name: "Save", exact: true }).click();
  await page.getByLabel("Name", { exact: true }).fill("Awaiting a reply");
  await page.getByRole("button", { name: "Save view" }).click();
  await expect(list.getByRole("heading", { name: "Awaiting a reply" })).toBeVisible();
  await page.reload();
  await expect(page).toHaveTitle(/Awaiting a reply \| Tickets/);
  await expect(page).toHaveURL(/status=pending/);
});

test("a scroll position beyond the first page survives a reload, but no search", async ({ agentPage: page }) => {
  await page.goto("inbox/tickets/all");
  const scroller = page.getByRole("region", { name: "Tickets" }).getByTestId("virtuoso-scroller");
  // Reads the value back because the browser caps it at the height there is. With 3000 px of
  // content in a window of 800 px, 5000 becomes 2200, so the call is repeated until enough tickets
  // have loaded.
  const scrollTo = (top: number) =>
    scroller.evaluate((element, top) => {
      element.scrollTop = top;
      return element.scrollTop;
    }, top);
  await expect.poll(() => scrollTo(5000)).toBe(5000);
  // The position must be stored before the reload. Stored JSON is turned into a string once more
  // here, so the pattern allows backslashes before the quote.
  await expect.poll(() => page.evaluate(() => JSON.stringify(sessionStorage))).toMatch(/scrollTop\\*":5000/);
  await page.reload();
  const getTop = () => scroller.evaluate((element) => Math.round(element.scrollTop));
  await expect.poll(getTop).toBe(5000);

  await page.getByPlaceholder("Search tickets").fill("order");
  // A search gives another list, for which the old position has no meaning.
  await expect.poll(getTop).toBe(0);
  await page.getByTestId("ticket-view-nav-item-unassigned").click();
  await expect(page).toHaveTitle(/Unassigned \| Tickets/);
  await page.getByTestId("ticket-view-nav-item-all").click();
  await expect(page).toHaveURL(/query=order/);
  // Coming back from another view keeps the search but must not bring back the 5000 from before
  // it.
  await expect.poll(getTop).toBe(0);
});
