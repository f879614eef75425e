import { readFileSync } from "node:fs";
import { createRequire } from "node:module";
import { expect, type Page, type Request } from "@playwright/test";
import type Axe from "axe-core";
import type { DataRouter } from "react-router";
import { DEFAULT_PAGE_TITLE } from "@/routing/titles/page-titles";

declare global {
  interface Window {
    axe: typeof Axe;
  }
}

type RouterWindow = { appRouter?: DataRouter };

const AXE_SOURCE = readFileSync(createRequire(import.meta.url).resolve("axe-core/axe.min.js"), "utf8");
/** How long no request may start before a screen counts as loaded. */
const QUIET_TIME = 250;
/** The texts of whatever couldn't be loaded. */
const FAILURE = /[^\n]*(couldn['’]t load|didn['’]t load right)[^\n]*/gi;
/** Requests whose 404 means "there is none". */
const OPTIONAL_RECORDS = /\/twilio-account$/;
const REFUSALS = [401, 403];
/** Only the service knows whether the agent may see the chat that a link names. */
const LINKED_CHAT = /\/action\/(get_chat|list_threads)$/;
/** The page after logging out is the only one without a title of its own. */
const UNTITLED = "/keep-on-chatting-with-customers";
const LONG_LIVED = ["eventsource", "media"];

function isRouterIdle(): boolean {
  const state = (window as RouterWindow).appRouter?.state;
  return (
    state?.initialized === true && state.navigation.state === "idle" && !document.getElementById("hydrate-fallback")
  );
}

async function findInaccessible(): Promise<string[]> {
  // Contrast is measured on what stays, not in the middle of a fade.
  const fades = document.getAnimations().filter(({ effect }) => effect?.getComputedTiming().endTime !== Infinity);
  for (const fade of fades) fade.finish();
  const { violations } = await window.axe.run({ resultTypes: ["violations"], iframes: false });
  return violations
    .filter(({ impact }) => impact === "serious" || impact === "critical")
    .flatMap(({ id, nodes }) => nodes.map((node) => `Accessibility (${id}): ${node.html} ${node.failureSummary}`));
}

const findFailureTexts = (text: string) => [...text.matchAll(FAILURE)].map(([line]) => `Failure: ${line}`);

const findBroken = () => [
  ...[...document.querySelectorAll("[data-error-page]")].map((box) => `Error page: ${box.textContent}`),
  ...[...document.images]
    .filter((image) => image.currentSrc && image.complete && image.naturalWidth === 0)
    .map((image) => `Broken image: ${image.currentSrc}`),
];

/** Opens URLs in a page and collects what is wrong with each. */
export function watchPage(page: Page) {
  const problems: string[] = [];
  const pending = new Set<Request>();
  /** Several URLs lead to the same screen, and checking its accessibility takes as long as opening it. */
  const checkedUrls = new Set<string>();
  let lastActivity = 0;

  function finish(request: Request): void {
    pending.delete(request);
    lastActivity = Date.now();
  }
  page.on("request", (request) => {
    if (!LONG_LIVED.includes(request.resourceType())) pending.add(request);
  });
  page.on("requestfinished", finish).on("requestfailed", finish);
  page.on("pageerror", (error) => problems.push(`Uncaught error: ${error.message}`));
  page.on("console", (message) => {
    if (message.text().includes("Content Security Policy")) problems.push(message.text());
  });
  page.on("response", (response) => {
    const status = response.status();
    const isMissing = status === 404 && !OPTIONAL_RECORDS.test(response.url());
    // No screen asks for what it knows to be forbidden.
    const isRefused = REFUSALS.includes(status) && !LINKED_CHAT.test(response.url());
    if (isMissing || isRefused || status >= 500) problems.push(`Response ${status}: ${response.url()}`);
    if (response.headers()["content-type"]?.startsWith("text/event-stream")) finish(response.request());
  });

  const isLoaded = async () =>
    (await page.evaluate(isRouterIdle)) && pending.size === 0 && Date.now() - lastActivity > QUIET_TIME;

  async function addAxe(): Promise<void> {
    // A script element with this much text takes the page several times as long.
    const session = await page.context().newCDPSession(page);
    await session.send("Runtime.evaluate", { expression: AXE_SOURCE });
    await session.detach();
  }

  /** Returns the problems of the screen at `url`. The first one is loaded, the others are reached inside the page. */
  return async function findProblems(url: string): Promise<string[]> {
    if (page.url() === "about:blank") {
      await page.goto(`.${url}`, { waitUntil: "commit" });
    } else {
      await page.evaluate((to) => (window as RouterWindow).appRouter?.navigate(to), url);
    }
    lastActivity = Date.now();
    await expect.poll(isLoaded, { intervals: [50], message: `${url} finishes loading` }).toBe(true);
    problems.push(...(await page.evaluate(findBroken)), ...findFailureTexts(await page.innerText("body")));
    if (url !== UNTITLED && (await page.title()).includes(DEFAULT_PAGE_TITLE.title)) problems.push("No title");
    if (!checkedUrls.has(page.url())) {
      checkedUrls.add(page.url());
      if (await page.evaluate(() => !window.axe)) await addAxe();
      problems.push(...(await page.evaluate(findInaccessible)));
    }
    return problems.splice(0);
  };
}
