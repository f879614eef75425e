import { MS_PER_MINUTE } from "../format/milliseconds";

const NEVER_STALE = { staleTime: Number.POSITIVE_INFINITY };

/** How cached data stays current. Nothing goes stale by itself, so every query names one of these or its own times. */
export const FRESHNESS = {
  /** Pushes report each change, and the page catches up after an outage. */
  pushed: NEVER_STALE,
  /** It comes with a list and is as fresh as that. */
  listed: NEVER_STALE,
  /** It stays as it is while the page is open, or changes only through this page. */
  fixed: NEVER_STALE,
  /**
   * Colleagues change it and no push reports that. After a minute it is read again by a screen that opens, and by one
   * that the user comes back to from another window.
   */
  minute: { staleTime: MS_PER_MINUTE },
};

interface Times {
  staleTime: number;
  refetchOnWindowFocus?: boolean | "always";
  refetchOnReconnect?: boolean;
}

export type Freshness = keyof typeof FRESHNESS | Times;

export const getTimes = (freshness: Freshness): Times =>
  typeof freshness === "string" ? FRESHNESS[freshness] : freshness;
