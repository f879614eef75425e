/*
 * Lists a filled-in form's questions and answers in a bubble styled as the customer's. It also
 * takes part in the feed's highlight: when the shared state names this event, the bubble lights
 * up, and a timer here clears that state again. The answers, but not the questions, are given the
 * thread's search query.
 */
import { useEffect } from "react";
import { MessageBubble } from "@/conversation/MessageBubble";
import { Text } from "@/design-system/text/Text";
import type { FormEvent } from "@/services/agent-chat/chat.types";
import type { EventRendererProps } from "../event-renderer";
import { MessageText } from "../messages/MessageText";
import { useBubbleSlots } from "../messages/use-bubble-slots";
import { useThreadContext } from "../thread-context";
import styles from "./FormAnswers.module.css";
import { clearHighlight, useFeedHighlight } from "./feed-highlight";
import { formatAnswer, getFormTitle } from "./form-answers";
import { getQuestions } from "./form-statuses";

/**
 * In milliseconds.
 */
const HIGHLIGHT_DURATION = 1200;

interface FormAnswersProps extends EventRendererProps<FormEvent> {
  /**
   * Replaces the title derived from the event; an empty string would count as given, too.
   */
  title?: string;
  hasMarkdownLabels?: boolean;
  /** By field id: what it means that the field was left empty. */
  noAnswerFallbacks?: Record<string, string>;
}

/** A form as the customer has filled it in. */
export function FormAnswers({ title, hasMarkdownLabels = false, noAnswerFallbacks, ...props }: FormAnswersProps) {
  const { event } = props;
  const { highlightQuery } = useThreadContext();
  const slots = useBubbleSlots(props);
  const isHighlighted = useFeedHighlight((state) => state.highlightedEventId === event.id);
  // A timer, since the animation's end never comes with reduced motion.
  useEffect(() => {
    if (!isHighlighted) return;
    // The cleanup matters when the highlight moves to another event within the 1200 ms: the old
    // timer would otherwise clear the new highlight too early.
    const timer = setTimeout(clearHighlight, HIGHLIGHT_DURATION);
    return () => clearTimeout(timer);
  }, [isHighlighted]);

  // Either property is enough to mark the form as an email request, and its labels are then
  // replaced by a fixed "E-mail:".
  const isRequestForEmail = event.form_type === "ask_for_email" || event.form_id === "ask_for_email";
  return (
    <MessageBubble
      {...slots}
      kind="user"
      className={isHighlighted ? styles["form-message__bubble--highlight"] : undefined}
    >
      <Text bold>{title ?? getFormTitle(event)}</Text>
      <dl className={styles.fields} data-event-id={event.id}>
        {getQuestions(event).map((field, at) => {
          // The fallback applies only if `formatAnswer` yields nothing: with { "7": "No" }, an
          // empty field "7" shows "No", and an empty field "9" shows "(no answer)". A field
          // without an id is looked up under the empty string.
          const answer = formatAnswer(field) ?? noAnswerFallbacks?.[field.id ?? ""];
          return (
            <div key={field.id ?? at}>
              <dt>
                {isRequestForEmail ? (
                  "E-mail:"
                ) : (
                  <MessageText text={field.label ?? ""} formatting={hasMarkdownLabels && "commonmark"} />
                )}
              </dt>
              <dd>{answer ? <MessageText text={answer} query={highlightQuery} /> : "(no answer)"}</dd>
            </div>
          );
        })}
      </dl>
    </MessageBubble>
  );
}
