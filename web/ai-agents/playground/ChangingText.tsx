/*
 * Swaps one text for another with both on screen for the length of an animation. The old one is
 * hidden from assistive technology and removed when its animation ends.
 */
import { useState } from "react";
import styles from "./ChangingText.module.css";

/** A text whose predecessor leaves while it enters. */
export function ChangingText({ text }: { text: string }) {
  // Nothing leaves at first, so the initial text appears without the entering class.
  const [texts, setTexts] = useState<{ current: string; leaving: string | null }>({ current: text, leaving: null });
  // Set during the render, so React renders again before it shows the new text without its
  // predecessor. The condition ends the loop: going from "A" to "B" stores "B" as current and "A"
  // as leaving, and the next pass finds them equal.
  if (texts.current !== text) setTexts({ current: text, leaving: texts.current });
  const { current, leaving } = texts;
  return (
    <span className={styles.frame}>
      {leaving !== null && (
        <span
          key={`${leaving} leaves`}
          aria-hidden
          className={styles.leaving}
          onAnimationEnd={() => setTexts({ current, leaving: null })}
        >
          {leaving}
        </span>
      )}
      <span key={current} className={leaving === null ? undefined : styles.entering}>
        {current}
      </span>
    </span>
  );
}
