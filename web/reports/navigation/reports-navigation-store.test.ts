/*
 * Checks how a saved navigation state is restored: gaps are filled from the defaults, and an order
 * without a recorded origin is compared with the default one. The tests call the restoring
 * function directly, without going through the store.
 */
import { expect, it } from "vitest";
import { restoreReportsNavigation, SALES_FIRST_SECTIONS_ORDER } from "./reports-navigation-store";

const initial = restoreReportsNavigation({});

it("completes a stored order, and takes one that differs from the default as the user's", () => {
  expect(restoreReportsNavigation({ sectionsOrder: ["main", "sales"] })).toMatchObject({
    sectionsOrder: SALES_FIRST_SECTIONS_ORDER,
    sectionsOrderChangedBy: "user",
  });
  expect(restoreReportsNavigation({ sectionsOrder: initial.sectionsOrder }).sectionsOrderChangedBy).toBeNull();
  const bySystem = restoreReportsNavigation({ sectionsOrder: ["sales"], sectionsOrderChangedBy: "system" });
  expect(bySystem.sectionsOrderChangedBy).toBe("system");
});

it("drops the whole state of the earlier navigation", () => {
  // JSON.parse returns any, so groups that the current type doesn't have can be passed in.
  const stored = JSON.parse('{ "sectionsOrder": ["chats", "main"], "sectionsUnfoldState": { "sales": true } }');
  expect(restoreReportsNavigation(stored)).toEqual(initial);
});
