import { setTimeout as sleep } from "node:timers/promises";
import { prepareClick, settle, whenPainted } from "./marks.mjs";
import { trace } from "./trace.mjs";

/** @typedef {import("./app.mjs").App} App */
/** @typedef {{ id: string, threadId: string, text: string }} Chat `text` is its newest message. */

export const CHAT_ACTIONS = "quintaro/v3.6/agent/action";

/**
 * @param {App} app
 * @param {Chat} [chat]
 */
export const getInboxUrl = (app, chat) =>
  `${app.origin}/app/inbox/chats/all${chat ? `/${chat.id}/${chat.threadId}` : ""}`;

/** Runs in the page. */
export const isListShown = () => document.querySelector('button[aria-label^="Open the chat with"]') !== null;

/** Runs in the page. */
export const isMessageBoxShown = () =>
  document.querySelector('[aria-label="Message editor"] [contenteditable="true"]') !== null &&
  document.querySelector('[data-testid="chat-feed"] article') !== null;

/** Runs in the page. */
export function isNewestMessageShown(text) {
  const feed = document.querySelector('[data-testid="chat-feed"]');
  const newest = [...(feed?.querySelectorAll("article") ?? [])].at(-1);
  if (!feed || !newest?.textContent?.includes(text)) return false;
  const { top, bottom } = newest.getBoundingClientRect();
  const frame = feed.getBoundingClientRect();
  return top >= frame.top && Math.floor(bottom) <= frame.bottom;
}

/** Runs in the page. */
const isSelected = (id) => document.querySelector(`[data-row="${id}"] [aria-current="true"]`) !== null;

/**
 * Resets the workspace to that many chats of 50 events; the first has `events`. Each gets a newest message of its
 * own, by which it is recognized on screen.
 *
 * @param {App} app
 * @returns {Promise<Chat[]>}
 */
export async function createChats(app, count, { events = 50 } = {}) {
  await app.control("reset", { chats: count, events });
  const chats = [];
  for (let request = /** @type {object | undefined} */ ({ limit: 100 }); request; ) {
    const page = await app.callService(`${CHAT_ACTIONS}/list_chats`, request);
    for (const { id, last_thread_summary: thread } of page.chats_summary) {
      if (thread.active) chats.push({ id, threadId: thread.id, text: `The newest message of ${id}` });
    }
    request = page.next_page_id ? { page_id: page.next_page_id } : undefined;
  }
  if (chats.length !== count) throw new Error(`The workspace has ${chats.length} active chats, not ${count}.`);
  for (const { id, text } of chats) await app.control(`chats/${id}/messages`, { text });
  return chats;
}

/**
 * A new window on the chat, ready for typing.
 *
 * @param {App} app
 * @param {Chat} chat
 * @param {{ height?: number }} [size]
 */
export async function openInbox(app, chat, size) {
  const page = await app.openPage(size);
  await watchPushes(page);
  await page.goto(getInboxUrl(app, chat));
  await page.evaluate(whenPainted("message box", isMessageBoxShown));
  await page.waitForFunction(() => globalThis.received.isLoggedIn);
  await page.waitForTimeout(1000);
  return page;
}

const MESSAGE_INTERVAL = 10;

/**
 * Sends a hundred customers' messages a second: "Push 1", "Push 2" and so on, each to the chat that `getChat` returns.
 *
 * @param {App} app
 * @param {(number: number) => Chat} getChat
 */
export async function sendMessages(app, count, getChat) {
  const start = Date.now();
  const responses = [];
  for (let number = 1; number <= count; number++) {
    responses.push(app.control(`chats/${getChat(number).id}/messages`, { text: `Push ${number}` }));
    await sleep(Math.max(0, start + number * MESSAGE_INTERVAL - Date.now()));
  }
  await Promise.all(responses);
}

/** @param {import("playwright").Page} page */
function watchPushes(page) {
  return page.addInitScript(() => {
    const received = { messages: 0, isLoggedIn: false };
    class CountingSocket extends WebSocket {
      constructor(url, protocols) {
        super(url, protocols);
        this.addEventListener("message", ({ data }) => {
          if (data.includes('"incoming_event"')) received.messages++;
          else if (data.includes('"login"')) received.isLoggedIn = true;
        });
      }
    }
    Object.assign(window, { received, WebSocket: CountingSocket });
  });
}

/**
 * Fails unless that many messages have been pushed to a page of `openInbox`.
 *
 * @param {import("playwright").Page} page
 */
export async function waitForPushes(page, count) {
  await page.waitForFunction((count) => globalThis.received.messages >= count, count, { polling: 100 });
}

/**
 * Returns a function that clicks the chat in the list and waits until it is on screen. It sets the marks "click",
 * "selection" and "messages".
 *
 * @param {import("playwright").Page} page
 * @param {Chat} chat
 */
export async function prepareSwitch(page, { id, text }) {
  const click = await prepareClick(page.locator(`[data-row="${id}"]`));
  const waits = [whenPainted("selection", isSelected, id), whenPainted("messages", isNewestMessageShown, text)];
  await page.evaluate(`void addEventListener("click", (event) => {
    performance.mark("click", { startTime: event.timeStamp });
    window.switched = Promise.all([${waits}]);
  }, { capture: true, once: true })`);
  return async () => {
    await click();
    await page.evaluate("switched");
  };
}

/**
 * Switches to a chat. Returns the milliseconds until it is selected, the CPU time until its messages are painted,
 * and the CPU time of all that the click causes.
 *
 * @param {import("playwright").Page} page
 * @param {Chat} chat
 */
export async function measureSwitch(page, chat) {
  const switchChat = await prepareSwitch(page, chat);
  const { work, delay } = await trace(page, async () => {
    await switchChat();
    await settle(page);
  });
  if (!(await page.evaluate(isMessageBoxShown))) throw new Error("The message box is missing after a switch.");
  return {
    selection: delay("click", "selection"),
    messages: work("click", "messages"),
    total: work("click", "settled"),
  };
}
