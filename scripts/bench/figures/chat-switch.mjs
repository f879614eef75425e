/*
 * Measures switching between chats that the page has already loaded, as medians over repeated
 * clicks through the same five chats. The inbox opens on the last chat, so the first click of a
 * round, on the first chat, is a real switch each time.
 */
import { createChats, measureSwitch, openInbox } from "../inbox.mjs";
import { median } from "../results.mjs";

const ROUNDS = 3;

/** @param {import("../app.mjs").App} app */
export async function measure(app) {
  const chats = await createChats(app, 5);
  const page = await openInbox(app, chats[chats.length - 1]);
  // The first round fills the cache.
  for (const chat of chats) await measureSwitch(page, chat);
  // Three rounds of five chats give 15 runs.
  const runs = [];
  for (let round = 0; round < ROUNDS; round++) {
    for (const chat of chats) runs.push(await measureSwitch(page, chat));
  }
  return [
    {
      name: "Click on a cached chat to its selection",
      value: median(runs, (run) => run.selection),
      aim: 50,
      unit: "ms",
    },
    {
      name: "CPU time until its messages are painted",
      value: median(runs, (run) => run.messages),
      aim: 50,
      unit: "ms",
    },
    { name: "All its work", value: median(runs, (run) => run.total), aim: 75, unit: "ms" },
  ];
}

/** Blocks in the click, and longer once the messages are there. */
export function slowDown({ block }) {
  // This function is turned into text and run in the page, so it can't use anything declared
  // outside it.
  addEventListener("click", () => {
    block(120);
    const timer = setInterval(() => {
      if (performance.getEntriesByName("messages").length === 0) return;
      clearInterval(timer);
      block(400);
    }, 50);
    // Runs before the timer's first tick, so that a mark left by the previous click can't set off
    // the longer block.
    performance.clearMarks("messages");
  });
}
