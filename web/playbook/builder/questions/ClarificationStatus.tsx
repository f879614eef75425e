/*
 * Shows a clarification in the conversation in one of two states. While it waits, a bubble carries
 * a button that requests attention through the shared store, which the answer box reacts to.
 * Afterwards it is an ordinary assistant message.
 */
import { Text } from "@/design-system/text/Text";
import { AssistantMessage, AssistantText } from "../messages/AssistantText";
import messageStyles from "../messages/messages.module.css";
import { requestChoicesAttention } from "./choices-attention";
import styles from "./questions.module.css";

interface ClarificationStatusProps {
  question?: string;
  leadingText?: string;
  isAwaitingAnswer: boolean;
  showAvatar: boolean;
}

/** A question in the conversation that is answered beside the message box. */
export function ClarificationStatus({ question, leadingText, isAwaitingAnswer, showAvatar }: ClarificationStatusProps) {
  if (!isAwaitingAnswer) {
    // The leading text replaces the question instead of joining it, here and in the waiting state.
    // With neither there is nothing to keep, so the message disappears once it no longer waits.
    const text = leadingText ?? question;
    if (!text) return null;
    return (
      <AssistantMessage showAvatar={showAvatar}>
        {leadingText ? <AssistantText text={leadingText} /> : <Text as="div">{question}</Text>}
      </AssistantMessage>
    );
  }
  return (
    <AssistantMessage>
      <div className={messageStyles.bubble}>
        {leadingText && <AssistantText text={leadingText} />}
        <div className={styles.status}>
          <Text semiBold>Asked a question</Text>
          {question && !leadingText && <Text>{question}</Text>}
          <button type="button" className={styles.status__pill} onClick={requestChoicesAttention}>
            <span className={styles.status__dot} />
            Waiting for your answer
          </button>
        </div>
      </div>
    </AssistantMessage>
  );
}
