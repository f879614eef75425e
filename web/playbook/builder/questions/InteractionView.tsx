/*
 * Chooses how a builder question appears in the conversation. Clarifications and connections have
 * their own message components, while option questions and the cards share one message frame.
 * `isActive` is passed down throughout, so an answered question can stay in the conversation
 * without its controls.
 */
import { Text } from "@/design-system/text/Text";
import { CLARIFICATION, InteractionKind } from "@/services/skill-builder/skill-builder.types";
import { ConnectionMessage } from "../connection/ConnectionMessage";
import type { InteractionEntry } from "../conversation/chat-entry";
import { AssistantText } from "../messages/AssistantText";
import { InteractionMessage } from "../messages/InteractionMessage";
import { Choices } from "./Choices";
import { ClarificationStatus } from "./ClarificationStatus";
import { INTERACTION_CARDS } from "./interaction-cards";
import styles from "./questions.module.css";
import { useAnswer } from "./use-answer";

/** The question is answered beside the message box, also in the user's own words. */
export const isClarification = ({ interactionKind, purpose }: InteractionEntry): boolean =>
  interactionKind === InteractionKind.PickOption && purpose === CLARIFICATION;

interface PickOptionProps {
  entry: InteractionEntry;
  isActive: boolean;
  showText?: boolean;
}

/**
 * Once the question is inactive, its text stays and its choices go. `useAnswer` is bound to the
 * entry and receives the chosen options as a list.
 */
function PickOption({ entry, isActive, showText = true }: PickOptionProps) {
  const { text, options = [], inputKind } = entry;
  const answer = useAnswer(entry);
  return (
    <>
      {showText && text && (
        <Text as="div" semiBold textWrap="wrap" className={styles.question}>
          {text}
        </Text>
      )}
      {isActive && <Choices options={options} inputKind={inputKind} onSelectOption={answer} />}
    </>
  );
}

interface InteractionViewProps {
  entry: InteractionEntry;
  /** It waits for an answer. */
  isActive: boolean;
  showAvatar?: boolean;
  leadingText?: string;
}

/** A question of the builder, by its kind. */
export function InteractionView({ entry, isActive, showAvatar = true, leadingText }: InteractionViewProps) {
  // Blank text such as "  " counts as no introduction, so it can't hide the question's own text.
  // Other text is passed on untrimmed.
  const introduction = leadingText?.trim() ? leadingText : undefined;
  // Has to come before the general option case: a clarification is also a `PickOption` and would
  // otherwise get its choices inside the bubble.
  if (isClarification(entry))
    return (
      <ClarificationStatus
        question={entry.text}
        leadingText={introduction}
        isAwaitingAnswer={isActive}
        showAvatar={showAvatar}
      />
    );
  if (entry.interactionKind === InteractionKind.PickConnection)
    return <ConnectionMessage entry={entry} isActive={isActive} showAvatar={showAvatar} />;
  if (entry.interactionKind === InteractionKind.PickOption) {
    // An inactive question has no choices left, so without any text it would leave an empty
    // bubble.
    if (!isActive && !introduction && !entry.text) return null;
    return (
      <InteractionMessage isActive={isActive} showAvatar={showAvatar}>
        {introduction && <AssistantText text={introduction} />}
        <PickOption entry={entry} isActive={isActive} showText={!introduction} />
      </InteractionMessage>
    );
  }
  // The map is partial, so a kind without a card renders nothing.
  const Card = INTERACTION_CARDS[entry.interactionKind];
  if (!Card) return null;
  return (
    <InteractionMessage isActive={isActive} showAvatar={showAvatar}>
      <Card entry={entry} isActive={isActive} />
    </InteractionMessage>
  );
}
