/*
 * Renders the current selection of a multi-choice picker inside its trigger. The selection and its
 * removal come from one context, the trigger element from another. With a formatter the selection
 * becomes one summary without remove buttons; otherwise each option gets a tag.
 */
import type { ReactNode } from "react";
import { Tag, type TagSize } from "../tag/Tag";
import styles from "./PickerSelectionDisplay.module.css";
import { PickerTriggerItem } from "./PickerTriggerItem";
import type { PickerOption, PickerSize } from "./picker.types";
import { usePickerFloatingContext } from "./picker-floating-context";
import { usePickerSelectionContext } from "./picker-selection-context";

interface MultiPickerTriggerBodyProps {
  size: PickerSize;
  disabled?: boolean;
  formatSelectedSummary?: (selected: PickerOption[]) => ReactNode;
}

/**
 * The three smallest pickers share the smallest tag. The `Record` type makes a new picker size
 * without an entry here a type error.
 */
const TAG_SIZES: Record<PickerSize, TagSize> = {
  large: "lg",
  medium: "md",
  compact: "sm",
  xcompact: "sm",
  "2xcompact": "sm",
};

/** Several chosen options, as tags or summed up. */
export function MultiPickerTriggerBody({ size, disabled, formatSelectedSummary }: MultiPickerTriggerBodyProps) {
  const { selected, handleItemRemove, inputRef } = usePickerSelectionContext();
  const { refs } = usePickerFloatingContext();
  // An empty selection renders nothing, so the formatter is never called with an empty array.
  if (formatSelectedSummary)
    return selected.length === 0 ? null : (
      <span data-testid="multi-picker-summary" className={styles["multi-picker-trigger-body__summary"]}>
        {formatSelectedSummary(selected)}
      </span>
    );

  const remove = (key: string) => {
    handleItemRemove(key);
    // Move focus to the trigger, or it would be lost with the tag.
    const trigger = refs.domReference.current;
    // The input comes first if there is one. The reference may be an element without `focus`,
    // hence the check.
    (inputRef.current ?? (trigger instanceof HTMLElement ? trigger : null))?.focus();
  };
  // The option's own `selectedTagOptions` are spread last, so they override the props set here,
  // `onRemove` and `disabled` included.
  return selected.map((option) => (
    <Tag
      key={option.key}
      size={TAG_SIZES[size]}
      mode="default"
      disabled={disabled}
      data-testid={`multi-picker-tag-${option.key}`}
      removeLabel={`Remove ${option.name}`}
      onRemove={option.nonRemovable ? undefined : () => remove(option.key)}
      {...option.selectedTagOptions}
    >
      <PickerTriggerItem option={option} size={size} />
    </Tag>
  ));
}
