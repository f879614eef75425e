import { type TransitionEvent, useEffect, useRef } from "react";
import { create } from "zustand";

/** For a control that disappears before its transition ends. */
const LONGEST_EFFECT = 1000;

let timer: ReturnType<typeof setTimeout> | undefined;

/** Points the user to the question that waits for an answer. */
export const useChoicesAttention = create<{ isAttentionPlaying: boolean }>(() => ({ isAttentionPlaying: false }));

/** The control that plays the effect calls this when its transition ends. */
export function stopAttention(): void {
  clearTimeout(timer);
  useChoicesAttention.setState({ isAttentionPlaying: false });
}

export function requestChoicesAttention(): void {
  clearTimeout(timer);
  timer = setTimeout(stopAttention, LONGEST_EFFECT);
  useChoicesAttention.setState({ isAttentionPlaying: true });
}

/** Brings the box of a question in the conversation into view, and plays the effect on its `::after`. */
export function useQuestionAttention(isActive: boolean) {
  const ref = useRef<HTMLDivElement>(null);
  const hasAttention = useChoicesAttention(({ isAttentionPlaying }) => isAttentionPlaying) && isActive;
  useEffect(() => {
    if (hasAttention) ref.current?.scrollIntoView({ block: "nearest" });
  }, [hasAttention]);

  function onTransitionEnd({ target, currentTarget, propertyName }: TransitionEvent): void {
    if (hasAttention && target === currentTarget && propertyName === "opacity") stopAttention();
  }
  return { hasAttention, boxProps: { ref, onTransitionEnd } };
}
