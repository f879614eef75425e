import { readFileSync } from "node:fs";
import { resolve } from "node:path";
import { CHUNK_SOURCES_FILE } from "../../first-screen-chunk.mjs";
import { createChats, openInbox } from "../inbox.mjs";
import { prepareClick, whenPainted } from "../marks.mjs";
import { areTicketsShown } from "../tickets.mjs";
import { trace } from "../trace.mjs";

/** So long that the page's own work is small beside it. */
const LATENCY = 2000;

const SECTION_CODE = {
  chats: /^web\/inbox\/chats\//,
  tickets: /^web\/(inbox\/tickets|composer\/ticket)\//,
  settings: /^web\/(settings|channels)\//,
};

/** Runs in the page. */
const areSettingsShown = () =>
  location.pathname.includes("/settings/") && document.querySelector("main table td") !== null;

const VISITS = [
  { section: "tickets", link: 'a[href*="/inbox/tickets/all"]', isShown: areTicketsShown },
  { section: "settings", link: 'a[href*="/settings"]', isShown: areSettingsShown },
];

/**
 * Goes from an open chat to a section that this window hasn't shown yet.
 *
 * @param {import("../app.mjs").App} app
 */
async function measureVisit(app, chat, { section, link, isShown }) {
  const page = await openInbox(app, chat);
  const click = await prepareClick(page.locator(link).first());
  await page.waitForLoadState("networkidle");
  const scripts = [];
  page.on("request", (request) => scripts.push(...(request.url().match(/assets\/[^/?]+\.js/) ?? [])));
  await app.control("faults", { delay_ms: LATENCY });
  const { delay } = await trace(page, async () => {
    await page.evaluate(() => void performance.mark("click"));
    await click();
    await page.evaluate(whenPainted("section", isShown));
  });
  await app.control("faults");
  await page.waitForTimeout(LATENCY);
  await page.close();

  const chunks = JSON.parse(readFileSync(resolve(app.checkout, app.buildDir, CHUNK_SOURCES_FILE), "utf8"));
  const sources = scripts.flatMap((script) => chunks[script] ?? []);
  if (!sources.some((source) => SECTION_CODE[section].test(source)))
    throw new Error(`No code of ${section} was loaded.`);
  const otherSections = Object.entries(SECTION_CODE).flatMap(([name, code]) => (name === section ? [] : code));
  const foreign = sources.filter((source) => otherSections.some((code) => code.test(source)));
  if (foreign.length > 0) console.warn(`The first visit to ${section} loads ${foreign.slice(0, 10).join(", ")}`);
  return [
    { name: `First visit to ${section}: modules of other sections`, value: foreign.length, aim: 0 },
    { name: `First visit to ${section}: round trips`, value: Math.floor(delay("click", "section") / LATENCY), aim: 1 },
  ];
}

/** @param {import("../app.mjs").App} app */
export async function measure(app) {
  const [chat] = await createChats(app, 5);
  const results = [];
  for (const visit of VISITS) results.push(...(await measureVisit(app, chat, visit)));
  return results;
}

/** Makes a click load every route's code, and puts another request in front of each one that follows it. */
export function slowDown() {
  addEventListener("click", () => {
    for (const { module } of Object.values(Reflect.get(window, "__reactRouterManifest").routes)) void fetch(module);
    const send = fetch;
    window.fetch = (input, init) => send("/services/fernholt/v1/teams").then(() => send(input, init));
  });
}
