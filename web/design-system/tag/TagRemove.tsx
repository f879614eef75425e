import { type KeyboardEvent, type MouseEvent, useRef } from "react";
import { Close } from "@/icons/lib/Close";
import { useFocusHandover } from "../focus/use-focus-handover";
import { Icon } from "../icon/Icon";
import type { TagSize } from "./Tag";

interface TagRemoveProps {
  label: string;
  size: TagSize;
  className?: string;
  onRemove: () => void;
}

export function TagRemove({ label, size, className, onRemove }: TagRemoveProps) {
  const button = useRef<HTMLSpanElement>(null);
  useFocusHandover(button);

  function remove(event: MouseEvent | KeyboardEvent) {
    event.preventDefault();
    event.stopPropagation();
    // A double click on another tag's button, or on the one that adds this tag, may end here.
    if (event.detail < 2) onRemove();
  }

  return (
    // biome-ignore lint/a11y/useSemanticElements: tags are also used inside buttons, which can't contain another button
    <span
      ref={button}
      role="button"
      tabIndex={0}
      aria-label={label}
      className={className}
      onClick={remove}
      onKeyDown={(event) => (event.key === "Enter" || event.key === " ") && remove(event)}
    >
      <Icon source={Close} size={size === "sm" ? "xsmall" : "small"} />
    </span>
  );
}
