/*
 * Renders the segments as a row of toggle buttons, or as a single-choice picker while the collapse
 * hook finds too little room. Both forms send a choice through the same function, so selection and
 * callback don't depend on the form. The wrapper stays mounted when the form changes and gives
 * measuring and focus recovery a fixed element, whereas the track exists only in the row. The
 * selection is the parent's if it passes currentId, and local state otherwise.
 */
import { type CSSProperties, useEffect, useRef, useState } from "react";
import { noop } from "@/foundation/async/noop";
import { Button } from "../button/Button";
import { classNames } from "../class-names";
import { useFocusRecovery } from "../focus/focus-recovery";
import { Picker } from "../picker/Picker";
import styles from "./SegmentedControl.module.css";
import { SegmentedControlIndicator } from "./SegmentedControlIndicator";
import { segmentToPickerOption } from "./segment-to-picker-option";
import type { ChooseSegment, SegmentedControlButton, SegmentedControlSize } from "./segmented-control.types";
import { useSegmentedControlCollapse } from "./use-segmented-control-collapse";

interface SegmentedControlProps {
  buttons: SegmentedControlButton[];
  size?: SegmentedControlSize;
  /**
   * Read on the first render only; a later change has no effect.
   */
  initialId?: string;
  /** Controls the selection; an empty string selects no segment. */
  currentId?: string;
  /**
   * Called for each choice, also when the parent controls the selection or the segment is already
   * selected. The event is left out for choices from the picker.
   */
  onButtonClick?: ChooseSegment;
  fullWidth?: boolean;
  "aria-label"?: string;
  className?: string;
  id?: string;
  style?: CSSProperties;
}

/**
 * The picker has its own names for sizes, so "md" becomes "medium" there.
 */
const PICKER_SIZES = { sm: "compact", md: "medium", lg: "large" } as const;

/** Buttons of which one is always pressed, for switching a view in place. */
export function SegmentedControl({
  buttons,
  size = "md",
  initialId,
  currentId,
  onButtonClick = noop,
  fullWidth = false,
  "aria-label": label,
  className,
  ...box
}: SegmentedControlProps) {
  const wrapperRef = useRef<HTMLDivElement>(null);
  const trackRef = useRef<HTMLFieldSetElement>(null);
  const [ownId, setOwnId] = useState(initialId);
  // Has to be a nullish check: an empty currentId means that nothing is selected and must not fall
  // back to the local id.
  const selectedId = currentId ?? ownId;
  // Follows the controlled id, so that the last selection stays if the parent stops passing one,
  // instead of jumping back to an older local choice.
  useEffect(() => {
    if (currentId !== undefined) setOwnId(currentId);
  }, [currentId]);

  // Needs both elements: the track for the width that the segments want, the wrapper for the width
  // that its parent offers.
  const isCollapsed = useSegmentedControlCollapse(wrapperRef, trackRef, buttons, size);
  // A change of form unmounts the button or combobox that may hold focus, so focus has to be
  // recovered whenever isCollapsed changes.
  const focusKeeper = useFocusRecovery({
    trigger: isCollapsed,
    scopeRef: wrapperRef,
    // Prefers the combobox of the list or the pressed segment of the row, and takes the first
    // button if nothing is pressed.
    getFallback: () =>
      wrapperRef.current?.querySelector<HTMLElement>('[role="combobox"], button[aria-pressed="true"]') ??
      wrapperRef.current?.querySelector<HTMLElement>("button"),
  });

  // Under control by the parent this only reports the choice; the selection moves once a new
  // currentId arrives.
  const choose: ChooseSegment = (id, event) => {
    if (currentId === undefined) setOwnId(id);
    // Leaves the argument out instead of passing undefined, so a callback sees exactly one
    // argument for a choice from the list.
    if (event) onButtonClick(id, event);
    else onButtonClick(id);
  };
  const options = buttons.map(segmentToPickerOption);
  // If no option matches, the picker gets null as its selection and no name from here.
  const selected = options.find(({ key }) => key === selectedId);
  // A string compares by content, so a parent may pass a new but equal array on each render
  // without making the highlight jump. An icon counts only as present or absent, because a
  // component can't be written as JSON.
  const layoutKey = JSON.stringify([
    size,
    fullWidth,
    buttons.map(({ id, label, icon, loading }) => [id, label, Boolean(icon), loading]),
  ]);
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only watches where focus is.
    <div
      {...box}
      ref={wrapperRef}
      className={classNames(
        styles.wrapper,
        fullWidth && styles["wrapper--fill"],
        isCollapsed && styles["wrapper--collapsed"],
        className,
      )}
      onFocus={focusKeeper.onFocus}
    >
      {isCollapsed ? (
        <Picker
          mode="single"
          size={PICKER_SIZES[size]}
          options={options}
          selected={selected ? [selected] : null}
          ariaLabel={selected?.name}
          searchMode="never"
          hideClearButton
          listFullWidth
          onSelect={(chosen) => chosen?.[0] && choose(chosen[0].key)}
        />
      ) : (
        <fieldset
          aria-label={label}
          ref={trackRef}
          className={classNames(styles["segmented-control"], fullWidth && styles["segmented-control--fill"])}
        >
          <SegmentedControlIndicator trackRef={trackRef} selectedId={selectedId} layoutKey={layoutKey} />
          {buttons.map(({ id, label, ariaLabel, icon = null, iconProps, loading, disabled, ...segment }) => {
            // Also suppresses the loader, so a loading segment stops showing it once it is
            // selected.
            const isSelected = id === selectedId;
            return (
              <Button
                key={id}
                kind="plain"
                size={size}
                icon={icon}
                iconProps={iconProps}
                aria-label={ariaLabel}
                aria-pressed={isSelected}
                data-testid={segment["data-testid"]}
                loading={loading && !isSelected}
                disabled={disabled}
                className={classNames(
                  styles.btn,
                  size !== "md" && styles[`btn--${size}`],
                  isSelected && styles["btn--active"],
                )}
                tooltipContent={segment.tooltipContent}
                tooltipProps={{
                  placement: "top",
                  portal: true,
                  hoverOnDelay: 400,
                  closeOnTriggerBlur: segment.closeTooltipOnTriggerBlur,
                  triggerClassName: styles["btn-trigger"],
                }}
                onClick={(event) => choose(id, event)}
              >
                {label}
              </Button>
            );
          })}
        </fieldset>
      )}
    </div>
  );
}
