import { ConnectionStatus, ConnectivityEvent, connectivityMonitor } from "./connectivity-monitor";
import type { JsonSocket } from "./json-socket";
import { ReadyState } from "./reconnecting-socket";

/**
 * Ties a socket to network changes: when an outage ends, a closed socket skips its back-off and an idle open one is
 * probed for liveness.
 */
export function followConnectivity(
  socket: Pick<JsonSocket, "getReadyState" | "connect">,
  sendLivenessProbe: () => void,
): () => void {
  let wasLost = false;
  return connectivityMonitor().on(ConnectivityEvent.ThrottledConnectionStatusChanged, (status) => {
    const isBack = wasLost && status === ConnectionStatus.Online;
    wasLost = status === ConnectionStatus.Offline;
    if (wasLost) return;
    const isClosed = socket.getReadyState() === ReadyState.CLOSED;
    if (!isClosed) sendLivenessProbe();
    else if (isBack) socket.connect();
  });
}
