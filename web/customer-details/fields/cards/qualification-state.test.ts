/*
 * Checks a verdict from 1 February against criteria dated before and after it.
 */
import { expect, test } from "vitest";
import { getQualificationState } from "./qualification-state";

// Undefined means that nobody here can tell: it puts a member in doubt, but keeps a non-member's
// chance open.
test.each([
  [true, "2026-01-01", false, "qualified"],
  [true, "2026-03-01", true, "qualified"],
  [true, "2026-03-01", undefined, "qualified-earlier"],
  [false, "2026-03-01", undefined, "may-qualify"],
  [false, "2026-03-01", false, undefined],
  [false, "2026-01-01", true, undefined],
])(
  "member in February: %s, criteria from %s, meets them: %s",
  (isMember, criteriaUpdatedAt, meetsCurrentCriteria, state) => {
    expect(
      getQualificationState({ isMember, qualifiedAt: "2026-02-01", criteriaUpdatedAt, meetsCurrentCriteria }),
    ).toBe(state);
  },
);
