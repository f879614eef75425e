/*
 * Shows a picker's selection as text that can't be changed: the chosen options with icon, avatar
 * and name, or a fallback text if there are none. It also reports to the surrounding field context
 * whether it is empty.
 */
import { useEffect } from "react";
import { cssVar } from "@/foundation/react/css-var";
import { Avatar } from "../avatar/Avatar";
import { useFieldContext } from "../field/field-context";
import { Icon } from "../icon/Icon";
import { Text } from "../text/Text";
import { DesignToken } from "../tokens/design-tokens";
import styles from "./PickerSelectionDisplay.module.css";
import type { PickerOption } from "./picker.types";

interface PickerReadOnlyProps {
  selected: PickerOption[];
  noDataFallbackText: string;
}

export function PickerReadOnly({ selected, noDataFallbackText }: PickerReadOnlyProps) {
  const { setIsEmpty } = useFieldContext();
  // Headers aren't choices, so a selection made up of headers alone counts as empty.
  const items = selected.filter(({ groupHeader }) => !groupHeader);
  const isEmpty = items.length === 0;
  // Done in an effect because rendering must not update another component. It depends on the
  // boolean, so a new array with the same emptiness reports nothing.
  useEffect(() => setIsEmpty(isEmpty), [isEmpty, setIsEmpty]);
  if (isEmpty)
    return (
      <Text data-testid="picker-read-only" customColor={cssVar(DesignToken.ContentBasicSecondary)}>
        {noDataFallbackText}
      </Text>
    );
  // With items A, B and C, positions 0 and 1 are below 2 and get a comma with a non-breaking
  // space, while C gets none.
  return (
    <Text as="div" className={styles["picker-readonly"]} data-testid="picker-read-only">
      {items.map(({ key, name, icon, avatar }, at) => (
        <span key={key} className={styles["picker-readonly__item"]}>
          {icon && <Icon source={icon} size="small" />}
          {avatar && <Avatar text={name} {...avatar} size="2xs" alt="" />}
          <span>
            <Text semiBold>{name}</Text>
            {at < items.length - 1 && ",\u00A0"}
          </span>
        </span>
      ))}
    </Text>
  );
}
