/*
 * Pins which paths `isAllowedTarget` lets through: queries and deeper segments pass, while longer
 * segment names, climbing dot segments, relative paths and other hosts fail.
 */
import { expect, test } from "vitest";
import { isAllowedTarget } from "./allowed-target";

test.each([
  ["/settings/teammates?roles=owner", true],
  ["/settings/customers/qualification/rules", true],
  ["/team/teammatesX", false],
  ["/team/teammates/../../inbox", false],
  ["settings/teammates", false],
  ["//other.example/settings/teammates", false],
  ["/\\other.example/settings/teammates", false],
  ["//", false],
  [undefined, false],
])("the hosted creator may lead to %s: %s", (path, isAllowed) => expect(isAllowedTarget(path)).toBe(isAllowed));
