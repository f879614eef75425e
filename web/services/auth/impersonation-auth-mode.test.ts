/*
 * Follows an impersonation session from the token in the URL fragment to its use, with network,
 * cookies and location stubbed. The steps build on each other: a refused token, an accepted one,
 * then a return without any token.
 */
import { beforeEach, expect, it, vi } from "vitest";
import { StorageKeys } from "@/foundation/storage/json";
import { authService } from "./auth.instance";

const fetchInfo = vi.fn();

beforeEach(() => {
  vi.stubGlobal("fetch", fetchInfo);
  vi.stubGlobal("document", { cookie: "" });
  // In place before the test first calls `authService()`, which looks for the impersonation signal
  // when it chooses a mode.
  vi.stubGlobal("location", new URL("http://localhost:4780/app/auth/callback#frenzied=1&access_token=eu:handed"));
});

it("checks the token it was handed and keeps it for this window only", async () => {
  fetchInfo.mockResolvedValueOnce(new Response("{}", { status: 403 }));
  await expect(authService().completeAuthentication()).rejects.toThrow("Failed to get info");
  // A refused token must leave no trace in the session storage.
  expect(sessionStorage.length).toBe(0);

  fetchInfo.mockResolvedValueOnce(Response.json({ access_token: "eu:checked", expires_in: 60 }));
  await expect(authService().completeAuthentication()).resolves.toBe("/");
  // The check is made with the handed token, whereas the one in the service's answer is used from
  // then on.
  const [url, { headers }] = fetchInfo.mock.lastCall ?? [];
  expect([url, headers.get("Authorization")]).toEqual([
    "http://localhost:4780/services/accounts/info",
    "Bearer eu:handed",
  ]);
  expect(sessionStorage.getItem(StorageKeys.AUTH.AUTH_MODE)).toBe("impersonation");
  // Local storage is shared between tabs, so the tokens must not appear there.
  expect(localStorage.getItem(StorageKeys.AUTH.TOKENS)).toBeNull();
  await expect(authService().getAccessToken()).resolves.toBe("eu:checked");
  expect(authService().getCapabilities()).toMatchObject({ shouldShowGhostLoginAlert: true, supportsWebSockets: false });

  // Without a token in the fragment no sign-in is pending, even though the session already exists.
  vi.stubGlobal("location", new URL("http://localhost:4780/app/auth/callback"));
  await expect(authService().completeAuthentication()).resolves.toBeNull();
});
