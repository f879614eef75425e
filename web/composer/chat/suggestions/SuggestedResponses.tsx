/*
 * Turns the thread's events into triggers, matches those that are due with canned responses by
 * tag, and offers the matches in a strip. A click appends the text to the draft, records the
 * response as used and takes it off the strip. The sample chat follows the same path with fixed
 * items. Triggers can lie in the future, so a timer renders the component again when one falls
 * due.
 */
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { uniqBy } from "es-toolkit";
import { useEffect, useState } from "react";
import { getCustomer } from "@/services/agent-chat/chats/chat-state";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { isSampleChat } from "@/services/agent-chat/chats/sample-chat";
import { useThreadEvents } from "@/services/agent-chat/threads/thread-events";
import {
  CannedResponseEvent,
  isCannedResponseEvent,
} from "@/services/configuration/canned-responses/canned-response-events";
import { useAgentCannedResponses } from "@/services/configuration/canned-responses/use-agent-canned-responses";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { ProductTourIds, useProductTourStore } from "@/stores/onboarding/product-tour";
import { useChatReplySuggestionsStore } from "@/stores/reply-suggestions";
import { appendText } from "../../editor/editor-text";
import { resolveCannedVariables } from "../canned-responses/canned-variables";
import { findTriggers, type ResponseTrigger } from "./response-triggers";
import { type SuggestedResponseItem, SuggestedResponsesStrip } from "./SuggestedResponsesStrip";

/** The example chat shows what the strip is for before the workspace has responses of its own. */
const SAMPLE_ITEMS: SuggestedResponseItem[] = [
  { text: "Hi there! How can I help you today?", tags: ["hello"] },
  { text: "Thanks for reaching out. Let me check that for you.", tags: ["check"] },
  { text: "Could you tell me a little more?", tags: ["details"] },
].map((item) => ({ ...item, key: item.text, trigger: CannedResponseEvent.ChatStarted }));

/** Filters out the triggers that lie ahead, and renders again when the next one is due. */
function useDueTriggers(triggers: ResponseTrigger[]): ResponseTrigger[] {
  // The value is never read. Setting it only causes the render in which `now` is taken anew.
  const [, setWokenAt] = useState(0);
  const now = Date.now();
  // `findLast` yields the nearest future trigger only if the list runs from the latest to the
  // earliest: with triggers due in 60 s, in 20 s and 5 s ago, it picks the one in 20 s.
  const nextAt = triggers.findLast(({ dueAt }) => dueAt > now)?.dueAt;
  useEffect(() => {
    if (nextAt === undefined) return;
    // The extra 50 ms put the wake-up past the due time: a trigger due in 5000 ms sets a timer of
    // 5050 ms. After it fires, `nextAt` moves to the following trigger and the effect sets the
    // next timer.
    const timer = setTimeout(() => setWokenAt(nextAt), nextAt - Date.now() + 50);
    return () => clearTimeout(timer);
  }, [nextAt]);
  return triggers.filter(({ dueAt }) => dueAt <= now);
}

interface SuggestedResponsesProps {
  chatId: string;
  threadId: string;
  isHidden: boolean;
}

/** Offers the canned responses that are tagged for what has just happened. Key it by the thread. */
export function SuggestedResponses({ chatId, threadId, isHidden }: SuggestedResponsesProps) {
  const [editor] = useLexicalComposerContext();
  const { data: chat } = chatSummaryQuery.useQuery(chatId);
  const { responses } = useAgentCannedResponses();
  const triggers = useDueTriggers(findTriggers(useThreadEvents(chatId, threadId), chat && getCustomer(chat)?.id));
  const [usedKeys, setUsedKeys] = useState<string[]>([]);
  const isTouring = useProductTourStore((state) => state.activeTourId === ProductTourIds.SampleChat);
  // The tour points at the strip, which a reply suggestion would hide.
  const hidesSuggestion = isTouring && isHidden && chat !== undefined && isSampleChat(chat);
  useEffect(() => {
    if (!hidesSuggestion) return;
    const { removeSuggestion, removeCurrentContextSessionId } = useChatReplySuggestionsStore.getState();
    removeSuggestion(chatId);
    removeCurrentContextSessionId(chatId);
  }, [chatId, hidesSuggestion]);
  // Stands below the hooks, which must run on every render. The used keys therefore survive while
  // the strip is hidden.
  if (!chat || isHidden) return null;

  // The key joins event and response, so response 7, once used for event e1 as "e1 7", can be
  // offered again for e2 as "e2 7".
  const cannedItems = triggers.flatMap(({ kind, eventId }) =>
    responses
      .filter(({ tags }) => tags.includes(kind))
      .map(({ id, text, tags }) => ({
        id: Number(id),
        key: `${eventId} ${id}`,
        text: resolveCannedVariables(chatId, text),
        tags: tags.filter((tag) => !isCannedResponseEvent(tag)),
        trigger: kind,
      })),
  );
  const isUnanswered = triggers.some(({ kind }) => kind === CannedResponseEvent.ChatStarted);
  const sampleItems = isUnanswered || isTouring ? SAMPLE_ITEMS : [];
  // The first match wins when a response fits several triggers. Duplicates go before used items
  // do: with "e2 7" and "e1 7" only the first is kept, and using it doesn't bring up the second.
  const offered = isSampleChat(chat) ? sampleItems : uniqBy(cannedItems, ({ id }) => id);
  const items = offered.filter(({ key }) => !usedKeys.includes(key));

  function insert({ id, key, text }: SuggestedResponseItem): void {
    if (!editor.isEditable()) return;
    appendText(editor, text);
    // Sample items have no id, so they aren't recorded as used canned responses.
    if (id !== undefined) useInboxChatsStore.getState().addUsedCannedResponse(id, chatId, "event");
    setUsedKeys([...usedKeys, key]);
  }

  return items.length > 0 && <SuggestedResponsesStrip items={items} isTooltipDisabled={isTouring} onClick={insert} />;
}
