import { CHAT_ACTIONS, createChats, measureSwitch, openInbox } from "../inbox.mjs";
import { median } from "../results.mjs";

const RUNS = 5;
const EVENTS = 10_000;

/** @param {import("../app.mjs").App} app */
async function findLongChat(app, chats) {
  for (const chat of chats) {
    const { thread } = await app.callService(`${CHAT_ACTIONS}/get_chat`, { chat_id: chat.id });
    if (thread.events.length >= EVENTS) return chat;
  }
  throw new Error(`No chat has ${EVENTS} events.`);
}

/**
 * All the CPU time of opening a thread, for the first time (a new window each run) and again.
 *
 * @param {import("../app.mjs").App} app
 */
export async function measure(app) {
  const chats = await createChats(app, 4, { events: EVENTS });
  const long = await findLongChat(app, chats);
  const [short, home, other] = chats.filter((chat) => chat !== long);
  const first = [];
  const again = [];
  for (let run = 0; run < RUNS; run++) {
    const page = await openInbox(app, home);
    // Always from the same chat, since leaving a chat is work too.
    const open = async (chat) => {
      const { total } = await measureSwitch(page, chat);
      await measureSwitch(page, home);
      return total;
    };
    // Compiles the code of a switch, which would otherwise count against the first thread.
    await open(other);
    for (const runs of [first, again, again]) runs.push({ short: await open(short), long: await open(long) });
    await page.close();
  }
  const getRatio = (runs) => median(runs, (run) => run.long) / median(runs, (run) => run.short);
  return [
    { name: "First opening of 10,000 events, against 50", value: getRatio(first), aim: 2, unit: "×" },
    { name: "Reopening them, against 50", value: getRatio(again), aim: 1.2, unit: "×" },
    { name: "All the work of the first opening", value: median(first, (run) => run.long), unit: "ms" },
  ];
}

/** Blocks whenever the chat with the huge response is opened. */
export function slowDown({ block }) {
  let longPath;
  new PerformanceObserver((list) => {
    const resources = /** @type {PerformanceResourceTiming[]} */ (list.getEntries());
    if (!resources.some(({ name, decodedBodySize }) => name.endsWith("/list_threads") && decodedBodySize > 1e6)) return;
    longPath = location.pathname;
    block(600);
  }).observe({ type: "resource" });
  addEventListener("click", () => setTimeout(() => location.pathname === longPath && block(300), 200));
}
