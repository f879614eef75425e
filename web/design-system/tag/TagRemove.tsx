import type { KeyboardEvent, MouseEvent } from "react";
import { Close } from "@/icons/lib/Close";
import { followRemoval } from "../focus/focus-return";
import { Icon } from "../icon/Icon";
import type { TagSize } from "./Tag";

interface TagRemoveProps {
  label: string;
  size: TagSize;
  className?: string;
  onRemove: () => void;
}

export function TagRemove({ label, size, className, onRemove }: TagRemoveProps) {
  function remove(event: MouseEvent<HTMLElement> | KeyboardEvent<HTMLElement>) {
    event.preventDefault();
    event.stopPropagation();
    // A double click on another tag's button, or on the one that adds this tag, may end here.
    if (event.detail > 1) return;
    followRemoval(event.currentTarget);
    onRemove();
  }

  return (
    // biome-ignore lint/a11y/useSemanticElements: tags are also used inside buttons, which can't contain another button
    <span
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
