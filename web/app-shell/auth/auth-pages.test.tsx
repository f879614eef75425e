/*
 * Runs the sign-in and logged-out routes with their real loaders in a router stub, and checks
 * where each visit ends. A global `hostBridge` makes a test count as the desktop application;
 * without it the page is an ordinary browser's. The tests share the toast store and the session
 * storage, so the setup before each one matters.
 */
import { createRoutesStub } from "react-router";
import { beforeEach, expect, test, vi } from "vitest";
import { render } from "vitest-browser-react";
import { useToastStore } from "@/design-system/toast/toasts";
import { ThemeProvider } from "@/foundation/theme/ThemeProvider";
import * as appCallback from "./app-callback.route";
import * as appSignIn from "./app-sign-in.route";
import * as authCallback from "./auth-callback.route";
import * as keepOnChatting from "./keep-on-chatting.route";

/**
 * Records what the page sends to the desktop host, and resolves without a value.
 */
const sendRequest = vi.fn(async (_channel: string, _payload?: unknown) => undefined);

function open(path: string) {
  // The start and the inbox are plain texts, enough to recognise where a redirect has led. The
  // desktop sign-in route is needed by the app callback too, which navigates there after a
  // failure.
  const Stub = createRoutesStub([
    { path: "/", Component: () => "The start" },
    { path: "/inbox", Component: () => "The inbox" },
    { path: "/auth/app-callback", Component: appCallback.default, loader: appCallback.loader },
    {
      path: "/auth/callback",
      Component: authCallback.default,
      ErrorBoundary: authCallback.ErrorBoundary,
      loader: authCallback.loader,
    },
    { path: "/auth/app-signin", Component: appSignIn.default, loader: appSignIn.loader },
    {
      path: "/keep-on-chatting-with-customers",
      Component: keepOnChatting.default,
      loader: keepOnChatting.loader,
    },
  ]);
  return render(
    <ThemeProvider>
      <Stub initialEntries={[path]} />
    </ThemeProvider>,
  );
}

beforeEach(() => {
  // A `hostBridge` left over from an earlier test would turn the browser tests into desktop ones.
  vi.unstubAllGlobals();
  sessionStorage.clear();
  // Forgets the recorded calls but keeps the implementation.
  sendRequest.mockClear();
});

test("the desktop application signs in through the system browser", async () => {
  vi.stubGlobal("hostBridge", { sendRequest });
  const screen = await open("/auth/app-signin");
  await screen.getByRole("button", { name: "Log in" }).click();
  // The pattern also fixes the order: the return address with `app-launch` comes before the PKCE
  // challenge.
  expect(sendRequest).toHaveBeenCalledWith("open-browser-window", expect.stringMatching(/app-launch.*code_challenge=/));
});

test.each([
  ["", "No code provided in the URL. Please try again."],
  ["?code=foreign", "Failed to complete authentication. Please try again."],
])("a callback with %j that matches no sign-in of this window redirects to the start", async (query, message) => {
  // Without the bridge, the sign-in page's loader would redirect on to the inbox, and the button
  // awaited below would never appear.
  vi.stubGlobal("hostBridge", { sendRequest });
  const screen = await open(`/auth/app-callback${query}`);
  await expect.element(screen.getByRole("button", { name: "Log in" })).toBeVisible();
  // The store isn't emptied between the cases, so the latest toast is the one to check.
  expect(useToastStore.getState().toasts.at(-1)).toMatchObject({ kind: "error", content: message });
});

test("a callback that matches no sign-in of this browser starts a new one", async () => {
  const screen = await open("/auth/callback?code=foreign&state=unknown");
  await expect.element(screen.getByRole("heading", { name: "We couldn't sign you in" })).toBeVisible();
  await screen.getByRole("button", { name: "Go to inbox" }).click();
  await expect.element(screen.getByText("The start")).toBeVisible();
});

test("a browser has no page for the desktop sign-in", async () => {
  const screen = await open("/auth/app-signin");
  await expect.element(screen.getByText("The inbox")).toBeVisible();
});

test("whoever has logged out can log in again or get the desktop application", async () => {
  // Keeps the clicks below from opening real windows while still counting them.
  const openWindow = vi.spyOn(window, "open").mockReturnValue(null);
  const screen = await open("/keep-on-chatting-with-customers");
  await expect
    .element(screen.getByRole("link", { name: "Log in" }))
    .toHaveAttribute("href", expect.stringMatching(/client_id=/));
  await screen.getByRole("button", { name: "Ruxo desktop app" }).click();
  await screen.getByRole("button", { name: "Download for Windows" }).click();
  // The picture and the download button share one handler, so each click opens a window.
  expect(openWindow).toHaveBeenCalledTimes(2);
});
