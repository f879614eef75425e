/*
 * Turns a chat's flat list of events into the groups that a timeline shows. `buildTimeline` walks
 * the events once, in the order given, and decides for each whether it is shown and whether it
 * continues the last group. `appendToTimeline` then adds it there, folding nearby images into one
 * grid. The two rules are passed in, so a caller can replace or omit either, and the input events
 * are never modified.
 */
import type { WidgetEvent } from "./records.types";

export const TimelineEventTypes = new Set([
  "boosters",
  "carousel",
  "product_cards",
  "emoji",
  "form",
  "image_preview",
  "message",
  "rich_message",
  "sticker",
  "system_message",
  "url_preview",
  "email_prompt",
  "message_draft",
]);

const STANDALONE_TYPES = new Set(["boosters", "carousel", "product_cards"]);
const FORM_TYPES_AROUND_A_CHAT = new Set(["prechat", "postchat", "ticket", "offline"]);
/**
 * Milliseconds, like the event timestamps: ten seconds for images, and five minutes for the group
 * window below.
 */
const IMAGE_GRID_WINDOW = 10_000;
const GROUP_WINDOW = 5 * 60_000;

export interface EventEntry {
  id: string;
  type: "event";
  event: WidgetEvent;
}

export interface MediaGridEntry {
  /** The id of the latest image. */
  id: string;
  type: "media_grid";
  items: EventEntry[];
}

export type TimelineEntry = EventEntry | MediaGridEntry;
/** Consecutive entries of one author. */
export type TimelineGroup = TimelineEntry[];

export interface TimelineRules {
  shouldAddToTimeline: (event: WidgetEvent) => boolean;
  shouldCreateNewGroup: (event: WidgetEvent, previous: WidgetEvent | undefined) => boolean;
}

export const isFormEvent = ({ type }: WidgetEvent): boolean => type === "form" || type === "email_prompt";

/** An inline form is sent during the conversation; the others stand before or after it. */
export const isInlineFormType = (formType: string | undefined) => !FORM_TYPES_AROUND_A_CHAT.has(formType ?? "");

/**
 * A form without a `formType` counts as inline, so it doesn't stand alone.
 */
export function isStandaloneTimelineEvent({ type, properties }: WidgetEvent): boolean {
  return STANDALONE_TYPES.has(type) || (type === "form" && !isInlineFormType(properties.formType));
}

export function shouldAddToTimeline({ type, properties }: WidgetEvent): boolean {
  return TimelineEventTypes.has(type) && !(properties.welcomeMessage && !properties.text);
}

function shouldCreateNewGroup(event: WidgetEvent, previous: WidgetEvent | undefined): boolean {
  if (isStandaloneTimelineEvent(event)) return true;
  // Only the step from seen to unseen splits. After a seen message, the first unseen one starts a
  // group, and the next joins it because its predecessor is unseen too. The customer's own
  // messages never cause this split.
  return !!previous && (isStandaloneTimelineEvent(previous) || (!event.own && !event.seen && previous.seen));
}

export const timelineRules: TimelineRules = { shouldAddToTimeline, shouldCreateNewGroup };

/** The event of an entry; of a grid, its latest image. */
export function getEntryEvent(entry: TimelineEntry): WidgetEvent {
  // The cast holds because a grid is only created from an existing image plus a new one, so
  // `items` is never empty.
  return entry.type === "event" ? entry.event : (entry.items.at(-1) as EventEntry).event;
}

/** An image joins the same author's earlier images across other entries, as long as all are close in time. */
export function appendToTimeline(entries: TimelineEntry[], event: WidgetEvent): TimelineEntry[] {
  const entry: EventEntry = { id: event.id, type: "event", event };
  if (event.type !== "image_preview") return [...entries, entry];

  // Searches from the newest entry backwards. Another kind of entry is skipped, but one by another
  // author or outside the window ends the search.
  for (const [index, earlier] of [...entries.entries()].reverse()) {
    const { type, author, timestamp } = getEntryEvent(earlier);
    if (author !== event.author || Math.abs(event.timestamp - timestamp) > IMAGE_GRID_WINDOW) break;
    if (type !== "image_preview") continue;
    const items = earlier.type === "media_grid" ? earlier.items : [earlier];
    // The grid keeps the place of the earlier entry but takes the new image's id. Image 1, message
    // m, image 2 gives grid "2" with both images, then m.
    return entries.with(index, { id: event.id, type: "media_grid", items: [...items, entry] });
  }
  return [...entries, entry];
}

/**
 * The gap must be under five minutes, and the local day must match: 23:59 and 00:01 fall into
 * separate groups.
 */
function continuesGroup(event: WidgetEvent, previous: WidgetEvent): boolean {
  return (
    event.author === previous.author &&
    event.type !== "system_message" &&
    previous.type !== "system_message" &&
    event.timestamp - previous.timestamp < GROUP_WINDOW &&
    new Date(event.timestamp).getDate() === new Date(previous.timestamp).getDate()
  );
}

export function buildTimeline(events: WidgetEvent[], rules: Partial<TimelineRules>): TimelineGroup[] {
  const groups: TimelineGroup[] = [];
  let previous: WidgetEvent | undefined;
  for (const event of events) {
    // Only an explicit false hides an event, so without this rule everything is shown. A skipped
    // event doesn't become `previous`, and its neighbours can still share a group.
    if (rules.shouldAddToTimeline?.(event) === false) continue;
    const joins = previous && continuesGroup(event, previous) && !rules.shouldCreateNewGroup?.(event, previous);
    // A joining event takes the last group off the list and puts it back extended; any other
    // starts from an empty one.
    groups.push(appendToTimeline((joins && groups.pop()) || [], event));
    previous = event;
  }
  return groups;
}
