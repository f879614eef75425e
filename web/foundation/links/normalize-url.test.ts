import { expect, it, vi } from "vitest";
import { normalizeUrl, toPublicAppUrl } from "./normalize-url";

it.each([
  [" shop.example/a ", "https://shop.example/a"],
  [" HTTP://shop.example ", "HTTP://shop.example"],
  ["   ", ""],
])("completes %s", (text, address) => {
  expect(normalizeUrl(text)).toBe(address);
});

it("makes addresses of the desktop application public", () => {
  const address = "app://-/app/inbox/tickets/1?a=$&";
  expect(toPublicAppUrl(address)).toBe(address);
  vi.stubGlobal("hostBridge", { appEnv: "labs" });
  expect(toPublicAppUrl(address)).toBe("http://localhost:4780/app/inbox/tickets/1?a=$&");
});
