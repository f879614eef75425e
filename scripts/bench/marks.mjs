// The functions that run in the page are sent there as text, so they can use nothing from around them.

/** Runs in the page. Looks only in the frames after a change, since forced frames would count as the page's work. */
function markWhenPainted(mark, isShown, argument) {
  return new Promise((resolve, reject) => {
    const deadline = performance.now() + 30_000;
    let framesLeft = 0;
    function wake() {
      if (framesLeft === 0) requestAnimationFrame(look);
      framesLeft = 2;
    }
    const observer = new MutationObserver(wake);
    // Scrolling changes no markup.
    const timer = setInterval(wake, 250);

    function look() {
      const isDone = isShown(argument);
      if (!isDone && performance.now() < deadline) {
        if (--framesLeft > 0) requestAnimationFrame(look);
        return;
      }
      observer.disconnect();
      clearInterval(timer);
      if (!isDone) return reject(new Error(`"${mark}" is not on screen after 30 seconds.`));
      // The first task after this frame runs when the frame has been painted.
      void scheduler.postTask(() => resolve(performance.mark(mark).startTime), { priority: "user-blocking" });
    }
    observer.observe(document, { subtree: true, childList: true, characterData: true, attributes: true });
    wake();
  });
}

/**
 * An expression for the page that sets a mark once `isShown(argument)` holds in a painted frame. It gives a promise
 * of the mark's time.
 */
export const whenPainted = (mark, isShown, argument) =>
  `(${markWhenPainted})(${JSON.stringify(mark)}, ${isShown}, ${JSON.stringify(argument)})`;

/**
 * Loads a URL. Sets the mark "navigation" at its start, and one mark for each entry of `marks` when it is painted.
 *
 * @param {import("playwright").Page} page
 * @param {string} url
 * @param {Record<string, () => boolean>} marks
 */
export async function loadAndMark(page, url, marks) {
  const waits = Object.entries(marks).map(([mark, isShown]) => whenPainted(mark, isShown));
  await page.addInitScript(
    `performance.mark("navigation", { startTime: 0 }); window.painted = Promise.all([${waits}]);`,
  );
  await page.goto(url, { waitUntil: "commit" });
  await page.evaluate("painted");
}

/**
 * Finds the element now, since the search is work for the page too. Returns a function that clicks its middle, wherever
 * a late alert has moved it by then. A list may have put another element in the same place.
 *
 * @param {import("playwright").Locator} locator
 */
export async function prepareClick(locator) {
  const element = await locator.elementHandle();
  const first = await element?.boundingBox();
  if (!first) throw new Error(`${locator} is not visible.`);
  return async () => {
    const box = (await element?.boundingBox()) ?? first;
    const { mouse } = locator.page();
    // One after the other, as from a hand. Together, they would now and then share a task.
    await mouse.move(box.x + box.width / 2, box.y + box.height / 2);
    await mouse.down();
    await mouse.up();
  };
}

/**
 * Waits until what an action has left to timers and transitions is done, and sets the mark "settled".
 *
 * @param {import("playwright").Page} page
 */
export function settle(page) {
  return page.evaluate(async () => {
    await new Promise((resolve) => setTimeout(resolve, 300));
    await scheduler.postTask(() => performance.mark("settled"), { priority: "background" });
  });
}
