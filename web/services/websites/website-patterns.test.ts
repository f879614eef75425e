/*
 * Runs each address through both patterns and compares the pair of results with the expected pair,
 * since an address can be a valid website and a placeholder at once.
 */
import { expect, test } from "vitest";
import { WEBSITE_PATTERN } from "@/foundation/validation/links";
import { PLACEHOLDER_WEBSITE_PATTERN } from "./website-patterns";

// `Example.com` is a website but no placeholder: the placeholder pattern has no `i` flag and lists
// its names in lower case.
test.each([
  ["https://www.my-shop.co.uk/pots", true, false],
  ["my-website.com", true, true],
  ["www.example.com", true, true],
  ["app-pallastrix.com", true, true],
  ["Example.com", true, false],
  ["Https://Shop.com", true, false],
  ["bücher.example", true, false],
  ["xn--e1afmkfd.xn--p1ai", true, false],
  ["shop.com?utm=1", true, false],
  ["www.shop.photography/#top", true, false],
  ["www.www.shop.com", false, false],
  ["shop-.com", false, false],
  ["shop.c", false, false],
])("%s is a website: %s, a placeholder: %s", (text, isWebsite, isPlaceholder) => {
  expect([WEBSITE_PATTERN.test(text), PLACEHOLDER_WEBSITE_PATTERN.test(text)]).toEqual([isWebsite, isPlaceholder]);
});
