/*
 * Renders the segments as an action menu whose trigger button shows the current choice. The caller
 * owns the selection: it comes in as selectedId, and a click on an option goes out through
 * onChoose, with nothing stored here. The trigger and the list draw a segment with the same
 * helpers, so a choice looks alike in both places.
 */
import { cloneElement, isValidElement } from "react";
import type { IconComponent } from "@/icons/icon-component";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { ActionMenu } from "../action-menu/ActionMenu";
import { Button } from "../button/Button";
import { Icon } from "../icon/Icon";
import styles from "./SegmentedControl.module.css";
import type { ChooseSegment, SegmentedControlButton, SegmentedControlSize } from "./segmented-control.types";

interface CollapsedSegmentsProps {
  buttons: readonly SegmentedControlButton[];
  selectedId: string | undefined;
  size: SegmentedControlSize;
  fullWidth: boolean;
  onChoose: ChooseSegment;
}

/**
 * Falls through on null and undefined only, so an empty label stays empty. A segment with id
 * "list" and ariaLabel "List" but no label is named "List".
 */
const getName = ({ id, label, ariaLabel }: SegmentedControlButton) => label ?? ariaLabel ?? id;

function OptionBody({ segment }: { segment: SegmentedControlButton }) {
  // A ready element is cloned without iconProps. A component goes through Icon, where the fixed
  // source and size come last and win over iconProps.
  const { icon, iconProps } = segment;
  if (!icon) return getName(segment);
  return (
    <span className={styles["segmented-control__option-body"]}>
      {isValidElement(icon) ? cloneElement(icon) : <Icon {...iconProps} source={icon as IconComponent} size="small" />}
      {getName(segment)}
    </span>
  );
}

/** The same choices in a list, for where they have no room side by side. */
export function CollapsedSegments({ buttons, selectedId, size, fullWidth, onChoose }: CollapsedSegmentsProps) {
  // Without a matching id this is undefined: no option is marked and the trigger reads "Select".
  const selected = buttons.find(({ id }) => id === selectedId);
  return (
    <ActionMenu
      portal
      listFullWidth={fullWidth}
      selectedOptions={selected ? [selected.id] : []}
      aria-label={selected && getName(selected)}
      options={buttons.map((segment) => ({
        key: segment.id,
        disabled: segment.disabled,
        element: <OptionBody segment={segment} />,
        onClick: () => onChoose(segment.id),
      }))}
      triggerRenderer={
        <Button size={size} fullWidth={fullWidth} icon={ChevronDown} iconPosition="right">
          {selected ? <OptionBody segment={selected} /> : "Select"}
        </Button>
      }
    />
  );
}
