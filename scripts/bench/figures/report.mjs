/*
 * Times how the report copes when a year is switched from daily to hourly figures, then
 * highlighted, hovered and scrolled. One page serves all the steps; the later ones need the hourly
 * charts that the first step brings up, so their order matters. Each result gets the same suffix
 * in its name.
 */
import { measureSteps } from "../lists.mjs";
import { prepareClick } from "../marks.mjs";

export function slowDown({ block }) {
  for (const type of ["click", "mouseover", "scrollend"]) addEventListener(type, () => block(200), true);
}

const DAY = 86_400_000;
const CHART_AIM = 100;

const daysAgo = (/** @type {number} */ days) => new Date(Date.now() - days * DAY).toISOString().slice(0, 10);

/**
 * The total chats report with a year of hourly figures.
 *
 * @param {import("../app.mjs").App} app
 */
export async function measure(app) {
  await app.control("reset", { history: true });
  const page = await app.openPage();
  // From 364 days ago to today is 365 days, or 8,760 hours, so a maximum above 8,000 can't come
  // from daily figures. Both charts must have reached it.
  const waitForHours = () =>
    page.waitForFunction(
      () =>
        [...document.querySelectorAll("[role=slider]")].filter((chart) => Number(chart.ariaValueMax) > 8000).length ===
        2,
      undefined,
      { polling: 100 },
    );

  /** Returns a step that moves the pointer to the element, which must be in view, and then runs `act`. */
  const prepareAt = (selector, act) => ({
    // The box is read after scrolling, since scrolling changes the coordinates that the mouse
    // needs. Only the returned function moves the pointer, which keeps the lookup apart from the
    // action.
    async prepare() {
      const element = page.locator(selector).first();
      await element.scrollIntoViewIfNeeded();
      const box = await element.boundingBox();
      if (!box) throw new Error(`${selector} is not on screen.`);
      return () => page.mouse.move(box.x + 10, box.y + box.height / 2).then(() => act(box));
    },
  });

  const open = async () => {
    await page.goto(`${app.origin}/app/reports/total-chats?from=${daysAgo(364)}&to=${daysAgo(0)}`);
    await page.getByRole("slider").nth(1).waitFor();
    await page.getByText("Daily", { exact: true }).click();
    const showHours = await prepareClick(page.getByText("Hourly", { exact: true }));
    return {
      "showing the hours": () => showHours().then(waitForHours),
      "highlighting the best hour": prepareAt('[aria-label="Best"]', () => page.waitForTimeout(100)),
      "hovering the chart": prepareAt("[role=slider]", ({ x, y, width }) =>
        page.mouse.move(x + width - 10, y + 100, { steps: 40 }),
      ),
      "scrolling the breakdown": prepareAt('[aria-label="Breakdown"]', async () => {
        // Small distances first, then jumps far across the columns, with a pause after each so
        // that the page can react in between.
        for (const distance of [300, 300, 900, 50_000, 500_000]) {
          await page.mouse.wheel(distance, 0);
          await page.waitForTimeout(50);
        }
      }),
    };
  };
  const results = await measureSteps(page, open, CHART_AIM);
  return results.map((result) => ({ ...result, name: `${result.name} in a year of hourly figures` }));
}
