/*
 * Loads the bots and keeps them in the cache in two layers: the list holds ids, and each story has
 * its own entry. A story can thus be changed in one place, and the hook joins both layers again.
 * The other functions mark the cached data as outdated.
 */
import { MS_PER_MINUTE } from "@/foundation/format/milliseconds";
import { unwrap } from "@/foundation/http/api-client";
import { setQuery } from "@/foundation/query/cache-writes";
import { useCachedEntities } from "@/foundation/query/hooks";
import { createListQuery } from "@/foundation/query/resource";
import { invalidateQuery } from "@/foundation/query/single-query";
import { mirroweKeys } from "./mirrowe.keys";
import type { MirroweStory } from "./mirrowe.types";
import { mirroweStoriesClient } from "./stories.instance";

/** The bots. No push reports what changes in the bot builder. */
export const mirroweStoriesListQuery = createListQuery<MirroweStory>({
  key: mirroweKeys.stories,
  fetch: () => unwrap(mirroweStoriesClient().list()),
  getId: ({ id }) => id,
  // Has to write under the same key that `useMirroweStories` reads, or the ids would lead to no
  // stories.
  setEntity: (id, story) => setQuery(mirroweKeys.story(id), story),
  freshness: { staleTime: 5 * MS_PER_MINUTE },
});

/** All bots, in the order of the list. Suspends. */
export function useMirroweStories(): MirroweStory[] {
  return useCachedEntities(mirroweStoriesListQuery.useSuspenseQuery().data, mirroweKeys.story);
}

export const invalidateMirroweStories = (): Promise<void> => mirroweStoriesListQuery.invalidate();

/**
 * Knowledge has a key beside the stories', so invalidating the stories doesn't reach it.
 */
export const invalidateMirroweKnowledge = (): Promise<void> => invalidateQuery(mirroweKeys.knowledge);
