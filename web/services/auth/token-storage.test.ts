/*
 * The tests pin down how token storage judges a token's age, reads its region, copes with damaged
 * records and chooses between local and session storage, and how redirect storage hands back a
 * path. The clock is fake and starts at 0 for each test, so a token's age is just the number of
 * seconds a test sets. Instances from create() share the browser's two storages, so a second
 * instance sees what the first one saved.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { StorageKeys } from "@/foundation/storage/json";
import { createRedirectStorage, createTokenStorage } from "./token-storage.instance";

const { AUTH } = StorageKeys;

const create = () => createTokenStorage({ persistentStorage: localStorage, ephemeralStorage: sessionStorage });
const tokens = { access: "eu:abc:def", refresh: "r1", expiresIn: 3600 };

beforeEach(() => {
  vi.useFakeTimers({ now: 0 });
});
afterEach(() => {
  vi.useRealTimers();
});

// With a lifetime of 3600 s, a refresh falls due at exactly half of it, 1800 s. At exactly 3600 s
// the token is no longer valid, and no longer due either.
it.each([
  { after: 0, isValid: true, isDue: false },
  { after: 1799, isValid: true, isDue: false },
  { after: 1800, isValid: true, isDue: true },
  { after: 3599, isValid: true, isDue: true },
  { after: 3600, isValid: false, isDue: false },
])("$after s after saving: valid $isValid, due for refresh $isDue", ({ after, isValid, isDue }) => {
  const storage = create();
  storage.saveTokens(tokens);
  vi.setSystemTime(after * 1000);
  expect([storage.hasValidToken(), storage.shouldRefreshToken()]).toEqual([isValid, isDue]);
  // This save restarts the lifetime, so the token is 2000 s old below. That is past the 1800 s
  // mark, but without a refresh token no refresh is due.
  storage.saveTokens({ ...tokens, refresh: null });
  vi.advanceTimersByTime(2000 * 1000);
  expect(storage.shouldRefreshToken()).toBe(false);
});

// The region is the part before the colon. A token without a colon, or with nothing before it, has
// none.
it.each([
  ["eu:abc:def", "eu"],
  ["abcdef", null],
  [":abc", null],
])("reads from the token %s the region %s", (access, region) => {
  const storage = create();
  expect(storage.getRegion()).toBeNull();
  storage.saveTokens({ ...tokens, access });
  expect(storage.getRegion()).toBe(region);
});

it("reads a damaged record as none and keeps its tokens out of the console", () => {
  const warn = vi.spyOn(console, "warn").mockImplementation(() => {});
  localStorage.setItem(AUTH.TOKENS, '{"access":"eu:secret');
  expect(create().getTokens()).toBeNull();
  // The exact match on the arguments matters: a parser's error message can quote the text it
  // failed on, and with it the token.
  expect(warn.mock.calls).toEqual([["Failed to parse JSON"]]);
  // This record is valid JSON but has no access token to take a region from.
  localStorage.setItem(AUTH.TOKENS, "{}");
  expect(create().getRegion()).toBeNull();
});

it("keeps an impersonated session in the window, and clears it without losing the return path", () => {
  vi.stubGlobal("location", new URL("http://localhost/app/auth/callback#frenzied=1"));
  const storage = create();
  storage.saveTokens(tokens);
  expect([localStorage.length, sessionStorage.getItem(AUTH.TOKENS)]).toEqual([0, expect.any(String)]);

  storage.setAuthMode("impersonation");
  // The hash is gone from the address, so the new instance can find the tokens only through what
  // the storages hold.
  vi.stubGlobal("location", new URL("http://localhost/app/"));
  expect(create().getTokens()).toMatchObject(tokens);

  sessionStorage.setItem(AUTH.REDIRECT, "/reports");
  sessionStorage.setItem(AUTH.REDIRECT_GUARD, "1");
  storage.clearTokens();
  expect([storage.getTokens(), storage.getAuthMode()]).toEqual([null, "normal"]);
  // The two entries left are the redirect path and its guard.
  expect(sessionStorage.length).toBe(2);
});

// Once the /app prefix is off, "/app//other.example/x" would leave "//other.example/x", which
// browsers read as another host. They also treat a backslash as a slash and drop tabs, hence the
// next two cases.
it.each([
  ["/app/inbox/chats/all?sort=newest", "/inbox/chats/all?sort=newest"],
  ["/app//other.example/x", "/"],
  ["/\\other.example", "/"],
  ["/\t/other.example", "/"],
  ["https://other.example", "/"],
])("comes back from %s to %s, once", (stored, path) => {
  const storage = createRedirectStorage(sessionStorage);
  storage.saveCurrentPath(stored);
  expect(storage.getAndClearRedirectPath()).toBe(path);
  expect(storage.getAndClearRedirectPath()).toBe("/");
});
