/*
 * A controlled form: the text lives with the caller, which gets each edit through onChange and
 * passes it back as the prompt. Enter in the field and the form's own submit event meet in one
 * function, which calls onSubmit without the text, since the caller already has it.
 */
import type { KeyboardEvent, ReactNode, Ref, SubmitEvent } from "react";
import { Button } from "@/design-system/button/Button";
import { GrowingTextarea } from "@/design-system/textarea/GrowingTextarea";
import { isComposing } from "@/foundation/keyboard/is-composing";
import { truncatePrompt } from "@/foundation/paths/skill-builder-entry";
import { SendArrow } from "@/icons/lib/SendArrow";
import styles from "./PromptField.module.css";

interface PromptFieldProps {
  ref: Ref<HTMLTextAreaElement>;
  prompt: string;
  /**
   * Gets the text after truncatePrompt, not the raw input.
   */
  onChange: (prompt: string) => void;
  onFocus?: () => void;
  onSubmit: () => void;
  /** Takes the placeholder's place in the empty field. */
  ghost?: ReactNode;
}

/** The description of a new skill. It grows with its text. Enter submits it, Shift+Enter starts a new line. */
export function PromptField({ ref, prompt, onChange, onFocus, onSubmit, ghost }: PromptFieldProps) {
  function submit(event: SubmitEvent | KeyboardEvent): void {
    // Stops the browser from loading a page on the form's submit, and from adding a line break on
    // Enter.
    event.preventDefault();
    onSubmit();
  }
  // The ghost is drawn whenever it is passed, whatever the prompt holds, so the caller has to drop
  // it once there is text. It is hidden from screen readers; the field is named by its label.
  return (
    <form className={styles.prompt} onSubmit={submit}>
      <div className={styles.field}>
        <GrowingTextarea
          ref={ref}
          rows={1}
          aria-label="Describe your skill"
          placeholder={ghost ? "" : "Describe what should happen"}
          value={prompt}
          onFocus={onFocus}
          onChange={({ target }) => onChange(truncatePrompt(target.value))}
          onKeyDown={(event) => {
            // A textarea doesn't submit its form on Enter by itself. While an input method is
            // composing, Enter confirms the characters and must not submit.
            if (event.key === "Enter" && !event.shiftKey && !isComposing(event)) submit(event);
          }}
        />
        {ghost && (
          <div aria-hidden className={styles.ghost}>
            {ghost}
          </div>
        )}
      </div>
      <Button
        type="submit"
        kind="primary"
        size="sm"
        icon={SendArrow}
        aria-label="Create skill"
        disabled={prompt.trim() === ""}
      />
    </form>
  );
}
