/*
 * Shows the tags of a thread and lets an agent add or remove them without waiting for the server.
 * The tags come from the cached thread, and changes whose requests are still running are replayed
 * over them on each render. When a request settles, its change is dropped and the cached tags
 * count again, so a failed change disappears without any explicit rollback.
 */
import { union, without } from "es-toolkit";
import { useState } from "react";
import type { TagOption } from "@/conversation/tags/tag-options";
import { DetailsError } from "@/customer-details/panel/DetailsPlaceholders";
import { DetailsTagsSection } from "@/customer-details/panel/DetailsTagsSection";
import { showToast } from "@/design-system/toast/toasts";
import { stripBasename } from "@/foundation/links/strip-basename";
import { logError } from "@/foundation/observability/log-error";
import { type ThreadRef, threadQuery } from "@/services/agent-chat/threads/threads";
import { tagThread, untagThread } from "@/services/agent-chat/threads/threads.tag";
import { track } from "@/services/analytics/analytics.instance";
import { trackSampleChatStep } from "@/services/analytics/chats/track-sample-chat-step";
import { useAvailableChatTags, useTagPredictions } from "./use-chat-tags";

import { useThreadAccess } from "./use-thread-access";

/**
 * A change whose request is still running. It carries its thread because the card can move on to
 * the chat's next thread meanwhile, where the change must not show.
 */
interface TagChange {
  threadId: string;
  key: string;
  isAdded: boolean;
}

/**
 * Replaying a change that the cache already holds does no harm: adding "vip" to ["vip"] leaves one
 * "vip", and removing a tag that is absent changes nothing.
 */
const applyChange = (tags: string[], { key, isAdded }: TagChange) =>
  isAdded ? union(tags, [key]) : without(tags, key);

interface ChatTagsSectionProps extends ThreadRef {
  isArchived: boolean;
  isExample: boolean;
}

/** The tags of a thread. The chat's next thread, which has tags of its own, takes over the card. */
export function ChatTagsSection({ chatId, threadId, isArchived, isExample }: ChatTagsSectionProps) {
  const { data: thread } = threadQuery.useQuery({ chatId, threadId });
  const available = useAvailableChatTags(useThreadAccess(chatId, thread, isArchived)?.group_ids);
  const predictions = useTagPredictions({ chatId, threadId });
  // Laid over the cached tags, so that a push about one tag doesn't hide the running change of another.
  const [changes, setChanges] = useState<TagChange[]>([]);
  const running = changes.filter((change) => change.threadId === threadId);
  // Replayed in the order of the clicks, so the later change to the same tag wins.
  const selectedTags = running.reduce(applyChange, thread?.tags ?? []);

  async function change({ key, element, suggested }: TagOption, isAdded: boolean) {
    // Compares with the displayed tags, running changes included, so a repeated click on a tag
    // already shown as added sends no second request.
    if (selectedTags.includes(key) === isAdded) return;
    // Not from `useLocation`, which would render the card on the way to every other chat.
    const path = stripBasename(location.pathname);
    // The object itself is the handle: `without` compares by reference, so `finally` removes this
    // change and no other with equal fields.
    const own = { threadId, key, isAdded };
    // An updater function, because several requests can overlap and each must build on the latest
    // list.
    setChanges((others) => [...others, own]);
    try {
      await (isAdded ? tagThread : untagThread)(chatId, threadId, key);
      // Only additions are tracked. The path was taken before the request, as the agent may have
      // gone to another chat by now.
      if (!isAdded) return;
      track().chatTagged({
        path,
        tag_type: suggested ? "suggested" : "manual",
        placement: "chat_details",
        is_sample_chat: isExample,
      });
      trackSampleChatStep(isExample, "chat_tagged");
    } catch (error) {
      // The error ends here and isn't thrown again, so the handlers below can drop the promise
      // with `void`.
      logError("Failed to change a chat's tags:", error);
      showToast({
        kind: "error",
        content: isAdded ? `Couldn't add tag: ${element}` : `Couldn't remove tag: ${element}`,
      });
      // A colleague may have deleted it.
      void available.refetch();
    } finally {
      setChanges((others) => without(others, own));
    }
  }

  // Predicted names that the chat's teams can't use are filtered out. Of several running changes,
  // the latest is the one marked as processing.
  return (
    <>
      <DetailsTagsSection
        type="chats"
        label="Chat tags"
        selectedTags={selectedTags}
        availableTagsForGroup={available.options}
        tagSuggestions={predictions?.filter((name) => available.options.some(({ key }) => key === name))}
        processingTag={running.at(-1)?.key}
        isLoading={!thread || !available.isLoaded}
        handleSelectTag={(tag) => void change(tag, true)}
        onPickerOpen={() => void available.refetch()}
        handleRemoveTag={(tag) => void change(tag, false)}
      />
      {available.isError && <DetailsError message="Couldn't load tags." onRetry={() => void available.refetch()} />}
    </>
  );
}
