/*
 * Tests the widget from both ends: a visitor's shop page in its own browser context, and the
 * agent's inbox, where messages must turn up exactly once. Faults set in the sandbox make requests
 * fail or wait, and reloads and page changes fall into those gaps, so what the widget remembers
 * between pages is under test too. The last test leaves the shop and opens the preview in the
 * settings again and again, with `measure` reading memory through the browser's devtools session.
 */
import { fileURLToPath } from "node:url";
import type { CDPSession, Locator } from "@playwright/test";
import { configure } from "./support/configure";
import { openInbox } from "./support/inbox";
import { expect, test } from "./support/test";
import { widgetOf } from "./support/widget";

/**
 * Resolved from this module's own address, so the working directory doesn't matter.
 */
const PHOTO = fileURLToPath(new URL("../sandbox/areas/chats/sample/images/yellow-leaves.png", import.meta.url));
const GREETING = "Looking for a fern?";

// Playwright sets up the fixtures that a test names, so `sandbox` is asked for although its value
// isn't used.
test("the chat opens for a visitor who blocks all cookies", async ({ sandbox: _, browser, origin }) => {
  const shop = await browser.newPage();
  // Init scripts run before the page's own code and in its frames as well, so the widget meets the
  // blocked storage from its first line.
  await shop.addInitScript(() => {
    const get = () => {
      throw new DOMException("The operation is insecure.", "SecurityError");
    };
    // Reading the property itself throws, as in a browser that blocks cookies, so even a check for
    // whether storage exists fails unless it is caught.
    for (const name of ["localStorage", "sessionStorage"]) Object.defineProperty(window, name, { get });
  });
  const { launcher, frame } = widgetOf(shop);
  await shop.goto(`${origin}/customer`);
  await launcher.click();
  await expect(frame.getByRole("textbox").first()).toBeVisible();
  await shop.close();
});

test("a greeted visitor fills in the pre-chat form, chats, rates, and the agent sees each step", async ({
  agentPage,
  sandbox,
  browser,
  origin,
}) => {
  await sandbox.backUpWithAiAgents();
  const inbox = await openInbox(agentPage, sandbox);
  // The greeting is created before the shop page opens, and its rule asks for "/ferns" in the
  // address, which the first page has.
  await configure(agentPage, sandbox, "create_greeting", {
    name: "Ferns",
    group: 0,
    active: true,
    rules: [{ type: "url_current", condition: "and", operator: "contains", value: "/ferns" }],
    properties: { "greeting-message_text": GREETING, addon: "message_input" },
  });
  const shop = await browser.newPage();
  const { frame, launcher, messages, composer, button } = widgetOf(shop);
  await shop.goto(`${origin}/customer?page=/ferns`);

  await expect(shop.getByText(GREETING)).toBeVisible();
  await shop.getByRole("textbox", { name: "Write a message…" }).fill("Yes, for a dark hall");
  await shop.getByRole("button", { name: "Send a message" }).click();
  // The reply waits for the form, and follows the visitor with the greeting.
  await frame.getByRole("textbox", { name: "Name" }).fill("Ada");
  // "/pots/terracotta" doesn't contain "/ferns", so the rule can't show the greeting again here:
  // it has to be carried over from the page before.
  await shop.goto(`${origin}/customer?page=/pots/terracotta`);
  await expect(messages).toContainText(/Looking for a fern\?.*Yes, for a dark hall.*Name/s);
  // Replaces the name from the previous page, and this full name is what the agent's list is
  // searched for.
  await frame.getByRole("textbox", { name: "Name" }).fill("Ada Quill");
  await frame.getByRole("textbox", { name: "E-mail" }).fill("ada@example.com");
  await button("Next").click();
  await button("Start the chat").click();
  await expect(composer).toBeFocused();
  await inbox.openChat("Ada Quill");
  // The reply was held back until the form was done, and must then be delivered a single time.
  await expect(inbox.messages("Yes, for a dark hall")).toHaveCount(1);
  await expect(agentPage.getByText(GREETING).first()).toBeVisible();
  await expect(agentPage.getByText("Internal note")).toHaveCount(0);
  await expect(agentPage.getByText("ada@example.com").first()).toBeVisible();

  await inbox.paste("Send a photo <img src=x onerror=alert(1)> [here](javascript:alert(1))");
  await expect(messages).toContainText("Send a photo");
  // The message is awaited before this count, so zero means that the image tag and the script link
  // were shown as plain text, not that nothing had arrived yet.
  await expect(messages.locator("a, img[src=x]")).toHaveCount(0);
  await frame.locator("input[type=file]").setInputFiles(PHOTO);
  await button("Send files").click();
  await expect(agentPage.locator("img[src*='yellow-leaves.png']").first()).toBeVisible();

  // The lightbox covers the whole page, so the page shows it, and gives the focus back.
  await shop.getByRole("heading", { level: 1 }).click();
  await button("Open image preview").click();
  await expect(shop.locator("dialog[open]").getByRole("img").first()).toBeVisible();
  await shop.keyboard.press("Escape");
  await expect(shop.locator("dialog[open]")).toHaveCount(0);
  // The lightbox belongs to the page and the button to the widget's frame, so the focus has to
  // find its way back across that border.
  await expect(button("Open image preview")).toBeFocused();

  await button(/^Rate the chat as good/).click();
  await expect(agentPage.getByText("Chat rated good").first()).toBeVisible();

  // The open chat follows the visitor to the next page, and a minimized one counts what they miss.
  await shop.getByRole("link", { name: "Pots", exact: true }).click();
  await expect(messages).toContainText(/Looking for a fern\?.*Yes, for a dark hall/s);
  await button("Minimize window").click();
  await launcher.hover();
  await expect(launcher.locator("circle")).toHaveCount(3);
  // Sent while the window is minimized, so the message counts as unseen and the badge goes to 1.
  await inbox.paste("A Boston fern would do.");
  await expect(shop.getByTestId("unseen-badge")).toHaveText("1");
  await launcher.click();
  await expect(messages).toContainText("A Boston fern would do.");
  await shop.close();
});

test("on a phone and by keyboard, a message that fails is kept and arrives once", async ({
  agentPage,
  sandbox,
  browser,
  origin,
}) => {
  await sandbox.backUpWithAiAgents();
  const inbox = await openInbox(agentPage, sandbox);
  const shop = await browser.newPage({ viewport: { width: 390, height: 740 } });
  const { frame, launcher, messages, composer, button } = widgetOf(shop);
  const press = (control: Locator) => control.press("Enter");
  await shop.goto(`${origin}/customer`);

  // The room around the launcher is the page's.
  await expect(launcher).toBeVisible();
  const takesPress = (distance: number) =>
    launcher.evaluate((button, distance) => {
      const { left, top, height } = button.getBoundingClientRect();
      // From the document's side, a hit inside a shadow tree is reported as its host, so the
      // host's shadow root is compared with the launcher's. With a left edge at 300, a press at
      // 305 must reach the launcher, and one at 295 must not.
      return document.elementFromPoint(left + distance, top + height / 2)?.shadowRoot === button.getRootNode();
    }, distance);
  expect([await takesPress(5), await takesPress(-5)]).toEqual([true, false]);

  await press(launcher);
  await frame.getByRole("textbox", { name: "Name" }).fill("Bo Marsh");
  // On a phone the open widget fills the window. The size is polled, as the frame may still be on
  // its way there.
  await expect.poll(() => shop.locator("iframe").boundingBox()).toEqual({ x: 0, y: 0, width: 390, height: 740 });
  // A phone's keyboard covers the lower half of the page, which keeps its size.
  await shop.evaluate(() => {
    // These own properties hide the viewport's read-only getters. Setting them announces nothing,
    // so the resize event has to be dispatched by hand.
    Object.defineProperties(visualViewport, { height: { value: 400 }, offsetTop: { value: 20 } });
    visualViewport?.dispatchEvent(new Event("resize"));
  });
  // The frame takes over both values, so it starts at 20 and is 400 high, and stays within the
  // part that can be seen.
  await expect.poll(() => shop.locator("iframe").boundingBox()).toEqual({ x: 0, y: 20, width: 390, height: 400 });
  await shop.keyboard.press("Enter");
  await press(button("Start the chat"));
  await inbox.openChat("Bo Marsh");

  // Two failures cover the first sending and the first retry, and the second retry gets through.
  // The sandbox does the counting, so the reload in between doesn't start it over.
  await sandbox.setFaults({ fail: [{ match: "/customer/events", times: 2 }] });
  await composer.fill("Is the olive tree hardy?");
  await shop.keyboard.press("Enter");
  await expect(messages).toContainText("Message not sent");
  await shop.reload();
  // The first retry fails as well.
  await press(button(/again/));
  // A failed retry must reuse the message in the list, not add another.
  await expect(messages.getByText("Is the olive tree hardy?")).toHaveCount(1);
  await press(button(/again/));
  await expect(inbox.messages("Is the olive tree hardy?")).toHaveCount(1);
  await expect(messages.getByText("Is the olive tree hardy?")).toHaveCount(1);

  // Leaving the page cuts off the response, but not the message.
  await sandbox.setFaults({ delay_ms: 1500 });
  await composer.fill("And the fig?");
  await press(composer);
  // The response is held for 1.5 seconds, so this reload comes before it, and the widget has to
  // find out afterwards that the message did arrive.
  await shop.reload();
  await sandbox.setFaults({});
  await expect(inbox.messages("And the fig?")).toHaveCount(1);
  await expect(messages.getByText("And the fig?")).toHaveCount(1);
  await expect(messages).not.toContainText("Message not sent");
  // The text must not return as a draft, or the visitor might send it twice.
  await expect(composer).toHaveValue("");

  await sandbox.setFaults({ delay_ms: 1500 });
  for (const text of ["Thank you!", "Bye!"]) {
    await composer.fill(text);
    await press(composer);
  }
  await press(button("Minimize window"));
  // Minimizing removes the button that had the focus, so a keyboard user has to be put back on the
  // launcher.
  await expect(launcher).toBeFocused();
  // The second message still waits for the response to the first.
  await shop.goto("about:blank");
  await sandbox.setFaults({});
  // The page that sent this is gone by now, so the waiting message must have been handed over when
  // the visitor left.
  await expect(inbox.messages("Bye!")).toHaveCount(1);
  await shop.close();
});

async function measure(devtools: CDPSession) {
  // Collects twice, since some objects are freed only after a first pass has released what held
  // them. Without this the numbers would include garbage.
  await devtools.send("HeapProfiler.collectGarbage");
  await devtools.send("HeapProfiler.collectGarbage");
  const { jsEventListeners, nodes } = await devtools.send("Memory.getDOMCounters");
  return { listeners: jsEventListeners, nodes, heap: (await devtools.send("Runtime.getHeapUsage")).usedSize };
}

test("the widget's code waits for a preview, and 20 previews leave nothing behind", async ({ agentPage: page }) => {
  const scripts: string[] = [];
  // Listening starts before the first navigation, so a script that loads early can't be missed.
  page.on("request", (request) => scripts.push(request.url()));
  // Matches a file such as "/Widget-a1_B.js" at the end of an address, so a longer name before the
  // hyphen doesn't count.
  const hasLoadedWidget = () => scripts.some((url) => /\/Widget-[\w-]+\.js$/.test(url));
  const away = page.getByRole("heading", { name: /qualification/i, level: 1 });
  // Runs inside the page: as steps of the test, the rounds would each wait for a poll and be traced.
  const openAndClose = (times: number) =>
    page.evaluate(async (times) => {
      async function untilPreview(isShown: boolean) {
        const findList = () => document.querySelector('[data-testid="message-list"]');
        // Looks once per animation frame and has no limit of its own: a preview that never appears
        // ends with the test's timeout.
        while (Boolean(findList()) !== isShown) await new Promise(requestAnimationFrame);
      }
      for (let round = 0; round < times; round++) {
        // Needs a forward entry in the history, which the first visit and `goBack` have left. Each
        // round ends on the settings page again, ready for the next.
        history.forward();
        await untilPreview(true);
        history.back();
        await untilPreview(false);
      }
    }, times);

  await page.goto("settings/customers/qualification");
  await away.waitFor();
  expect(hasLoadedWidget()).toBe(false);
  await page.getByRole("link", { name: "Privacy notice" }).click();
  await page.getByTestId("message-list").waitFor();
  expect(hasLoadedWidget()).toBe(true);
  await page.goBack();
  await away.waitFor();

  const devtools = await page.context().newCDPSession(page);
  // Three rounds before the first measurement let caches and code that loads once settle, so that
  // their cost isn't taken for a leak.
  await openAndClose(3);
  const before = await measure(devtools);
  await openAndClose(20);
  // The last preview lives until its timers have run. One that stayed would hold over a hundred listeners.
  await expect(async () => {
    // Measured afresh at each attempt, with a new collection, until the numbers have come down or
    // 20 seconds are over.
    const after = await measure(devtools);
    // Over 20 rounds, a single listener left behind per round adds 20 and fails the limit of 10.
    expect(after.listeners - before.listeners).toBeLessThan(10);
    // Three nodes left per round would add 60, over the limit of 50.
    expect(after.nodes - before.nodes).toBeLessThan(50);
    // The heap varies more from run to run, so it is held to a ratio: 50 MB may grow to just under
    // 60.
    expect(after.heap / before.heap).toBeLessThan(1.2);
  }).toPass({ timeout: 20_000 });
});
