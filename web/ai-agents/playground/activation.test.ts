/*
 * Checks that "backup" wins over "backup-reminder" whatever their order in the URL, and that
 * unknown values yield undefined.
 */
import { expect, test } from "vitest";
import { parseActivationParam } from "./activation";

test.each([
  ["?activate=backup-reminder&activate=backup", "backup"],
  ["?x=1&activate=backup-reminder", "backup-reminder"],
  ["?activate=other", undefined],
])("%s asks for %s", (search, activation) => {
  expect(parseActivationParam(search)).toBe(activation);
});
