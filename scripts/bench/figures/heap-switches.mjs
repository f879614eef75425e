import { describeGrowth, readHeap } from "../heap.mjs";
import { createChats, openInbox, prepareSwitch } from "../inbox.mjs";

const CHATS = 20;

/** @param {import("../app.mjs").App} app */
export async function measure(app) {
  const chats = await createChats(app, CHATS);
  // Tall enough for all rows, since only those on screen are rendered.
  const page = await openInbox(app, chats[CHATS - 1], { height: 1600 });
  let switches = 0;
  async function readHeapAfter(count) {
    for (; switches < count; switches++) {
      const switchChat = await prepareSwitch(page, chats[switches % CHATS]);
      await switchChat();
    }
    return readHeap(page);
  }
  return describeGrowth("Heap after 200 switches, against 20", await readHeapAfter(20), await readHeapAfter(200));
}

/** Keeps the elements of every chat that is left. */
export function slowDown() {
  const kept = [];
  addEventListener("click", () => kept.push(document.querySelector('[data-testid="chat-feed"]')), true);
}
