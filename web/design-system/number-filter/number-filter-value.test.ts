/*
 * Checks the conversion between filter values and clauses in both directions, and separately which
 * clauses are complete enough for their operator.
 */
import { expect, test } from "vitest";
import {
  clauseToNumberValue,
  isValidNumberClause,
  NumberFilterOperator,
  numberValueToClause,
} from "./number-filter-value";

const { Exists, IsExactly, IsBetween, IsGreaterThanOrEqualTo, IsLessThanOrEqualTo } = NumberFilterOperator;

// Each value must come back unchanged. The 0 is there because a check for truthiness would lose
// it.
test.each([
  [{ operator: Exists }, { operator: "exists" }],
  [
    { operator: IsExactly, numberValue: 0 },
    { operator: "is", values: [0] },
  ],
  [
    { operator: IsBetween, numberValue: 3, secondNumberValue: 5 },
    { operator: "range", range: { from: 3, to: 5 } },
  ],
  [
    { operator: IsGreaterThanOrEqualTo, numberValue: 3 },
    { operator: "range", range: { from: 3 } },
  ],
  [
    { operator: IsLessThanOrEqualTo, numberValue: 10 },
    { operator: "range", range: { to: 10 } },
  ],
] as const)("%j is stored and read again", (value, clause) => {
  const stored = numberValueToClause(value);
  expect(stored).toEqual(clause);
  expect(clauseToNumberValue(stored)).toEqual(value);
});

// Here the way back differs: "is exactly" without a number becomes "exists" and can't be told from
// a real Exists afterwards.
test("without a number any value counts", () => {
  expect(numberValueToClause({ operator: IsExactly })).toEqual({ operator: "exists" });
  expect(clauseToNumberValue({ operator: "range", range: {} })).toEqual({ operator: Exists });
});

// Equal bounds are a valid range, several values are accepted for IsExactly, digits in a string
// aren't a number, and a bound on the wrong side doesn't make up for a missing one.
test.each([
  [Exists, {}, true],
  [IsExactly, { values: [1, 2] }, true],
  [IsExactly, { values: [] }, false],
  [IsExactly, { values: ["1"] }, false],
  [IsBetween, { range: { from: 3, to: 3 } }, true],
  [IsBetween, { range: { from: 5, to: 3 } }, false],
  [IsBetween, { range: { from: 5 } }, false],
  [IsGreaterThanOrEqualTo, { range: { to: 3 } }, false],
  [IsLessThanOrEqualTo, { range: { to: 3 } }, true],
])("%s %j", (operator, clause, isValid) => {
  expect(isValidNumberClause({ operator, ...clause })).toBe(isValid);
});
