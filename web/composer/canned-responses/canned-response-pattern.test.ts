/*
 * Checks which texts before the caret open the picker, and with what phrase.
 */
import { expect, test } from "vitest";
import { createCannedResponsePattern } from "./canned-response-pattern";

test.each([
  ["#ship", "ship"],
  ["Hello #ship", "ship"],
  ["Order #", ""],
  ["您好，#ship", "ship"],
  ["您好#ship", "ship"],
  ["こんにちは。#ship", "ship"],
  ["サーバー#ship", "ship"],
  ["Order#ship", undefined],
  ["a,#ship", undefined],
])('"%s" asks for "%s"', (text, phrase) => {
  // No match gives undefined, unlike a lone "#", whose phrase is empty.
  expect(createCannedResponsePattern("[^#]*").exec(text)?.[1]).toBe(phrase);
});
