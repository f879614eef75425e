/*
 * Connects the page to the desktop host in both directions. Calls on the bridge go through `ask`,
 * which turns a missing host or a failed request into null, and `send` drops the answer for
 * commands. Host events travel the other way: `forwardEvents` republishes them on the event bus,
 * except the refresh event, which refetches the account queries. Events flow only after
 * `initializeEventHandlers` has been called, and the bridge remembers that subscription so that it
 * isn't made twice.
 */
import {
  type DesktopEvents,
  DesktopIpcChannel,
  DesktopIpcEvent,
  type DesktopRequests,
} from "../../../desktop/contract";
import { singleton } from "../config/singleton";
import { AppEvent, eventBus } from "../events/event-bus";
import { FROM_OUTSIDE } from "../links/from-outside";
import { logError } from "../observability/log-error";
import { queryClient } from "../query/query-client.instance";

type Payload<Channel extends keyof DesktopRequests> = DesktopRequests[Channel]["payload"];
type ResponseBody<Channel extends keyof DesktopRequests> = DesktopRequests[Channel]["response"];

/** The cache key prefix of the signed-in account. */
const CURRENT_ACCOUNT = ["sso", "accounts", "me"];

/** Sends a request to the host. Resolves to null outside the desktop application, or if the host fails. */
async function ask<Channel extends keyof DesktopRequests>(
  channel: Channel,
  payload?: Payload<Channel>,
): Promise<ResponseBody<Channel> | null> {
  if (!globalThis.hostBridge) return null;
  try {
    // The `await` is needed: without it a rejected request would leave the function uncaught by
    // this `try`.
    return await globalThis.hostBridge.sendRequest(channel, payload);
  } catch (error) {
    console.warn(`IPC request failed for channel "${channel}":`, error);
    return null;
  }
}

async function send<Channel extends keyof DesktopRequests>(
  channel: Channel,
  payload?: Payload<Channel>,
): Promise<void> {
  // Awaiting without returning keeps the host's answer from callers, who can wait for a command to
  // finish but not learn whether it failed.
  await ask(channel, payload);
}

function listen<Channel extends keyof DesktopEvents>(
  channel: Channel,
  listener: (payload: DesktopEvents[Channel]) => void,
): () => void {
  if (globalThis.hostBridge) return globalThis.hostBridge.onEvent(channel, listener);
  // The warning appears when the returned function is called, not at the time of subscribing.
  return () => console.warn(`The host bridge is not available: there was no subscription to "${channel}"`);
}

async function refreshCurrentAccount(): Promise<void> {
  try {
    // Matches by key prefix, so longer keys that begin with these three parts are fetched again
    // too. Without `throwOnError` a failed fetch would be swallowed and the `catch` below would
    // log nothing.
    await queryClient().refetchQueries({ queryKey: CURRENT_ACCOUNT }, { throwOnError: true });
  } catch (error) {
    logError("[DesktopBridge] Query refresh failed:", error);
  }
}

/** Forwards host events to the page. Returns a function that unsubscribes. */
function forwardEvents(): () => void {
  const { DESKTOP, NAVIGATION } = AppEvent;
  const releases = [
    listen(DesktopIpcEvent.AutoAwayStatusChanged, ({ status }) =>
      eventBus().emit(DESKTOP.AUTO_AWAY_STATUS_CHANGED, { status }),
    ),
    listen(DesktopIpcEvent.NavigateTo, ({ path }) =>
      eventBus().emit(NAVIGATION.NAVIGATE, { path, state: FROM_OUTSIDE }),
    ),
    listen(DesktopIpcEvent.UpdateReadyToInstall, () => eventBus().emit(DESKTOP.UPDATE_READY_TO_INSTALL)),
    listen(DesktopIpcEvent.RefreshApplication, () => void refreshCurrentAccount()),
    listen(DesktopIpcEvent.SetRoutingStatusRequested, ({ status }) =>
      eventBus().emit(DESKTOP.SET_ROUTING_STATUS_REQUESTED, { status }),
    ),
    listen(DesktopIpcEvent.SetTicketAutoAssignmentRequested, ({ enabled }) =>
      eventBus().emit(DESKTOP.SET_TICKET_AUTO_ASSIGNMENT_REQUESTED, { enabled }),
    ),
  ];
  return () => {
    for (const release of releases) release();
  };
}

/** The page's interface to the desktop host. In a browser every call is a no-op, and no call ever throws. */
export function createDesktopBridge() {
  // Binds a channel and leaves the payload to the caller: `command(DesktopIpcChannel.UpdateBadge)`
  // gives a function that sends its argument on that channel.
  const command =
    <Channel extends keyof DesktopRequests>(channel: Channel) =>
    (payload: Payload<Channel>) =>
      send(channel, payload);
  // Non-null exactly while this bridge is subscribed to the host's events; it is then the function
  // that ends the subscription.
  let endEvents: (() => void) | null = null;

  return {
    // Looks for the host at each call, whereas `appEnv` below is read once, when the bridge is
    // created.
    isEnabled: () => globalThis.hostBridge !== undefined,
    appEnv: globalThis.hostBridge?.appEnv ?? "production",

    openBrowserWindow: command(DesktopIpcChannel.OpenBrowserWindow),
    changeTheme: command(DesktopIpcChannel.ChangeTheme),
    // Takes no parameter, so an argument such as a click event never reaches the host as a
    // payload.
    restartApplication: () => send(DesktopIpcChannel.RestartApplication),
    reportUpdateButtonShown: () => send(DesktopIpcChannel.ReportUpdateButtonShown),
    initializeAnalytics: command(DesktopIpcChannel.InitializeAnalytics),
    disableAnalytics: command(DesktopIpcChannel.DisableAnalytics),
    identifyErrorMonitoringUser: command(DesktopIpcChannel.IdentifyErrorMonitoringUser),
    updateBadge: command(DesktopIpcChannel.UpdateBadge),
    updateRoutingStatus: command(DesktopIpcChannel.UpdateRoutingStatus),
    updateTicketAutoAssignment: command(DesktopIpcChannel.UpdateTicketAutoAssignment),
    refreshApplication: () => send(DesktopIpcChannel.RefreshApplication),
    /** Brings the window to the front, as `window.focus()` does in a browser. */
    showWindow: () => send(DesktopIpcChannel.ShowWindow),

    // These three use `ask` because their answer matters; null means that there is no host or that
    // the request failed.
    getAnalyticsContext: () => ask(DesktopIpcChannel.GetAnalyticsContext),
    getUpdateStatus: () => ask(DesktopIpcChannel.GetUpdateStatus),
    getPendingUniversalLink: () => ask(DesktopIpcChannel.GetPendingUniversalLink),

    areEventHandlersInitialized: () => endEvents !== null,
    /** Returns a function that unsubscribes; null in a browser. */
    initializeEventHandlers(): (() => void) | null {
      if (!globalThis.hostBridge) return null;
      // A repeated call gets the existing function back; subscribing again would emit each host
      // event twice on the bus.
      if (endEvents) return endEvents;
      const release = forwardEvents();
      endEvents = () => {
        release();
        // Clearing this lets a later `initializeEventHandlers` subscribe afresh.
        endEvents = null;
      };
      return endEvents;
    },
  };
}

/**
 * Sharing one instance matters because the guard against double subscription is kept per bridge.
 */
export const desktopBridge = singleton(createDesktopBridge);
