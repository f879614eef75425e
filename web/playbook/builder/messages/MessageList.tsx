/*
 * Draws the conversation as a scrollable log, split into runs of entries by the same owner.
 * Entries are grouped first, then each group folds introducing texts into their questions and
 * hands the resulting items to the entry view. Three refs, for the scroller, its content and an
 * empty block below, go to the turn hook, which is called whenever a request becomes active.
 */
import { type ReactNode, useEffect, useEffectEvent, useRef } from "react";
import type { SkillBuilderChatEntry } from "../conversation/chat-entry";
import { useSkillBuilderStore } from "../conversation/skill-builder-store";
import { ChatEntryView } from "./ChatEntryView";
import { foldLeadingTexts, groupEntries, isActiveEntry, type MessageGroup } from "./group-entries";
import styles from "./messages.module.css";
import { useTurnReserve } from "./use-turn-reserve";

interface MessageGroupViewProps {
  group: MessageGroup;
  lastEntryId: string | undefined;
  activeRequestId: string | null;
}

function MessageGroupView({ group, lastEntryId, activeRequestId }: MessageGroupViewProps) {
  // Read from the store here, since a skipped question must lose its controls even when it is the
  // last entry.
  const skippedInteractions = useSkillBuilderStore((state) => state.skippedInteractions);
  // The index counts items after folding. If a group opens with a text that is folded into a
  // question, the question is item 0 and still gets the avatar.
  return (
    <div data-testid="message-group" data-message-group data-owner={group.owner} className={styles.group}>
      {foldLeadingTexts(group.entries).map(({ entry, leadingText }, index) => (
        <ChatEntryView
          key={entry.id}
          entry={entry}
          leadingText={leadingText}
          showAvatar={index === 0}
          isActive={isActiveEntry(entry, { lastEntryId, activeRequestId, skippedInteractions })}
        />
      ))}
    </div>
  );
}

interface MessageListProps {
  entries: readonly SkillBuilderChatEntry[];
  activeRequestId: string | null;
  /** Below the messages. */
  children?: ReactNode;
}

export function MessageList({ entries, activeRequestId, children }: MessageListProps) {
  const viewport = useRef<HTMLDivElement>(null);
  const content = useRef<HTMLDivElement>(null);
  const reserve = useRef<HTMLDivElement>(null);
  // As an effect event it can use the latest callback without being a dependency, so the effect
  // below runs for a change of request and not for every render.
  const startTurn = useEffectEvent(useTurnReserve({ viewport, content, reserve }));
  useEffect(() => {
    // When the request ends the id becomes null, and no turn is started.
    if (activeRequestId) startTurn();
  }, [activeRequestId]);

  // Taken from the whole list rather than from a group, so that earlier groups can't offer
  // controls. It is undefined for an empty conversation.
  const lastEntryId = entries.at(-1)?.id;
  // A group is keyed by its first entry, which stays the same while entries are appended, so a
  // growing answer keeps its mounted components.
  return (
    // biome-ignore lint/a11y/noNoninteractiveTabindex: it scrolls by keyboard.
    <div ref={viewport} role="log" aria-label="Conversation" aria-live="polite" tabIndex={0} className={styles.list}>
      <div ref={content} className={styles.list__content}>
        {groupEntries(entries).map((group) => (
          <MessageGroupView
            key={group.entries[0]?.id}
            group={group}
            lastEntryId={lastEntryId}
            activeRequestId={activeRequestId}
          />
        ))}
        {children}
      </div>
      <div ref={reserve} aria-hidden className={styles.list__reserve} />
    </div>
  );
}
