/*
 * Runs the frame and popup flows through the public SDK, with window messages standing in for the
 * accounts service. Each test starts a flow, sends messages or moves the clock, and then checks
 * how the promise settles. The tests share one SDK object, so each must end its wait before the
 * next begins.
 */
import { afterEach, expect, it, vi } from "vitest";
import { createAccountsSdk } from "./accounts-sdk";

const sdk = createAccountsSdk({ client_id: "page", server_url: "https://accounts.example/signin/" });

const emit = (data: unknown, origin = "https://accounts.example") =>
  window.dispatchEvent(new MessageEvent("message", { data, origin }));

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

it("accepts messages from the accounts service only, and removes the frame afterwards", async () => {
  const authorization = sdk.iframe().authorize();
  expect(document.getElementById("pagetoken")).toHaveProperty("src", expect.stringContaining("flow=button"));
  // Neither this foreign origin nor the plain string after it may end the wait; otherwise the
  // promise would not resolve to "ours".
  emit({ data: { access_token: "foreign" } }, "https://other.example");
  emit("something else");
  // The lifetime comes as text and must be returned as the number 60; `scopes` must come back as
  // `scope`.
  emit({ data: { access_token: "ours", expires_in: "60", token_type: "Bearer", scopes: "a,b" } });
  await expect(authorization).resolves.toEqual({
    type: "token",
    access_token: "ours",
    expires_in: 60,
    token_type: "Bearer",
    scope: "a,b",
  });
  expect(document.getElementById("pagetoken")).toBeNull();
});

it("gives up on a frame after five seconds", async () => {
  // The clock has to be faked before the flow starts, because `authorize` sets its timer at once.
  vi.useFakeTimers();
  const authorization = sdk.iframe().authorize();
  vi.advanceTimersByTime(4999);
  expect(document.getElementById("pagetoken")).not.toBeNull();
  // 4999 + 1 reaches the limit of 5000 exactly.
  vi.advanceTimersByTime(1);
  await expect(authorization).rejects.toBe("timeout");
  expect(document.getElementById("pagetoken")).toBeNull();
});

it("opens a popup and explains a refusal", async () => {
  const open = vi.spyOn(window, "open").mockReturnValue(null);
  const authorization = sdk.popup().authorize();
  // Where the document offers storage access, the popup opens only after that promise settles, so
  // the call may not have happened yet.
  await vi.waitFor(() => expect(open).toHaveBeenCalled());
  // The URL is left out of the comparison. The position may be negative, as a screen width of 0
  // gives -250.
  expect(open.mock.lastCall?.slice(1)).toEqual([
    "quintaro-login-popup",
    expect.stringMatching(/^resizable,scrollbars,width=500,height=650,left=-?[\d.]+,top=-?[\d.]+$/),
  ]);
  emit({ error: { oauth_exception: "unauthorized_client" } });
  await expect(authorization).rejects.toEqual({
    oauth_exception: "unauthorized_client",
    description: "Client not found, not provided or incorectly configured.",
  });
});
