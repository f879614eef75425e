import { readFileSync } from "node:fs";
import { resolve } from "node:path";
import { CHUNK_SOURCES_FILE } from "../../first-screen-chunk.mjs";
import { createChats, openInbox } from "../inbox.mjs";
import { prepareClick } from "../marks.mjs";
import { areTicketsShown } from "../tickets.mjs";

/** The page is waiting for the services once it has neither requested nor received anything else for this long. */
const QUIET_TIME = 1500;
const MAX_ROUND_TRIPS = 8;

const SECTION_CODE = {
  chats: /^web\/inbox\/chats\//,
  tickets: /^web\/(inbox\/tickets|composer\/ticket)\//,
  settings: /^web\/(settings|channels)\//,
};

/** Runs in the page. */
const areSettingsShown = () =>
  document.querySelector('section[aria-label="Website widget"]')?.textContent?.includes("Connected") === true;

const VISITS = [
  { section: "tickets", link: 'a[href*="/inbox/tickets/all"]', isShown: areTicketsShown },
  { section: "settings", link: 'a[href*="/settings"]', isShown: areSettingsShown },
];

/**
 * Holds the requests to the services and releases them in rounds, until the content shows. Unlike a time, the number
 * of rounds doesn't depend on how busy the machine is.
 *
 * @param {import("playwright").Page} page
 */
async function countRoundTrips(page, click, isShown) {
  const held = [];
  const loading = new Set();
  let activity = 0;
  await page.route("**/services/**", (route) => {
    loading.delete(route.request());
    held.push(route);
  });
  page.on("request", (request) => {
    loading.add(request);
    activity++;
  });
  const finish = (request) => {
    loading.delete(request);
    activity++;
  };
  page.on("requestfinished", finish).on("requestfailed", finish);

  await click();
  for (let rounds = 0; rounds <= MAX_ROUND_TRIPS; rounds++) {
    for (let seen = -1; seen !== activity || loading.size > 0; ) {
      seen = activity;
      await page.waitForTimeout(QUIET_TIME);
      await page.evaluate(() => scheduler.postTask(() => undefined, { priority: "background" }));
    }
    if (await page.evaluate(isShown)) return rounds;
    await Promise.all(held.splice(0).map((route) => route.continue()));
  }
  throw new Error(`The section is not on screen after ${MAX_ROUND_TRIPS} round trips.`);
}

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
  const roundTrips = await countRoundTrips(page, click, isShown);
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
    { name: `First visit to ${section}: round trips`, value: roundTrips, aim: 1 },
  ];
}

/** @param {import("../app.mjs").App} app */
export async function measure(app) {
  const [chat] = await createChats(app, 5);
  const results = [];
  for (const visit of VISITS) results.push(...(await measureVisit(app, chat, visit)));
  return results;
}

/** Makes a click load the code of all screens, and puts another request in front of each one that follows it. */
export function slowDown() {
  async function loadImports(/** @type {HTMLLinkElement} */ { href }) {
    const code = await (await fetch(href)).text();
    for (const [name] of code.matchAll(/[\w.-]+\.js\b/g)) void fetch(`/app/assets/${name}`);
  }
  addEventListener("click", () => {
    /** @type {NodeListOf<HTMLLinkElement>} */
    const scripts = document.querySelectorAll('link[rel="modulepreload"]');
    scripts.forEach(loadImports);
    const send = fetch;
    window.fetch = (input, init) => send("/services/fernholt/v1/teams").then(() => send(input, init));
  });
}
