/*
 * Renders a text field for numbers with arrow keys and two stepper buttons, where the parent holds
 * the number as text. Typing and stepping both end in onChange: typed text is reported only if it
 * could become a number, and a step goes through stepNumber, which keeps to the range. A held
 * stepper steps once on the press, and useStepAcceleration then repeats it until the pointer is
 * let go. useFieldFrame separates what belongs to the surrounding frame from what belongs to the
 * input.
 */
import type { ComponentPropsWithRef, KeyboardEvent, PointerEvent } from "react";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { ChevronUp } from "@/icons/lib/ChevronUp";
import { classNames } from "../class-names";
import { type FieldFrameProps, FormFieldWrapper } from "../field/FormFieldWrapper";
import { ReadOnlyText } from "../field/ReadOnlyText";
import { useFieldFrame } from "../field/use-field-frame";
import { Icon } from "../icon/Icon";
import type { InputSize } from "../input/input.types";
import { Tooltip } from "../tooltip/Tooltip";
import type { TooltipProps } from "../tooltip/tooltip.types";
import styles from "./NumericInput.module.css";
import { isNumberInProgress, stepNumber } from "./step-number";
import { type StepDirection, useStepAcceleration } from "./use-step-acceleration";

interface NumericInputProps
  extends FieldFrameProps,
    Omit<ComponentPropsWithRef<"input">, "value" | "onChange" | "min" | "max" | "readOnly" | "type"> {
  /** The number as text, so that it can be empty or half typed. Its decimals come after a point, whatever was typed. */
  value: string;
  /**
   * May receive an empty text or a lone "-", so the parent can't assume that it gets a number.
   */
  onChange: (value: string) => void;
  /** Stepping stays within the range; the parent must validate typed values. */
  min?: number;
  max?: number;
  inputSize?: InputSize;
  noControls?: boolean;
  error?: boolean;
  /** Shows the message beside the field, where it takes no room. */
  errorVariant?: "tooltip";
  /**
   * Takes effect only together with the tooltip variant of the error.
   */
  tooltipPlacement?: TooltipProps["placement"];
}

const STEP_BY_KEY: Record<string, StepDirection | undefined> = { ArrowUp: 1, ArrowDown: -1 };

export function NumericInput(props: NumericInputProps) {
  const { id, readOnly, hasError, frame, aria, control } = useFieldFrame(props);
  const {
    value,
    onChange,
    min,
    max,
    inputSize = "md",
    noControls = false,
    errorVariant,
    tooltipPlacement,
    disabled = false,
    className,
    onKeyDown,
    ...input
  } = control;

  // NaN for an empty text or a lone "-", in which case the field announces no current value.
  const number = Number.parseFloat(value);
  // Starts from the value of its own render, so a repeat that called an old step would arrive at
  // the same number again. At the end of the range the text doesn't change and onChange isn't
  // called: with a max of 1000, "1000" stays.
  const step = (direction: StepDirection) => {
    const next = stepNumber(value, direction, { min, max });
    if (next !== value) onChange(next);
  };
  const { startAcceleration, clearAcceleration } = useStepAcceleration({
    autoAccelerate: true,
    disabled: disabled || readOnly,
    updateValue: step,
  });

  function handleKeyDown(event: KeyboardEvent<HTMLInputElement>) {
    // The parent's handler goes first and can prevent the step by calling preventDefault.
    onKeyDown?.(event);
    const direction = STEP_BY_KEY[event.key];
    if (!direction || event.defaultPrevented) return;
    // Otherwise the arrow would also move the caret to the start or end of the text.
    event.preventDefault();
    step(direction);
  }

  const press = (event: PointerEvent<HTMLButtonElement>, direction: StepDirection) => {
    // Only the main button steps; a right click doesn't.
    if (event.button !== 0) return;
    // Capture the pointer, so that releasing it anywhere stops the stepping.
    event.currentTarget.setPointerCapture(event.pointerId);
    // The first step comes at once, so that a short click counts as exactly one.
    step(direction);
    startAcceleration(direction);
  };
  const stepperProps = (direction: StepDirection) => ({
    type: "button" as const,
    // The arrow keys do the same in the field itself.
    tabIndex: -1,
    "aria-hidden": true,
    disabled,
    // Pressing a stepper would move the focus away from where it is. Preventing that keeps it in a
    // field that is being edited and doesn't bring it to one that isn't.
    onMouseDown: (event: React.MouseEvent) => event.preventDefault(),
    onPointerDown: (event: PointerEvent<HTMLButtonElement>) => press(event, direction),
    onLostPointerCapture: clearAcceleration,
  });

  // This return has to stay below the hooks, which React needs to be called in the same order on
  // each render.
  if (readOnly)
    return (
      <FormFieldWrapper {...frame}>
        <ReadOnlyText id={id} value={value} />
      </FormFieldWrapper>
    );
  // The caller's input props come before the fixed attributes, so they can't replace the role,
  // type or handlers. Refused text isn't reported, so React puts the old value back, while "1,5"
  // is reported as "1.5".
  const box = (
    <div
      className={classNames(
        styles["numeric-input"],
        styles[`numeric-input--${inputSize}`],
        noControls && styles["numeric-input--no-controls"],
        hasError && styles["numeric-input--error"],
        disabled && styles["numeric-input--disabled"],
        className,
      )}
    >
      <input
        {...aria}
        aria-valuenow={Number.isNaN(number) ? undefined : number}
        aria-valuemin={min}
        aria-valuemax={max}
        {...input}
        id={id}
        type="text"
        role="spinbutton"
        inputMode="decimal"
        autoComplete="off"
        disabled={disabled}
        value={value}
        className={styles["numeric-input__text"]}
        onChange={({ target }) => isNumberInProgress(target.value) && onChange(target.value.replace(",", "."))}
        onKeyDown={handleKeyDown}
      />
      {!noControls && (
        <div className={styles["numeric-input__controls"]}>
          <button {...stepperProps(1)} className={styles["numeric-input__increment"]}>
            <Icon source={ChevronUp} size="xsmall" />
          </button>
          <button {...stepperProps(-1)} className={styles["numeric-input__decrement"]}>
            <Icon source={ChevronDown} size="xsmall" />
          </button>
        </div>
      )}
    </div>
  );
  // In the tooltip variant the frame gets no message, or it would appear twice. The tooltip wraps
  // the whole box and is visible only while there is a message.
  if (errorVariant !== "tooltip") return <FormFieldWrapper {...frame}>{box}</FormFieldWrapper>;
  return (
    <FormFieldWrapper {...frame} errorMessage={undefined}>
      <Tooltip
        kind="validation"
        placement={tooltipPlacement}
        isVisible={Boolean(frame.errorMessage)}
        triggerClassName={styles["numeric-input__tooltip-trigger"]}
        triggerRenderer={box}
      >
        {frame.errorMessage}
      </Tooltip>
    </FormFieldWrapper>
  );
}
