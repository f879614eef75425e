import { setTimeout as sleep } from "node:timers/promises";
import { createChats, isNewestMessageShown, openInbox, waitForPushes } from "../inbox.mjs";
import { whenPainted } from "../marks.mjs";
import { trace } from "../trace.mjs";

const CHATS = 1000;
const PUSHES = 1000;
const PUSH_INTERVAL = 10;
/** The last push is among these. */
const OPEN_CHAT_EVERY = 20;
const KEY_INTERVAL = 150;

/** Runs in the page. */
const isTyped = (count) => (document.activeElement?.textContent?.length ?? 0) >= count;

/** @param {import("../app.mjs").App} app */
async function flood(app, chats, openChat) {
  const start = Date.now();
  const responses = [];
  for (let count = 1; count <= PUSHES; count++) {
    const { id } = count % OPEN_CHAT_EVERY === 0 ? openChat : chats[count % chats.length];
    responses.push(app.control(`chats/${id}/messages`, { text: `Push ${count}` }));
    await sleep(Math.max(0, start + count * PUSH_INTERVAL - Date.now()));
  }
  await Promise.all(responses);
}

/**
 * Types one more letter. Sets the marks "key N", at the event's timestamp, and "letter N".
 *
 * @param {import("playwright").Page} page
 */
async function typeLetter(page, count) {
  await page.evaluate(`void addEventListener("keydown", (event) => {
    performance.mark("key ${count}", { startTime: event.timeStamp });
    window.typed = ${whenPainted(`letter ${count}`, isTyped, count)};
  }, { capture: true, once: true })`);
  await page.keyboard.press("a");
  await page.evaluate("typed");
  await sleep(KEY_INTERVAL);
}

/**
 * A busy hour: a thousand chats, a hundred messages a second all over them, and an agent who types.
 *
 * @param {import("../app.mjs").App} app
 */
export async function measure(app) {
  const chats = await createChats(app, CHATS);
  const page = await openInbox(app, chats[0]);
  await page.getByRole("region", { name: "Message editor" }).getByRole("textbox").click();
  await typeLetter(page, 1);
  await page.waitForLoadState("networkidle");

  const letters = [];
  const { longestTask, delay, work } = await trace(page, async () => {
    await page.evaluate(() => void performance.mark("flood"));
    const end = Date.now() + PUSHES * PUSH_INTERVAL;
    async function keepTyping() {
      for (let count = 2; Date.now() < end; count++) {
        letters.push(count);
        await typeLetter(page, count);
      }
    }
    await Promise.all([flood(app, chats, chats[0]), keepTyping()]);
    await waitForPushes(page, PUSHES);
    await page.evaluate(whenPainted("last push", isNewestMessageShown, `Push ${PUSHES}`));
  });
  const slowestKey = Math.max(...letters.map((count) => delay(`key ${count}`, `letter ${count}`)));
  return [
    { name: "Longest task under 100 pushes a second", value: longestTask, aim: 50, unit: "ms" },
    { name: "Slowest key, to its paint", value: slowestKey, aim: 50, unit: "ms" },
    { name: "CPU time per push", value: work("flood", "last push") / PUSHES, unit: "ms" },
  ];
}

export function slowDown({ block }) {
  addEventListener("keydown", () => block(300));
}
