/*
 * Turns a segment into a picker option that has the segment's id as its key, so a chosen option
 * leads straight back to its segment.
 */
import { cloneElement, isValidElement } from "react";
import type { IconComponent } from "@/icons/icon-component";
import { Icon } from "../icon/Icon";
import type { PickerOption } from "../picker/picker.types";
import styles from "./SegmentedControl.module.css";
import type { SegmentedControlButton } from "./segmented-control.types";

export function segmentToPickerOption({
  id,
  label,
  ariaLabel,
  icon,
  iconProps,
  disabled,
}: SegmentedControlButton): PickerOption {
  // The picker needs a name even for an icon-only segment, so this ends at the id, which is
  // required.
  const name = label ?? ariaLabel ?? id;
  const option = { key: id, name, disabled };
  // Without an icon the name is enough. With one, the same body serves the list and the selected
  // item.
  if (!icon) return option;
  const body = (
    <span className={styles["segmented-control__option-body"]}>
      {isValidElement(icon) ? cloneElement(icon) : <Icon {...iconProps} source={icon as IconComponent} size="small" />}
      {name}
    </span>
  );
  return { ...option, customElement: { listItemBody: body, selectedItemBody: body } };
}
