/*
 * Combines a text box with example chips and keeps the two in step. Typed and picked text share
 * one state, and submitting it opens the skill builder unless it is blank. Pointing at a chip
 * previews its prompt inside the box, but only while the box is empty. After a pick the chips give
 * way to a button that brings them back.
 */
import { useId, useRef, useState } from "react";
import { classNames } from "@/design-system/class-names";
import { Heading } from "@/design-system/heading/Heading";
import { Text } from "@/design-system/text/Text";
import { enterText } from "@/foundation/keyboard/enter-text";
import { useOpenSkillBuilder } from "@/playbook/builder/entry/use-open-skill-builder";
import { PromptField } from "@/playbook/prompt-field/PromptField";
import styles from "./SkillPromptBox.module.css";
import { SkillSuggestionChips } from "./SkillSuggestionChips";
import { usePromptPreview } from "./use-prompt-preview";

/** Takes a new skill in one sentence and opens the skill builder with it. */
export function SkillPromptBox({ hasCustomSkills }: { hasCustomSkills: boolean }) {
  const openSkillBuilder = useOpenSkillBuilder({ hasCustomSkills });
  const titleId = useId();
  const box = useRef<HTMLTextAreaElement>(null);
  const [text, setText] = useState("");
  // Stays true until the box is emptied, even if the picked text is edited. It hides the chips and
  // pauses their rotation.
  const [isPicked, setIsPicked] = useState(false);
  // Overrides the hiding after a pick, but the rotation stays paused.
  const [areExamplesRequested, setAreExamplesRequested] = useState(false);
  const { preview, hover, leave, clear } = usePromptPreview();
  // Spaces alone can't be submitted and don't pause the rotation, though they do hide the preview,
  // which needs a box that is really empty.
  const isBlank = text.trim() === "";

  function change(next: string): void {
    setText(next);
    // Emptying the box brings back the starting state, with the chips visible.
    if (next !== "") return;
    setIsPicked(false);
    setAreExamplesRequested(false);
  }

  return (
    <section aria-labelledby={titleId} className={styles.box}>
      <div>
        <Heading as="h2" size="xs" id={titleId}>
          Teach your AI Agent a new skill.
        </Heading>
        <Text as="p" className={styles.hint}>
          Turn any instruction into skill that will be used in chats.
        </Text>
      </div>
      <PromptField
        ref={box}
        prompt={text}
        onChange={change}
        onSubmit={() => !isBlank && openSkillBuilder(text)}
        ghost={
          preview &&
          text === "" && (
            <span
              key={preview.prompt}
              className={classNames(styles.ghost, preview.isLeaving && styles["ghost--leaving"])}
            >
              {preview.prompt}
            </span>
          )
        }
      />
      <SkillSuggestionChips
        isHidden={isPicked && !areExamplesRequested}
        isRotationPaused={isPicked || !isBlank}
        onSelect={({ prompt }) => {
          // Also cancels a preview that is still waiting for its delay.
          clear();
          setIsPicked(true);
          setAreExamplesRequested(false);
          // The box may be partly out of view, and focusing it shouldn't move the page.
          box.current?.focus({ preventScroll: true });
          // enterText is given only the prompt, not the box, so the focus and the selection must
          // be in place before it runs. Selecting the old text lets the prompt replace it.
          box.current?.select();
          enterText(prompt);
        }}
        onPreviewStart={hover}
        onPreviewEnd={leave}
        onShowExamples={() => setAreExamplesRequested(true)}
      />
    </section>
  );
}
