import type { WidgetEvent } from "../../store/records.types";
import { getEntryEvent, isFormEvent, type TimelineEntry, type TimelineGroup } from "../../store/timeline";
import type { RadiusType } from "../../text/WidgetMessageBubble";

export interface ListRow {
  /** The id of the row's first event, which a growing image grid keeps. */
  key: string;
  entry: TimelineEntry;
  /** Of a grid, its latest image. */
  event: WidgetEvent;
  radiusType: RadiusType;
  startsDay: boolean;
}

export const isSystemMessage = ({ type }: WidgetEvent) => type === "system_message";
export const isSameDay = (first: number, second: number) =>
  new Date(first).toDateString() === new Date(second).toDateString();

/**
 * Lays the groups out as one flat list. Groups merge when their messages are seen, and a row that moved to another
 * parent would lose what it holds: a half-filled form, a running typewriter, an open picker.
 */
export function toListRows(groups: TimelineGroup[], now = Date.now()): ListRow[] {
  // A chat that started today needs no date above it.
  let previousTime = now;
  return groups.flatMap((group) =>
    group.map((entry, index) => {
      const event = getEntryEvent(entry);
      const [joinsAbove, joinsBelow] = [group[index - 1], group[index + 1]].map(
        (neighbour) => neighbour && !isFormEvent(getEntryEvent(neighbour)),
      );
      const startsDay = !isSameDay(event.timestamp, previousTime);
      previousTime = event.timestamp;
      const radiusType = joinsAbove ? (joinsBelow ? "middle" : "last") : joinsBelow ? "first" : "single";
      const key = entry.type === "media_grid" ? (entry.items[0]?.id ?? entry.id) : entry.id;
      return { key, entry, event, radiusType, startsDay };
    }),
  );
}
