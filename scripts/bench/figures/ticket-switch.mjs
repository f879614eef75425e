/*
 * Measures the CPU time of switching between tickets that were all opened before. It creates the
 * tickets, visits each one once, then goes round them several times and takes medians. Each switch
 * is timed from the click to the painted newest email, and on until the page has settled.
 */
import { prepareClick, settle, whenPainted } from "../marks.mjs";
import { median } from "../results.mjs";
import { trace } from "../trace.mjs";

export { slowDown } from "./chat-switch.mjs";

const TICKETS = 5;
const EMAILS = 8;
const ROUNDS = 3;

/** Runs in the page. */
function isNewestEmailShown(text) {
  // True only when the last article holds the expected text and its bottom edge is within the
  // thread's. Rounding down forgives a fraction of a pixel: 700.4 passes against 700.
  const thread = document.querySelector('[data-testid="ticket-thread-container"]');
  const newest = [...(thread?.querySelectorAll("article") ?? [])].at(-1);
  if (!thread || !newest?.textContent?.includes(text)) return false;
  return Math.floor(newest.getBoundingClientRect().bottom) <= thread.getBoundingClientRect().bottom;
}

/** @param {import("../app.mjs").App} app */
async function createTicket(app, subject) {
  const { ticket_id } = await app.control("tickets", { from: "ada@mail.example", subject, text: "Hello" });
  const paragraphs = "<p>My fern has <b>brown</b> tips, although I water it daily.</p>".repeat(3);
  // Starts at 2 because creating the ticket already sent the first message.
  for (let count = 2; count <= EMAILS; count++) {
    const html = `${paragraphs}<p>Mail ${count} of ${subject}</p><blockquote type="cite">${paragraphs}</blockquote>`;
    await app.control(`tickets/${ticket_id}/messages`, { html });
  }
  return { id: ticket_id, subject, text: `Mail ${EMAILS} of ${subject}` };
}

/** @param {import("playwright").Page} page */
async function measureSwitch(page, { subject, text }) {
  const click = await prepareClick(page.locator(`button[aria-label$=", ${subject}"]`));
  // Installed before the click and in the capture phase, so it runs ahead of handlers on the
  // page's elements. The event's own timestamp includes any wait before the handler ran. `once`
  // leaves the next switch to install a listener with its own text.
  await page.evaluate(`void addEventListener("click", (event) => {
    performance.mark("click", { startTime: event.timeStamp });
    window.switched = ${whenPainted("messages", isNewestEmailShown, text)};
  }, { capture: true, once: true })`);
  const { work } = await trace(page, async () => {
    await click();
    await page.evaluate("switched");
    await settle(page);
  });
  if ((await page.getByTestId("message-box").count()) === 0)
    throw new Error("The reply box is missing after a switch.");
  return { messages: work("click", "messages"), total: work("click", "settled") };
}

/** @param {import("../app.mjs").App} app */
export async function measure(app) {
  await app.control("reset", {});
  const tickets = [];
  for (let number = 1; number <= TICKETS; number++) tickets.push(await createTicket(app, `Fern ${number}`));
  const page = await app.openPage();
  // Starts on the last ticket, so that the first click of the first round, and likewise of every
  // later one, really changes the ticket.
  await page.goto(`${app.origin}/app/inbox/tickets/all/${tickets[TICKETS - 1].id}`);
  await page.getByTestId("message-box").waitFor();
  // The first round fills the cache.
  for (const ticket of tickets) await measureSwitch(page, ticket);
  const runs = [];
  for (let round = 0; round < ROUNDS; round++) {
    for (const ticket of tickets) runs.push(await measureSwitch(page, ticket));
  }
  return [
    {
      name: "Click on a cached ticket: CPU time until its messages are painted",
      value: median(runs, (run) => run.messages),
      aim: 50,
      unit: "ms",
    },
    { name: "All its work", value: median(runs, (run) => run.total), aim: 75, unit: "ms" },
  ];
}
