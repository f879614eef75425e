import { useEffect, useState } from "react";
import { agentChatRtm } from "./agent-chat-rtm.instance";
import { RtmStatus, RtmStatusEvent } from "./rtm-status-service";

/** The health of the chat connection. Problems are reported with a delay, so short outages go unnoticed. */
export function useRtmStatus(): RtmStatus {
  const [status, setStatus] = useState(() => agentChatRtm().getStatusService().getStatus());
  useEffect(() => {
    const service = agentChatRtm().getStatusService();
    setStatus(service.getStatus());
    return service.on(RtmStatusEvent.StatusChanged, setStatus);
  }, []);
  return status;
}

/** Whether features that need a live chat session may be used. */
export function useRtmAvailable(): boolean {
  return useRtmStatus() === RtmStatus.HEALTHY;
}
