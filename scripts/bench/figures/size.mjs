import { SIZE_LIMITS } from "../../size-limits.mjs";
import { getInboxUrl, isMessageBoxShown } from "../inbox.mjs";
import { loadAndMark } from "../marks.mjs";

/** Runs in the page. Scripts requested after the list's response are preloads that the list doesn't wait for. */
function weighScripts() {
  const resources = /** @type {PerformanceResourceTiming[]} */ (performance.getEntriesByType("resource"));
  const weighUntil = (time) =>
    resources
      .filter(({ name, startTime }) => new URL(name).pathname.endsWith(".js") && startTime < time)
      .reduce((bytes, { encodedBodySize }) => bytes + encodedBodySize, 0) / 1000;
  return {
    chatList: weighUntil(resources.find(({ name }) => name.endsWith("/list_chats"))?.responseEnd),
    messageBox: weighUntil(performance.getEntriesByName("message box")[0].startTime),
  };
}

/**
 * What the browser really downloads. The build checks the same limits by following the imports.
 *
 * @param {import("../app.mjs").App} app
 */
export async function measure(app) {
  await app.control("reset", { chats: 20, events: 50 });
  const page = await app.openPage();
  await loadAndMark(page, getInboxUrl(app), { "message box": isMessageBoxShown });
  await page.waitForLoadState("networkidle");
  const { chatList, messageBox } = await page.evaluate(weighScripts);
  if (chatList === 0) throw new Error("No script was loaded before the chat list.");
  return [
    { name: "JavaScript until the chat list", value: chatList, aim: SIZE_LIMITS.chatList, unit: "kB" },
    { name: "JavaScript until the message box", value: messageBox, aim: SIZE_LIMITS.messageBox, unit: "kB" },
  ];
}

/** Downloads the first chunk twice. */
export function slowDown() {
  addEventListener("DOMContentLoaded", () => {
    void fetch(`${document.querySelector('link[href*="/start-"][href$=".js"]')?.getAttribute("href")}?again`).then(
      (response) => response.blob(),
    );
  });
}
