/*
 * Exposes the connectivity monitor's two statuses to React as one live value. Each has its own
 * event and store subscription, so a change in either re-renders the component.
 */
import { useSyncExternalStore } from "react";
import { ConnectionStatus, ConnectivityEvent, connectivityMonitor } from "./connectivity-monitor";

export interface ConnectivityStatus {
  connectionStatus: ConnectionStatus;
  /** Ignores short outages. */
  throttledConnectionStatus: ConnectionStatus;
}

/**
 * Defined outside the hook because React resubscribes whenever this function's identity changes.
 */
const subscribe = (onChange: () => void) =>
  connectivityMonitor().on(ConnectivityEvent.ConnectionStatusChanged, onChange);

const subscribeToThrottled = (onChange: () => void) =>
  connectivityMonitor().on(ConnectivityEvent.ThrottledConnectionStatusChanged, onChange);

/**
 * React uses this snapshot on the server and during hydration.
 */
const whileBuilding = () => ConnectionStatus.Online;

export function useConnectivityStatus(): ConnectivityStatus {
  const connectionStatus = useSyncExternalStore(
    subscribe,
    () => connectivityMonitor().getConnectionStatus(),
    whileBuilding,
  );
  const throttledConnectionStatus = useSyncExternalStore(
    subscribeToThrottled,
    () => connectivityMonitor().getThrottledConnectionStatus(),
    whileBuilding,
  );
  return { connectionStatus, throttledConnectionStatus };
}
