import { ConnectionStatus, ConnectivityEvent, connectivityMonitor } from "./connectivity-monitor";
import type { JsonSocket } from "./json-socket";
import { ReadyState } from "./reconnecting-socket";

/**
 * Helps a socket over losses of the network: a closed one needn't wait for its back-off once a lasting loss is over,
 * and a quiet open one is asked for the sign of life that it has to give then.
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
