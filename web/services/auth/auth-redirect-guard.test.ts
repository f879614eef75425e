/*
 * Steps a fake clock through the guard's interval to check both of its sides.
 */
import { expect, it } from "vitest";
import { StorageKeys } from "@/foundation/storage/json";
import { createAuthRedirectGuard } from "./auth-redirect-guard.instance";

it("allows one forced sign-in in ten seconds", () => {
  // Below the interval on purpose: a missing mark read as 0 would make the first check fail.
  let now = 5000;
  const guard = createAuthRedirectGuard({ ephemeralStorage: sessionStorage, now: () => now });
  expect(guard.shouldRedirect()).toBe(true);
  guard.markRedirected();
  now += 9999;
  expect(guard.shouldRedirect()).toBe(false);
  now += 1;
  expect(guard.shouldRedirect()).toBe(true);
  // An unreadable mark must not block signing in.
  sessionStorage.setItem(StorageKeys.AUTH.REDIRECT_GUARD, "soon");
  expect(guard.shouldRedirect()).toBe(true);
});
