import { useEffect, useState } from "react";
import { agentChatRtm } from "./agent-chat-rtm.instance";
import { RtmStatus, RtmStatusEvent } from "./rtm-status-service";

/** The health of the chat connection. Problems are reported with a delay, so short outages go unnoticed. */
export function useRtmStatus(): RtmStatus {
  const [status, setStatus] = useState(() => agentChatRtm().getStatusService().getAnnouncedStatus());
  useEffect(() => {
    const service = agentChatRtm().getStatusService();
    setStatus(service.getAnnouncedStatus());
    return service.on(RtmStatusEvent.StatusChanged, setStatus);
  }, []);
  return status;
}

/** Whether features that need a live chat session may be used. */
export function useRtmAvailable(): boolean {
  return useRtmStatus() === RtmStatus.HEALTHY;
}

/** Whether the chat connection is in trouble. While a page is still opening its first one, what is sent waits for it. */
export function useIsRtmInTrouble(): boolean {
  const status = useRtmStatus();
  return status === RtmStatus.CLOSED || status === RtmStatus.STRUGGLING;
}
