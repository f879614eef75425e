import { formatDuration } from "@/foundation/format/format-duration";
import { useGlobalTimer } from "@/foundation/react/use-global-timer";

/** The time between two ISO times. Without `to` it keeps counting. */
export function TimeSpent({ from, to }: { from: string; to?: string }) {
  return useGlobalTimer(
    // A server clock that runs ahead would give a negative time.
    (now) => formatDuration(Math.max(0, Math.floor((Date.parse(to ?? now) - Date.parse(from)) / 1000)), ""),
    to ? null : 1000,
  );
}
