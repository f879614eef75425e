/*
 * Spreads a string over single-character inputs while the parent holds the value. Typing, pasting
 * and deleting go through `fill`, which works out the new boxes, keeps them and reports the joined
 * string; the focus then moves to suit the edit. Gaps exist only in local state, and give way to a
 * value from outside that doesn't match them.
 */
import { type KeyboardEvent, type Ref, useImperativeHandle, useRef, useState } from "react";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { classNames } from "../class-names";
import { selectWhole } from "../focus/select-whole";
import { Input } from "../input/Input";
import styles from "./VerificationCodeInput.module.css";

interface VerificationCodeInputProps {
  value: string;
  onChange: (value: string) => void;
  /** Called at every change that leaves no box empty. */
  onComplete?: (code: string) => void;
  length?: number;
  type?: "numeric" | "text";
  autoFocus?: boolean;
  disabled?: boolean;
  error?: boolean;
  ariaLabel?: string;
  /** The boxes get it as id and name, followed by a hyphen and their number. */
  name?: string;
  className?: string;
  ref?: Ref<{ focus: () => void; focusLast: () => void }>;
}

/**
 * Pads or cuts to the length: "48" with a length of 6 gives 4, 8 and four empty boxes.
 */
const toBoxes = (value: string, length: number) => Array.from({ length }, (_, at) => value[at] ?? "");

/**
 * The first gap, or the last box when the code is full.
 */
const findBoxToFill = (boxes: string[]) => (boxes.includes("") ? boxes.indexOf("") : boxes.length - 1);

/** A code with one box for each character. */
export function VerificationCodeInput({
  value,
  onChange,
  onComplete,
  length = 6,
  type = "numeric",
  autoFocus = true,
  disabled = false,
  error = false,
  ariaLabel = "Verification code",
  name,
  className,
  ref,
}: VerificationCodeInputProps) {
  const isNumeric = type === "numeric";
  const inputs = useRef<(HTMLInputElement | null)[]>([]);
  // The value can't hold the gap of a deleted character, so the boxes are kept for as long as they spell it.
  const [kept, setKept] = useState<string[]>([]);
  // Deleting the 2 of "1234" reports "134". The kept boxes still show 1, a gap, 3 and 4, where
  // spreading the value anew would shift 3 and 4 to the left. The length check matters for an
  // empty value, which the initial empty array spells too.
  const boxes = kept.length === length && kept.join("") === value ? kept : toBoxes(value, length);

  // Clamps the index, so callers may go one step beyond either end. Selecting lets the next
  // character replace the old one.
  function focusBox(index: number): void {
    const input = inputs.current[Math.max(0, Math.min(index, length - 1))];
    input?.focus();
    input?.select();
  }

  useImperativeHandle(ref, () => ({ focus: () => focusBox(0), focusLast: () => focusBox(length - 1) }));
  useMountEffect(() => {
    if (autoFocus && !disabled) focusBox(findBoxToFill(boxes));
  });

  function fill(from: number, characters: string[]): string[] {
    // Boxes outside the given characters keep theirs, and characters beyond the last box are
    // dropped. An empty string isn't nullish, so `[""]` empties a box.
    const next = boxes.map((character, at) => characters[at - from] ?? character);
    setKept(next);
    onChange(next.join(""));
    if (!next.includes("")) onComplete?.(next.join(""));
    return next;
  }

  // "12-34 56" becomes six digits in a numeric code; a text code loses only white space.
  const clean = (text: string) => [...text.replace(isNumeric ? /\D/g : /\s/g, "")];
  // Reports no change for a box that is already empty, or for index -1 before the first one.
  const clear = (at: number) => boxes[at] && fill(at, [""]);

  function enter(at: number, characters: string[]): void {
    const next = fill(at, characters);
    // Looks at the returned boxes, as `boxes` still holds those of the last render. Pasting "12"
    // into the first of six empty boxes leads to the third.
    focusBox(characters.length > 1 ? findBoxToFill(next) : at + 1);
  }

  function onKeyDown(event: KeyboardEvent, at: number): void {
    const moves: Record<string, number> = { ArrowLeft: at - 1, ArrowRight: at + 1, Home: 0, End: length - 1 };
    const target = moves[event.key];
    if (target !== undefined) focusBox(target);
    else if (event.key === "Backspace" && !boxes[at]) {
      clear(at - 1);
      focusBox(at - 1);
    } else if (event.key === "Backspace" || (event.key === "Delete" && boxes[at])) clear(at);
    // Typing the same character over a box fires no change event.
    else if (event.key === boxes[at] && !event.ctrlKey && !event.metaKey) focusBox(at + 1);
    else if (event.key !== "ArrowUp" && event.key !== "ArrowDown") return;
    // Reached by the keys handled above and by the up and down arrows, which would otherwise move
    // the caret. Other keys have returned and go on to the input.
    event.preventDefault();
  }

  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset can't shrink its boxes in a narrow dialog.
    <div role="group" aria-label={ariaLabel} className={classNames(styles.group, className)}>
      {boxes.map((character, at) => {
        const id = name && `${name}-${at + 1}`;
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: a box is identified by its position.
          <div key={at} className={styles.box}>
            <Input
              ref={(input) => {
                inputs.current[at] = input;
              }}
              inputSize="lg"
              id={id}
              name={id}
              aria-label={`${ariaLabel}, ${isNumeric ? "digit" : "character"} ${at + 1} of ${length}`}
              autoComplete={at === 0 ? "one-time-code" : "off"}
              {...(isNumeric && { inputMode: "numeric", pattern: "[0-9]*" })}
              maxLength={1}
              value={character}
              disabled={disabled}
              error={error}
              {...selectWhole}
              onKeyDown={(event) => onKeyDown(event, at)}
              onChange={({ target }) => {
                const characters = clean(target.value);
                if (characters.length > 0) enter(at, characters);
                else clear(at);
              }}
              onPaste={(event) => {
                event.preventDefault();
                // Reads the whole clipboard text, since `maxLength` would cut a normal paste to
                // one character.
                const characters = clean(event.clipboardData.getData("text"));
                if (characters.length > 0) enter(at, characters);
              }}
            />
          </div>
        );
      })}
    </div>
  );
}
