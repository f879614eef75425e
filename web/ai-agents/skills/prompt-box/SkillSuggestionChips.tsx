/*
 * Draws the current page of suggestions as buttons and reports to the parent which one is pointed
 * at or picked. The rotation stops while the parent asks for it, the pointer is over the area or a
 * chip has the focus, so that chips don't change under the user. The chips and the "Show examples"
 * button are both kept mounted, and isHidden decides which of them is inert.
 */
import { type FocusEvent, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import styles from "./SkillPromptBox.module.css";
import type { SkillSuggestion } from "./skill-suggestions";
import { useSuggestionRotation } from "./use-suggestion-rotation";

interface SkillSuggestionChipsProps {
  isHidden: boolean;
  /**
   * Adds to the pauses for hover and focus, which the component handles itself.
   */
  isRotationPaused: boolean;
  onSelect: (suggestion: SkillSuggestion) => void;
  /**
   * Called for focus as well as hover, so the preview also works from the keyboard.
   */
  onPreviewStart: (prompt: string) => void;
  /**
   * Moving from one chip to the next calls this before onPreviewStart, so the parent has to bridge
   * the gap if the preview shouldn't flicker.
   */
  onPreviewEnd: () => void;
  onShowExamples: () => void;
}

export function SkillSuggestionChips({
  isHidden,
  isRotationPaused,
  onSelect,
  onPreviewStart,
  onPreviewEnd,
  onShowExamples,
}: SkillSuggestionChipsProps) {
  // Kept apart from the focus, so that the pointer leaving doesn't restart the rotation while a
  // chip is still focused.
  const [isHovered, setIsHovered] = useState(false);
  // Stays true when the focus moves between chips, because the blur handler checks whether the
  // next element is inside the group. With no next element it becomes false.
  const [isFocused, setIsFocused] = useState(false);
  // The pageKey serves as a React key: a new page replaces the old elements instead of updating
  // them.
  const { containerRef, suggestions, pageKey, isLeaving } = useSuggestionRotation({
    isPaused: isRotationPaused || isHovered || isFocused,
  });
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only pauses the rotation.
    <div
      className={classNames(styles.suggestions, isHidden && styles["suggestions--hidden"])}
      onMouseEnter={() => setIsHovered(true)}
      onMouseLeave={() => setIsHovered(false)}
    >
      {/* biome-ignore lint/a11y/useSemanticElements: a fieldset is for form fields. */}
      <div
        ref={containerRef}
        role="group"
        aria-label="Skill suggestions"
        inert={isHidden}
        className={styles.group}
        onFocus={() => setIsFocused(true)}
        onBlur={({ currentTarget, relatedTarget }: FocusEvent) => setIsFocused(currentTarget.contains(relatedTarget))}
      >
        <div key={pageKey} className={classNames(styles.page, isLeaving && styles["page--leaving"])}>
          {suggestions.map((suggestion) => (
            <button
              key={suggestion.label}
              type="button"
              className={styles.chip}
              onClick={() => onSelect(suggestion)}
              onMouseEnter={() => onPreviewStart(suggestion.prompt)}
              onMouseLeave={onPreviewEnd}
              onFocus={() => onPreviewStart(suggestion.prompt)}
              onBlur={onPreviewEnd}
            >
              <Icon {...suggestion.icon} size="small" />
              <Text size="sm" semiBold>
                {suggestion.label}
              </Text>
            </button>
          ))}
        </div>
      </div>
      <div inert={!isHidden} className={styles.examples}>
        <Button kind="plain" size="xs" onClick={onShowExamples}>
          Show examples
        </Button>
      </div>
    </div>
  );
}
