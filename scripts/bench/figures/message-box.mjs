import { setTimeout as sleep } from "node:timers/promises";
import { getInboxUrl, isListShown, isMessageBoxShown } from "../inbox.mjs";
import { loadAndMark } from "../marks.mjs";
import { median } from "../results.mjs";
import { trace } from "../trace.mjs";

const RUNS = 3;
const LATENCY = 40;
/** So long that the page's own work is small beside it. */
const LONG_LATENCY = 1000;

/**
 * The sandbox speaks HTTP/1.1, where a delayed response holds one of six connections. `isMultiplexed` delays each
 * request before it takes a connection instead, so that none waits for another, as over HTTP/2.
 *
 * @param {import("../app.mjs").App} app
 */
async function measureLoad(app, latency, { isMultiplexed = false } = {}) {
  const page = await app.openPage();
  // A request that is still waiting when the page closes can't be continued.
  const delayRequest = (route) => sleep(latency).then(() => route.continue().catch(() => {}));
  if (isMultiplexed) await page.route("**", delayRequest);
  else await app.control("faults", { delay_ms: latency });
  const marks = { list: isListShown, "message box": isMessageBoxShown };
  const { delay, work } = await trace(page, () => loadAndMark(page, getInboxUrl(app), marks));
  await app.control("faults");
  await page.close();
  return { fromList: delay("list", "message box"), work: work("navigation", "message box") };
}

/**
 * The function calls until the agent can type. Unlike a time, their number is the same on every machine.
 *
 * @param {import("../app.mjs").App} app
 */
async function countCalls(app) {
  const page = await app.openPage();
  const session = await page.context().newCDPSession(page);
  await session.send("Profiler.enable");
  await session.send("Profiler.startPreciseCoverage", { callCount: true });
  await loadAndMark(page, getInboxUrl(app), { "message box": isMessageBoxShown });
  const { result } = await session.send("Profiler.takePreciseCoverage");
  await page.close();
  return result.flatMap(({ functions }) => functions).reduce((sum, { ranges }) => sum + ranges[0].count, 0);
}

/**
 * Round trips are counted by how long the page waits on a very slow network, so only those count that the message
 * box really depends on.
 *
 * @param {import("../app.mjs").App} app
 */
export async function measure(app) {
  await app.control("reset", { chats: 20, events: 50 });
  const runs = [];
  for (let run = 0; run < RUNS; run++) runs.push(await measureLoad(app, LATENCY));
  const countRoundTrips = async (network) =>
    Math.round((await measureLoad(app, LONG_LATENCY, network)).fromList / LONG_LATENCY);
  return [
    {
      name: "Round trips from the list to the message box",
      value: await countRoundTrips({ isMultiplexed: true }),
      aim: 1,
    },
    { name: "The same over the six connections of HTTP/1.1", value: await countRoundTrips() },
    { name: `That takes, with ${LATENCY} ms of latency`, value: median(runs, (run) => run.fromList), unit: "ms" },
    {
      name: "Function calls until the agent can type",
      value: (await countCalls(app)) / 1000,
      aim: 290,
      unit: "thousand",
    },
    { name: "CPU time from the start until the agent can type", value: median(runs, (run) => run.work), unit: "ms" },
  ];
}

/** Puts two more requests in front of the threads, and calls a function often. */
export function slowDown() {
  const count = (number) => number + 1;
  for (let calls = 0; calls < 300_000; calls = count(calls));
  const send = fetch;
  window.fetch = async (input, init) => {
    const url = String(input instanceof Request ? input.url : input);
    if (url.endsWith("/list_threads")) await send("/app/?first").then(() => send("/app/?second"));
    return send(input, init);
  };
}
