/*
 * Decides whether a message's original e-mail can be offered, and loads it once the user asks for
 * it. toggleOriginal sets the wish, which enables the query if the message qualifies. A failed
 * request shows a toast and takes the wish back.
 */
import { useQuery } from "@tanstack/react-query";
import { useEffect, useState } from "react";
import { showToast } from "@/design-system/toast/toasts";
import { MS_PER_DAY } from "@/foundation/format/milliseconds";
import { unwrap } from "@/foundation/http/api-client";
import { FRESHNESS } from "@/foundation/query/freshness";
import { track } from "@/services/analytics/analytics.instance";
import { TicketSource } from "@/services/fernholt/fernholt-api.types";
import { ticketsClient } from "@/services/fernholt/tickets/tickets.instance";
import { ticketKeys } from "@/services/fernholt/tickets/tickets.keys";

/** How long the service keeps an e-mail's source. */
const RETENTION = 90 * MS_PER_DAY;

interface OriginalMessageOptions {
  ticketId: string;
  eventId: string;
  eventDate: string;
  detailedSource: TicketSource;
  isRequesterMessage: boolean;
}

/** The requester's e-mail as it arrived, loaded on demand. */
export function useOriginalMessage(options: OriginalMessageOptions) {
  const { ticketId, eventId, eventDate, detailedSource, isRequesterMessage } = options;
  const [isShown, setIsShown] = useState(false);
  const [isIframeLoaded, setIsIframeLoaded] = useState(false);
  // The limit is exclusive, and a date that can't be parsed gives NaN, which fails the comparison,
  // so the original isn't offered.
  const canShowOriginalMessage =
    isRequesterMessage && detailedSource === TicketSource.Email && Date.now() - Date.parse(eventDate) < RETENTION;
  // Hides the original if the message stops qualifying while it is shown.
  const isShowingOriginal = isShown && canShowOriginalMessage;
  const { data, isError, isFetching } = useQuery({
    queryKey: ticketKeys.getOriginalMessage(ticketId, eventId),
    ...FRESHNESS.fixed,
    queryFn: () => unwrap(ticketsClient().getOriginalMessage(ticketId, eventId)),
    enabled: isShowingOriginal,
  });

  // Counts as a failure only when no request is running and there is no data to show.
  const hasFailed = isShowingOriginal && isError && !isFetching && !data;
  useEffect(() => {
    if (!hasFailed) return;
    showToast({ kind: "error", content: "Failed to load original message" });
    // Makes hasFailed false again, so one failure gives one toast.
    setIsShown(false);
  }, [hasFailed]);

  return {
    canShowOriginalMessage,
    isShowingOriginal,
    isIframeLoaded,
    originalMessageData: data,
    // The load flag starts over, so the next time the iframe loads is counted anew.
    toggleOriginal() {
      setIsShown(!isShown);
      setIsIframeLoaded(false);
    },
    onIframeLoad() {
      // Repeated loads of the iframe between two toggles are tracked once.
      if (!isIframeLoaded) track().ticketShowOriginal();
      setIsIframeLoaded(true);
    },
  };
}
