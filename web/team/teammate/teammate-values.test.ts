/*
 * Pins down how edits to a teammate are compared, when the save bar appears and which fields are
 * reported as invalid. Every case starts from the same form values and lays a few changes over
 * them, so an expectation depends only on what differs from `start`.
 */
import { expect, test } from "vitest";
import { sampleAccount } from "@/testing/sample-account";
import {
  createTeammateSchema,
  getChangedValues,
  shouldShowSaveBar,
  type TeammateDetailsForm,
  toFormValues,
} from "./teammate-values";

const account = sampleAccount("Ann", { Quintaro: "normal", Fernholt: "normal" });
/**
 * The limit of 25 is above `MAX_CHATS` on purpose: the case that changes only the name passes
 * because an untouched limit isn't checked.
 */
const start: TeammateDetailsForm = {
  ...toFormValues({ account, chatAgent: undefined, ticketAgent: undefined }, ["Quintaro", "Fernholt"]),
  maxChatsCount: 25,
  chatGroupIds: ["1", "2"],
};
/**
 * The day starts at 09:00, so "17:00" gives valid hours and "08:00" an end before the start.
 */
const withHours = (end: string) => ({
  loginStatus: "work scheduler" as const,
  workScheduler: { timezone: "", schedule: [{ day: "monday" as const, start: "09:00", end, enabled: true }] },
});

test("only the role that changed is sent", () => {
  const roles = { ...start.roles, Fernholt: "viewer" as const };
  expect(getChangedValues(start, { ...start, roles })).toEqual({ roles: { Fernholt: "viewer" } });
});

test.each<[Partial<TeammateDetailsForm>, boolean]>([
  [{ loginStatus: "work scheduler" }, false],
  [{ loginStatus: "work scheduler", maxChatsCount: 3 }, true],
  [withHours("17:00"), true],
])("with %j the save bar shows: %s", (changes, expected) => {
  expect(shouldShowSaveBar(start, { ...start, ...changes })).toBe(expected);
});

test.each<[Partial<TeammateDetailsForm>, string[]]>([
  [{ name: "Anna" }, []],
  [{ name: " ", maxChatsCount: 21 }, ["name", "maxChatsCount"]],
  [withHours("08:00"), ["workScheduler"]],
  [{ loginStatus: "work scheduler", maxChatsCount: 3 }, ["loginStatus"]],
  [{ autoassignment: true }, ["autoassignmentTeamIDs"]],
])("with %j and a stored custom limit, the invalid fields are %j", (changes, expected) => {
  const { error } = createTeammateSchema(start).safeParse({ ...start, ...changes });
  expect(error?.issues.map(({ path }) => path[0]) ?? []).toEqual(expected);
});
