/*
 * Adapts a system message to a thread event: the date supplies both timestamps, through
 * useEventTime and longDateTimeLabel, and the other props are passed on unchanged.
 */
import { SystemMessage, type SystemMessageProps } from "@/conversation/SystemMessage";
import { longDateTimeLabel } from "@/foundation/format/date.dynamic-format";
import { useEventTime } from "../EventTime";

interface TicketSystemLineProps extends Omit<SystemMessageProps, "timestamp" | "timestampWithSeconds"> {
  event: { date: string };
}

export function TicketSystemLine({ event: { date }, ...message }: TicketSystemLineProps) {
  return <SystemMessage {...message} timestamp={useEventTime(date)} timestampWithSeconds={longDateTimeLabel(date)} />;
}
