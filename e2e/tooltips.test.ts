/*
 * Hovers over buttons of the inbox and expects an empty list of faults for the tooltip that opens.
 * The test points at a button through `check`, which waits for the tooltip and then runs
 * `findFaults` inside the page, where layout can be measured. Faults come back as short texts, so
 * a failing comparison names the word or control concerned.
 */
import type { Locator, Page } from "@playwright/test";
import { expect, test } from "./support/test";

/**
 * Describes what is wrong with the open tooltip: it leaves the window, breaks a word or lies over a control beside its
 * own.
 */
function findFaults(trigger: Element): string[] {
  const tooltip = document.querySelector("[role=tooltip]");
  // Without a tooltip the list is empty, just as for a faultless one, which is why `check` waits
  // for the tooltip to be visible first.
  if (!tooltip) return [];
  const box = tooltip.getBoundingClientRect();
  const isInWindow = box.left >= 0 && box.top >= 0 && box.right <= innerWidth && box.bottom <= innerHeight;

  const texts = document.createTreeWalker(tooltip, NodeFilter.SHOW_TEXT);
  const broken: string[] = [];
  for (let text = texts.nextNode(); text; text = texts.nextNode()) {
    for (const { 0: word, index } of (text.textContent ?? "").matchAll(/\p{L}+/gu)) {
      const range = new Range();
      range.setStart(text, index);
      range.setEnd(text, index + word.length);
      // A word on one line has one rounded top, and one split over two lines has, say, 100 and
      // 118, so the set's size becomes 2.
      if (new Set(Array.from(range.getClientRects(), ({ top }) => Math.round(top))).size > 1) broken.push(word);
    }
  }

  let group = trigger.parentElement;
  const findNeighbours = () =>
    [...(group?.querySelectorAll("button, a") ?? [])].filter((control) => !trigger.contains(control));
  // Climbs to the nearest ancestor that holds another control. `findNeighbours` reads `group` anew
  // at each call, and gives an empty list once the climb has run out of parents.
  while (group && findNeighbours().length === 0) group = group.parentElement;
  const covered = findNeighbours().filter((control) => {
    const { left, right, top, bottom } = control.getBoundingClientRect();
    const x = (left + right) / 2;
    const y = (top + bottom) / 2;
    // A neighbour counts as covered when its middle is under the tooltip: one from 100 to 140 is
    // free if the box ends at 115, but not at 125. Controls without a width are skipped.
    return right > left && x > box.left && x < box.right && y > box.top && y < box.bottom;
  });
  return [
    ...(isInWindow ? [] : ["leaves the window"]),
    ...broken.map((word) => `breaks "${word}"`),
    ...covered.map((control) => `covers "${control.getAttribute("aria-label") ?? control.textContent}"`),
  ];
}

/** Points at a button, and returns what is wrong with its tooltip. */
async function check(page: Page, button: Locator): Promise<string[]> {
  await button.hover();
  await expect(page.getByRole("tooltip")).toBeVisible();
  // The function is serialized and run in the page, so it can't use anything from this module's
  // scope.
  return button.evaluate(findFaults);
}

test.use({ viewport: { width: 1280, height: 720 } });

test("a button's tooltip can be read, and leaves the buttons beside it free", async ({ agentPage: page, sandbox }) => {
  await sandbox.startChat({ name: "Vera Lind", text: "Do you ship to Oslo?" });
  await page.goto("inbox/chats/all");
  const row = page.locator("[data-row]").filter({ hasText: "Vera Lind" });
  await row.hover();
  expect(await check(page, row.getByRole("button", { name: "Close chat" }))).toEqual([]);

  await page.goto("inbox/tickets/all");
  await page.locator("[data-row]").filter({ hasText: "Emma Wilson" }).first().click();
  await page.getByText("21 cm, please.").hover();
  expect(await check(page, page.getByRole("button", { name: "Copy message to clipboard" }).last())).toEqual([]);
  for (const name of ["New ticket", "Refine message", "Details"])
    expect(await check(page, page.getByRole("button", { name, exact: true })), name).toEqual([]);
});
