import type { ReactNode, TransitionEvent } from "react";
import { classNames } from "@/design-system/class-names";
import { stopAttention, useChoicesAttention } from "../questions/choices-attention";
import { AssistantMessage } from "./AssistantText";
import styles from "./messages.module.css";

interface InteractionMessageProps {
  /** It waits for an answer. */
  isActive: boolean;
  showAvatar?: boolean;
  children: ReactNode;
}

/** The bubble around a question of the builder. */
export function InteractionMessage({ isActive, showAvatar, children }: InteractionMessageProps) {
  const hasAttention = useChoicesAttention(({ isAttentionPlaying }) => isAttentionPlaying) && isActive;

  function handleTransitionEnd({ target, currentTarget, propertyName }: TransitionEvent): void {
    if (hasAttention && target === currentTarget && propertyName === "opacity") stopAttention();
  }

  return (
    <AssistantMessage showAvatar={showAvatar}>
      <div
        className={classNames(styles.bubble, hasAttention && styles["bubble--attention"])}
        onTransitionEnd={handleTransitionEnd}
      >
        {children}
      </div>
    </AssistantMessage>
  );
}
