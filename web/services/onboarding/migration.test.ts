/*
 * Covers the end of the legacy products' window and the launch guide history: how stored values
 * are cleaned, how events are added and removed, and how entries of several creators are read. The
 * data and the current time are literals.
 */
import { expect, test } from "vitest";
import type { StoreRecord } from "../user-configuration/store.types";
import {
  addLaunchGuideEvents,
  normalizeLaunchGuideHistory,
  readMergedLaunchGuideHistory,
  readOwnLaunchGuideHistory,
  removeLaunchGuideEvents,
} from "./launch-guide-history";
import { getMigrationWindowEnd } from "./migration-status";

test("the legacy products can be used until the end of the seventh day", () => {
  // Neither string has an offset, so both are read as local time and the machine's zone doesn't
  // matter: 10 December plus 7 days is the 17th.
  const getEnd = (now: string) => getMigrationWindowEnd("2026-12-10T15:00", new Date(now));
  expect(getEnd("2026-12-17T23:59")).toEqual(new Date("2026-12-17T00:00"));
  expect(getEnd("2026-12-18T00:00")).toBeNull();
});

test("a stored launch guide history keeps known events, each once", () => {
  // "party" and the second "knowledge" are dropped, and willow goes entirely because its value is
  // not a list.
  const stored = { fern: ["knowledge", "party", "knowledge", "channels"], willow: "knowledge" };
  expect(normalizeLaunchGuideHistory(stored)).toEqual({ fern: ["knowledge", "channels"] });
  expect(normalizeLaunchGuideHistory(["knowledge"])).toEqual({});
});

test("removing an event that isn't there changes nothing", () => {
  const history = addLaunchGuideEvents({ fern: ["knowledge"] }, "fern", ["channels", "knowledge"]);
  expect(history).toEqual({ fern: ["knowledge", "channels"] });
  // toBe compares identity: the very same object must come back, not an equal copy.
  expect(removeLaunchGuideEvents(history, "fern", ["guide_success_shown"])).toBe(history);
  expect(removeLaunchGuideEvents(history, "fern", ["knowledge", "channels"])).toEqual({ fern: [] });
});

test("teammates' launch guide histories count together", () => {
  const entry = (creator_id: string, value: unknown, key_id = "steps") => ({
    key_id,
    key_name: key_id,
    value_type: "json",
    value,
    creator_id,
  });
  // Ann's second entry has the key "other", so accepting_chats appears in neither result.
  const values = [
    entry("ann", { fern: ["knowledge"] }),
    entry("bob", { fern: ["channels", "knowledge"], willow: ["channels"] }),
    entry("ann", { fern: ["accepting_chats"] }, "other"),
  ];
  const store: StoreRecord = { data: [{ client_id: "app", values }] };
  const address = { clientId: "app", keyId: "steps" };
  expect(readMergedLaunchGuideHistory(store, address)).toEqual({
    fern: ["knowledge", "channels"],
    willow: ["channels"],
  });
  expect(readOwnLaunchGuideHistory(store, address, "ann")).toEqual({ fern: ["knowledge"] });
});
