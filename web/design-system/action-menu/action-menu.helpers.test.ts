/*
 * Checks where dividers fall: in the first case the empty groups vanish and b gets a divider but
 * c, now last, doesn't; the other two cases have none.
 */
import { expect, test } from "vitest";
import { joinMenuGroups, optionalMenuItem } from "./action-menu.helpers";

const item = (key: string) => ({ key, element: key });
const [a, b, c] = [item("a"), item("b"), item("c")];

test.each([
  [
    [[], [a, b], optionalMenuItem(false), optionalMenuItem(c), []],
    [a, { ...b, withDivider: true }, c],
  ],
  [[[a, b]], [a, b]],
  [[[], []], []],
])("divides only between groups that have items (%#)", (groups, expected) => {
  expect(joinMenuGroups(groups)).toEqual(expected);
});
