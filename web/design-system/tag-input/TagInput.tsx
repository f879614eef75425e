import { type ClipboardEvent, type FocusEvent, type KeyboardEvent, type MouseEvent, useRef, useState } from "react";
import { flushSync } from "react-dom";
import { isComposing } from "@/foundation/keyboard/is-composing";
import { classNames } from "../class-names";
import { type FieldFrameProps, FormFieldWrapper } from "../field/FormFieldWrapper";
import { ReadOnlyText } from "../field/ReadOnlyText";
import { useFieldFrame } from "../field/use-field-frame";
import { afterPress } from "../form/after-press";
import { EditableTag } from "./EditableTag";
import { splitTags, tagCommitKeys, tagRemovalKeys } from "./split-tags";
import styles from "./TagInput.module.css";
import { getTagValue, type TagInputSize, type TagItem } from "./tag-input.types";

export interface TagInputProps extends FieldFrameProps {
  tags: TagItem[];
  onChange: (tags: TagItem[]) => void;
  /** Gets the tags that the typed text will become, for a form that counts them already. */
  onType?: (values: string[]) => void;
  /** The focus left the whole field. */
  onBlur?: () => void;
  /** Values that fail it are marked invalid. */
  validator?: (text: string) => boolean;
  /** Tags beyond this number are marked invalid. */
  maxTags?: number;
  placeholder?: string;
  /** A space is part of a tag in place of ending it. */
  preserveSpacesInTags?: boolean;
  disabled?: boolean;
  /** No tag can be added, but the ones that are there can still be edited and removed. */
  isFull?: boolean;
  error?: boolean;
  size?: TagInputSize;
  autoFocus?: boolean;
  id?: string;
  "aria-label"?: string;
  className?: string;
  "data-testid"?: string;
}

/** A field for several short values, each a tag that can be edited. */
export function TagInput(props: TagInputProps) {
  const { id, readOnly, hasError, frame, aria, control } = useFieldFrame(props);
  const {
    tags,
    onChange,
    onType,
    onBlur,
    validator,
    maxTags = Number.POSITIVE_INFINITY,
    placeholder,
    preserveSpacesInTags = false,
    disabled = false,
    isFull = false,
    size = "md",
    autoFocus,
    "aria-label": label,
    className,
    "data-testid": testId,
  } = control;
  const [text, setText] = useState("");
  const inputRef = useRef<HTMLInputElement>(null);

  function add(newText: string) {
    const values = splitTags(newText, preserveSpacesInTags);
    setText("");
    if (values.length > 0) onChange([...tags, ...values]);
  }
  const remove = (index: number) => onChange(tags.toSpliced(index, 1));
  const update = (index: number, value: string) =>
    onChange(tags.map((tag, at) => (at !== index ? tag : typeof tag === "string" ? value : { ...tag, value })));

  function handleKeyDown(event: KeyboardEvent<HTMLInputElement>) {
    if (isComposing(event)) return;
    const isCommit = tagCommitKeys.includes(event.key) && !(preserveSpacesInTags && event.key === " ");
    if (isCommit && (event.ctrlKey || event.metaKey)) {
      // The shortcut submits the surrounding form, which must include the last typed value.
      flushSync(() => add(text));
    } else if (isCommit && (text.trim() || event.key !== "Enter")) {
      event.preventDefault();
      add(text);
    } else if (text === "" && (tagRemovalKeys.includes(event.key) || event.key === "ArrowLeft")) {
      const last = event.currentTarget.parentElement?.previousElementSibling;
      if (!(last instanceof HTMLElement)) return;
      event.preventDefault();
      last.focus();
    }
  }

  function handlePaste(event: ClipboardEvent) {
    const pasted = event.clipboardData.getData("text/plain");
    if (splitTags(pasted, preserveSpacesInTags).length < 2) return;
    event.preventDefault();
    add(`${text} ${pasted}`);
  }

  function handleBlur(event: FocusEvent) {
    if (!event.currentTarget.contains(event.relatedTarget)) onBlur?.();
  }

  const focusField = (event: MouseEvent) => {
    if (event.target !== event.currentTarget) return;
    event.preventDefault();
    inputRef.current?.focus();
  };

  if (readOnly)
    return (
      <FormFieldWrapper {...frame}>
        <ReadOnlyText id={id} value={tags.map(getTagValue).join(", ")} />
      </FormFieldWrapper>
    );
  return (
    <FormFieldWrapper {...frame}>
      <div
        className={classNames(
          styles["tag-input"],
          size !== "md" && styles[`tag-input--${size}`],
          hasError && styles["tag-input--error"],
          disabled && styles["tag-input--disabled"],
          className,
        )}
        data-testid={testId}
      >
        {/* biome-ignore lint/a11y/noStaticElementInteractions: clicks on the padding focus the input. */}
        <div className={styles["tag-input__wrapper"]} onMouseDown={focusField} onBlur={handleBlur}>
          {tags.map((tag, index) => (
            <EditableTag
              // biome-ignore lint/suspicious/noArrayIndexKey: values can change and repeat, so only the position is stable.
              key={index}
              {...{ index, remove, update, validator, inputRef, size, disabled }}
              tagProps={typeof tag === "string" ? undefined : { kind: tag.kind, leftNode: tag.leftNode }}
              exceedsTagsLimit={index >= maxTags}
            >
              {getTagValue(tag)}
            </EditableTag>
          ))}
          <div className={styles["tag-input__input-wrapper"]}>
            <input
              {...aria}
              ref={inputRef}
              id={id}
              type="text"
              autoComplete="off"
              // biome-ignore lint/a11y/noAutofocus: only for a field that a click has revealed.
              autoFocus={autoFocus}
              aria-label={label}
              disabled={disabled || isFull}
              placeholder={tags.length === 0 ? placeholder : undefined}
              value={text}
              className={styles["tag-input__input"]}
              onChange={({ target }) => {
                setText(target.value);
                onType?.(splitTags(target.value, preserveSpacesInTags));
              }}
              onKeyDown={handleKeyDown}
              onPaste={handlePaste}
              onBlur={() => text && afterPress(() => add(text))}
            />
          </div>
        </div>
      </div>
    </FormFieldWrapper>
  );
}
