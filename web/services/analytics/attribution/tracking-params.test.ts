/*
 * Checks which tracking parameters are read from a URL, and that the checksum gives a known
 * result.
 */
import { expect, it } from "vitest";
import { crc32 } from "./crc32";
import { readTrackingParams } from "./tracking-params";

// The rows cover `a` winning over `partner_id`, a URL losing its query, and null when empty or
// unusable values are all there is.
it.each([
  ["?a=5&partner_id=7", { partner_id: "5" }],
  ["?source_url=https%3A%2F%2Fshop.example%2Fx%3Femail%3Da", { source_url: "https://shop.example/x" }],
  ["?landing_page=pricing&utm_source=", null],
  ["?landing_page=about:blank", null],
  ["?utm_medium=email&other=1", { utm_medium: "email" }],
  ["", null],
])("reads the tracking parameters of %s", (query, params) => {
  expect(readTrackingParams(`https://ruxo-app.example/app/${query}`)).toEqual(params);
});

// 0xcbf43926 is the usual check value of CRC-32 for these nine digits.
it("computes the standard CRC-32", () => {
  expect(crc32("123456789")).toBe(0xcbf43926);
});
