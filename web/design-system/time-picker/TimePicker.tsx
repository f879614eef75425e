/*
 * Shows a time as three focusable segments and, while open, a floating list with a column for
 * each. `useTimeSegments` owns the active segment and the digits being typed; this component
 * decides when the list opens and closes. Escape, Enter and Space are handled here and other keys
 * are offered to the hook, as are chosen options. Changes leave through `onChange` and show once
 * they come back as `value`. The focus stays on the segments even while the list is used.
 */
import { autoUpdate, flip, offset, type Placement, shift, useFloating } from "@floating-ui/react";
import { Fragment, type KeyboardEvent, type MouseEvent, useState } from "react";
import { isTextKey } from "@/foundation/keyboard/is-text-key";
import { classNames } from "../class-names";
import { type FieldFrameProps, FormFieldWrapper } from "../field/FormFieldWrapper";
import { ReadOnlyText } from "../field/ReadOnlyText";
import { useFieldFrame } from "../field/use-field-frame";
import styles from "./TimePicker.module.css";
import { TimePickerColumn } from "./TimePickerColumn";
import { formatPart, formatTime, getPart, listParts, SEGMENTS, type Segment } from "./time-value";
import { useTimeSegments } from "./use-time-segments";

const LABELS: Record<Segment, string> = { hour: "Hour", minute: "Minute", period: "AM/PM" };

interface TimePickerProps extends FieldFrameProps {
  /** "HH:mm" in 24-hour form. */
  value: string | undefined;
  onChange: (time: string) => void;
  /**
   * The spacing of the listed minutes and the grid of the arrow keys: 15 gives 0, 15, 30 and 45.
   * Typed minutes needn't lie on it.
   */
  minuteStep?: number;
  size?: "sm" | "md" | "lg";
  error?: boolean;
  disabled?: boolean;
  noDataFallbackText?: string;
  ariaLabel?: string;
  placement?: Placement;
  floatingStrategy?: "absolute" | "fixed";
  /** Controls whether the list is open. */
  isVisible?: boolean;
  /**
   * With `isVisible` set, this and `onClose` are requests: the list follows once the caller
   * changes that prop.
   */
  onOpen?: () => void;
  onClose?: () => void;
}

/** A time of day, typed into its hour, minute and period or chosen from a list. */
export function TimePicker(props: TimePickerProps) {
  const { id, readOnly, hasError, frame, aria, control } = useFieldFrame(props);
  const { value, onChange, minuteStep = 15, size = "md", disabled = false, ariaLabel, isVisible } = control;
  const isInteractive = !disabled && !readOnly;
  const segments = useTimeSegments({ value, onChange, minuteStep, isInteractive });
  const { time, active, digits } = segments;
  const [isOpenItself, setIsOpenItself] = useState(false);
  // A disabled or read-only picker stays closed even if `isVisible` is true. Otherwise a given
  // `isVisible`, false included, overrules the picker's own state.
  const isOpen = isInteractive && (isVisible ?? isOpenItself);
  const { refs, floatingStyles } = useFloating({
    open: isOpen,
    placement: control.placement ?? "bottom-start",
    strategy: control.floatingStrategy ?? "absolute",
    middleware: [offset(4), flip({ padding: 8 }), shift({ padding: 8 })],
    whileElementsMounted: autoUpdate,
  });

  // This return has to stay below the hooks, which React needs in the same order on each render,
  // even when `readOnly` changes.
  if (readOnly)
    return (
      <FormFieldWrapper {...frame}>
        <ReadOnlyText
          id={id}
          value={time ? formatTime(time) : undefined}
          noDataFallbackText={control.noDataFallbackText}
        />
      </FormFieldWrapper>
    );

  function setOpen(next: boolean): void {
    // Losing the focus asks for closing even if the list is closed. Without this check `onClose`
    // would run then, too.
    if (next === isOpen) return;
    setIsOpenItself(next);
    (next ? control.onOpen : control.onClose)?.();
  }

  function handleClick(event: MouseEvent): void {
    // The colon and the padding match no segment, so a click on them counts for the active one.
    const pressed = SEGMENTS.find((segment) => segments.elements.current[segment] === event.target) ?? active;
    segments.moveTo(pressed);
    // `active` still holds the segment from before `moveTo`. With the list open, a click on
    // another segment therefore moves there and leaves it open, while a click on the active one
    // closes it.
    setOpen(!isOpen || pressed !== active);
  }

  /** No text gets what is typed here, not even a character that no time has, such as the "m" of "pm". */
  function handleKeyDown(event: KeyboardEvent): void {
    // With nothing to cancel, Escape belongs to the surrounding dialog.
    if (event.key === "Escape" && (isOpen || digits)) {
      // Digits left in place would be committed later, when the focus moves on. Typing "1" over
      // 09:20 and pressing Escape keeps 09:20.
      segments.dropTyping();
      setOpen(false);
    } else if (event.key === "Enter" || event.key === " ") {
      segments.commitTyping();
      setOpen(!isOpen);
    } else if (!segments.handleKey(event) && !isTextKey(event.nativeEvent)) return;
    // Keys that were used stop here, so the arrows and Space don't scroll the page and handlers
    // further out don't act on the same key.
    event.preventDefault();
    event.stopPropagation();
  }

  // The picker moves the focus itself, so losing it always means a click outside or a Tab.
  const keepFocus = (event: MouseEvent) => event.preventDefault();
  // The column takes this as its id and adds the part for each option, such as "-30". The ARIA
  // references of the segments have to be built the same way to find them.
  const getListId = (segment: Segment) => `${id}-${segment}-list`;
  const getSelected = (segment: Segment) => (time ? getPart(time, segment) : undefined);

  // The active segment is the single tab stop, so one Tab crosses the whole picker and the arrow
  // keys move within it.
  function renderSegment(segment: Segment) {
    const part = getSelected(segment);
    // A minute of 20 has no option in steps of 15, so there is no element that
    // `aria-activedescendant` could name.
    const isListed = isOpen && part !== undefined && listParts(segment, minuteStep).includes(part);
    // Unfinished digits show as typed, "1" rather than "01". The part is compared with undefined
    // because 0 is a real minute and also stands for AM.
    const text = (segment === active && digits) || (part === undefined ? "" : formatPart(segment, part));
    return (
      <span
        ref={(element) => {
          // The hook focuses segments through this record, and a click is matched to its segment
          // by it.
          segments.elements.current[segment] = element;
        }}
        {...aria}
        role="combobox"
        aria-label={LABELS[segment]}
        aria-expanded={isOpen}
        aria-controls={isOpen ? getListId(segment) : undefined}
        aria-activedescendant={isListed ? `${getListId(segment)}-${part}` : undefined}
        aria-disabled={disabled || undefined}
        tabIndex={segment === active && !disabled ? 0 : -1}
        className={classNames(
          styles.segment,
          segment === "period" && styles["segment--period"],
          !text && styles["segment--empty"],
        )}
      >
        {text || "--"}
      </span>
    );
  }

  return (
    <FormFieldWrapper {...frame}>
      {/* biome-ignore lint/a11y/useSemanticElements: a fieldset can't take the look of an input. */}
      <div
        ref={refs.setReference}
        id={id}
        role="group"
        aria-label={ariaLabel ?? (typeof frame.labelText === "string" ? frame.labelText : "Time")}
        className={classNames(
          styles.picker,
          styles[`picker--${size}`],
          hasError && styles["picker--error"],
          disabled && styles["picker--disabled"],
        )}
        onMouseDown={keepFocus}
        onClick={isInteractive ? handleClick : undefined}
        onKeyDown={isInteractive ? handleKeyDown : undefined}
        onBlur={({ currentTarget, relatedTarget }) => {
          // Moving between segments also fires a blur, but the focus stays inside. If it goes
          // nowhere, `relatedTarget` is null, `contains` gives false and the picker is left. The
          // list is outside this element, so focus landing there would close it.
          if (currentTarget.contains(relatedTarget)) return;
          segments.leave();
          setOpen(false);
        }}
      >
        {SEGMENTS.map((segment) => (
          <Fragment key={segment}>
            {segment === "minute" && <span aria-hidden="true">:</span>}
            {renderSegment(segment)}
          </Fragment>
        ))}
      </div>
      {isOpen && (
        // biome-ignore lint/a11y/noStaticElementInteractions: it only keeps the focus on the segment.
        <div ref={refs.setFloating} style={floatingStyles} className={styles.list} onMouseDown={keepFocus}>
          {SEGMENTS.map((segment) => (
            <TimePickerColumn
              key={segment}
              id={getListId(segment)}
              label={LABELS[segment]}
              segment={segment}
              parts={listParts(segment, minuteStep)}
              selected={getSelected(segment)}
              onChoose={(part) => segments.choose(segment, part)}
            />
          ))}
        </div>
      )}
    </FormFieldWrapper>
  );
}
