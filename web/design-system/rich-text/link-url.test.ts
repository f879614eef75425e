/*
 * Pins down, in tables of input and result, how typed URLs are checked and completed, which ones a
 * link may keep, and how encoded blanks are moved out of emphasis. A last test bounds the time for
 * long runs of markers.
 */
import { expect, it } from "vitest";
import { normalizeLinkUrl, sanitizeLinkUrl, validateLinkUrl } from "./link-url";
import { normalizeEncodedEmphasis } from "./normalize-encoded-emphasis";

/**
 * "shop.example/" has 13 characters, so a length of 2048 adds 2035 letters and lands exactly on
 * the limit.
 */
const ofLength = (length: number) => `shop.example/${"a".repeat(length - 13)}`;

it.each([
  ["  ", "Invalid URL"],
  ["localhost", "Invalid URL"],
  ["www.www.shop.example", "Invalid URL"],
  ["ftp://shop.example", "Invalid URL"],
  ["Https://shop.example?a=1", null],
  [" https://www.shop.example/a?b=c d ", null],
  [ofLength(2048), null],
  [ofLength(2049), "Enter a URL with max. 2,048 characters"],
])("typing a URL is checked: %.30s", (text, message) => {
  // Null means that the URL is accepted.
  expect(validateLinkUrl(text)).toBe(message);
});

it.each([
  [" http://shop.example", "http://shop.example"],
  ["Https://shop.example", "Https://shop.example"],
  ["shop.example ", "https://shop.example"],
  ["  ", ""],
])("%j gets its scheme: %s", (text, expected) => {
  // Blanks alone give an empty string, not a bare scheme.
  expect(normalizeLinkUrl(text)).toBe(expected);
});

it.each([
  ["MAILTO:ada@shop.example", true],
  ["/team?tab=1", true],
  ["data:image/png;base64,aGk=", true],
  ["data:text/html;base64,aGk=", false],
  ["javascript:alert(1)", false],
  ["java&#x73;cript:alert(1)", false],
  ["", false],
])("%j is allowed in a link: %s", (text, isSafe) => {
  expect(sanitizeLinkUrl(text)).toBe(isSafe ? text : "https://");
});

// Emphasis around nothing but blanks loses its marks altogether, and a blank between two
// emphasized words stays encoded.
it.each([
  ["**&#32;bold&#x0A0;**!", " **bold**\u00A0!"],
  ["a__&#9;&#032;__b", "a\t b"],
  ["**bold** and *&#32;thin*", "**bold** and  *thin*"],
  ["**a** &#32; *b*", "**a** &#32; *b*"],
])("moves encoded spaces out of emphasis: %s", (markdown, expected) => {
  expect(normalizeEncodedEmphasis(markdown)).toBe(expected);
});

it("takes no longer for markers without a partner", () => {
  const start = performance.now();
  const marks = "*_".repeat(8000);
  expect(normalizeEncodedEmphasis(`*&#32;${marks}`)).toBe(` ${marks.slice(1)}`);
  // 3200 references of five characters and the asterisk make 16,001: without a closing mark
  // nothing is changed.
  expect(normalizeEncodedEmphasis(`*${"&#32;".repeat(3200)}`)).toHaveLength(16_001);
  expect(performance.now() - start).toBeLessThan(1000);
});
