/*
 * Covers how sections are read from a widget's declared state and how live updates are laid over
 * them. `widgetWith` builds a widget around a given state string, and the second test goes through
 * the shared updates store under the widget id "w".
 */
import { expect, test, vi } from "vitest";
import type { AppWidget } from "@/services/applications/applications.types";
import {
  getCustomSections,
  parseWidgetShortcutState,
  updateCustomSection,
  useSectionUpdatesStore,
} from "./custom-sections";

const STATE = JSON.stringify({ customerDetailsSections: [{ name: "club", title: "Declared" }] });
const widgetWith = (initialState: string): AppWidget => ({
  id: "w",
  url: "",
  placement: "plugin",
  shortcut: { initialState },
});

// In order: plain JSON, JSON encoded twice, the ticket key in place of the customer key, valid
// JSON that isn't an object, and broken JSON.
test.each([
  [STATE, ["Declared"]],
  [JSON.stringify(STATE), ["Declared"]],
  [STATE.replace("customer", "ticket"), ["Declared"]],
  ["[1]", []],
  ["{", []],
])("reads the sections of %s", (state, titles) => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  expect(parseWidgetShortcutState(widgetWith(state)).map(({ title }) => title)).toEqual(titles);
});

test("an update shows only beside its own subject, and without what isn't text", () => {
  const read = (subjectId: string) =>
    getCustomSections(widgetWith(STATE), subjectId, useSectionUpdatesStore.getState().w);
  const components = [{ type: "tags", data: { label: { evil: true }, tags: ["a", {}] } }, "noise"];
  updateCustomSection("w", "ada", { name: "club", title: "About Ada", components });
  expect(read("ada")).toMatchObject([
    { title: "About Ada", components: [{ data: { label: undefined, tags: ["a"] } }] },
  ]);
  expect(read("bo")).toMatchObject([{ title: "Declared" }]);
  // An update for "bo" discards what was stored for "ada", so the declared "club" section shows
  // again. "other" has no title and takes its name.
  updateCustomSection("w", "bo", { name: "other" });
  expect(read("bo").map(({ title }) => title)).toEqual(["Declared", "other"]);
});
