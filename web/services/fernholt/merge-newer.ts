interface DatedRecord {
  updatedAt: string;
  /** Lists bring tickets without their events. */
  fullTicket?: boolean;
}

/** Answers and pushes overtake each other: of two copies of a record the cache keeps the newer one. */
export const mergeNewer =
  <Entity extends DatedRecord>(incoming: Entity) =>
  (cached: Entity | undefined): Entity => {
    if (!cached) return incoming;
    const [cachedAt, incomingAt] = [Date.parse(cached.updatedAt), Date.parse(incoming.updatedAt)];
    const losesParts = cached.fullTicket && !incoming.fullTicket;
    return cachedAt < incomingAt || (!losesParts && cachedAt === incomingAt) ? incoming : cached;
  };
