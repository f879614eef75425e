/*
 * Measures how fast the contacts list opens, scrolls, filters and searches when it is very long.
 * The steps share one page, and those that need a certain starting state set it up in a prepare
 * function, which returns the action to measure. Each action ends once the table shows text that
 * only its outcome would bring.
 */
import { measureSteps, scrollDown, type } from "../lists.mjs";
import { prepareClick } from "../marks.mjs";

export { slowDownInput as slowDown } from "../lists.mjs";

const SWEDES = { filters: [{ clauses: [{ field: "country", operator: "is", values: ["SE"] }] }] };

/**
 * The contacts list with 10,000 contacts.
 *
 * @param {import("../app.mjs").App} app
 */
export async function measure(app) {
  await app.control("reset", { chats: 0, contacts: 10_000 });
  const page = await app.openPage();
  // A search of Playwright's own through the page would count as the page's work.
  const waitFor = (selector, pattern) =>
    page.waitForFunction(
      ([target, source]) => new RegExp(source).test(document.querySelector(target)?.textContent ?? ""),
      [selector, pattern.source],
      { polling: 100 },
    );

  const results = await measureSteps(page, async () => {
    // Starting from the empty VIP list means that no contact row is in the table before the full
    // list is opened.
    await page.goto(`${app.origin}/app/customers/contacts/vip`);
    await page.getByText("No VIP contacts yet").waitFor();
    // The alerts move the page down when they come.
    await page.getByRole("button", { name: "Close alert" }).waitFor();
    const openList = await prepareClick(page.getByRole("link", { name: "All contacts" }));
    return {
      "opening the list": () => openList().then(() => waitFor("tbody", /Contact \d/)),
      scrolling: {
        async prepare() {
          // Puts the pointer over the table, so that wheel events land on the list.
          await page.locator("tbody tr").nth(3).hover();
          // Rows of a later page prove that scrolling has loaded it.
          return () => scrollDown(page).then(() => waitFor("tbody", /Contact ([2-9]\d\d|\d{4})/));
        },
      },
      filtering: {
        async prepare() {
          // Loads the page anew with the filter in its address, whatever state scrolling left
          // behind.
          await page.goto(
            `${app.origin}/app/customers/contacts/all?filters=${encodeURIComponent(JSON.stringify(SWEDES))}`,
          );
          // Swedish rows show that the filtered list has arrived, before the filter is removed.
          await waitFor("tbody", /Sweden/);
          await page.waitForTimeout(1000);
          await page.getByRole("group", { name: "Country" }).hover();
          const removeFilter = await prepareClick(page.getByRole("button", { name: /^Remove.*Country/ }));
          // The filter lets through Swedish contacts only, so a German one proves that the
          // unfiltered list is back.
          return () => removeFilter().then(() => waitFor("tbody", /Germany/));
        },
      },
      searching: {
        async prepare() {
          await page.getByPlaceholder("Enter name, email, or phone").click();
          // Waits for number 9990 because it matches the search yet lies far down the unfiltered
          // list, where the first rows wouldn't show it.
          return () => type(page, "contact 999").then(() => waitFor("tbody", /Contact 9990/));
        },
      },
    };
  });
  return results.map((result) => ({ ...result, name: `${result.name} with 10,000 contacts` }));
}
