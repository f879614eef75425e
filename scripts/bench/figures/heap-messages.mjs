import { describeGrowth, readHeap } from "../heap.mjs";
import { createChats, openInbox, waitForPushes } from "../inbox.mjs";

const UNOPENED_CHATS = 20;
const BATCH = 100;

/**
 * A long day: half of the messages go to chats that stay unopened, half to chats that start and are closed.
 *
 * @param {import("../app.mjs").App} app
 */
export async function measure(app) {
  const [openChat, ...unopened] = await createChats(app, 1 + UNOPENED_CHATS);
  const page = await openInbox(app, openChat);
  let sent = 0;

  async function sendBatch(getChatId) {
    const send = (_, index) => app.control(`chats/${getChatId(index)}/messages`, { text: `Message ${sent++}` });
    await Promise.all(Array.from({ length: BATCH }, send));
    await waitForPushes(page, sent);
  }

  async function readHeapAfter(count) {
    while (sent < count) {
      await sendBatch((index) => unopened[index % UNOPENED_CHATS].id);
      const { chat_id: id } = await app.control("chats", { text: "Hello" });
      await sendBatch(() => id);
      await app.callService("quintaro/v3.5/agent/action/deactivate_chat", { id });
    }
    return readHeap(page);
  }

  const name = "Heap after 15,000 messages, against 5,000";
  return describeGrowth(name, await readHeapAfter(5000), await readHeapAfter(15_000));
}

/** Keeps everything that is parsed. */
export function slowDown() {
  const kept = [];
  const { parse } = JSON;
  JSON.parse = (text, reviver) => {
    kept.push([text, parse(text)]);
    return parse(text, reviver);
  };
}
