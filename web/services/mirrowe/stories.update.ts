/*
 * Changes bots on the server and then in the cache. Each function awaits the request first, so a
 * failed one leaves the cached stories as they were.
 */
import { guardText } from "@/foundation/changes/text-conflict";
import { unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import { patchQuery, setQuery } from "@/foundation/query/cache-writes";
import { removeQuery } from "@/foundation/query/single-query";
import { mirroweKeys } from "./mirrowe.keys";
import type { MirroweChannel, MirroweStory } from "./mirrowe.types";
import { mirroweChannelsClient, mirroweStoriesClient } from "./stories.instance";
import { invalidateMirroweKnowledge, invalidateMirroweStories, mirroweStoriesListQuery } from "./stories.list";

export async function renameMirrowe({ id, name }: Pick<MirroweStory, "id" | "name">, opened: string): Promise<void> {
  // Gets the list for the name that is stored now, which may differ from the one the caller
  // opened.
  const stored = (await mirroweStoriesListQuery.fetchAll()).find((story) => story.id === id);
  // Comes before the request, so a conflict that throws here stops the rename. A story missing
  // from the list counts as unchanged.
  guardText(opened, name, stored?.name ?? opened, id);
  setQuery(mirroweKeys.story(id), await unwrap(mirroweStoriesClient().update(id, { name })));
}

export async function deleteMirrowe(id: string): Promise<void> {
  await unwrapDeletion(mirroweStoriesClient().delete(id));
  // The id goes before the entry, so the list doesn't name a story that is no longer cached.
  mirroweStoriesListQuery.removeId(id);
  removeQuery(mirroweKeys.story(id));
}

/** Switches one of a bot's channels on or off. */
export async function updateMirroweChannelStatus(
  storyId: string,
  { id, enabled }: Pick<MirroweChannel, "id" | "enabled">,
): Promise<void> {
  await unwrap(mirroweChannelsClient().updateStatus(id, { enabled }));
  // Shows the switch before the reload below ends. Only the matching channel is copied; the others
  // keep their identity.
  patchQuery<MirroweStory>(mirroweKeys.story(storyId), (story) => ({
    ...story,
    channels: story.channels.map((channel) => (channel.id === id ? { ...channel, enabled } : channel)),
  }));
  await Promise.all([invalidateMirroweStories(), invalidateMirroweKnowledge()]);
}
