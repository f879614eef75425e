/*
 * Checks the parsed device, system and browser for typical user agents and for missing ones.
 */
import { expect, it } from "vitest";
import { readUserAgent } from "./read-user-agent";

// The Edge string also names Chrome and Safari, and the iPhone string mentions Mac OS X, so
// neither can be read by its first familiar word.
it.each([
  [
    "Mozilla/5.0 (Windows NT 10.0; Win64; x64) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/126.0.0.0 Safari/537.36 Edg/126.0.0.0",
    ["desktop", "Windows", "Edge", "126.0.0.0"],
  ],
  [
    "Mozilla/5.0 (iPhone; CPU iPhone OS 17_4 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Version/17.4 Mobile/15E148 Safari/604.1",
    ["mobile", "iOS", "Safari", "17.4"],
  ],
  ["", ["unknown", "unknown", "unknown", undefined]],
  [undefined, ["unknown", "unknown", "unknown", undefined]],
])("%s is read", (userAgent, expected) => {
  const { device, system, browser } = readUserAgent(userAgent);
  expect([device, system.name, browser.name, browser.version]).toEqual(expected);
});
