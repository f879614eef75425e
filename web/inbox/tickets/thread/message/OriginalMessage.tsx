/*
 * Fetches the requester's e-mail in its original form and hands it to a frame, with a loader until
 * the frame has loaded. The parent owns the loading state: it hears of success through `onLoad`
 * and of failure through `onFail`, and answers with `isLoaded`.
 */
import { useQuery } from "@tanstack/react-query";
import { useEffect, useEffectEvent } from "react";
import { Loader } from "@/design-system/loader/Loader";
import { showToast } from "@/design-system/toast/toasts";
import { MS_PER_DAY } from "@/foundation/format/milliseconds";
import { unwrap } from "@/foundation/http/api-client";
import { FRESHNESS } from "@/foundation/query/freshness";
import { TicketSource } from "@/services/fernholt/fernholt-api.types";
import { ticketsClient } from "@/services/fernholt/tickets/tickets.instance";
import { ticketKeys } from "@/services/fernholt/tickets/tickets.keys";
import type { Ticket, TicketEvent } from "@/services/fernholt/tickets/tickets.types";
import { OriginalMessageFrame } from "./OriginalMessageFrame";
import styles from "./TicketMessage.module.css";

/** How long the service keeps an e-mail's source. */
const RETENTION = 90 * MS_PER_DAY;

/** Whether the requester's message can be shown as it arrived. */
export const hasOriginal = ({ source }: Pick<Ticket, "source">, { date }: TicketEvent): boolean =>
  source.detailedSource === TicketSource.Email && Date.now() - Date.parse(date) < RETENTION;

interface OriginalMessageProps {
  ticketID: string;
  eventId: string;
  /**
   * True once the frame has loaded, which is later than the arrival of the data. Until then the
   * frame and the loader are both in the page.
   */
  isLoaded: boolean;
  onLoad: () => void;
  onFail: () => void;
}

/** The requester's e-mail as it arrived. */
export function OriginalMessage({ ticketID, eventId, isLoaded, onLoad, onFail }: OriginalMessageProps) {
  const { data, isError, isFetching } = useQuery({
    queryKey: ticketKeys.getOriginalMessage(ticketID, eventId),
    ...FRESHNESS.fixed,
    queryFn: () => unwrap(ticketsClient().getOriginalMessage(ticketID, eventId)),
  });
  // A request under way doesn't count as failed, so a new try isn't ended by the error of the last
  // one.
  const hasFailed = isError && !isFetching && !data;
  // An effect event sees the latest `onFail` without being a dependency. The parent passes a new
  // function at each render, which would otherwise repeat the toast.
  const reportFailure = useEffectEvent(() => {
    showToast({ kind: "error", content: "Failed to load original message" });
    onFail();
  });
  useEffect(() => {
    if (hasFailed) reportFailure();
  }, [hasFailed]);

  return (
    <div className={styles.original} aria-busy={!isLoaded}>
      {data && <OriginalMessageFrame html={data.html} onLoad={onLoad} />}
      {!isLoaded && <Loader size="md" className={styles.loader} />}
    </div>
  );
}
