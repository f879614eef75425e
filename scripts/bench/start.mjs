/*
 * Measures how long the application takes to show its first chat, as a multiple of what a bare
 * page needs for its requests and a plain list. `measureStart` alternates between the two, so that
 * a change in the machine's load affects both. `openFirstChat` can time either, because
 * `renderBareList` gives its buttons the label that the search looks for. The script bytes are
 * taken from the application's runs only.
 */
import { median } from "./benchmark.mjs";

const RUNS = 9;

/** What the application's first screen asks for, written into an empty document without any framework. */
async function renderBareList() {
  // The page that this runs in may be the browser's own, before the navigation.
  if (!location.href.startsWith("http")) return;
  // The tokens must be in the page's storage by now. Without them, `JSON.parse` gives null, the
  // destructuring throws, and no list appears.
  const { access } = JSON.parse(localStorage.getItem("ruxo.auth.tokens"));
  const ask = async (path, body) => {
    const response = await fetch(`/services/${path}`, {
      method: body ? "POST" : "GET",
      headers: { Authorization: `Bearer ${access}`, "Content-Type": "application/json" },
      body: body && JSON.stringify(body),
    });
    return response.json();
  };
  const chat = "quintaro/v3.6/agent/action/";
  const configuration = "quintaro/v3.5/configuration/action/";
  // The eight requests start together and the list waits for the slowest of them, although only
  // the first answer is drawn.
  const [chats] = await Promise.all([
    ask(`${chat}list_chats`, { filters: { include_active: true }, limit: 100 }),
    ask(`${chat}list_chats`, { limit: 21 }),
    ask(`${configuration}list_agents`, { fields: ["groups", "notifications"] }),
    ask(`${configuration}list_bots`, { all: true, fields: ["groups"] }),
    ask(`${configuration}list_groups`, { fields: ["agent_priorities", "routing_status"] }),
    ask("accounts/accounts/me"),
    ask("accounts/organizations/my"),
    ask("accounts/info"),
  ]);
  const list = document.createElement("ul");
  for (const { id, users, last_event_per_type: last } of chats.chats_summary) {
    const row = document.createElement("li");
    const open = document.createElement("button");
    const customer = users.find((user) => user.type === "customer");
    open.setAttribute("aria-label", `Open the chat with ${customer?.name ?? id}`);
    open.textContent = last.message?.event.text ?? "";
    row.append(open);
    list.append(row);
  }
  document.body.append(list);
}

/** Milliseconds until the first chat is on screen, and the script bytes loaded by then. */
async function openFirstChat(page, url) {
  // Returns as soon as the response has begun, so that the search for the button starts while the
  // page is still loading.
  await page.goto(url, { waitUntil: "commit" });
  const result = await page.evaluate(
    () =>
      new Promise((resolve) => {
        // Counts the bytes as they were transferred, before decompression, and only for URLs that
        // end in ".js".
        const getScriptBytes = () =>
          performance
            .getEntriesByType("resource")
            .filter(({ name }) => name.endsWith(".js"))
            .reduce((sum, { encodedBodySize }) => sum + encodedBodySize, 0);
        const end = performance.now() + 30_000;
        const look = () => {
          if (document.querySelector('button[aria-label^="Open the chat with"]')) {
            // The button is found before its frame is painted, so the time is taken in the next
            // one. `performance.now()` counts from the start of the navigation.
            requestAnimationFrame(() => resolve({ time: performance.now(), scriptBytes: getScriptBytes() }));
          } else if (performance.now() < end) requestAnimationFrame(look);
          else resolve(null);
        };
        look();
      }),
  );
  // Comes before the check, so that a run without a chat closes its window too.
  await page.context().close();
  if (!result) throw new Error(`${url} shows no chat after half a minute`);
  return result;
}

export async function measureStart(benchmark) {
  const { origin } = benchmark;
  await benchmark.control("reset");
  const application = [];
  const bare = [];
  for (let run = 0; run < RUNS; run++) {
    application.push(await openFirstChat(await benchmark.openPage(), `${origin}/app/inbox/chats/all`));
    const page = await benchmark.openPage();
    await page.addInitScript(renderBareList);
    // A URL that the server doesn't know: its response is an empty page of the right origin.
    bare.push(await openFirstChat(page, `${origin}/bare`));
  }
  const getTime = ({ time }) => time;
  // With a median of 100 ms for the bare page and 550 for the application, the ratio is 5.5,
  // within the aim of 6.
  const bareTime = median(bare.map(getTime));
  return [
    {
      name: "JavaScript until the chat list can be used, compressed",
      value: Math.max(...application.map(({ scriptBytes }) => scriptBytes)) / 1000,
      aim: 300,
      unit: " kB",
    },
    {
      name: `Start to a usable chat list, against a bare page of ${Math.round(bareTime)} ms`,
      value: median(application.map(getTime)) / bareTime,
      aim: 6,
      unit: " ×",
    },
  ];
}
