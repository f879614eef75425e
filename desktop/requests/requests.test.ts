/*
 * Plays requests from two pages, the main window and the changelog, and checks which get an answer
 * and which reach the tray. The tray's setters are mocks, so the test counts their calls without
 * building a menu.
 */
import { expect, it, vi } from "vitest";
import { DesktopIpcChannel } from "../contract";
import { createBadgeService } from "../menus/badge";
import * as tray from "../menus/tray";
import { receiveFromPage } from "../stand-in/ipc-main";
import { WebContents } from "../stand-in/web-contents";
import { mockLaunch, mockMainWindow } from "../testing/mock-launch";
import { createInactiveUpdater } from "../updater/inactive-updater";
import { trustChangelogPage } from "../window/trusted-senders";
import { registerIpcHandlers } from "./register-ipc-handlers";

vi.mock(import("../menus/tray"), () => ({ setTrayRoutingStatus: vi.fn(), setTrayTicketAutoAssignment: vi.fn() }));

/**
 * Returns what the page is answered with: the third argument of the last respondToBridge call, or
 * the second when the third is null or undefined.
 */
async function ask(page: WebContents, channel: string, payload?: unknown): Promise<unknown> {
  const respond = vi.spyOn(page, "respondToBridge").mockImplementation(() => {});
  await receiveFromPage(page, { kind: "invoke", call: 1, channel, payload });
  return respond.mock.lastCall?.[2] ?? respond.mock.lastCall?.[1];
}

it("responds to the application's own pages; the tray follows the main window only", async () => {
  mockLaunch();
  registerIpcHandlers({ environment: "labs", badge: createBadgeService(), updater: createInactiveUpdater() });
  const { GetAnalyticsContext, UpdateRoutingStatus, RestartApplication } = DesktopIpcChannel;
  const status = { agentId: "me@shop.example", status: "offline", canChangeStatus: true };
  const { webContents: main } = mockMainWindow().window;
  const changelog = new WebContents();
  trustChangelogPage(changelog as never);

  // The application's address appears only in the path here, so a check that merely searched for
  // that text would let the page through.
  main.mainFrame.url = "https://evil.example/app://-/app/";
  expect(await ask(main, GetAnalyticsContext)).toBeUndefined();
  await ask(main, UpdateRoutingStatus, status);
  // The changelog page is trusted and gets answers below, but its report must not reach the tray.
  await ask(changelog, UpdateRoutingStatus, status);
  expect(tray.setTrayRoutingStatus).not.toHaveBeenCalled();

  // The same page is accepted once its address changes, so the sender has to be judged on each
  // request.
  main.mainFrame.url = "app://-/app/inbox";
  await ask(main, UpdateRoutingStatus, status);
  // Counts all three reports sent so far, of which only the last may arrive.
  expect(tray.setTrayRoutingStatus).toHaveBeenCalledExactlyOnceWith(status);
  expect(await ask(main, GetAnalyticsContext)).toMatchObject({ appVersion: "0.12.2-v.1796227019" });
  expect(await ask(changelog, GetAnalyticsContext)).toMatchObject({ deviceId: expect.any(String) });
  expect(await ask(main, RestartApplication)).toContain("No update available");
});
