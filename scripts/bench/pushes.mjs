/**
 * Measures how the page keeps up with an agent's typing while messages are pushed to 21 chats.
 * `measurePushes` opens one of these chats, starts the watcher in the page, and then runs a timer
 * that pushes beside a loop that types. The watcher keeps its two maxima on `window`, where they
 * are read once all pushes are answered.
 */
const SECONDS = 10;
const PUSHES_A_SECOND = 100;
const ROUNDS_A_SECOND = 20;
const KEY_INTERVAL = 150;

/**
 * Runs in the page, so it can use nothing from around it. It starts after the first typing, which
 * therefore doesn't count.
 */
function startWatching() {
  window.__longest = 0;
  window.__slowestKey = 0;
  new PerformanceObserver((list) => {
    for (const { duration } of list.getEntries()) window.__longest = Math.max(window.__longest, duration);
  }).observe({ type: "longtask" });
  // Listens in the capture phase, so that `before` is read before the textbox's own handlers can
  // add the letter.
  document.addEventListener(
    "keydown",
    () => {
      const textbox = document.activeElement;
      const before = textbox.textContent;
      let frames = 0;
      const look = () => {
        frames++;
        // A letter seen in the first frame counts as 1. One that never appears counts as 60, which
        // misses the aim.
        if (textbox.textContent === before && frames < 60) return requestAnimationFrame(look);
        window.__slowestKey = Math.max(window.__slowestKey, frames);
      };
      requestAnimationFrame(look);
    },
    true,
  );
}

/** A busy hour: a thousand chats, a hundred messages a second, and an agent who types. */
export async function measurePushes(benchmark) {
  await benchmark.control("reset", { chats: 1000, events: 50 });
  const page = await benchmark.openInbox();
  const targets = [];
  for (let count = 0; count < 20; count++) targets.push((await benchmark.control("chats", { text: "Hello" })).chat_id);
  // Created last, so that it is at the top of the list.
  targets.push((await benchmark.control("chats", { name: "Ada Lind", text: "Hello" })).chat_id);
  await page.getByRole("button", { name: "Open the chat with Ada Lind" }).click();
  const textbox = page.getByRole("region", { name: "Message editor" }).getByRole("textbox");
  await textbox.click();
  await page.keyboard.type("Hello ", { delay: KEY_INTERVAL });
  await page.waitForTimeout(2000);
  await page.evaluate(startWatching);

  const start = Date.now();
  const responses = [];
  const pushes = setInterval(() => {
    // Five messages every 50 ms. `responses.length` numbers them and picks the chat, so message 21
    // goes to the first target again.
    for (let count = 0; count < PUSHES_A_SECOND / ROUNDS_A_SECOND; count++) {
      const target = targets[responses.length % targets.length];
      responses.push(benchmark.control(`chats/${target}/messages`, { text: `Message ${responses.length}` }));
    }
  }, 1000 / ROUNDS_A_SECOND);
  while (Date.now() < start + SECONDS * 1000) {
    await page.keyboard.type("a");
    await page.waitForTimeout(KEY_INTERVAL);
  }
  clearInterval(pushes);
  await Promise.all(responses);
  const rate = Math.round((responses.length * 1000) / (Date.now() - start));
  const { longest, slowestKey } = await page.evaluate(() => ({
    longest: window.__longest,
    slowestKey: window.__slowestKey,
  }));
  await page.context().close();
  return [
    { name: `Longest task under ${rate} pushes a second`, value: longest, aim: 50, unit: " ms" },
    { name: `Slowest key under ${rate} pushes a second`, value: slowestKey, aim: 2, unit: " frames" },
  ];
}
