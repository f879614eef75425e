/*
 * Measures the longest tasks of a live visitor list while its visitors keep browsing. `measure`
 * first registers a thousand visitors, then runs two things side by side: `flood`, which pushes
 * page views and arrivals through `app.control`, and `measureSteps`, which takes one page through
 * the steps. The two share only the flag `isOver`. It is set when the steps end, and the flood's
 * rate then joins the results.
 */
import { setTimeout as sleep } from "node:timers/promises";
import { measureSteps, scrollDown, type } from "../lists.mjs";

export { slowDownInput as slowDown } from "../lists.mjs";

const VISITORS = 1000;
const PUSH_INTERVAL = 10;
/** One push in so many is a new visitor, which changes the list itself. */
const ARRIVAL_EVERY = 50;
const SHOP = "https://birchandbloom.example";

/** @param {import("../app.mjs").App} app */
async function addVisitor(app, number, title = "Home") {
  // Spreads the start times over ten minutes: visitor 599 came 599 seconds ago, visitor 600 just
  // now.
  const visitor = { name: `Visitor ${number}`, url: SHOP, title, seconds_ago: number % 600 };
  return (await app.control("visitors", visitor)).customer_id;
}

/**
 * Lets the visitors browse, a hundred pages a second, until `isOver`. Resolves to the rate that was reached.
 *
 * @param {import("../app.mjs").App} app
 */
async function flood(app, ids, isOver) {
  const start = Date.now();
  const responses = [];
  for (let count = 1; !isOver(); count++) {
    // As the 1,000 ids are a multiple of ten, a visitor gets the same title each time: pushes 7
    // and 1007 both give `ids[7]` "Product 7". So at most 100 visitors match the filter step's
    // "uct 7".
    const page = { url: `${SHOP}/products/${count}`, title: `Product ${count % 10}` };
    const id = ids[count % ids.length];
    responses.push(
      count % ARRIVAL_EVERY ? app.control(`visitors/${id}/pages`, page) : addVisitor(app, VISITORS + count, page.title),
    );
    // Each push is due at a time counted from the start, so delays don't add up. Push 300 is due
    // after 3,000 ms; if it is late, the next ones follow without a pause until the flood has
    // caught up.
    await sleep(Math.max(0, start + count * PUSH_INTERVAL - Date.now()));
  }
  await Promise.all(responses);
  return responses.length / ((Date.now() - start) / 1000);
}

/** @param {import("../app.mjs").App} app */
export async function measure(app) {
  await app.control("reset", { chats: 5 });
  const ids = [];
  for (let number = 0; number < VISITORS; number++) ids.push(await addVisitor(app, number));
  const page = await app.openPage();
  const total = (pattern) => page.getByText(pattern).waitFor();

  let isOver = false;
  const flooding = flood(app, ids, () => isOver);
  const measuring = measureSteps(page, async () => {
    await page.goto(`${app.origin}/app/customers/real-time/queued`);
    await page.getByText("No matching customers found").waitFor();
    return {
      async "opening 1,000 live visitors"() {
        await page.getByRole("link", { name: /^All customers/ }).click();
        await total(/^\d,\d{3} customers$/);
        await page
          .getByRole("link", { name: /^Product/ })
          .first()
          .waitFor();
      },
      async "opening the opportunities of live visitors"() {
        await page.getByRole("button", { name: "View all" }).click();
        const tile = page.getByRole("button", { name: "Evaluating a product", exact: true });
        await tile.getByText(/^\d{3}$/).waitFor();
        await sleep(2000);
      },
      async "scrolling live visitors"() {
        await page.mouse.move(700, (await page.evaluate(() => innerHeight)) - 60);
        await scrollDown(page);
      },
      async "filtering live visitors"() {
        await page.getByRole("button", { name: "Filter", exact: true }).click();
        await page.getByRole("option", { name: "Last page title" }).click();
        await page.getByRole("textbox", { name: "Last page title contains" }).waitFor();
        await type(page, "uct 7");
        await page.keyboard.press("Enter");
        await total(/^\d{2,3} customers$/);
        await sleep(1000);
      },
    };
  }).finally(() => {
    // Also runs when a step fails. Otherwise the flood would go on forever.
    isOver = true;
  });
  const [results, rate] = await Promise.all([measuring, flooding]);
  return [...results, { name: "Pushes meanwhile", value: rate, unit: "a second" }];
}
