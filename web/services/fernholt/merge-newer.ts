interface DatedRecord {
  updatedAt: string;
  /** List responses omit a ticket's events. */
  fullTicket?: boolean;
}

/** Responses and pushes can arrive out of order, so the cache keeps the newer of two copies of a record. */
export const mergeNewer =
  <Entity extends DatedRecord>(incoming: Entity) =>
  (cached: Entity | undefined): Entity => {
    if (!cached) return incoming;
    const [cachedAt, incomingAt] = [Date.parse(cached.updatedAt), Date.parse(incoming.updatedAt)];
    const losesParts = cached.fullTicket && !incoming.fullTicket;
    return cachedAt < incomingAt || (!losesParts && cachedAt === incomingAt) ? incoming : cached;
  };
