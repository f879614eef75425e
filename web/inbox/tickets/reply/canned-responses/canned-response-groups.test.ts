/*
 * Covers how responses are grouped by shortcut and how the groups are ordered by team.
 */
import { expect, test } from "vitest";
import { groupCannedResponses, sortGroupsByTeam } from "./canned-response-groups";

const record = (shortcuts: string[], teamID: string | null, text = "") => ({
  ID: shortcuts.join(),
  shortcuts,
  teamID,
  text,
  attachments: [],
  createdAt: "",
  updatedAt: "",
});

test("groups by trimmed shortcut, and leaves variables without a value in the text", () => {
  // Both shortcuts trim to "hi", so they make one group with one value. "foreign" isn't among the
  // given teams, so its record is dropped.
  const records = [record(["hi", " hi "], null, "{{requesterName}} {{shortID}}"), record(["other"], "foreign")];
  expect(groupCannedResponses(records, ["mine"], { requesterName: "Ada" })).toMatchObject([
    { name: "hi", groupId: "all-teams", values: [{ tags: ["hi", " hi "], text: "Ada {{shortID}}" }] },
  ]);
});

test("sorting by team puts unknown teams first, then all teams, then each team", () => {
  // "gone" is allowed by the grouping but missing from the named teams, so its group comes first
  // and has no header.
  const records = [record(["a"], "sales"), record(["c", "b"], null), record(["z"], "gone")];
  const groups = sortGroupsByTeam(groupCannedResponses(records, ["sales", "gone"], {}), [
    { ID: "sales", name: "Sales" },
  ]);
  expect(groups.map(({ name, groupNameHeader }) => [name, groupNameHeader])).toEqual([
    ["z", undefined],
    ["b", "ALL TEAMS"],
    ["c", "ALL TEAMS"],
    ["a", "Sales"],
  ]);
});
