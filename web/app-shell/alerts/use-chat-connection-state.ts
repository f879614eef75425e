import { useEffect, useState } from "react";
import { agentChatRtm } from "@/services/realtime/agent-chat-rtm.instance";
import { RtmStatus, RtmStatusEvent, type RtmStatusService } from "@/services/realtime/rtm-status-service";

export type ChatConnectionState = "none" | "healthy" | "struggling" | "struggling_long" | "closed";

const RESTORED_DURATION = 4000;
const LONG_TROUBLE_DELAY = 15_000;

/**
 * Derives what to show from the announced statuses alone: the current status is "closed" at every start, which is no
 * trouble. Returns a function that stops.
 */
export function followChatConnection(
  service: Pick<RtmStatusService, "on">,
  show: (state: ChatConnectionState) => void,
): () => void {
  let isInTrouble = false;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let longTroubleAt = 0;

  const unsubscribe = service.on(RtmStatusEvent.StatusChanged, (status) => {
    if (status === RtmStatus.NOT_INITIALIZED) {
      clearTimeout(timer);
      isInTrouble = false;
      show("none");
      return;
    }
    if (status === RtmStatus.HEALTHY && !isInTrouble) return;
    // Every failed attempt announces the trouble again, which must not take "Reconnect" away.
    if (!isInTrouble) longTroubleAt = Date.now() + LONG_TROUBLE_DELAY;
    isInTrouble = status !== RtmStatus.HEALTHY;
    clearTimeout(timer);
    const isLong = isInTrouble && Date.now() >= longTroubleAt;
    show(isLong ? "struggling_long" : status);
    timer = isInTrouble
      ? setTimeout(() => show("struggling_long"), longTroubleAt - Date.now())
      : setTimeout(() => show("none"), RESTORED_DURATION);
  });
  return () => {
    unsubscribe();
    clearTimeout(timer);
  };
}

export function useChatConnectionState() {
  const [state, setState] = useState<ChatConnectionState>("none");
  const [isReconnecting, setIsReconnecting] = useState(false);
  useEffect(() => followChatConnection(agentChatRtm().getStatusService(), setState), []);
  useEffect(() => agentChatRtm().getStatusService().on(RtmStatusEvent.ReconnectingChanged, setIsReconnecting), []);
  return { state, isReconnecting };
}
