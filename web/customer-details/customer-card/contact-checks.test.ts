/*
 * Runs `checkName` on an unchanged blank name, a cleared one and a padded one.
 */
import { expect, test } from "vitest";
import { checkName } from "./contact-checks";

test.each([
  ["", "", ""],
  [" ", "Ada", "Customer"],
  [" Ada Quill ", "Ada", "Ada Quill"],
])("the name %j typed over %j is %j", (input, current, value) => {
  expect(checkName(input, current)).toEqual({ value });
});
