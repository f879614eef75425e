import type { AssistantTextEntry, InteractionEntry, SkillBuilderChatEntry } from "../conversation/chat-entry";

/** A run of entries of one owner. */
export interface MessageGroup {
  owner: SkillBuilderChatEntry["owner"];
  entries: SkillBuilderChatEntry[];
}

/** An entry. A text right before a question introduces it, and is shown with it. */
export interface GroupItem {
  entry: SkillBuilderChatEntry;
  leadingText?: string;
}

export function groupEntries(entries: readonly SkillBuilderChatEntry[]): MessageGroup[] {
  const groups: MessageGroup[] = [];
  for (const entry of entries) {
    const last = groups.at(-1);
    if (last?.owner === entry.owner) last.entries.push(entry);
    else groups.push({ owner: entry.owner, entries: [entry] });
  }
  return groups;
}

const isFoldable = (entry: SkillBuilderChatEntry, next?: SkillBuilderChatEntry): entry is AssistantTextEntry =>
  entry.kind === "assistant_text" && next?.kind === "interaction" && next.interactionKind === "pick_option";

export function foldLeadingTexts(entries: readonly SkillBuilderChatEntry[]): GroupItem[] {
  return entries.flatMap((entry, index): GroupItem[] => {
    const previous = entries[index - 1];
    if (isFoldable(entry, entries[index + 1])) return [];
    return [previous && isFoldable(previous, entry) ? { entry, leadingText: previous.text } : { entry }];
  });
}

interface Conversation {
  lastEntryId: string | undefined;
  activeRequestId: string | null;
  skippedInteractions: readonly string[];
}

/** Only the last entry of an idle conversation offers its controls. */
export function isActiveEntry(
  entry: SkillBuilderChatEntry,
  { lastEntryId, activeRequestId, skippedInteractions }: Conversation,
): boolean {
  return entry.id === lastEntryId && activeRequestId === null && !skippedInteractions.includes(entry.id);
}

/** The question that waits for an answer, if there is one. */
export const findOpenQuestion = (
  chatHistory: readonly SkillBuilderChatEntry[],
  conversation: Omit<Conversation, "lastEntryId">,
): InteractionEntry | undefined => {
  const last = chatHistory.at(-1);
  return last?.kind === "interaction" && isActiveEntry(last, { ...conversation, lastEntryId: last.id })
    ? last
    : undefined;
};
