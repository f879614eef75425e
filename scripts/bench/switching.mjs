/*
 * Measures switches between chats in three ways: the time of a click on a chat that was open
 * before, the cost of a very long thread against a short one, and the growth of the heap over many
 * switches. Each measurement resets the workspace, opens an inbox and calls `markChats` before
 * `visit`, because `openChat` recognizes a chat only by the text that `markChats` has sent. The
 * two that take times first visit their chats once without counting the results.
 */
import { median } from "./benchmark.mjs";

const CHATS = 20;
/** Tall enough for all of them, since only what is on screen is rendered. */
const TALL_WINDOW = { width: 1440, height: 1600 };

/** Gives each of the list's first chats a unique newest message, by which it is recognized on screen. */
async function markChats(benchmark, page, count) {
  // Keeps the order that the rows have before any message is sent. `measureLongThread` relies on
  // it to tell the long thread from the others.
  const rows = await page.locator("[data-row]").evaluateAll((all) => all.map((row) => row.dataset.row));
  if (rows.length < count) throw new Error(`The list shows ${rows.length} chats, and ${count} are wanted.`);
  const chats = rows.slice(0, count).map((id) => ({ id, text: `The newest message of ${id}` }));
  for (const { id, text } of chats) await benchmark.control(`chats/${id}/messages`, { text });
  // Waits for all the messages to arrive, so that none of them is still on its way during a
  // measurement.
  for (const { id, text } of chats) await page.locator(`[data-row="${id}"]`).getByText(text).waitFor();
  return chats;
}

/** Clicks a chat in the list and waits until it is selected there and its newest message is painted. */
function openChat(page, chat) {
  return page.evaluate(
    ({ id, text }) =>
      new Promise((resolve, reject) => {
        const row = `[data-row="${id}"]`;
        const isShown = () => {
          const feed = document.querySelector('[data-testid="chat-feed"]');
          const newest = [...(feed?.querySelectorAll("article") ?? [])].at(-1);
          if (!newest?.textContent.includes(text)) return false;
          const { top, bottom } = newest.getBoundingClientRect();
          const frame = feed.getBoundingClientRect();
          // Rounding down lets a fraction of a pixel pass: a bottom of 800.4 still fits a feed
          // that ends at 800.
          return top >= frame.top && Math.floor(bottom) <= frame.bottom;
        };
        const start = performance.now();
        let frames = 0;
        let selectionFrames = 0;
        const look = () => {
          frames++;
          // Keeps the number of the first frame with the selection. Frames count from 1, so 0
          // means that it hasn't been seen yet.
          if (!selectionFrames && document.querySelector(`${row} [aria-current="true"]`)) selectionFrames = frames;
          if (selectionFrames && isShown()) {
            // The first task after this frame has been painted.
            const finish = () => resolve({ time: performance.now() - start, selectionFrames });
            scheduler.postTask(finish, { priority: "user-blocking" });
          } else if (performance.now() - start > 30_000) {
            reject(new Error(`A chat isn't on screen half a minute after the click: "${text}"`));
          } else requestAnimationFrame(look);
        };
        document.querySelector(`${row} button`).click();
        // `click()` has run the page's handlers by now, so their time counts, and frames that they
        // requested come before this one.
        requestAnimationFrame(look);
      }),
    chat,
  );
}

/**
 * Opens the chats one after the other and returns one result for each, in the same order. The
 * pause leaves time for work that a switch has put off, which would otherwise slow the next one.
 */
async function visit(page, chats, pause = 300) {
  const results = [];
  for (const chat of chats) {
    results.push(await openChat(page, chat));
    await page.waitForTimeout(pause);
  }
  return results;
}

export async function measureChatSwitch(benchmark) {
  await benchmark.control("reset", { chats: CHATS, events: 50 });
  const page = await benchmark.openInbox();
  const chats = await markChats(benchmark, page, 5);
  await visit(page, chats);
  const results = [];
  // Three rounds of five chats give 15 results. Each click leaves another chat, also from one
  // round to the next.
  for (let round = 0; round < 3; round++) results.push(...(await visit(page, chats)));
  await page.context().close();
  return [
    {
      name: "Click on a cached chat to its messages",
      value: median(results.map(({ time }) => time)),
      aim: 50,
      unit: " ms",
    },
    {
      name: "Click on a chat to its selection",
      value: median(results.map((result) => result.selectionFrames)),
      aim: 1,
      unit: " frames",
    },
  ];
}

export async function measureLongThread(benchmark) {
  await benchmark.control("reset", { chats: 3, events: 10_000 });
  const page = await benchmark.openInbox();
  // The first has that many events, the others have 50.
  const [long, short, other] = await markChats(benchmark, page, 3);
  await visit(page, [other, long, short], 1000);
  const times = { long: [], short: [] };
  for (let run = 0; run < 11; run++) {
    // Both timed switches start from `other`, so that they differ only in the chat they open. The
    // warm-up ends on `short`, so the first visit here is a real switch too.
    const [, toLong, , toShort] = await visit(page, [other, long, other, short]);
    times.long.push(toLong.time);
    times.short.push(toShort.time);
  }
  await page.context().close();
  const usual = median(times.short);
  return [
    {
      name: `Opening a fetched thread of 10,000 events, against ${Math.round(usual)} ms for 50`,
      value: median(times.long) / usual,
      aim: 1.5,
      unit: " ×",
    },
  ];
}

/** The page's heap size in bytes, excluding compiled code. */
async function readHeap(page) {
  const session = await page.context().newCDPSession(page);
  const chunks = [];
  session.on("HeapProfiler.addHeapSnapshotChunk", ({ chunk }) => chunks.push(chunk));
  await session.send("HeapProfiler.takeHeapSnapshot", { reportProgress: false });
  await session.detach();

  const { snapshot, nodes } = JSON.parse(chunks.join(""));
  const { node_fields: fields, node_types: types } = snapshot.meta;
  const typeAt = fields.indexOf("type");
  const sizeAt = fields.indexOf("self_size");
  const code = types[typeAt].indexOf("code");
  let size = 0;
  // Each node takes `fields.length` places in the flat array, hence the step.
  for (let node = 0; node < nodes.length; node += fields.length) {
    if (nodes[node + typeAt] !== code) size += nodes[node + sizeAt];
  }
  return size;
}

export async function measureHeap(benchmark) {
  await benchmark.control("reset", { chats: CHATS, events: 50 });
  const page = await benchmark.openInbox(TALL_WINDOW);
  const chats = await markChats(benchmark, page, CHATS);
  let switches = 0;
  // `switches` goes on counting between the calls: the first makes 20 switches, the second 180
  // more. As there are 20 chats, each has been open once before the early reading, and what is
  // kept for a chat after its first visit is already in it.
  const switchUntil = async (wanted) => {
    for (; switches < wanted; switches++) await visit(page, [chats[switches % CHATS]], 60);
    await page.waitForTimeout(1000);
    return readHeap(page);
  };
  const early = await switchUntil(20);
  const late = await switchUntil(200);
  await page.context().close();
  return [{ name: "Heap after 200 switches of chat, against 20", value: late / early, aim: 1.1, unit: " ×" }];
}
