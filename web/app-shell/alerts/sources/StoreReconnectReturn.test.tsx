/*
 * Checks that success is reported only when the return carries no error, and that the URL is
 * cleaned up either way.
 */
import { expect, test } from "vitest";
import { renderScreen } from "@/testing/render-screen";
import { StoreReconnectReturn } from "./StoreReconnectReturn";

test.each([
  ["", 1],
  ["&error=access_denied", 0],
])("returns from the store's consent page with %o", async (outcome, toasts) => {
  // The query and the hash around the parameters show that the clean-up leaves the rest alone.
  const screen = await renderScreen(<StoreReconnectReturn />, {
    at: `/inbox?query=pots&storeReconnected=true&uuid=W1${outcome}#end`,
  });
  await expect.poll(screen.getUrl).toBe("/inbox?query=pots");
  expect(screen.router.state.location.hash).toBe("#end");
  expect(screen.getByText("Store reconnected").elements()).toHaveLength(toasts);
});
