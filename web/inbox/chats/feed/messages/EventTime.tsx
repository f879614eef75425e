import { getTimeWithSeconds } from "../event-renderer";

/** Works the time out only when a tooltip shows it. */
export const EventTime = ({ event }: { event: { created_at: string } }) => getTimeWithSeconds(event);
