/*
 * Checks `renewSignIn` across page loads and across tabs. Its memory of a running sign-in lives in
 * the module, so each simulated load imports it afresh while the browser storage carries over.
 */
import { beforeEach, expect, it, vi } from "vitest";
import { StorageKeys } from "@/foundation/storage/json";

const onUnauthorized = vi.fn();

/** Imports the module fresh, as after a page load. */
async function loadPage() {
  vi.resetModules();
  // Imported after the reset, so that the listener sits on the same bus instance the module under
  // test will use.
  const { eventBus, AppEvent } = await import("@/foundation/events/event-bus");
  eventBus().on(AppEvent.AUTH.UNAUTHORIZED, onUnauthorized);
  const { renewSignIn } = await import("./renew-sign-in");
  return renewSignIn;
}

beforeEach(() => {
  vi.stubGlobal("document", { cookie: "" });
  // The organization lookup is refused too, so the sign-in address has to be made without an
  // organization.
  vi.stubGlobal("fetch", async () => Response.json({ error: "unauthorized" }, { status: 401 }));
  vi.stubGlobal("location", new URL("http://localhost:4780/app/reports?days=7"));
  vi.spyOn(console, "warn").mockImplementation(() => {});
});

it("redirects all of a page's rejections to the same sign-in, and shows an error if it is rejected again at once", async () => {
  localStorage.setItem(StorageKeys.AUTH.TOKENS, "{}");
  const renewSignIn = await loadPage();
  const [first, second] = await Promise.all([renewSignIn(), renewSignIn()]);
  expect(first).toMatch(/\?client_id=/);
  expect(second).toBe(first);
  expect(localStorage.getItem(StorageKeys.AUTH.TOKENS)).toBeNull();
  // The wanted path is stored without the `/app` base.
  expect(sessionStorage.getItem(StorageKeys.AUTH.REDIRECT)).toBe("/reports?days=7");
  expect(onUnauthorized).not.toHaveBeenCalled();

  // The new load has no pending sign-in, and the guard still remembers the last redirect, so the
  // result is null.
  const renewAgain = await loadPage();
  await expect(renewAgain()).resolves.toBeNull();
});

it("leaves the session alone that another tab has begun meanwhile, and joins it", async () => {
  const signIn = (access: string) =>
    localStorage.setItem(
      StorageKeys.AUTH.TOKENS,
      JSON.stringify({ access, refresh: "r", expiresIn: 60, tokenTimestamp: Date.now() }),
    );
  // Otherwise the redirect recorded by the previous test would still hold this one back.
  sessionStorage.clear();
  signIn("eu:refused");
  const renewSignIn = await loadPage();
  // The other tab's sign-in lands during the organization lookup: the token read before it is
  // `eu:refused`, the one after it `eu:new`.
  vi.stubGlobal("fetch", async () => {
    signIn("eu:new");
    return Response.json({ error: "unauthorized" }, { status: 401 });
  });
  await expect(renewSignIn()).resolves.toBe("/app/reports?days=7");
  expect(localStorage.getItem(StorageKeys.AUTH.TOKENS)).toContain("eu:new");
});
