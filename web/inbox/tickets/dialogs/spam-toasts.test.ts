/*
 * Checks the kinds and order of the toasts for each pairing of a move's outcome with a block
 * result.
 */
import { expect, test } from "vitest";
import { type BlockResult, getSpamToasts } from "./spam-toasts";

// Only the first row expects a single toast; in the others the move comes before the block.
test.each<[boolean, BlockResult, string[]]>([
  [true, "blocked", ["success"]],
  [true, "already-blocked", ["success", "info"]],
  [true, "failed", ["success", "error"]],
  [false, "blocked", ["error", "success"]],
  [false, "already-blocked", ["error", "info"]],
  [false, "failed", ["error", "error"]],
])("moved: %s, sender %s", (isMoved, block, kinds) => {
  expect(getSpamToasts(isMoved, block, "ada@example.com").map(({ kind }) => kind)).toEqual(kinds);
});
