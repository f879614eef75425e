/*
 * Checks that web URLs alone are opened, by `window.open` in a browser and by the host in the
 * desktop application.
 */
import { expect, it, vi } from "vitest";
import { openExternalUrl } from "./open-external-url";

it("leaves the application only for web URLs", () => {
  const open = vi.fn();
  vi.stubGlobal("window", { open });
  openExternalUrl("https://shop.example/a");
  openExternalUrl("file:///etc/passwd");
  openExternalUrl("javascript:alert(1)");
  expect(open.mock.calls).toEqual([["https://shop.example/a", "_blank", "noopener,noreferrer"]]);

  // With the bridge present, the request goes to the host, and the count of `open` stays at 1.
  const sendRequest = vi.fn().mockResolvedValue(undefined);
  vi.stubGlobal("hostBridge", { sendRequest });
  openExternalUrl("https://shop.example/b");
  expect(sendRequest).toHaveBeenCalledWith("open-browser-window", "https://shop.example/b");
  expect(open).toHaveBeenCalledTimes(1);
});
