/*
 * Creates, changes and deletes chat tags, and keeps the cached lists in step. Each operation first
 * waits for the service and then calls updateLists, so a failed request leaves the lists alone.
 * Deleting also refreshes cached chats and archives and cleans up the autotags.
 */
import { rebaseEdits } from "@/foundation/changes/apply-changes";
import { unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import { createListedOnce, toEntityList } from "@/foundation/query/create-listed-once";
import { queryClient } from "@/foundation/query/query-client.instance";
import { createMutationHook } from "@/foundation/query/resource";
import { accountQuery } from "../accounts/accounts.get";
import { ME } from "../accounts/accounts.instance";
import { chatsKeys } from "../agent-chat/chats/chats.keys";
import { autotagsClient } from "../ai-agents/autotags/autotags.instance";
import { autotagsQuery } from "../ai-agents/autotags/autotags.list";
import { CHAT_TAGS_KEY, chatTagsQuery, tagsClient } from "./tags.list";
import type { ChatTag, ChatTagChanges } from "./tags.types";

/** Patches the list of all tags. Only the service knows what the lists of single teams hold now. */
function updateLists(change: (tags: ChatTag[]) => ChatTag[]): void {
  // Keys match partially, so this reaches lists such as `{ filters: { group_ids: [3] } }` but not
  // `{}`, which is patched below.
  void queryClient().invalidateQueries({ queryKey: [...CHAT_TAGS_KEY, { filters: {} }] });
  chatTagsQuery.update({}, change);
}

const createTag = createListedOnce(
  toEntityList({ fetch: () => chatTagsQuery.fetch({}) }, ({ name }) => name),
  {
    // The service's answer is dropped, and the requested tag is passed on as the result.
    create: (tag: ChatTagChanges) => unwrap(tagsClient().create(tag)).then(() => tag),
    isRequested: (made, { name }) => made.name === name,
    async update({ name }, tag) {
      // An update request can't rename a tag, as the name is what identifies it. If another name
      // is wanted now, the tag already made is deleted.
      if (tag.name !== name) return unwrapDeletion(tagsClient().delete({ name }));
      await unwrap(tagsClient().update(tag));
      return tag;
    },
  },
);

export const useCreateChatTag = createMutationHook({
  mutationFn: createTag,
  onSuccess(_, tag) {
    // The new entry is put together here, from the cached account and this device's clock.
    const author_id = accountQuery.read(ME)?.email.toLowerCase() ?? "";
    const created = { ...tag, author_id, created_at: new Date().toISOString() };
    // Removing the name first keeps a tag that is already listed from showing twice.
    updateLists((tags) => [...tags.filter(({ name }) => name !== tag.name), created]);
  },
});

/** `opened` are the teams that the form started with. */
export async function updateChatTag({ name, group_ids }: ChatTagChanges, opened: number[]): Promise<void> {
  // Fetches the list so that the edits are rebased on the stored teams. If the tag isn't in it,
  // `opened` takes their place.
  const stored = (await chatTagsQuery.fetch({})).find((tag) => tag.name === name);
  const changes = { name, group_ids: rebaseEdits(opened, group_ids, stored?.group_ids ?? opened) };
  await unwrap(tagsClient().update(changes));
  // The spread keeps the tag's author and creation time, which the changes don't contain.
  updateLists((tags) => tags.map((tag) => (tag.name === changes.name ? { ...tag, ...changes } : tag)));
}

export async function deleteChatTag({ name, group_ids }: ChatTag): Promise<void> {
  // Must succeed first: if it throws, the lists, the chats and the autotags are left untouched.
  await unwrapDeletion(tagsClient().delete({ name }));
  updateLists((tags) => tags.filter((tag) => tag.name !== name));
  // The service has taken it off all chats.
  for (const queryKey of [chatsKeys.chatsPrefix, chatsKeys.listArchivesPrefix]) {
    void queryClient().invalidateQueries({ queryKey });
  }
  // The tag is gone either way, so the clean-up is neither awaited nor reported.
  const cleanUps = group_ids.map((id) => autotagsClient().deleteTag({ tag_name: name, group_id: String(id) }));
  // Waits for the requests of all the tag's teams, so that the autotags aren't loaded again too
  // early.
  void Promise.all(cleanUps).then(autotagsQuery.invalidate);
}
