/** For how long lists count as current: sources are learned, and questions asked, without a push that says so. */
export const KNOWLEDGE_FRESHNESS = { staleTime: 15_000 };
