import { create } from "zustand";

/** The filled form that is flashing because the agent clicked its card. */
export const useFeedHighlight = create<{ highlightedEventId?: string }>(() => ({}));

export const clearHighlight = () => useFeedHighlight.setState({ highlightedEventId: undefined });

/** Scrolls the feed to an event and flashes it. */
export function requestHighlight(eventId: string): void {
  document.querySelector(`[data-event-id="${CSS.escape(eventId)}"]`)?.scrollIntoView({ block: "center" });
  useFeedHighlight.setState({ highlightedEventId: eventId });
}
