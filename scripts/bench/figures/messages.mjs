import { createChats, isNewestMessageShown, openInbox, sendMessages, waitForPushes } from "../inbox.mjs";
import { whenPainted } from "../marks.mjs";
import { trace } from "../trace.mjs";

const MESSAGES = 500;

/**
 * A hundred messages a second into five chats, so that each one changes something on screen.
 *
 * @param {import("../app.mjs").App} app
 */
export async function measure(app) {
  const chats = await createChats(app, 5);
  const [open, ...others] = chats;
  const page = await openInbox(app, open);
  await page.waitForLoadState("networkidle");
  let sent = 0;

  /** The CPU time per message. The last one goes to the open chat, to be seen there. */
  async function measureFlood(receivers) {
    sent += MESSAGES;
    const last = `Message ${sent}`;
    const { work } = await trace(page, async () => {
      await page.evaluate(() => void performance.mark("flood"));
      await sendMessages(app, MESSAGES - 1, (number) => receivers[number % receivers.length]);
      await app.control(`chats/${open.id}/messages`, { text: last });
      await waitForPushes(page, sent);
      await page.evaluate(whenPainted("last message", isNewestMessageShown, last));
    });
    return work("flood", "last message") / MESSAGES;
  }

  return [
    { name: "CPU time of a message into another chat", value: await measureFlood(others), aim: 2, unit: "ms" },
    { name: "CPU time of a message into the open chat", value: await measureFlood([open]), aim: 4, unit: "ms" },
    { name: "CPU time of a message into any of five chats", value: await measureFlood(chats), aim: 3, unit: "ms" },
  ];
}

/** Blocks half of the time. */
export function slowDown({ block }) {
  setInterval(() => block(10), 20);
}
