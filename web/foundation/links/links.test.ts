/*
 * Pins down which addresses may become links, which paths count as inside the application, and
 * which URLs are found in plain text.
 */
import { expect, it } from "vitest";
import { findUrls } from "./find-urls";
import { safeAppPath } from "./safe-app-path";
import { safeLink } from "./safe-link";

// Without a base, `new URL` throws for "//other.example" and "shop.example", so they give null
// just as refused schemes do.
it.each([
  ["https://shop.example/a?b#c", "https://shop.example/a?b#c"],
  ["javascript:alert(1)", null],
  [" JaVaScRiPt:alert(1)", null],
  ["file:///etc/passwd", null],
  ["ruxo-app://inbox", null],
  ["//other.example", null],
  ["shop.example", null],
  ["mailto:a@b.example", null],
  [undefined, null],
])("links %s only when it is safe", (url, link) => {
  expect(safeLink(url)).toBe(link);
});

it("lets a message link to mail and phone", () => {
  expect(safeLink("mailto:a@b.example", { inMessage: true })).toBe("mailto:a@b.example");
  expect(safeLink("tel:+123", { inMessage: true })).toBe("tel:+123");
});

// "/inbox/..//AUTH/signout" becomes "/AUTH/signout" once slashes are merged and ".." is resolved,
// and lower case reveals the session path. "/authors" merely begins with the same letters and
// passes.
it.each([
  ["/app/inbox/chats?x=1", "/inbox/chats?x=1"],
  ["/inbox", "/inbox"],
  ["/app//other.example/x", null],
  ["/\\other.example", null],
  ["https://other.example", null],
  ["/authors", "/authors"],
  ["/app/auth/signout", null],
  ["/inbox/..//AUTH/signout", null],
  ["/%61uth", null],
  ["", null],
])("keeps the path %s inside the application", (path, inner) => {
  expect(safeAppPath(path)).toBe(inner);
});

it.each([
  ["See Shop.com/Ferns or shop.it.", ["https://Shop.com/Ferns", "https://shop.it"]],
  ["Www.Shop.It is now www.BirchAndBloom.Com", ["https://Www.Shop.It", "https://www.BirchAndBloom.Com"]],
  ["Write to Ann@Shop.It", ["mailto:Ann@Shop.It"]],
  ["It is ready.It will arrive", []],
])("finds the addresses in %j", (text, urls) => {
  expect(findUrls(text).map(({ url }) => url)).toEqual(urls);
});
