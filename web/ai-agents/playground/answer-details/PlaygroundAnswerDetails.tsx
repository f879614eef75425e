/*
 * Lists the answers of the test chat as entries of which at most one is expanded, with a pending
 * question on top. The parent owns the expanded id; this component turns it into a scroll
 * position, an animation choice and the toggles. From an explanation a source preview can be
 * opened, and the focus returns to a sensible place once it closes. The scroll arithmetic relies
 * on collapsed entries having a fixed height.
 */
import { useMergeRefs } from "@floating-ui/react";
import { useEffect, useRef, useState } from "react";
import { markdownToPlainText } from "@/conversation/text/markdown-to-plain-text";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { useScrollFade } from "@/design-system/measurement/use-scroll-fade";
import type { DecisionLogSource } from "@/services/ai-agents/decision-log/decision-log.types";
import type { PlaygroundAnswer } from "@/stores/automations";
import { PENDING_ANSWER, type PendingPlaygroundAnswer } from "../use-playground-answers";
import styles from "./AnswerDetails.module.css";
import { PlaygroundAnswerDetailsItem } from "./PlaygroundAnswerDetailsItem";
import { PlaygroundAnswerExplanation } from "./PlaygroundAnswerExplanation";
import { PlaygroundAnswerLoading } from "./PlaygroundAnswerLoading";
import { PlaygroundSourcePreview } from "./PlaygroundSourcePreview";

/** Of a collapsed entry, in pixels. */
const ITEM_HEIGHT = 52;

export interface PlaygroundAnswerDetailsProps {
  agentId: string;
  /** The newest first. */
  answers: readonly PlaygroundAnswer[];
  /**
   * Null when no answer is awaited.
   */
  pendingAnswer: PendingPlaygroundAnswer | null;
  /**
   * A `responseId`, or `PENDING_ANSWER` for the question still waiting; null when all entries are
   * collapsed.
   */
  expandedAnswerId: string | null;
  onExpandedAnswerIdChange: (id: string | null) => void;
}

/** An entry that was expanded before another one collapses at once, so that only one of them moves. */
function usePreviouslyExpanded(expandedId: string | null): string | null {
  const [ids, setIds] = useState<{ current: string | null; previous: string | null }>({
    current: expandedId,
    previous: null,
  });
  // Adjusted during the render, so the first paint already knows the previous id. Going from "a"
  // to "b" gives "a", which then collapses without animation. Going from "b" to null gives null,
  // so a lone collapse is still animated.
  if (ids.current !== expandedId) setIds({ current: expandedId, previous: expandedId === null ? null : ids.current });
  return ids.previous;
}

/**
 * An element that has left the page, or sits in an inert or hidden part, would ignore `focus()`
 * and leave the focus nowhere useful.
 */
const canTakeFocus = (element: HTMLElement): boolean => element.isConnected && !element.closest("[inert], [hidden]");

/** The answers of the test chat, each with what led to it. */
export function PlaygroundAnswerDetails({
  agentId,
  answers,
  pendingAnswer,
  expandedAnswerId,
  onExpandedAnswerIdChange,
}: PlaygroundAnswerDetailsProps) {
  const listRef = useRef<HTMLElement>(null);
  const fade = useScrollFade();
  const attach = useMergeRefs([listRef, fade.ref]);
  // Follows the expanded entry, because only that entry receives this ref.
  const expandedTrigger = useRef<HTMLButtonElement>(null);
  const collapsedAtOnceId = usePreviouslyExpanded(expandedAnswerId);
  // Keeps the element that opened the preview, for the return of focus. A preview's close handler
  // clears the state only if that same preview is still the current one, so a late close can't
  // remove its successor.
  const [preview, setPreview] = useState<{ source: DecisionLogSource; opener: HTMLElement } | null>(null);

  // Has to match the order in which the entries are rendered, since the index below is turned into
  // a scroll offset.
  const ids = [...(pendingAnswer ? [PENDING_ANSWER] : []), ...answers.map(({ responseId }) => responseId)];
  const expandedIndex = expandedAnswerId === null ? -1 : ids.indexOf(expandedAnswerId);

  // biome-ignore lint/correctness/useExhaustiveDependencies: an answer takes the place of its question.
  useEffect(() => {
    // Entry 3 lies at 3 * 52 = 156 pixels. That holds because every entry above the expanded one
    // is collapsed, and the one expanded before it collapses at once instead of shrinking during
    // the scroll. An id that isn't listed gives -1 and leaves the list where it is.
    if (expandedIndex !== -1) listRef.current?.scrollTo({ top: expandedIndex * ITEM_HEIGHT });
  }, [expandedAnswerId, expandedIndex]);

  const lastOpener = useRef<HTMLElement>(null);
  useEffect(() => {
    // Read before the next line overwrites it; on closing, this is the opener of the preview that
    // has just gone.
    const opener = lastOpener.current;
    lastOpener.current = preview?.opener ?? null;
    // Goes on only when a preview has closed, neither on mount nor while one is open.
    if (preview || !opener) return;
    // The opener comes first, then the trigger of the expanded entry in case the opener was
    // collapsed away or removed. Failing both, the list itself takes the focus, which its
    // `tabIndex` of -1 permits.
    const target = [opener, expandedTrigger.current].find((element) => element && canTakeFocus(element));
    (target ?? listRef.current)?.focus();
  }, [preview]);

  // Stays below all hooks, because React needs them to run in the same order whether or not there
  // are answers.
  if (ids.length === 0)
    return (
      <EmptyState
        centered
        title="No response to analyze yet"
        description="Send a message to see how your AI Agent answers and makes decisions."
      />
    );

  // Shared by the pending entry and the finished ones. The pending entry sets `isAnimated` again
  // after the spread, so it is animated even when it is the one that was expanded before.
  const propsOf = (id: string) => ({
    isAnimated: id !== collapsedAtOnceId,
    isExpanded: id === expandedAnswerId,
    isOnlyAnswer: ids.length === 1,
    triggerRef: id === expandedAnswerId ? expandedTrigger : undefined,
    // Toggling the expanded entry reports null; toggling another reports its id, which collapses
    // the first as the parent keeps a single id.
    onToggle: () => onExpandedAnswerIdChange(id === expandedAnswerId ? null : id),
  });
  return (
    <section
      ref={attach}
      aria-label="Answer details"
      tabIndex={-1}
      data-top-fade={fade.isTopFade}
      data-bottom-fade={fade.isBottomFade}
      className={styles.list}
      onScroll={fade.onScroll}
    >
      {pendingAnswer && (
        <PlaygroundAnswerDetailsItem
          {...propsOf(PENDING_ANSWER)}
          isAnimated
          isTitlePending
          title={pendingAnswer.question}
          time={pendingAnswer.sentAt}
        >
          <PlaygroundAnswerLoading isReplying={pendingAnswer.isReplying} isAnimated />
        </PlaygroundAnswerDetailsItem>
      )}
      {answers.map((answer) => (
        <PlaygroundAnswerDetailsItem
          key={answer.responseId}
          {...propsOf(answer.responseId)}
          title={markdownToPlainText(answer.message)}
          time={answer.receivedAt}
        >
          <PlaygroundAnswerExplanation
            agentId={agentId}
            answer={answer}
            onSourcePreview={(source, opener) => setPreview({ source, opener })}
          />
        </PlaygroundAnswerDetailsItem>
      ))}
      {preview && (
        <PlaygroundSourcePreview
          source={preview.source}
          onClose={() => setPreview((current) => (current === preview ? null : current))}
        />
      )}
    </section>
  );
}
