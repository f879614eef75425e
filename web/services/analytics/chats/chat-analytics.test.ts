/*
 * Exercises two chat analytics helpers against a mocked analytics SDK, so the assertions look at
 * the final event payload and, for shared links, at the rewritten URL. The table feeds a router
 * pathname and query string to the shared-link tracker while the stubbed browser location carries
 * an extra /app prefix. The cart test runs raw customer session fields through the real parser
 * before tracking.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { partOf } from "@/testing/part-of";
import { getCartContentFromCustomer } from "../../agent-chat/customers/get-cart-content-from-customer";
import { trackChatSuperviseClicked } from "./chat-action-tracking";
import { trackSharedChatLinkOpened } from "./shared-chat-link";

/**
 * Hoisted because vi.mock is moved above the imports, and its factory needs these spies.
 */
const sdk = vi.hoisted(() => ({ sharedChatLinkOpened: vi.fn(), chatSuperviseClicked: vi.fn() }));
vi.mock(import("../analytics.instance"), () => ({ track: () => partOf(sdk) }));
// Rows that expect no event read lastCall, which would otherwise still hold the previous row's
// call.
beforeEach(() => void vi.clearAllMocks());

test.each([
  ["/inbox/chats/archive", "?b=1&shared=true&a=2", "archives", "/app/inbox/chats/archive?b=1&a=2"],
  ["/inbox/chats/all/C1/T1", "?shared=true", "chats", undefined],
  ["/inbox/chats/archive", "?shared=false", undefined, undefined],
  ["/inbox/tickets/open", "?shared=true", undefined, undefined],
])("opening %s%s", (pathname, search, placement, newUrl) => {
  const replaceState = vi.fn();
  vi.stubGlobal("location", { pathname: `/app${pathname}` });
  vi.stubGlobal("history", { replaceState });
  trackSharedChatLinkOpened(pathname, search);
  // Restored before the assertions, so a failed expectation cannot leak the stubs into later
  // tests.
  vi.unstubAllGlobals();
  expect(sdk.sharedChatLinkOpened.mock.lastCall?.[0].placement).toBe(placement);
  expect(replaceState.mock.lastCall?.[2]).toBe(newUrl);
});

test("supervising reports the visitor's cart, whatever the caller adds", () => {
  const cart = getCartContentFromCustomer({
    session_fields: [{ cca_platform: "custom" }, { cca_cart_content: '{"total":42,"subtotal":42,"currency":"USD"}' }],
  });
  // The caller's cart_value of 1 must lose to the 42 parsed from the cart.
  trackChatSuperviseClicked(cart, "/here", { cart_value: 1 });
  expect(sdk.chatSuperviseClicked).toHaveBeenCalledWith({
    button: "supervise",
    path: "/here",
    cart_value: 42,
    cart_currency: "USD",
  });
});
