/*
 * Covers completing typed URLs and turning the desktop application's own URLs into public ones.
 */
import { expect, it, vi } from "vitest";
import { normalizeUrl, toPublicAppUrl } from "./normalize-url";

it.each([
  [" shop.example/a ", "https://shop.example/a"],
  [" HTTP://shop.example ", "HTTP://shop.example"],
  ["   ", ""],
])("completes %s", (text, url) => {
  expect(normalizeUrl(text)).toBe(url);
});

// In a replacement string, `$&` would insert the matched text; it must come through unchanged.
// Without the host bridge, the URL stays as it is.
it("makes URLs of the desktop application public", () => {
  const url = "app://-/app/inbox/tickets/1?a=$&";
  expect(toPublicAppUrl(url)).toBe(url);
  vi.stubGlobal("hostBridge", { appEnv: "labs" });
  expect(toPublicAppUrl(url)).toBe("http://localhost:4780/app/inbox/tickets/1?a=$&");
});
