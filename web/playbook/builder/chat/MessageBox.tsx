/*
 * Lets the user write a message and send it with Enter or the button. The text belongs to the
 * parent, which gets each edit through `onChange` and clears the box after sending. Both ways of
 * sending share one check and hand over the trimmed text.
 */
import type { KeyboardEvent, ReactNode, Ref } from "react";
import { Button } from "@/design-system/button/Button";
import { GrowingTextarea } from "@/design-system/textarea/GrowingTextarea";
import { isComposing } from "@/foundation/keyboard/is-composing";
import { MAX_PROMPT_LENGTH } from "@/foundation/paths/skill-builder-entry";
import { ArrowUpward } from "@/icons/lib/ArrowUpward";
import { ComposerCounter } from "../../composer/ComposerCounter";
import styles from "./chat.module.css";

interface MessageBoxProps {
  value: string;
  onChange: (text: string) => void;
  onSend: (text: string) => void;
  placeholder: string;
  /** Nothing can be sent now, but the text can be written. */
  isBlocked: boolean;
  /** At the start of the row below the text. */
  children?: ReactNode;
  ref?: Ref<HTMLTextAreaElement>;
}

export function MessageBox({ value, onChange, onSend, placeholder, isBlocked, children, ref }: MessageBoxProps) {
  const text = value.trim();
  const { length } = text;
  // Spaces alone send nothing, and those around the text don't count towards the limit. A text of
  // exactly `MAX_PROMPT_LENGTH` can still go.
  const canSend = !isBlocked && length > 0 && length <= MAX_PROMPT_LENGTH;

  function handleKeyDown(event: KeyboardEvent): void {
    // Shift+Enter keeps its line break, and an Enter that confirms input method text doesn't send.
    if (event.key !== "Enter" || event.shiftKey || isComposing(event)) return;
    // Comes before the check, so Enter adds no line break even when sending is blocked.
    event.preventDefault();
    if (canSend) onSend(text);
  }

  return (
    <div className={styles.box}>
      <GrowingTextarea
        ref={ref}
        rows={2}
        value={value}
        aria-label="Describe your skill"
        placeholder={placeholder}
        className={styles.box__input}
        onChange={(event) => onChange(event.target.value)}
        onKeyDown={handleKeyDown}
      />
      <div className={styles.box__footer}>
        {children}
        <span className={styles.box__end}>
          <ComposerCounter length={length} maxLength={MAX_PROMPT_LENGTH} />
          <Button
            kind="primary"
            size="sm"
            icon={ArrowUpward}
            aria-label="Send"
            disabled={!canSend}
            onClick={() => onSend(text)}
          />
        </span>
      </div>
    </div>
  );
}
