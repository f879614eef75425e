import { memo, type ReactNode } from "react";
import { RichText } from "@/design-system/rich-text/RichText";
import { BuilderAvatar } from "./BuilderAvatar";
import styles from "./messages.module.css";

/** A text of the skill builder, written in Markdown. */
export const AssistantText = memo(function AssistantText({ text }: { text: string }) {
  return (
    <div className={styles.text}>
      <RichText>{text}</RichText>
    </div>
  );
});

interface AssistantMessageProps {
  showAvatar?: boolean;
  children: ReactNode;
}

/** A row of the conversation: the builder's avatar and what the builder says beside it. */
export function AssistantMessage({ showAvatar = true, children }: AssistantMessageProps) {
  return (
    <div className={styles.assistant}>
      <BuilderAvatar isShown={showAvatar} />
      <div className={styles.assistant__content}>{children}</div>
    </div>
  );
}
