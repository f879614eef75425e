/*
 * Shows a text word by word while it may still be growing. The text is parsed into a tree of
 * words, a counter decides how many are visible, and only those are rendered, each with a short
 * fade. The `reveal` state ties these together: its generation tells the counter which text it is
 * on, and its set collects the words whose animation has ended.
 */
import { keyframes } from "@emotion/react";
import styled from "@emotion/styled";
import { type AnimationEvent, useMemo, useState } from "react";
import { REDUCED_MOTION } from "../elements/layout";
import { useApplicationState } from "../store/store-context";
import type { LinkComponent } from "./render-markup";
import { renderVisibleWords, WORD_CLASS } from "./render-words";
import { type AnimatingChangeHandler, SETTLE_DELAY_MS, useRevealCounter } from "./use-reveal-counter";
import { completeStreamedMarkdown, parseMarkdownToWordTree, parsePlainTextToWordTree } from "./word-tree";

/** A longer text is revealed faster, so that nobody waits for an answer that has long arrived. */
const ACCELERATE_ABOVE_WORDS = 60;

const appear = keyframes({ from: { opacity: 0, filter: "blur(2px)" } });

const Words = styled.span({
  display: "contents",
  [`.${WORD_CLASS}`]: { animation: `${appear} ${SETTLE_DELAY_MS}ms ease-out`, [REDUCED_MOTION]: { animation: "none" } },
});

interface TypewriterTextProps {
  text: string;
  linkComponent?: LinkComponent;
  setIsAnimating?: AnimatingChangeHandler;
  parseMarkdown?: boolean;
}

/**
 * The set and the map are filled in place, so each new reveal needs its own.
 */
const startReveal = (text: string, generation: number) => ({
  text,
  generation,
  sealed: new Set<number>(),
  wordKeys: new Map<number, string>(),
});

/** Reveals a text word by word. A text that grows continues from where the reveal stands. */
export function TypewriterText({ text, linkComponent, setIsAnimating, parseMarkdown = true }: TypewriterTextProps) {
  const [reveal, setReveal] = useState(() => startReveal(text, 0));
  // Setting state during render makes React start over with the new value at once. The condition
  // is false by then, which prevents a loop.
  if (text !== reveal.text) {
    // "Hel" to "Hello" continues and keeps the same set and map. "Hello" to "Hey" starts again
    // under the next generation.
    const isContinuation = text.startsWith(reveal.text);
    setReveal(isContinuation ? { ...reveal, text } : startReveal(text, reveal.generation + 1));
  }
  const tree = useMemo(
    () => (parseMarkdown ? parseMarkdownToWordTree(completeStreamedMarkdown(text)) : parsePlainTextToWordTree(text)),
    [text, parseMarkdown],
  );
  const visibleCount = useRevealCounter({
    tree,
    generation: reveal.generation,
    onAnimatingChange: setIsAnimating,
    isPageVisible: useApplicationState("pageVisible"),
    isAccelerated: tree.totalWordCount > ACCELERATE_ABOVE_WORDS,
  });

  function sealWord({ target }: AnimationEvent) {
    // Animation events bubble, so this one handler serves all words.
    const word = target instanceof Element ? target.closest<HTMLElement>("[data-word-index]") : null;
    const index = Number.parseInt(word?.dataset.wordIndex ?? "", 10);
    // An element outside a word yields NaN and is ignored. Adding to the set causes no render.
    if (!Number.isNaN(index)) reveal.sealed.add(index);
  }

  return (
    <Words onAnimationEnd={sealWord}>
      {renderVisibleWords(tree.roots, visibleCount, { ...reveal, linkComponent })}
    </Words>
  );
}
