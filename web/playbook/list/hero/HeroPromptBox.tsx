/*
 * Renders the prompt as a controlled textarea in a form with a send button. The text belongs to
 * the parent: typing goes out through onChange and comes back as the prompt.
 */
import type { KeyboardEvent, Ref, SubmitEvent } from "react";
import { Button } from "@/design-system/button/Button";
import { truncatePrompt } from "@/foundation/paths/skill-builder-entry";
import { SendArrow } from "@/icons/lib/SendArrow";
import styles from "./HeroBanner.module.css";

interface HeroPromptBoxProps {
  ref: Ref<HTMLTextAreaElement>;
  prompt: string;
  /**
   * Receives the text after truncatePrompt has cut it.
   */
  onChange: (prompt: string) => void;
  onFocus: () => void;
  /**
   * Can be called with blank text, since Enter is not held back as the button is.
   */
  onSubmit: () => void;
}

/** A box that grows with its text. Enter submits it, Shift+Enter starts a new line. */
export function HeroPromptBox({ ref, prompt, onChange, onFocus, onSubmit }: HeroPromptBoxProps) {
  function submit(event: SubmitEvent | KeyboardEvent): void {
    // Stops the page load of a form submission, or the line break of the Enter key.
    event.preventDefault();
    onSubmit();
  }
  return (
    <form className={styles.prompt} onSubmit={submit}>
      <textarea
        ref={ref}
        rows={1}
        aria-label="Describe your skill"
        placeholder="Describe what should happen"
        value={prompt}
        onFocus={onFocus}
        onChange={({ target }) => onChange(truncatePrompt(target.value))}
        onKeyDown={(event) => {
          // While an input method is composing, Enter confirms the characters and must not submit.
          if (event.key === "Enter" && !event.shiftKey && !event.nativeEvent.isComposing) submit(event);
        }}
      />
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
