import type { HTMLAttributes, KeyboardEvent } from "react";

interface ButtonBlockOptions {
  label: string;
  disabled: boolean;
  /** The block shows an editor, and is no button meanwhile. */
  isEditing: boolean;
  onActivate: () => void;
}

/** Props that make a block with controls inside act as a button. Keys that go to those controls stay theirs. */
export function getButtonBlockProps({
  label,
  disabled,
  isEditing,
  onActivate,
}: ButtonBlockOptions): HTMLAttributes<HTMLElement> {
  if (isEditing) return { role: "group", "aria-label": label };
  if (disabled) return { role: "button", "aria-label": label, "aria-disabled": true };
  return {
    role: "button",
    "aria-label": label,
    tabIndex: 0,
    onClick: onActivate,
    onKeyDown(event: KeyboardEvent) {
      if (event.target !== event.currentTarget || (event.key !== "Enter" && event.key !== " ")) return;
      event.preventDefault();
      onActivate();
    },
  };
}
