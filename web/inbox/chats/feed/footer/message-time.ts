import { DateFormat, formatDate } from "@/foundation/format/date.format";
import { MS_PER_MINUTE } from "@/foundation/format/milliseconds";
import { formatRelativeTime } from "@/foundation/format/relative-time";

interface MessageTimeOptions {
  now: number;
  isCurrentThread: boolean;
  isLastGroup: boolean;
}

/** A message's time label: its age in the current thread, the clock time in earlier ones. */
export function getMessageTime(createdAt: string, { now, isCurrentThread, isLastGroup }: MessageTimeOptions): string {
  if (!isCurrentThread) return formatDate(createdAt, DateFormat.TimeOnlyShort);
  const time = Date.parse(createdAt);
  if (now - time < MS_PER_MINUTE) return isLastGroup ? "Now" : "1m";
  return formatRelativeTime(time, { short: true });
}
