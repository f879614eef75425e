const MINUTE = 60_000;

/** The idle times after which the agent counts as away, by menu label. */
export const AUTO_AWAY_INTERVALS = {
  Never: null,
  "5 minutes": 5 * MINUTE,
  "15 minutes": 15 * MINUTE,
  "30 minutes": 30 * MINUTE,
  "1 hour": 60 * MINUTE,
} as const;

export type AutoAwayInterval = keyof typeof AUTO_AWAY_INTERVALS;
export const DEFAULT_AUTO_AWAY_INTERVAL: AutoAwayInterval = "Never";
