/*
 * Pins how names map to colour tokens.
 */
import { expect, test } from "vitest";
import { getAvatarColor } from "./get-avatar-color";

test("a name always has the same colour, and no name has none", () => {
  expect(getAvatarColor("  ")).toBe("--surface-avatar-main-9");
  // Different names can share a colour: 97 + 100 and 98 + 99 are both 197.
  expect(getAvatarColor("ad")).toBe(getAvatarColor("bc"));
  expect(getAvatarColor("")).toBeUndefined();
  expect(getAvatarColor()).toBeUndefined();
});
