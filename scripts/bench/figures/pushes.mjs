import { setTimeout as sleep } from "node:timers/promises";
import { createChats, isNewestMessageShown, openInbox, sendMessages, waitForPushes } from "../inbox.mjs";
import { whenPainted } from "../marks.mjs";
import { trace } from "../trace.mjs";

const CHATS = 1000;
const PUSHES = 1000;
/** The last push is among these. */
const OPEN_CHAT_EVERY = 20;
const KEY_INTERVAL = 150;

/** Runs in the page. */
const isTyped = (count) => (document.activeElement?.textContent?.length ?? 0) >= count;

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
    let isOver = false;
    const getChat = (number) => (number % OPEN_CHAT_EVERY === 0 ? chats[0] : chats[number % chats.length]);
    const flooding = sendMessages(app, PUSHES, getChat).finally(() => {
      isOver = true;
    });
    async function keepTyping() {
      for (let count = 2; !isOver; count++) {
        letters.push(count);
        await typeLetter(page, count);
      }
    }
    await Promise.all([flooding, keepTyping()]);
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
