/**
 * Everything that the services know about one business. Each area adds its fields in its `*.state.ts` module.
 * A reset replaces the workspace as a whole.
 */
export interface Workspace {
  /** The options that this workspace was created with. */
  options: SampleOptions;
}

export interface SampleOptions {
  /** The number of open chats of the main agent, in place of the usual chats. */
  chats?: number;
  /** The number of events in the first of those chats. */
  events?: number;
  /** The number of closed chats to add. */
  archived?: number;
  /** The number of contacts to add. */
  contacts?: number;
  /** The number of tickets, in place of the usual few hundred. */
  tickets?: number;
  /** Adds a year of past chats, tickets, visits and orders. */
  history?: boolean;
  /** A business that has just signed up: only its owner, and nothing set up. */
  isNew?: boolean;
  /** A business that still manages a role for each of the separate products. */
  isLegacy?: boolean;
  /** The shop software that a new business came from. */
  source?: string;
  /** How long ago the business migrated from the legacy products. */
  movedHoursAgo?: number;
}

/** What a `*.state.ts` module exports as `state`. */
export interface AreaState<Data, Live = object> {
  /** Returns the area's fields of a fresh workspace. */
  createSample: (options: SampleOptions) => Data;
  /** Adds sample data that depends on other areas, once all of them have their fields. */
  populate?: (workspace: Workspace) => void;
  /** Returns the area's fields of the backend, which outlive a reset: sessions, connections, emitters. */
  createLive?: () => Live;
}

export const DAY = 86_400_000;

export const daysAgo = (days: number): string => new Date(Date.now() - days * DAY).toISOString();
