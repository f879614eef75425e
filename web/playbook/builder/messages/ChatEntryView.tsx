/*
 * Picks the component that draws one conversation entry. The kind of the entry decides, and also
 * narrows its type, so each branch reads only the fields that its kind has. The avatar flag goes
 * to every branch, while the active flag matters only to questions and the finished card, which
 * have controls.
 */
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { cssVar } from "@/foundation/react/css-var";
import type { SkillBuilderChatEntry } from "../conversation/chat-entry";
import { InteractionView } from "../questions/InteractionView";
import { AssistantMessage, AssistantText } from "./AssistantText";
import styles from "./messages.module.css";
import { UserMessage } from "./UserMessage";
import { WorkflowFinishedCard } from "./WorkflowFinishedCard";

interface ChatEntryViewProps {
  entry: SkillBuilderChatEntry;
  /** For a question: the text that introduces it. */
  leadingText?: string;
  /**
   * When false, the column for the avatar stays in place, so the messages of a group remain
   * aligned.
   */
  showAvatar: boolean;
  /** It offers its controls. */
  isActive: boolean;
}

/** An item of the conversation, by its kind. */
export function ChatEntryView({ entry, leadingText, showAvatar, isActive }: ChatEntryViewProps) {
  // There is no default branch, so a new kind of entry needs its own case here to be shown.
  switch (entry.kind) {
    case "user_text":
      return <UserMessage showAvatar={showAvatar}>{entry.text}</UserMessage>;
    // An answer to a clarification looks just like a text that the user typed.
    case "clarification_answer":
      return <UserMessage showAvatar={showAvatar}>{entry.answer}</UserMessage>;
    case "assistant_text":
      return (
        <AssistantMessage showAvatar={showAvatar}>
          <AssistantText text={entry.text} />
        </AssistantMessage>
      );
    case "interaction":
      // The only branch that uses the leading text. The list has already taken that text out as an
      // entry of its own, so dropping it here would lose it from the conversation.
      return <InteractionView entry={entry} isActive={isActive} showAvatar={showAvatar} leadingText={leadingText} />;
    // Shows a title and a hint in place of content, and offers no controls.
    case "unsupported":
      return (
        <AssistantMessage showAvatar={showAvatar}>
          <div className={styles.notice}>
            <Text bold>{entry.title}</Text>
            <Text as="div" size="sm" customColor={cssVar(DesignToken.ContentBasicSecondary)}>
              {entry.hint}
            </Text>
          </div>
        </AssistantMessage>
      );
    case "workflow_finished":
      return (
        <WorkflowFinishedCard
          isValid={entry.isValid}
          summary={entry.summary}
          isActive={isActive}
          showAvatar={showAvatar}
        />
      );
  }
}
