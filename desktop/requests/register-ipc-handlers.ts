/*
 * Connects the requests that pages send over IPC to the services of the host. Requests go through
 * handle, which checks the sender before it calls the handler, whose result is the page's
 * response. The notice about an image target expects no response, so it is registered with
 * ipcMain.on and checks the sender itself. Reports for the tray must also come from the main page.
 */
import { type IpcMainInvokeEvent, ipcMain } from "electron";
import { desktopAnalytics, disableDesktopAnalytics, enableDesktopAnalytics } from "../analytics/desktop-analytics";
import { getAnalyticsContext } from "../analytics/event-context";
import { sendPendingEvents } from "../analytics/pending-events";
import { DesktopIpcChannel, type DesktopRequests, type HostEnvironment, IMAGE_TARGET_NOTICE } from "../contract";
import { errorMonitoring } from "../crashes/error-monitoring";
import { takePendingUniversalLink } from "../links/universal-links";
import type { BadgeService } from "../menus/badge";
import { setTrayRoutingStatus, setTrayTicketAutoAssignment } from "../menus/tray";
import { restartFromTopBar } from "../updater/restart-from-top-bar";
import type { Updater } from "../updater/updater.types";
import { setImageTarget } from "../window/context-menu";
import { setHostTheme } from "../window/host-theme";
import { openMainWindow } from "../window/main-window";
import { openExternal } from "../window/open-external";
import { isMainPage, isTrustedSender } from "../window/trusted-senders";

interface RequestServices {
  environment: HostEnvironment;
  badge: BadgeService;
  updater: Updater;
}

/**
 * Ties a handler's payload and response to its channel, so that a handler of the wrong shape fails
 * to compile. The payload comes first, which lets functions that need nothing else be passed
 * directly.
 */
type Handler<Channel extends keyof DesktopRequests> = (
  payload: DesktopRequests[Channel]["payload"],
  event: IpcMainInvokeEvent,
) => DesktopRequests[Channel]["response"] | Promise<DesktopRequests[Channel]["response"]>;

/** Handles requests from this application's pages and ignores all others. */
function handle<Channel extends keyof DesktopRequests>(channel: Channel, handler: Handler<Channel>): void {
  // Electron allows one handler per channel and throws on a second, so registration can't simply
  // be repeated.
  ipcMain.handle(channel, (event, payload: DesktopRequests[Channel]["payload"]) => {
    // A request that is ignored still resolves in the page, with undefined, and doesn't reject.
    if (isTrustedSender(event)) return handler(payload, event);
    console.warn(`Ignoring a request of another page: ${channel}`);
    return undefined;
  });
}

/**
 * The log lines built with this tell whether user properties came, but not what they contain.
 */
const withOrWithout = (properties: unknown) => `${properties ? "with" : "without"} user properties`;

function registerWindowHandlers(badge: BadgeService): void {
  handle(DesktopIpcChannel.ChangeTheme, setHostTheme);
  // The method is passed without its object, so updateBadge can't rely on `this`.
  handle(DesktopIpcChannel.UpdateBadge, badge.updateBadge);
  // Reloads the page that asked, which need not be the main window.
  handle(DesktopIpcChannel.RefreshApplication, (_, { sender }) => sender.reload());
  handle(DesktopIpcChannel.ShowWindow, openMainWindow);
  ipcMain.on(IMAGE_TARGET_NOTICE, (event, target) => {
    if (isTrustedSender(event)) setImageTarget(target);
  });
}

/** Call before the main window loads, since its page sends requests during start-up. */
export function registerIpcHandlers({ environment, badge, updater }: RequestServices): void {
  registerWindowHandlers(badge);
  handle(DesktopIpcChannel.OpenBrowserWindow, openExternal);
  handle(DesktopIpcChannel.RestartApplication, restartFromTopBar);
  handle(DesktopIpcChannel.ReportUpdateButtonShown, () => {
    desktopAnalytics.plan.updateAvailableShown({ source: "top_bar" });
  });
  handle(DesktopIpcChannel.InitializeAnalytics, async (options) => {
    console.info("Initializing desktop analytics", withOrWithout(options.userProperties));
    // Pending events are sent only after analytics has been enabled. If enabling fails, they
    // aren't sent, and the page's request rejects.
    await enableDesktopAnalytics(environment, options);
    await sendPendingEvents();
  });
  handle(DesktopIpcChannel.DisableAnalytics, disableDesktopAnalytics);
  handle(DesktopIpcChannel.IdentifyErrorMonitoringUser, ({ user }) => {
    console.info("Identifying the error monitoring user", withOrWithout(user));
    errorMonitoring.setUser(user);
  });
  handle(DesktopIpcChannel.GetUpdateStatus, () => {
    const status = updater.getStatus();
    console.info("Getting update status:", status);
    return status;
  });
  handle(DesktopIpcChannel.GetAnalyticsContext, getAnalyticsContext);
  handle(DesktopIpcChannel.GetPendingUniversalLink, takePendingUniversalLink);
  handle(DesktopIpcChannel.UpdateRoutingStatus, (status, event) => {
    // handle also admits other pages of the application, such as the changelog. Their reports are
    // dropped here without a warning, so that they can't change what the tray shows.
    if (isMainPage(event)) setTrayRoutingStatus(status);
  });
  handle(DesktopIpcChannel.UpdateTicketAutoAssignment, (assignment, event) => {
    if (isMainPage(event)) setTrayTicketAutoAssignment(assignment);
  });
}
