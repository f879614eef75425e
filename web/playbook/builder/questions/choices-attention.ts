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
