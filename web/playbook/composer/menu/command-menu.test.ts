/*
 * Checks the menu's logic without rendering anything: searching, walking with the keys, the
 * starting application and the slash query. One small catalogue serves the search and the key
 * tests, grouped anew for each purpose. The key test carries its state from press to press, so its
 * expectations depend on their order.
 */
import { expect, test } from "vitest";
import type { SpecificationItem, WorkflowApp } from "@/services/workflows/workflows-api.types";
import { type BrowseState, pressBrowseKey, startBrowsing } from "./browse-state";
import { type CommandMenuIntent, groupCommandItems, searchCommandItems } from "./command-items";
import { readSlashQuery, trackSlashQuery } from "./slash-query";

const item = (key: string, kind: SpecificationItem["kind"], provider: WorkflowApp, displayName: string) => ({
  key,
  kind,
  name: key,
  customization: { displayName, provider },
});
/**
 * Shopify comes first here but isn't built in, so its group moves behind the built-in ones.
 */
const catalogue = [
  item("order", "task", "shopify", "Find order"),
  item("ended", "trigger", "ruxo-quintaro", "Chat ended"),
  item("tag", "task", "ruxo-fernholt", "Add tags"),
  item("status", "task", "ruxo-fernholt", "Set status"),
  item("paid", "trigger", "shopify", "Order paid"),
];
const insert = (fields = {}): CommandMenuIntent => ({
  type: "insert",
  hasTrigger: false,
  allowTrigger: true,
  ...fields,
});

// Triggers are listed before actions, which puts "paid" ahead of "order" although the catalogue
// has them the other way round.
test.each([
  ["order", insert(), ["paid", "order"]],
  ["SHOPIFY  find ", insert(), ["order"]],
  ["find shopify", insert(), ["order"]],
  ["order slack", insert(), []],
  ["order", insert({ hasTrigger: true }), ["order"]],
  ["order", insert({ allowTrigger: false }), ["order"]],
])("finds %j", (query, intent, keys) => {
  const { triggers, actions } = searchCommandItems(groupCommandItems(catalogue, ["trigger", "task"]), query, intent);
  expect([...triggers, ...actions].map(({ itemKey }) => itemKey)).toEqual(keys);
});

/**
 * With tasks only, ruxo-quintaro drops out, as it has just a trigger. That leaves ruxo-fernholt
 * with "tag" and "status", then shopify with "order".
 */
const { builtIn, apps } = groupCommandItems(catalogue, ["task"]);
const groups = [...builtIn, ...apps];

test("the keys walk through the applications and their items", () => {
  let state: BrowseState = startBrowsing(groups, insert());
  // Keeps the new state, if there is one, and returns the picked key or else the current position.
  const press = (key: string) => {
    const result = pressBrowseKey(key, state, groups);
    if (result && "state" in result) state = result.state;
    return result && "picked" in result ? result.picked.itemKey : [state.provider, state.itemKey];
  };
  // Browsing starts at ruxo-fernholt, the first of two groups, so going up wraps round to the
  // last.
  expect(press("ArrowUp")).toEqual(["shopify", undefined]);
  expect(press("ArrowDown")).toEqual(["ruxo-fernholt", undefined]);
  expect(press("ArrowRight")).toEqual(["ruxo-fernholt", "tag"]);
  expect(press("ArrowDown")).toEqual(["ruxo-fernholt", "status"]);
  expect(press("Enter")).toBe("status");
  // Called directly, because `press` would answer with the position and hide the undefined result.
  expect(pressBrowseKey("ArrowRight", state, groups)).toBeUndefined();
  expect(press("ArrowLeft")).toEqual(["ruxo-fernholt", undefined]);
  expect(pressBrowseKey("ArrowLeft", state, groups)).toBeUndefined();
  expect(pressBrowseKey("a", state, groups)).toBeUndefined();
});

// Slack has no group here, so the first one is used.
test.each([
  ["shopify", "shopify"],
  ["slack", "ruxo-fernholt"],
])("a chip of %s starts at %s", (provider, expected) =>
  expect(startBrowsing(groups, { type: "replace", kind: "task", provider }).provider).toBe(expected),
);

test.each([
  ["/", ""],
  ["when /", ""],
  ["when /chat en", "chat en"],
  ["and / or", undefined],
  ["https://", undefined],
  ["a/b", undefined],
])("reads the query of %j", (text, query) => expect(readSlashQuery("1", text)?.query).toBe(query));

// "a /" and "a /cha" both have their slash at position 2 of the same node, which makes them one
// query. With nothing open, "cha" can't open one, since the query must still be empty.
test("a query stays open until it is closed, and only typing opens one", () => {
  const typed = readSlashQuery("1", "a /");
  const open = trackSlashQuery(null, typed, true);
  expect(open).toBe(typed);
  const longer = readSlashQuery("1", "a /cha");
  expect(trackSlashQuery(open, longer, true)).toBe(longer);
  expect(trackSlashQuery(null, longer, true)).toBeNull();
  expect(trackSlashQuery(null, typed, false)).toBeNull();
  expect(trackSlashQuery(open, readSlashQuery("2", "a /"), false)).toBeNull();
});
