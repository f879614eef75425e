/** For how long lists count as current: sources are learned, and questions asked, without a push that says so. */
export const KNOWLEDGE_FRESHNESS = { staleTime: 15_000 };

/** How often lists are read again while one of their sources is being learned. */
export const LEARNING_POLL_INTERVAL = 15_000;
