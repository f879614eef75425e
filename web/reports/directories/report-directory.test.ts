/*
 * Checks how chosen teams, chosen teammates and activity in the period together decide who is
 * listed.
 */
import { expect, it } from "vitest";
import { selectListedTeammates } from "./report-directory";

const teammates = [
  { id: "member", groups: [{ id: 1 }] },
  { id: "former", groups: [] },
  { id: "other", groups: [{ id: 2 }] },
];

// "former" belongs to no group, yet passes the filter for team 1 through its activity.
it.each([
  [[], [], ["member", "former", "other"]],
  [["1"], [], ["member", "former"]],
  [["1"], ["other", "former"], ["former"]],
])("lists the teammates for teams %j and teammates %j", (groupIds, teammateIds, expected) => {
  const listed = selectListedTeammates({ teammates, activityTeammateIds: ["former"], groupIds, teammateIds });
  expect(listed.map(({ id }) => id)).toEqual(expected);
});
