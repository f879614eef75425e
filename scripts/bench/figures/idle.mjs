import { createChats, openInbox } from "../inbox.mjs";

const DURATION = 10_000;
const VISITORS = 20;

/**
 * The share of a core that the whole browser uses for a page at rest. Without a graphics card, an animation costs
 * most outside the main thread.
 *
 * @param {import("playwright").Page} page
 */
async function measureRest(page) {
  const session = await page.context().browser()?.newBrowserCDPSession();
  if (!session) throw new Error("The page has no browser to measure.");
  const readCpuTime = async () => {
    const { processInfo } = await session.send("SystemInfo.getProcessInfo");
    return processInfo.reduce((total, { cpuTime }) => total + cpuTime, 0);
  };
  await page.waitForLoadState("networkidle");
  await page.waitForTimeout(3000);
  const [start, used] = [performance.now(), await readCpuTime()];
  await page.waitForTimeout(DURATION);
  const share = (100_000 * ((await readCpuTime()) - used)) / (performance.now() - start);
  await page.close();
  return share;
}

/** @param {import("../app.mjs").App} app */
export async function measure(app) {
  const [chat] = await createChats(app, 5);
  for (let number = 1; number <= VISITORS; number++) {
    await app.control("visitors", { name: `Visitor ${number}`, url: "https://birchandbloom.example", title: "Home" });
  }
  const inbox = await measureRest(await openInbox(app, chat));

  const page = await app.openPage();
  await page.goto(`${app.origin}/app/customers/real-time/all`);
  await page.getByText("Visitor 1", { exact: true }).waitFor();
  const realTimeList = await measureRest(page);
  return [
    { name: "CPU of the idle inbox", value: inbox, aim: 8, unit: "% of a core" },
    { name: "CPU of the idle real-time list", value: realTimeList, aim: 12, unit: "% of a core" },
  ];
}

/** Blocks a quarter of the time. */
export function slowDown({ block }) {
  setInterval(() => block(25), 100);
}
