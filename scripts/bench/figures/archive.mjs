/*
 * Measures how fast a very long chat archive reacts to removing a filter, opening a chat,
 * scrolling and searching. The page is first brought to a filtered, settled list and its clicks
 * are prepared; the steps then run on that same page, and each result's name gets the size of the
 * archive.
 */
import { measureSteps, scrollDown, type } from "../lists.mjs";
import { prepareClick } from "../marks.mjs";

export { slowDownInput as slowDown } from "../lists.mjs";

/**
 * The archive with 10,000 closed chats.
 *
 * @param {import("../app.mjs").App} app
 */
export async function measure(app) {
  await app.control("reset", { chats: 1, archived: 10_000 });
  const page = await app.openPage();
  const waitForText = (text) => page.getByText(text, { exact: true }).first().waitFor();
  // A search of Playwright's own through the page would count as the page's work.
  const waitForCount = (text) =>
    page.waitForFunction(
      (count) => document.querySelector('[aria-label="Archive list"]')?.textContent?.includes(count),
      text,
      {
        polling: 100,
      },
    );

  const results = await measureSteps(page, async () => {
    await page.goto(`${app.origin}/app/inbox/chats/archive?tag[]=delivery`);
    await waitForText("Chats 3.3k");
    await waitForText("Archived chat");
    await page.waitForTimeout(1000);
    const openThread = await prepareClick(page.locator("[data-row]").nth(3));
    const focusSearch = await prepareClick(page.getByPlaceholder("Search chats"));
    await page.getByRole("button", { name: "Show filters" }).click();
    const removeFilter = await prepareClick(page.getByRole("menuitemcheckbox", { name: "Tag" }));
    return {
      // The page opened with the delivery tag as its filter and showed 3.3k chats, so a count of
      // 10k proves that the filter is gone.
      filtering: () => removeFilter().then(() => waitForCount("Chats 10k")),
      "opening a chat": openThread,
      scrolling: () => scrollDown(page),
      async searching() {
        await focusSearch();
        // The expected 111 are the numbers that begin with 99: 99 itself, 990 to 999 and 9900 to
        // 9999, so 1 + 10 + 100.
        await type(page, "customer 99");
        await waitForCount("Chats 111");
      },
    };
  });
  return results.map((result) => ({ ...result, name: `${result.name} in an archive of 10,000` }));
}
