/*
 * Merges the browser's online flag with what the page's own requests show into one connection
 * status, and derives a second one that reports outages late. Browser events, tab visibility and
 * bus events go through `setNetwork` and `setInternet`, which ignore repeated values and otherwise
 * emit an event and recompute the merged status in `updateConnection`. Signs of an outage also
 * schedule a probe, which repeats until the health check is reachable or another sign of recovery
 * cancels it. All state lives in the closure of `createConnectivityMonitor`.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { createEmitter, type Emitter } from "@/foundation/events/emitter";
import { AppEvent, eventBus } from "@/foundation/events/event-bus";
import { checkReachability, ReachabilityResult } from "@/foundation/http/reachability";

const PROBE_PATH = "/app/healthcheck.txt";
const PROBE_TIMEOUT = 5000;
/**
 * Applies before the first probe and again after each failed one. It is 500 ms shorter than the
 * announcement delay, so an outage that the first probe ends within that time is never announced
 * as offline.
 */
const PROBE_DELAY = 1500;
const OFFLINE_ANNOUNCEMENT_DELAY = 2000;

/** The status reported by the browser. */
const NetworkStatus = { Online: "online", Offline: "offline" } as const;
type NetworkStatus = (typeof NetworkStatus)[keyof typeof NetworkStatus];

/** The status inferred from the page's own requests. */
const InternetStatus = { Connected: "connected", Disconnected: "disconnected" } as const;
type InternetStatus = (typeof InternetStatus)[keyof typeof InternetStatus];

/** The network and internet statuses combined. */
export const ConnectionStatus = { Online: "online", Offline: "offline" } as const;
export type ConnectionStatus = (typeof ConnectionStatus)[keyof typeof ConnectionStatus];

export const ConnectivityEvent = {
  NetworkStatusChanged: "networkStatusChanged",
  InternetStatusChanged: "internetStatusChanged",
  ConnectionStatusChanged: "connectionStatusChanged",
  ThrottledConnectionStatusChanged: "throttledConnectionStatusChanged",
} as const;

interface ConnectivityEvents {
  [ConnectivityEvent.NetworkStatusChanged]: NetworkStatus;
  [ConnectivityEvent.InternetStatusChanged]: InternetStatus;
  [ConnectivityEvent.ConnectionStatusChanged]: ConnectionStatus;
  [ConnectivityEvent.ThrottledConnectionStatusChanged]: ConnectionStatus;
}

export interface ConnectivityMonitor extends Pick<Emitter<ConnectivityEvents>, "on" | "off"> {
  getNetworkStatus: () => NetworkStatus;
  getInternetStatus: () => InternetStatus;
  getConnectionStatus: () => ConnectionStatus;
  /** Turns offline only after a sustained outage, so that short ones don't disturb the user. */
  getThrottledConnectionStatus: () => ConnectionStatus;
  /**
   * Tells the immediate status, not the throttled one.
   */
  isOnline: () => boolean;
  isOffline: () => boolean;
  destroy: () => void;
}

function getProbeUrl(): URL {
  // The path starts with a slash, so it replaces any path of the base URL and keeps just its
  // origin.
  return new URL(PROBE_PATH, globalThis.hostBridge ? getConfig().web.zideVaz : location.origin);
}

export function createConnectivityMonitor(): ConnectivityMonitor {
  const { CONNECTION_ERROR, CONNECTION_RECOVERED } = AppEvent.CONNECTIVITY;
  const emitter = createEmitter<ConnectivityEvents>();

  let network: NetworkStatus = navigator.onLine ? NetworkStatus.Online : NetworkStatus.Offline;
  let internet: InternetStatus = navigator.onLine ? InternetStatus.Connected : InternetStatus.Disconnected;
  let connection: ConnectionStatus = navigator.onLine ? ConnectionStatus.Online : ConnectionStatus.Offline;
  // A page that starts offline reports this at once, without the announcement delay.
  let throttledConnection = connection;
  // Stays set both while the timer waits and while the request runs. It is an object so that a
  // finished probe can tell by identity whether it is still the current one.
  let pendingProbe: { timer: ReturnType<typeof setTimeout> } | null = null;
  let announcement: ReturnType<typeof setTimeout> | undefined;

  function announce(status: ConnectionStatus): void {
    // Set before the event, so that a listener that calls the getter sees the same value.
    throttledConnection = status;
    emitter.emit(ConnectivityEvent.ThrottledConnectionStatusChanged, status);
  }

  function updateConnection(): void {
    const isOnline = network === NetworkStatus.Online && internet === InternetStatus.Connected;
    const status = isOnline ? ConnectionStatus.Online : ConnectionStatus.Offline;
    // Without this return, each further sign of the same outage would restart the countdown to its
    // announcement.
    if (status === connection) return;
    connection = status;
    clearTimeout(announcement);
    emitter.emit(ConnectivityEvent.ConnectionStatusChanged, status);
    // Recovery is announced at once, even if the outage never was, so listeners can get "online"
    // twice in a row.
    if (isOnline) announce(status);
    else announcement = setTimeout(() => announce(status), OFFLINE_ANNOUNCEMENT_DELAY);
  }

  function setNetwork(status: NetworkStatus): void {
    if (status === network) return;
    network = status;
    emitter.emit(ConnectivityEvent.NetworkStatusChanged, status);
    updateConnection();
  }

  function setInternet(status: InternetStatus): void {
    if (status === internet) return;
    // Also makes a probe that is already running count for nothing, so that its late failure can't
    // undo this status.
    if (status === InternetStatus.Connected) cancelProbe();
    internet = status;
    emitter.emit(ConnectivityEvent.InternetStatusChanged, status);
    updateConnection();
  }

  // Clearing the timer can't stop a request under way; resetting `pendingProbe` is what makes its
  // result be ignored.
  function cancelProbe(): void {
    clearTimeout(pendingProbe?.timer);
    pendingProbe = null;
  }

  function scheduleProbe(): void {
    if (pendingProbe) return;
    const probe = {
      timer: setTimeout(async () => {
        const result = await checkReachability(getProbeUrl(), PROBE_TIMEOUT);
        // Other requests may have determined the status meanwhile.
        if (pendingProbe !== probe) return;
        // Has to be reset before `scheduleProbe` below, which would otherwise return early and end
        // the series of probes.
        pendingProbe = null;
        if (result === ReachabilityResult.REACHABLE) {
          // A reachable server outweighs the browser's flag, which may still say offline.
          setNetwork(NetworkStatus.Online);
          setInternet(InternetStatus.Connected);
        } else {
          setInternet(InternetStatus.Disconnected);
          scheduleProbe();
        }
      }, PROBE_DELAY),
    };
    pendingProbe = probe;
  }

  function handleBrowserOnline(): void {
    // Ends the outage only if the internet status is still connected. After an `offline` event it
    // isn't, and the probe has to confirm the connection first.
    setNetwork(NetworkStatus.Online);
    scheduleProbe();
  }

  function handleBrowserOffline(): void {
    setNetwork(NetworkStatus.Offline);
    setInternet(InternetStatus.Disconnected);
    scheduleProbe();
  }

  function handleVisibilityChange(): void {
    if (document.visibilityState !== "visible") return;
    setNetwork(navigator.onLine ? NetworkStatus.Online : NetworkStatus.Offline);
    // The browser can be wrong, and then nothing else would ever end the offline status.
    if (network === NetworkStatus.Offline) scheduleProbe();
  }

  function handleConnectionError(): void {
    setInternet(InternetStatus.Disconnected);
    scheduleProbe();
  }

  function handleConnectionRecovered(): void {
    // While online there is nothing to restore, and a probe that is already scheduled still runs.
    if (connection === ConnectionStatus.Online) return;
    // A working connection proves the network too. Setting the internet status alone would leave
    // the merged one offline if the browser is wrong.
    setNetwork(NetworkStatus.Online);
    setInternet(InternetStatus.Connected);
  }

  window.addEventListener("online", handleBrowserOnline);
  window.addEventListener("offline", handleBrowserOffline);
  document.addEventListener("visibilitychange", handleVisibilityChange);
  eventBus().on(CONNECTION_ERROR, handleConnectionError);
  eventBus().on(CONNECTION_RECOVERED, handleConnectionRecovered);
  // A browser that is wrong from the start may never send an `online` event, so the monitor checks
  // for itself.
  if (connection === ConnectionStatus.Offline) scheduleProbe();

  return {
    getNetworkStatus: () => network,
    getInternetStatus: () => internet,
    getConnectionStatus: () => connection,
    getThrottledConnectionStatus: () => throttledConnection,
    isOnline: () => connection === ConnectionStatus.Online,
    isOffline: () => connection === ConnectionStatus.Offline,
    on: emitter.on,
    off: emitter.off,
    destroy() {
      window.removeEventListener("online", handleBrowserOnline);
      window.removeEventListener("offline", handleBrowserOffline);
      document.removeEventListener("visibilitychange", handleVisibilityChange);
      eventBus().off(CONNECTION_ERROR, handleConnectionError);
      eventBus().off(CONNECTION_RECOVERED, handleConnectionRecovered);
      // Keeps a probe that is still running from scheduling another one after the end.
      cancelProbe();
      clearTimeout(announcement);
      emitter.clear();
    },
  };
}

/** Whether the page can reach its services. */
export const connectivityMonitor = singleton(createConnectivityMonitor);
