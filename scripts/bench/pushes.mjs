const SECONDS = 10;
const PUSHES_A_SECOND = 100;
const KEY_INTERVAL = 150;

function startWatching() {
  window.__longest = 0;
  window.__slowestKey = 0;
  new PerformanceObserver((list) => {
    for (const { duration } of list.getEntries()) window.__longest = Math.max(window.__longest, duration);
  }).observe({ type: "longtask" });
  document.addEventListener(
    "keydown",
    () => {
      const textbox = document.activeElement;
      const before = textbox.textContent;
      let frames = 0;
      const look = () => {
        frames++;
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
  const { chat_id: chatId } = await benchmark.control("chats", { name: "Ada Lind", text: "Hello" });
  const others = [];
  for (let count = 0; count < 20; count++) others.push((await benchmark.control("chats", { text: "Hello" })).chat_id);
  await page.getByRole("button", { name: "Open the chat with Ada Lind" }).click();
  await page.getByRole("region", { name: "Message editor" }).getByRole("textbox").click();
  await page.waitForTimeout(2000);
  await page.evaluate(startWatching);

  const end = Date.now() + SECONDS * 1000;
  const targets = [chatId, ...others];
  let sent = 0;
  const pushes = setInterval(() => {
    for (let count = 0; count < PUSHES_A_SECOND / 20; count++) {
      void benchmark.control(`chats/${targets[sent % targets.length]}/messages`, { text: `Message ${sent++}` });
    }
  }, 50);
  while (Date.now() < end) {
    await page.keyboard.type("a");
    await page.waitForTimeout(KEY_INTERVAL);
  }
  clearInterval(pushes);
  const { longest, slowestKey } = await page.evaluate(() => ({
    longest: window.__longest,
    slowestKey: window.__slowestKey,
  }));
  await page.context().close();
  return [
    { name: "Longest task under 100 pushes a second", value: longest, aim: 50, unit: " ms" },
    { name: "Slowest key under 100 pushes a second", value: slowestKey, aim: 2, unit: " frames" },
  ];
}
