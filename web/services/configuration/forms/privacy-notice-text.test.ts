/*
 * Pins down how privacy notices are encoded, and that decoding gives back the exact message.
 */
import { expect, test } from "vitest";
import { decodePrivacyNotice, encodePrivacyNotice } from "./privacy-notice-text";

// In the first row the blank middle line becomes `<br>`, with two line breaks before it and three
// after it.
test.each([
  ["Hello\n\nWorld", "Hello\n\n<br>\n\n\nWorld"],
  ["<b> \"a\" & 'b'", "&lt;b&gt; &quot;a&quot; & 'b'"],
  ["\\> 1 year", "&gt; 1 year"],
  ["one\n two ", "one\n\n two "],
])("%j is stored as %j and reads back the same", (message, stored) => {
  expect(encodePrivacyNotice(message)).toBe(stored);
  expect(decodePrivacyNotice(stored)).toBe(message);
});

test("a notice of blank lines is stored empty, and blank stored lines never reach the editor", () => {
  expect(encodePrivacyNotice(" \n\n")).toBe("");
  expect(decodePrivacyNotice("one\n \ntwo\nthree")).toBe("one\ntwo\nthree");
});
