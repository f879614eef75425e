/*
 * Formats a timestamp as relative text and renders again every 30 seconds to keep that text
 * current.
 */
import { useReducer } from "react";
import { formatLastActivityDate } from "@/foundation/format/format-last-activity-date";
import { useInterval } from "@/foundation/react/use-interval";

type Timestamp = Parameters<typeof formatLastActivityDate>[0];

const REFRESH = 30_000;

/** How long ago something was, kept current while it is shown. */
export function useRelativeTimestamp(timestamp: Timestamp | null | undefined) {
  const [, refresh] = useReducer((count: number) => count + 1, 0);
  // Tested against null and undefined rather than for truthiness, so a timestamp of 0 is still
  // formatted.
  const hasTimestamp = timestamp !== null && timestamp !== undefined;
  useInterval(refresh, hasTimestamp ? REFRESH : null);
  return hasTimestamp ? formatLastActivityDate(timestamp) : undefined;
}
