/*
 * Checks what a Moment's page can get from the widget, depending on its URL and its arguments. The
 * connection is mocked, so no handshake arrives; the tests take the API object that was handed to
 * the mock and call its methods as the page would.
 */
import { expect, it, vi } from "vitest";
import { connectToFrame } from "@/foundation/frame-channel/connect-to-frame";
import { partOf } from "@/testing/part-of";
import { renderTestWidget } from "../testing/render-widget";
import { createTestWidgetStore } from "../testing/widget-store";
import { MomentLayer } from "./MomentDrawer";
import { openMoment } from "./open-moment";

vi.mock(import("@/foundation/frame-channel/connect-to-frame"), () => ({
  connectToFrame: vi.fn(() => partOf({ destroy: vi.fn() })),
}));

/** Opens a Moment, and returns what its page is offered. */
async function connect(url: string) {
  const store = createTestWidgetStore();
  // Answers the request for a token at once, so that the call under test can resolve.
  store.on("request_customer_token", ({ resolve }) => resolve("token"));
  openMoment(store, { url });
  await renderTestWidget(store, <MomentLayer areTabsVisible={false} />);
  // The latest connection's arguments: its options, and the API offered to the page.
  const [options, api = {}] = vi.mocked(connectToFrame).mock.lastCall ?? [];
  const call = (name: string, argument?: unknown) => (api[name] as (argument: unknown) => unknown)(argument);
  return { store, call, targetOrigin: options?.targetOrigin };
}

it("gives the customer's token to a page of our own, and only at that origin", async () => {
  const { call, targetOrigin } = await connect("https://help.quintaro.example/orders");
  expect(targetOrigin).toBe("https://help.quintaro.example");
  expect(await call("getIdentityTransferToken")).toEqual({ identityTransferToken: "token" });
});

it("refuses any other page the token, and a call with a bad argument changes nothing", async () => {
  const { store, call } = await connect("https://app.example/book");
  // Both calls throw at once instead of returning a rejected promise, hence the functions around
  // them.
  expect(() => call("getIdentityTransferToken")).toThrow("Moment App not authorized");
  expect(() => call("setExternalLink", "javascript:alert(1)")).toThrow("HTTPS URL");
  // The link was refused before it could reach the view's data.
  expect(store.getView("Moment")?.data.externalLink).toBeUndefined();
});
