import { getTimeWithSeconds } from "../event-renderer";

/** Formats the time lazily, only when a tooltip shows it. */
export const EventTime = ({ event }: { event: { created_at: string } }) => getTimeWithSeconds(event);
