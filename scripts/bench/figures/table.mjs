/*
 * Times filtering, sorting, selecting and scrolling in the table. All steps act on one loaded
 * page, and clearing the filter relies on the focus and the text that filtering leaves behind.
 */
import { erase, measureSteps, scrollDown, type, withGallery } from "../lists.mjs";
import { prepareClick } from "../marks.mjs";

export { slowDownInput as slowDown } from "../lists.mjs";

/**
 * A table of 10,000 rows.
 *
 * @param {import("../app.mjs").App} app
 */
export function measure(app) {
  return withGallery(app, async (getExampleUrl) => {
    const page = await app.openPage();
    return measureSteps(page, async () => {
      await page.goto(getExampleUrl("Table.TenThousandRows"));
      const checkboxes = page.getByRole("checkbox");
      // The fourth checkbox appears only once rows are rendered, so the clicks below are prepared
      // on a filled table.
      await checkboxes.nth(3).waitFor();
      const focusSearch = await prepareClick(page.getByRole("searchbox"));
      return {
        filtering: () => focusSearch().then(() => type(page, "ada")),
        "clearing the filter": () => erase(page, "ada"),
        "sorting by name": await prepareClick(page.getByRole("columnheader", { name: "Name" })),
        "sorting by city": await prepareClick(page.getByRole("columnheader", { name: "City" })),
        "selecting a row": await prepareClick(checkboxes.nth(3)),
        "selecting all rows": await prepareClick(checkboxes.first()),
        scrolling: () => scrollDown(page),
      };
    });
  });
}
