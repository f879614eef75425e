import { median } from "./benchmark.mjs";

const CHATS = 20;

/** Clicks the chat at the place in the list and counts until it is selected and its newest message is on screen. */
function openChatAt(page, place) {
  return page.evaluate(
    (index) =>
      new Promise((resolve) => {
        const button = document.querySelectorAll('button[aria-label^="Open the chat with"]')[index];
        const before = document.querySelector("[role=article]:last-of-type, article:last-of-type");
        const start = performance.now();
        let frames = 0;
        let selectionFrames = 0;
        button.click();
        const look = () => {
          frames++;
          if (!selectionFrames && button.getAttribute("aria-current") === "true") selectionFrames = frames;
          const shown = document.querySelector("[role=article]:last-of-type, article:last-of-type");
          if (selectionFrames && shown && shown !== before)
            resolve({ time: performance.now() - start, selectionFrames });
          else requestAnimationFrame(look);
        };
        requestAnimationFrame(look);
      }),
    place,
  );
}

async function visit(page, places) {
  const results = [];
  for (const place of places) {
    results.push(await openChatAt(page, place));
    await page.waitForTimeout(60);
  }
  return results;
}

export async function measureChatSwitch(benchmark) {
  await benchmark.control("reset", { chats: CHATS, events: 50 });
  const page = await benchmark.openInbox();
  const places = [1, 2, 3, 4, 5];
  await visit(page, places);
  await page.waitForTimeout(1000);
  const results = [...(await visit(page, places)), ...(await visit(page, places))];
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

async function timeFetchedThread(benchmark, events) {
  await benchmark.control("reset", { chats: 3, events });
  const page = await benchmark.openInbox();
  const times = [];
  await visit(page, [0, 1]);
  await page.waitForTimeout(1500);
  for (let run = 0; run < 7; run++) {
    const [{ time }] = await visit(page, [0, 1]);
    times.push(time);
  }
  await page.context().close();
  return median(times);
}

export async function measureLongThread(benchmark) {
  const short = await timeFetchedThread(benchmark, 50);
  const long = await timeFetchedThread(benchmark, 10_000);
  return [
    {
      name: `Opening a fetched thread of 10,000 events, against ${Math.round(short)} ms for 50`,
      value: long / short,
      aim: 1.5,
      unit: " ×",
    },
  ];
}

async function readHeap(page) {
  const session = await page.context().newCDPSession(page);
  await session.send("HeapProfiler.collectGarbage");
  const { usedSize } = await session.send("Runtime.getHeapUsage");
  await session.detach();
  return usedSize;
}

export async function measureHeap(benchmark) {
  await benchmark.control("reset", { chats: CHATS, events: 50 });
  const page = await benchmark.openInbox();
  const count = Math.min(CHATS, await page.getByRole("button", { name: /^Open the chat with/ }).count());
  const round = Array.from({ length: count }, (_, place) => place);
  let switches = 0;
  const switchUntil = async (wanted) => {
    for (; switches < wanted; switches++) await visit(page, [round[(switches + 1) % count]]);
    await page.waitForTimeout(500);
    return readHeap(page);
  };
  const early = await switchUntil(20);
  const late = await switchUntil(200);
  await page.context().close();
  return [{ name: "Heap after 200 switches of chat, against 20", value: late / early, aim: 1.1, unit: " ×" }];
}
