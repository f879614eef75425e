/*
 * Times the interactions with the picker, from opening and choosing to searching and scrolling.
 * The steps share one page, and clearing the search erases what searching typed.
 */
import { erase, measureSteps, scrollDown, type, withGallery } from "../lists.mjs";
import { prepareClick } from "../marks.mjs";

export { slowDownInput as slowDown } from "../lists.mjs";

/**
 * A picker of 5,000 options.
 *
 * @param {import("../app.mjs").App} app
 */
export function measure(app) {
  return withGallery(app, async (getExampleUrl) => {
    const page = await app.openPage();
    return measureSteps(page, async () => {
      await page.goto(getExampleUrl("Picker.FiveThousandOptions"));
      const open = await prepareClick(page.getByRole("combobox").first());
      // Opened once so that the fourth option exists when its click is prepared. Escape and the
      // wait then leave the list closed again for the opening step.
      await open();
      const choose = await prepareClick(page.getByRole("option").nth(3));
      await page.keyboard.press("Escape");
      await page.getByRole("listbox").waitFor({ state: "hidden" });
      return {
        opening: open,
        choosing: choose,
        searching: () => type(page, "12"),
        "clearing the search": () => erase(page, "12"),
        scrolling: () => scrollDown(page),
      };
    });
  });
}
