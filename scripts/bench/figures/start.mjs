/*
 * Compares the application's start with that of a bare page that sends similar requests and draws
 * a plain list, so that the result depends less on the speed of the machine. Both go through the
 * same marks and trace, and both must satisfy the same check for a shown list. The two loads
 * alternate within each run, and medians are taken over the runs.
 */
import { getInboxUrl, isListShown } from "../inbox.mjs";
import { loadAndMark } from "../marks.mjs";
import { median } from "../results.mjs";
import { trace } from "../trace.mjs";

const RUNS = 5;

/** What the application's first screen asks for, written into an empty document without any framework. */
async function renderBareList() {
  // The page that this runs in may be the browser's own, before the navigation.
  if (!location.href.startsWith("http")) return;
  const { access } = JSON.parse(localStorage.getItem("ruxo.auth.tokens") ?? "");
  const request = async (path, body) => {
    // A request without a body goes out as GET, one with a body as POST.
    const response = await fetch(`/services/${path}`, {
      method: body ? "POST" : "GET",
      headers: { Authorization: `Bearer ${access}`, "Content-Type": "application/json" },
      body: body && JSON.stringify(body),
    });
    return response.json();
  };
  const chat = "quintaro/v3.6/agent/action/";
  const configuration = "quintaro/v3.5/configuration/action/";
  // Only the first response is drawn, but the list waits for all eight, so the slowest one decides
  // when it appears. If one fails to arrive, nothing is drawn.
  const [chats] = await Promise.all([
    request(`${chat}list_chats`, { filters: { include_active: true }, limit: 100 }),
    request(`${chat}list_chats`, { limit: 21 }),
    request(`${configuration}list_agents`, { fields: ["groups", "notifications"] }),
    request(`${configuration}list_bots`, { all: true, fields: ["groups"] }),
    request(`${configuration}list_groups`, { fields: ["agent_priorities", "routing_status"] }),
    request("accounts/accounts/me"),
    request("accounts/organizations/my"),
    request("accounts/info"),
  ]);
  const list = document.createElement("ul");
  for (const { id, users, last_event_per_type: last } of chats.chats_summary) {
    const row = document.createElement("li");
    const open = document.createElement("button");
    const customer = users.find((user) => user.type === "customer");
    // Falls back to the chat's id when no customer is among the users or the customer has no name.
    open.setAttribute("aria-label", `Open the chat with ${customer?.name ?? id}`);
    open.textContent = last.message?.event.text ?? "";
    row.append(open);
    list.append(row);
  }
  // Attached once complete, so the list never shows up half filled.
  document.body.append(list);
}

/** @param {import("playwright").Page} page */
async function measureLoad(page, url) {
  const { delay, work } = await trace(page, () => loadAndMark(page, url, { list: isListShown }));
  await page.close();
  return { delay: delay("navigation", "list"), work: work("navigation", "list") };
}

/** @param {import("../app.mjs").App} app */
export async function measure(app) {
  await app.control("reset");
  const runs = [];
  for (let run = 0; run < RUNS; run++) {
    const full = await measureLoad(await app.openPage(), getInboxUrl(app));
    const page = await app.openPage({ isSlowed: false });
    // Must be registered before the navigation, since an init script runs only in documents
    // created afterwards.
    await page.addInitScript(renderBareList);
    // The response to an unknown URL is a nearly empty page of the right origin.
    runs.push({ full, bare: await measureLoad(page, `${app.origin}/bare`) });
  }
  // Each side gets its own median before the division: 1,200 ms against 300 ms would give 4,
  // within the aim of 6.
  const full = median(runs, (run) => run.full.delay);
  const bare = median(runs, (run) => run.bare.delay);
  return [
    { name: "Start to a usable chat list, against a bare page", value: full / bare, aim: 6, unit: "×" },
    { name: "The application", value: full, unit: "ms" },
    { name: "Its CPU time", value: median(runs, (run) => run.full.work), unit: "ms" },
    { name: "The bare page", value: bare, unit: "ms" },
  ];
}

export function slowDown({ block }) {
  addEventListener("DOMContentLoaded", () => block(5000));
}
