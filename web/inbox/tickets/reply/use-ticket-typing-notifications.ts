import { useEffect, useMemo, useRef } from "react";
import { useLatest } from "@/foundation/react/use-latest";
import { fernholtRtm } from "@/services/realtime/fernholt-rtm.instance";

interface TypingOptions {
  ticketID?: string;
  isPrivate: boolean;
  isEmpty: boolean;
}

/** Shows the other agents on the ticket that this one is writing a reply. Notes are written unnoticed. */
export function useTicketTypingNotifications({ ticketID, isPrivate, isEmpty }: TypingOptions) {
  const latest = useLatest({ isPrivate, isEmpty });
  const isFocused = useRef(false);

  const typing = useMemo(() => {
    let isOutstanding = false;

    function notify(change: "start" | "stop"): void {
      if (!ticketID) return;
      isOutstanding = change === "start";
      try {
        fernholtRtm().notify(ticketID, isOutstanding ? "ticketTypingStart" : "ticketTypingStop");
      } catch (error) {
        // Expected while the socket connects.
        console.warn(`Failed to notify ticket typing ${change}:`, error);
      }
    }

    return {
      follow(isTyping: boolean): void {
        if (isTyping !== isOutstanding) notify(isTyping ? "start" : "stop");
      },
      /** A notice is lost while the socket is down, and ends with its connection. */
      repeat(): void {
        if (isOutstanding) notify("start");
      },
      handleTypingFocus(): void {
        isFocused.current = true;
        if (!latest.current.isPrivate && !latest.current.isEmpty) notify("start");
      },
      handleTypingBlur(): void {
        isFocused.current = false;
        if (!latest.current.isPrivate) notify("stop");
      },
    };
  }, [ticketID, latest]);

  useEffect(() => typing.follow(isFocused.current && !isPrivate && !isEmpty), [typing, isPrivate, isEmpty]);
  useEffect(() => {
    fernholtRtm().on("ready", typing.repeat);
    return () => {
      fernholtRtm().off("ready", typing.repeat);
      typing.follow(false);
    };
  }, [typing]);

  return typing;
}
