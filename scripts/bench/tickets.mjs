import { erase, measureSteps, scrollDown, type } from "./lists.mjs";
import { prepareClick, whenPainted } from "./marks.mjs";

const TICKET_COUNT = 10_000;
const PHRASE = "refund";
/** The search waits this long for more typing, and then for its response. */
const SEARCH_TIME = 1200;

/** Runs in the page. Rows of both layouts have a checkbox. */
export const areTicketsShown = () => document.querySelectorAll('[aria-label="Tickets"] [type="checkbox"]').length > 2;

/**
 * The longest task of each step through a list of 10,000 tickets. It starts in another view, so that "opening" is
 * the list's own work, not the start of the application.
 *
 * @param {import("./app.mjs").App} app
 * @param {"Column layout" | "Table layout"} layout
 */
export async function measureTicketList(app, layout) {
  await app.control("reset", { tickets: TICKET_COUNT });
  const page = await app.openPage();
  const list = page.getByRole("region", { name: "Tickets" });
  const whenShown = () => page.evaluate(whenPainted("tickets", areTicketsShown));

  async function openOtherView() {
    await page.goto(`${app.origin}/app/inbox/tickets/my-open`);
    await whenShown();
    await page.waitForLoadState("networkidle");
  }
  await openOtherView();
  await page.getByRole("button", { name: "Show list options" }).click();
  await page.getByRole("menuitemcheckbox", { name: layout }).click();
  await page.waitForTimeout(SEARCH_TIME);

  return measureSteps(page, async () => {
    await openOtherView();
    const openAll = await prepareClick(page.locator('a[href*="/inbox/tickets/all"]').first());
    const focusSearch = await prepareClick(page.getByLabel("Search tickets"));
    const wait = () => page.waitForTimeout(SEARCH_TIME).then(whenShown);
    /** Looking an element up is work for the page too, so each click is prepared before its step. */
    const clickOn = (locator) => ({ prepare: () => prepareClick(locator) });
    return {
      opening: () => openAll().then(wait),
      filtering: () =>
        focusSearch()
          .then(() => type(page, PHRASE))
          .then(wait),
      "clearing the filter": () => erase(page, PHRASE).then(wait),
      "selecting a row": clickOn(list.getByRole("checkbox", { name: /^Select (?!all)/, disabled: false }).first()),
      "selecting all rows": clickOn(list.getByRole("checkbox", { name: /^Select all/ })),
      scrolling: () => page.mouse.move(450, 500).then(() => scrollDown(page)),
    };
  });
}
