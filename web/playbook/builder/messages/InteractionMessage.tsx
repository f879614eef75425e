/*
 * Wraps a question in a bubble on the assistant's side of the conversation and highlights it when
 * the attention hook asks for that.
 */
import type { ReactNode } from "react";
import { classNames } from "@/design-system/class-names";
import { useQuestionAttention } from "../questions/choices-attention";
import { AssistantMessage } from "./AssistantText";
import styles from "./messages.module.css";

interface InteractionMessageProps {
  /** It waits for an answer. */
  isActive: boolean;
  /**
   * Left out, it reaches AssistantMessage as undefined, whose default then shows the avatar.
   */
  showAvatar?: boolean;
  children: ReactNode;
}

/** The bubble around a question of the builder. */
export function InteractionMessage({ isActive, showAvatar, children }: InteractionMessageProps) {
  // The props must go on the bubble itself, the element that carries the highlight.
  const { hasAttention, boxProps } = useQuestionAttention(isActive);

  return (
    <AssistantMessage showAvatar={showAvatar}>
      <div {...boxProps} className={classNames(styles.bubble, hasAttention && styles["bubble--attention"])}>
        {children}
      </div>
    </AssistantMessage>
  );
}
