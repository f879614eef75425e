/*
 * Checks how paths are joined onto a base URL and that an encoded id can't leave its path segment.
 */
import { expect, it } from "vitest";
import { joinUrl, pathSegment } from "./join-url";

it.each([
  ["get", "https://a.example/service/", "https://a.example/service/get"],
  ["/v3/get", "https://a.example/service", "https://a.example/service/v3/get"],
  ["../country", "https://a.example/service/accounts", "https://a.example/service/country"],
  ["", "https://a.example/service/", "https://a.example/service/"],
  ["https://b.example/x", "https://a.example/", "https://b.example/x"],
])("joins %s onto %s", (path, base, address) => {
  expect(joinUrl(path, base)).toBe(address);
});

// Parses the joined address, because "." and ".." steps are resolved only there: ".." has become
// "%252E%252E" and stays below /accounts/.
it.each(["https://evil.example/x", "..", ".", "a/../b", "?x#y"])("keeps the id %s inside its segment", (id) => {
  const url = new URL(joinUrl(pathSegment(id), "https://a.example/accounts/"));
  expect(url.origin).toBe("https://a.example");
  expect(url.pathname).toMatch(/^\/accounts\/[^/]+$/);
  expect(url.search + url.hash).toBe("");
});
