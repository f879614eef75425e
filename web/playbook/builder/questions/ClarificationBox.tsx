/*
 * Lets the user answer a question by mouse, arrow keys, digit keys or free text. Rows are
 * addressed by their index among the children of `rowsRef`, with the text row right after the
 * options. Keyboard moves only shift the DOM focus; the focus handlers then record the row, and
 * the highlight follows that state. The draft text belongs to the parent, which gets each edit and
 * the trimmed answer. A request for attention moves the focus here and lasts until the box's
 * transition ends.
 */
import {
  type KeyboardEvent,
  type RefObject,
  type TransitionEvent,
  useEffect,
  useEffectEvent,
  useId,
  useRef,
  useState,
} from "react";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { isFocusFree } from "@/design-system/focus/focus-return";
import { Text } from "@/design-system/text/Text";
import { GrowingTextarea } from "@/design-system/textarea/GrowingTextarea";
import { isComposing } from "@/foundation/keyboard/is-composing";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { ArrowUpward } from "@/icons/lib/ArrowUpward";
import type { BuilderOption } from "@/services/skill-builder/skill-builder.types";
import { stopAttention, useChoicesAttention } from "./choices-attention";
import styles from "./questions.module.css";
import { RowHighlight } from "./RowHighlight";
import { useDigitKeys } from "./use-digit-keys";

const MAX_LENGTH = 1000;
const PLACEHOLDER = "Answer in your own words";

interface ClarificationBoxProps {
  question?: string;
  options: BuilderOption[];
  onSelectOption: (option: BuilderOption) => void;
  /** The answer in the user's own words. */
  text: string;
  onTextChange: (text: string) => void;
  onSubmitText: (text: string) => void;
  /** Where the digit keys pick a row. */
  shortcutAreaRef: RefObject<HTMLElement | null>;
}

/**
 * Looks for a line break before the caret. In "a\nb" a caret at 1 is on the first line, and a
 * caret at 2 is not.
 */
const isOnFirstLine = ({ value, selectionStart }: HTMLTextAreaElement): boolean =>
  !value.slice(0, selectionStart).includes("\n");

/** A question's options as a numbered list, with a last row for the user's own words. */
export function ClarificationBox({
  question,
  options,
  onSelectOption,
  text,
  onTextChange,
  onSubmitText,
  shortcutAreaRef,
}: ClarificationBoxProps) {
  const [hoveredRow, setHoveredRow] = useState<number | null>(null);
  // Null while no row has the focus, for example when the box itself has it. Moving between
  // controls inside the list doesn't clear it.
  const [focusedRow, setFocusedRow] = useState<number | null>(null);
  const boxRef = useRef<HTMLDivElement>(null);
  const rowsRef = useRef<HTMLDivElement>(null);
  const titleId = useId();
  // Index of the text row. With three options they are rows 0 to 2 and the text row is 3, shown to
  // the user as number 4.
  const lastRow = options.length;
  const answer = text.trim();
  // Uses the untrimmed text, unlike `answer`: a draft of two spaces counts as begun, yet there is
  // nothing to send.
  const isBegun = text !== "";

  // Relies on every direct child of the list being one row; another element in between would shift
  // the indexes. In the text row the first match is the text field, ahead of the send button.
  const getControl = (row: number) =>
    rowsRef.current?.children[row]?.querySelector<HTMLElement>("button, textarea") ?? null;
  const focusRow = (row: number) => getControl(row)?.focus({ preventScroll: true });

  useDigitKeys({
    areaRef: shortcutAreaRef,
    rowsRef,
    isWriting: isBegun,
    // The text row has no option at its index, so picking it moves the focus there instead of
    // answering.
    onPick(row) {
      const option = options[row];
      if (option) onSelectOption(option);
      else focusRow(row);
    },
    onText: () => focusRow(lastRow),
  });

  // The message box has left with the focus. Whoever was writing goes on writing, and Tab leads to the options.
  useMountEffect(() => {
    if (!isFocusFree()) return;
    if (isBegun) focusRow(lastRow);
    else boxRef.current?.focus({ preventScroll: true });
  });

  const hasAttention = useChoicesAttention(({ isAttentionPlaying }) => isAttentionPlaying);
  // An effect event reads the latest `isBegun` without being a dependency. Otherwise the first
  // typed character could run the effect again and move the focus during the animation.
  const takeAttention = useEffectEvent(() => focusRow(isBegun ? lastRow : 0));
  useEffect(() => {
    if (hasAttention) takeAttention();
  }, [hasAttention]);

  // Transitions of the rows bubble up to here, and the box may animate several properties, so just
  // its own shadow ends the effect. If that event never comes, the timer in `choices-attention`
  // ends it after a second.
  function handleTransitionEnd({ target, currentTarget, propertyName }: TransitionEvent): void {
    if (hasAttention && target === currentTarget && propertyName === "box-shadow") stopAttention();
  }

  function handleArrow(event: KeyboardEvent): void {
    const isDown = event.key === "ArrowDown";
    if ((!isDown && event.key !== "ArrowUp") || isComposing(event)) return;
    const { target } = event;
    // Inside the text field Down stays with the caret, and Up leaves the field just from its first
    // line, so a longer answer can still be edited with the arrow keys.
    if (target instanceof HTMLTextAreaElement && (isDown || !isOnFirstLine(target))) return;
    event.preventDefault();
    // With no focused row, either arrow starts at the first option. Otherwise the result is
    // clamped without wrapping: Up from row 0 gives -1 and stays at 0, and Down from the send
    // button in row 3 of 3 gives 4 and lands on the text field.
    const next = focusedRow === null ? 0 : focusedRow + (isDown ? 1 : -1);
    focusRow(Math.min(Math.max(next, 0), lastRow));
  }

  function submit(): void {
    if (answer) onSubmitText(answer);
  }

  function handleEnter(event: KeyboardEvent): void {
    // Shift+Enter keeps its normal line break, and Enter that confirms a composed character must
    // not send. A plain Enter never adds a line, even when the answer is blank and `submit` does
    // nothing.
    if (event.key !== "Enter" || event.shiftKey || isComposing(event)) return;
    event.preventDefault();
    submit();
  }

  // React's focus events bubble, so handlers on the row also see its button or text field. Focus
  // clears the hovered row because hovering has precedence in the highlight, which would otherwise
  // stay under a resting mouse while the arrow keys move on.
  const getRowHandlers = (row: number) => ({
    onMouseEnter: () => setHoveredRow(row),
    onFocus() {
      setFocusedRow(row);
      setHoveredRow(null);
    },
  });

  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset can't be laid out as a grid with a floating highlight.
    <div
      ref={boxRef}
      role="group"
      tabIndex={-1}
      aria-labelledby={titleId}
      className={classNames(styles.clarification, hasAttention && styles["clarification--attention"])}
      onKeyDown={handleArrow}
      onTransitionEnd={handleTransitionEnd}
    >
      <Text as="div" id={titleId} semiBold textWrap="wrap" className={styles.clarification__title}>
        {question}
      </Text>
      <div className={styles.clarification__list}>
        <RowHighlight rowsRef={rowsRef} index={hoveredRow ?? focusedRow} />
        {/* biome-ignore lint/a11y/noStaticElementInteractions: the rows inside are the controls. */}
        <div
          ref={rowsRef}
          onMouseLeave={() => setHoveredRow(null)}
          onBlur={({ relatedTarget, currentTarget }) => !currentTarget.contains(relatedTarget) && setFocusedRow(null)}
        >
          {options.map((option, row) => (
            <div key={option.id} {...getRowHandlers(row)}>
              <button type="button" className={styles.row} onClick={() => onSelectOption(option)}>
                <span className={styles.row__number}>{row + 1}</span>
                {option.label}
              </button>
            </div>
          ))}
          <div className={styles.row} {...getRowHandlers(lastRow)}>
            <span className={styles.row__number}>{lastRow + 1}</span>
            <GrowingTextarea
              rows={1}
              maxLength={MAX_LENGTH}
              placeholder={PLACEHOLDER}
              aria-label={PLACEHOLDER}
              value={text}
              className={styles.row__input}
              onChange={(event) => onTextChange(event.target.value)}
              onKeyDown={handleEnter}
            />
            {answer && <Button kind="primary" size="xs" icon={ArrowUpward} aria-label="Send answer" onClick={submit} />}
          </div>
        </div>
      </div>
    </div>
  );
}
