import { median } from "./benchmark.mjs";

const RUNS = 7;

/** What the application's first screen asks for, written into the document without any framework. */
const BARE_PAGE = `<!doctype html><meta charset="utf-8"><title>Bare</title><body><script type="module">
  const { access } = JSON.parse(localStorage.getItem("ruxo.auth.tokens"));
  const ask = async (path, body) => {
    const response = await fetch("/services/" + path, {
      method: body ? "POST" : "GET",
      headers: { Authorization: "Bearer " + access, "Content-Type": "application/json" },
      body: body && JSON.stringify(body),
    });
    return response.json();
  };
  const chat = "quintaro/v3.6/agent/action/", configuration = "quintaro/v3.5/configuration/action/";
  const [chats] = await Promise.all([
    ask(chat + "list_chats", { filters: { include_active: true }, limit: 100 }),
    ask(chat + "list_chats", { limit: 21 }),
    ask(configuration + "list_agents", { fields: ["groups", "notifications"] }),
    ask(configuration + "list_bots", { all: true, fields: ["groups"] }),
    ask(configuration + "list_groups", { fields: ["agent_priorities", "routing_status"] }),
    ask("accounts/accounts/me"), ask("accounts/organizations/my"), ask("accounts/info"),
  ]);
  const list = document.createElement("ul");
  for (const { id, users, last_event_per_type: last } of chats.chats_summary) {
    const row = document.createElement("li");
    const open = document.createElement("button");
    open.setAttribute("aria-label", "Open the chat with " + (users.find((user) => user.type === "customer")?.name ?? id));
    open.textContent = last.message?.event.text ?? "";
    row.append(open);
    list.append(row);
  }
  document.body.append(list);
</script>`;

/** Milliseconds from the start of the navigation until the first chat stands on screen and can be clicked. */
async function timeFirstChat(page, url) {
  await page.goto(url, { waitUntil: "commit" });
  return page.evaluate(
    () =>
      new Promise((resolve) => {
        const look = () => {
          if (!document.querySelector('button[aria-label^="Open the chat with"]')) return requestAnimationFrame(look);
          requestAnimationFrame(() => resolve(performance.now()));
        };
        look();
      }),
  );
}

export async function measureStart(benchmark) {
  const { origin } = benchmark;
  await benchmark.control("reset");
  const times = { application: [], bare: [] };
  let scriptBytes = 0;
  for (let run = 0; run < RUNS; run++) {
    const page = await benchmark.openPage();
    let transferred = 0;
    page.on("response", async (response) => {
      if (!response.url().endsWith(".js")) return;
      transferred +=
        (
          await response
            .request()
            .sizes()
            .catch(() => null)
        )?.responseBodySize ?? 0;
    });
    times.application.push(await timeFirstChat(page, `${origin}/app/inbox/chats/all`));
    scriptBytes = Math.max(scriptBytes, transferred);
    await page.context().close();

    const bare = await benchmark.openPage();
    await bare.route("**/bare", (route) => route.fulfill({ contentType: "text/html", body: BARE_PAGE }));
    times.bare.push(await timeFirstChat(bare, `${origin}/bare`));
    await bare.context().close();
  }
  return [
    {
      name: "JavaScript until the chat list can be used, compressed",
      value: scriptBytes / 1000,
      aim: 300,
      unit: " kB",
    },
    {
      name: `Start to a usable chat list, against a bare page of ${Math.round(median(times.bare))} ms`,
      value: median(times.application) / median(times.bare),
      aim: 6,
      unit: " ×",
    },
  ];
}
