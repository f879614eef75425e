/*
 * Renders a Copilot thread from the store: the agent's questions, the finished answers with their
 * sources, and below them the answer in progress or an error. Finished messages come from the
 * context's events, while the growing text is a separate field that a component of its own reads.
 * A retry hands the failed question's text back to the parent through `onRetry`; nothing here
 * writes to the store.
 */
import { memo, useLayoutEffect, useRef } from "react";
import { CopyMessageButton } from "@/conversation/CopyMessageButton";
import { type ListedSource, SourcesList } from "@/conversation/sources/SourcesList";
import { markdownToPlainText } from "@/conversation/text/markdown-to-plain-text";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { TextShimmer } from "@/design-system/text-shimmer/TextShimmer";
import { AlertCircle } from "@/icons/lib/AlertCircle";
import { MarkdownPreview } from "@/knowledge/source/preview/MarkdownPreview";
import type { CopilotEvent, CopilotSource } from "@/services/copilot/copilot-chat.types";
import styles from "./Copilot.module.css";
import { useCopilotContext } from "./copilot-store";

/**
 * `as const` keeps the values as literals instead of plain strings, so that `toListed` can return
 * them as the type of a listed source.
 */
const SOURCE_TYPES = { url: "webpage", web_search_annotation: "web", file: "file", article: "article" } as const;

/**
 * The position serves as the id, so ids are unique within one answer only. Each `in` check adds
 * its fields just for the sources that have them; spreading `false` adds nothing.
 */
const toListed = (source: CopilotSource, index: number): ListedSource => ({
  id: String(index),
  type: SOURCE_TYPES[source.type],
  name: source.name,
  ...("url" in source && { url: source.url }),
  ...("skillId" in source && { sourceId: source.skillId, documentId: source.documentId }),
});

/**
 * The feed spreads the event into props, so `memo` compares its fields one by one. An answer whose
 * fields are unchanged isn't rendered again when a question is added or streaming starts.
 */
const CopilotAnswerMessage = memo(function CopilotAnswerMessage({ text, properties = {} }: CopilotEvent) {
  const { sources = [], isCancelled } = properties;
  return (
    <article aria-label="Copilot" className={classNames(styles.answer, isCancelled && styles["answer--cancelled"])}>
      <MarkdownPreview>{text}</MarkdownPreview>
      <div className={styles.answer__footer}>
        {sources.length > 0 && (
          <span className={styles.answer__sources}>
            <SourcesList sources={sources.map(toListed)} size="xs" />
          </span>
        )}
        <span className={styles.answer__copy}>
          <CopyMessageButton
            text={markdownToPlainText(text, { keepParagraphBreaks: true, linkFormat: "text-and-url" })}
          />
        </span>
      </div>
    </article>
  );
});

/**
 * Reads the growing text itself, so that each partial message renders this component and not the
 * whole feed. The reasoning title shows only until the first text arrives, and an empty or absent
 * title becomes "Thinking".
 */
function CopilotStreamingMessage({ contextId }: { contextId: string }) {
  const text = useCopilotContext(contextId, (context) => context.streamingResponse);
  const title = useCopilotContext(contextId, (context) => context.streamingReasoning?.title);
  return (
    // Screen readers get the finished answer only.
    <div aria-busy className={styles.answer}>
      {text ? <MarkdownPreview>{text}</MarkdownPreview> : <TextShimmer>{title || "Thinking"}</TextShimmer>}
    </div>
  );
}

interface CopilotChatFeedProps {
  contextId: string;
  onRetry: (question: string) => void;
}

function CopilotErrorMessage({ contextId, onRetry }: CopilotChatFeedProps) {
  // Null when there is no question to repeat; the error then appears without its button.
  const question = useCopilotContext(contextId, (context) => context.failedMessageContent);
  return (
    <div role="alert" className={styles.error}>
      <Text bold className={styles.error__title}>
        <Icon source={AlertCircle} size="small" />
        Copilot couldn't answer
      </Text>
      <Text size="sm">I ran into an issue. Please try again in a few seconds</Text>
      {question && (
        <Button kind="secondary" size="sm" onClick={() => onRetry(question)}>
          Retry
        </Button>
      )}
    </div>
  );
}

/** The scroller is reversed in CSS: it opens at the bottom, and follows a growing answer until the agent scrolls up. */
export function CopilotChatFeed({ contextId, onRetry }: CopilotChatFeedProps) {
  const { byIds, allIds } = useCopilotContext(contextId, (context) => context.events);
  const isStreaming = useCopilotContext(contextId, (context) => context.isStreaming);
  const isError = useCopilotContext(contextId, (context) => context.isError);
  // `allIds` sets the order. An id without an event in `byIds` yields an empty array, which
  // `flatMap` drops.
  const events = allIds.flatMap((id) => byIds[id] ?? []);
  const last = events.at(-1);
  const scrollerRef = useRef<HTMLDivElement>(null);
  // Brings a question the agent has just asked into view: in the reversed scroller, 0 is the
  // bottom. When the last event is an answer nothing scrolls, so an agent who is reading further
  // up keeps their place.
  useLayoutEffect(() => {
    if (last?.authorType === "agent") scrollerRef.current?.scrollTo({ top: 0, behavior: "smooth" });
  }, [last]);

  return (
    <div ref={scrollerRef} className={classNames(styles.scroller, styles["scroller--reversed"])}>
      <div role="log" className={styles.feed}>
        {events.map((event) =>
          event.authorType === "agent" ? (
            <article key={event.eventId} aria-label="You" className={styles.question}>
              {event.text}
            </article>
          ) : (
            <CopilotAnswerMessage key={event.eventId} {...event} />
          ),
        )}
        {isStreaming && <CopilotStreamingMessage contextId={contextId} />}
        {isError && <CopilotErrorMessage contextId={contextId} onRetry={onRetry} />}
      </div>
    </div>
  );
}
