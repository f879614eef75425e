/*
 * Shows one tag that can be focused, edited in place and removed by keyboard or mouse. Focus tells
 * the two modes apart: on the tag itself keys move, remove or start editing, and inside the text
 * they belong to `TagContentEditable`. Focusing the text starts editing, and its blur ends it
 * through `handleEnd`. The list of tags belongs to the parent, so changes go out through `remove`
 * and `update` with the tag's index.
 */
import { type KeyboardEvent, type MouseEvent, type RefObject, useRef, useState } from "react";
import { Tag, type TagProps, type TagSize } from "../tag/Tag";
import { tagRemovalKeys } from "./split-tags";
import { TagContentEditable } from "./TagContentEditable";
import styles from "./TagInput.module.css";
import type { TagInputSize } from "./tag-input.types";

interface EditableTagProps {
  children: string;
  index: number;
  remove: (index: number) => void;
  update: (index: number, text: string) => void;
  validator?: (text: string) => boolean;
  /** The field that new tags are typed into. */
  inputRef: RefObject<HTMLInputElement | null>;
  size: TagInputSize;
  tagProps?: Pick<TagProps, "kind" | "leftNode">;
  exceedsTagsLimit?: boolean;
  disabled?: boolean;
}

/**
 * The tag is named one step smaller than its field for "sm-inline" and "sm", and the same for the
 * rest.
 */
const TAG_SIZES: Record<TagInputSize, TagSize> = { "sm-inline": "sm", sm: "md", md: "md", lg: "lg" };

/**
 * Selects the whole text, or puts the caret behind it.
 */
function select(text: HTMLElement, collapseToEnd: boolean) {
  const selection = getSelection();
  selection?.selectAllChildren(text);
  if (collapseToEnd) selection?.collapseToEnd();
}

export function EditableTag({
  children: value,
  index,
  remove,
  update,
  validator,
  inputRef,
  size,
  tagProps,
  exceedsTagsLimit = false,
  disabled = false,
}: EditableTagProps) {
  const [isEditing, setIsEditing] = useState(false);
  const tagRef = useRef<HTMLSpanElement>(null);
  const textRef = useRef<HTMLSpanElement>(null);
  // Judges the stored value, not the text being typed, so the colour can't change before editing
  // ends.
  const isWrong = exceedsTagsLimit || (validator !== undefined && !validator(value));

  /** Returns a sibling tag by index. */
  const getTag = (at: number) => tagRef.current?.parentElement?.querySelectorAll<HTMLElement>("[data-tag]")[at];

  // Without an argument the old text is kept and selected. With one, the typed character replaces
  // it and the caret goes behind, so typing simply continues.
  function edit(newText?: string) {
    const text = textRef.current;
    if (!text) return;
    if (newText !== undefined) text.textContent = newText;
    text.focus();
    // A frame later, so that the selection is set after the focus change has been dealt with.
    requestAnimationFrame(() => select(text, newText !== undefined));
  }

  // Focus goes to the tag that takes this place, else to the one before, else to the field. Of
  // three tags, removing index 1 focuses the former third, and removing index 2 focuses index 1.
  function removeAndMoveOn() {
    const field = inputRef.current;
    // Read before the removal, after which `tagRef` may be empty.
    const siblings = tagRef.current?.parentElement;
    remove(index);
    requestAnimationFrame(() => {
      const tags = siblings?.querySelectorAll<HTMLElement>("[data-tag]");
      (tags?.[index] ?? tags?.[index - 1] ?? field)?.focus();
    });
  }

  // For Backspace in an empty text. Focus moves first, while the indices still hold; the text
  // skips `onEnd` on this blur, so editing has to be ended here. The first tag has none before it
  // and leads to the field.
  function removeAndMoveBack() {
    (getTag(index - 1) ?? inputRef.current)?.focus();
    // The next tag moves up into this one's place.
    setIsEditing(false);
    remove(index);
  }

  function handleKeyDown(event: KeyboardEvent) {
    // Keys that bubble up from the text or the remove button are not meant for the tag.
    if (event.target !== event.currentTarget || disabled) return;
    // Named keys such as "Enter" are longer than one character. Spreading counts code points, so
    // an emoji made of a surrogate pair still counts as one.
    const isCharacter = [...event.key].length === 1 && !event.ctrlKey && !event.metaKey && !event.altKey;
    // It submits the surrounding form.
    if (event.key === "Enter" && (event.ctrlKey || event.metaKey)) return;
    if (event.key === "Enter") edit();
    else if (tagRemovalKeys.includes(event.key)) removeAndMoveOn();
    else if (event.key === "ArrowLeft") getTag(index - 1)?.focus();
    else if (event.key === "ArrowRight") (getTag(index + 1) ?? inputRef.current)?.focus();
    else if (isCharacter) edit(event.key);
    else return;
    // Otherwise the browser would also type the character into the text that `edit` has just
    // focused.
    event.preventDefault();
  }

  // A click on the text is left to the browser, which puts the caret there. Elsewhere in the tag
  // it selects the whole text.
  function handleClick(event: MouseEvent) {
    if (!disabled && event.target instanceof Node && !textRef.current?.contains(event.target)) edit();
  }

  // A text of nothing but spaces removes the tag, and one that differs from the value only by
  // outer spaces causes no update.
  function handleEnd(text: string) {
    setIsEditing(false);
    const newValue = text.trim();
    if (!newValue) remove(index);
    else if (newValue !== value) update(index, newValue);
  }

  // `onLeave` only focuses the tag; the blur this causes in the text is what stores the edit.
  return (
    <Tag
      {...tagProps}
      ref={tagRef}
      role="group"
      aria-label={value}
      data-tag=""
      data-exceeds-limit={exceedsTagsLimit || undefined}
      tabIndex={disabled ? -1 : 0}
      kind={isWrong ? "error" : tagProps ? tagProps.kind : "default"}
      size={TAG_SIZES[size]}
      mode="default"
      isEditing={isEditing}
      disabled={disabled}
      removeLabel={`Remove ${value}`}
      onRemove={removeAndMoveOn}
      onClick={handleClick}
      onKeyDown={handleKeyDown}
      className={isEditing ? undefined : styles["tag-input__tag"]}
    >
      <TagContentEditable
        ref={textRef}
        value={value}
        disabled={disabled}
        onStart={() => setIsEditing(true)}
        onEnd={handleEnd}
        onLeave={() => tagRef.current?.focus()}
        onRemove={removeAndMoveBack}
      />
    </Tag>
  );
}
