/*
 * Checks in a browser how the entries of the sections mark and open their section, and how the
 * connectivity toasts follow the connection. The navigation tests go through renderSections, which
 * mounts SectionsBar in an AppFrame around a few routes. The toast test runs its hook alone, on
 * fake timers. The toast store outlives a test, so it is emptied after each one, when timers and
 * mocks are restored too.
 */
import { Outlet } from "react-router";
import { afterEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { renderHook } from "vitest-browser-react";
import { AppFrame } from "@/design-system/app-frame/AppFrame";
import { useToastStore } from "@/design-system/toast/toasts";
import NotFoundPage from "@/routing/errors/not-found.route";
import { EnvironmentFlag, environmentFlags } from "@/services/flags/environment-flags.instance";
import { ConnectionStatus } from "@/services/realtime/connectivity-monitor";
import { NAVIGATION_BADGES, useNavigationBadgesStore } from "@/stores/navigation-badges";
import { renderInApp } from "@/testing/render-in-app";
import { SectionsBar } from "./SectionsBar";
import { useConnectivityToasts } from "./use-connectivity-toasts";

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
  useToastStore.setState({ toasts: [] });
});

/**
 * The loader of the customers never settles, which holds a navigation there in its pending state
 * for as long as a test needs it.
 */
const renderSections = (at: string, height = 500) =>
  renderInApp(
    [
      { path: "/reports/gone", element: <NotFoundPage /> },
      { path: "/customers/*", loader: () => new Promise(() => {}), element: null },
      { path: "*", element: null },
    ],
    {
      at,
      layout: {
        element: (
          <div style={{ display: "flex", height }}>
            <AppFrame navigation={<SectionsBar />}>
              <Outlet />
            </AppFrame>
          </div>
        ),
      },
    },
  );
const section = (name: string) => page.getByRole("link", { name });
const more = () => page.getByRole("button", { name: "More" });

test("an entry is marked as soon as its section is being opened", async () => {
  const { router } = await renderSections("/reports/total-chats?range=week");
  await expect.element(section("Reports")).toHaveAttribute("aria-current", "page");
  await section("Reports").click();
  // The section is open already, so its entry leads to the current address and no navigation may
  // be left pending.
  expect(router.state.navigation.state).toBe("idle");

  // Not awaited, because the loader behind it never settles. The mark has to move on the pending
  // location alone.
  void router.navigate("/customers/contacts");
  await expect.element(section("Customers")).toHaveAttribute("aria-current", "page");
  await expect.element(section("Reports")).not.toHaveAttribute("aria-current");
});

test("an entry leads away from a page of its section that doesn't exist", async () => {
  const { getUrl } = await renderSections("/reports/gone");
  // By its path the missing page lies in the section, where a click would normally keep the user.
  // The target is the base of the section only because the store says that the page is missing.
  await section("Reports").click();
  expect(getUrl()).toBe("/reports");
});

test("the sections that a low window has no room for are in a menu", async () => {
  useNavigationBadgesStore.getState().updateBadge(NAVIGATION_BADGES.INBOX.children.CHATS.children.QUEUED.id, {
    value: { type: "dot" },
  });
  const { getUrl } = await renderSections("/playbook", 130);
  await expect.element(section("Inbox")).toBeVisible();
  await expect.element(section("Reports")).not.toBeInTheDocument();
  // The open section has no entry of its own in the bar at this height, so the button of the menu
  // carries the mark instead.
  await expect.element(more()).toHaveAttribute("aria-current", "page");
  await more().click();
  await page.getByRole("menuitemcheckbox", { name: "Reports" }).click();
  expect(getUrl()).toBe("/reports");
});

test("AI agents share a section with the team while that isn't in the settings", async () => {
  // Taken before the spy replaces it, so that the mock can ask the real method about the other
  // flags without calling itself.
  const { isEnabled } = environmentFlags();
  vi.spyOn(environmentFlags(), "isEnabled").mockImplementation(
    (flag) => flag !== EnvironmentFlag.TeamsAndTeammatesInSettings && isEnabled(flag),
  );
  const { getUrl } = await renderSections("/inbox");
  await section("Team").click();
  expect(getUrl()).toBe("/team?ref=side_navigation");
});

test("the lost connection is on show until it is back, and its return only if it lasts", async () => {
  vi.useFakeTimers();
  const { Online, Offline } = ConnectionStatus;
  const toasts = () => useToastStore.getState().toasts.map(({ kind }) => kind);
  const { rerender } = await renderHook(
    (props) => useConnectivityToasts(props?.enabled ?? true, props?.status ?? Online),
    {
      initialProps: { enabled: true, status: Online as ConnectionStatus },
    },
  );
  const change = async (status: ConnectionStatus, enabled = true) => {
    await rerender({ enabled, status });
    return toasts();
  };
  expect(await change(Offline)).toEqual(["warning"]);
  // The success toast waits for its 400 ms timer, so right after the return there is no toast at
  // all.
  expect(await change(Online)).toEqual([]);
  expect(await change(Offline)).toEqual(["warning"]);
  // Going offline again cleared the timer of the short return, so running the timers must not
  // bring a success toast.
  vi.runAllTimers();
  expect(toasts()).toEqual(["warning"]);

  await change(Online);
  vi.runAllTimers();
  expect(toasts()).toEqual(["success"]);
  useToastStore.setState({ toasts: [] });
  await change(Offline);
  // Switching the hook off removes the offline toast and forgets it. The later return to online
  // then finds nothing to follow up, and no success toast appears.
  expect(await change(Offline, false)).toEqual([]);
  await change(Online);
  vi.runAllTimers();
  expect(toasts()).toEqual([]);
});
