/*
 * Renders a controlled checkbox with a label and helper text, or just a drawing of one. `Checkbox`
 * chooses between the two, and `CheckboxField` does the interactive part. Read-only and explained
 * disabled boxes stay focusable, so their changes are blocked in the event handlers and not by the
 * browser. The mixed state exists only as a DOM property and is written from here after each
 * render.
 */
import { useMergeRefs } from "@floating-ui/react";
import {
  type ChangeEvent,
  type ComponentPropsWithRef,
  type MouseEvent,
  type ReactNode,
  useContext,
  useId,
  useLayoutEffect,
  useRef,
} from "react";
import { noop } from "@/foundation/async/noop";
import { classNames } from "../class-names";
import { FieldDescription } from "../field/FieldDescription";
import { useFieldContext } from "../field/field-context";
import { Text } from "../text/Text";
import { ExplainedContext } from "../tooltip/explained-context";
import { Tooltip } from "../tooltip/Tooltip";
import type { TooltipProps } from "../tooltip/tooltip.types";
import styles from "./Checkbox.module.css";

interface CheckboxProps extends Omit<ComponentPropsWithRef<"input">, "type"> {
  /** Some but not all of a set. */
  indeterminate?: boolean;
  description?: ReactNode;
  /** Renders a non-interactive checkbox, for a row that is itself the control. */
  presentational?: boolean;
  /** For a checkbox inside something that can be clicked itself. */
  preventEventPropagation?: boolean;
  /** Says why it is disabled. */
  disabledTooltip?: ReactNode;
  disabledTooltipProps?: Omit<TooltipProps, "children" | "triggerRenderer">;
}

/**
 * The presentational form uses only the state flags and `className`; other props, handlers and
 * `ref` included, are dropped.
 */
export function Checkbox({ presentational = false, ...props }: CheckboxProps) {
  const { checked, indeterminate, disabled, className } = props;
  if (!presentational) return <CheckboxField {...props} />;
  return (
    <span
      aria-hidden="true"
      className={classNames(
        styles.checkbox,
        styles["checkbox--presentational"],
        checked && styles["checkbox--checked"],
        indeterminate && styles["checkbox--indeterminate"],
        disabled && styles["checkbox--disabled"],
        className,
      )}
    >
      <span className={styles.checkbox__input} />
    </span>
  );
}

/**
 * The helper text sits outside the label, which keeps it out of the checkbox's accessible name.
 * With `preventEventPropagation`, clicks on the label stop there, but those on the helper text go
 * on to the ancestors.
 */
function CheckboxField({
  checked,
  indeterminate = false,
  disabled = false,
  readOnly: isReadOnlyItself = false,
  children,
  description,
  preventEventPropagation = false,
  disabledTooltip,
  disabledTooltipProps,
  className,
  ref,
  onChange = noop,
  onClick,
  ...input
}: Omit<CheckboxProps, "presentational">) {
  const { readOnly: isFormReadOnly } = useFieldContext();
  // Either source is enough: `readOnly={false}` doesn't lift the form's setting.
  const readOnly = isReadOnlyItself || isFormReadOnly;
  // A natively disabled input can't take focus, so the explanation would be out of reach by
  // keyboard. An explained one gets `aria-disabled` alone.
  const isExplained = useContext(ExplainedContext) || Boolean(disabledTooltip);
  const isFixed = readOnly || disabled;
  const helperId = useId();
  const hasHelper = description !== undefined && description !== null;
  const element = useRef<HTMLInputElement>(null);
  const attach = useMergeRefs([element, ref]);
  // HTML has no attribute for the mixed state. Running after each render also covers a replaced
  // element.
  useLayoutEffect(() => {
    if (element.current) element.current.indeterminate = indeterminate;
  });

  function handleClick(event: MouseEvent<HTMLInputElement>) {
    // Cancelling the click makes the browser put back the old checked and mixed state. Read-only
    // boxes still report the click to `onClick`; disabled ones don't.
    if (isFixed) event.preventDefault();
    if (!disabled) onClick?.(event);
  }

  // React derives a checkbox's change from its click, so it can arrive even when the click is
  // cancelled; hence the second check. The mixed state is put back here because a parent that
  // ignores the change causes no render, and the layout effect doesn't run.
  function handleChange(event: ChangeEvent<HTMLInputElement>) {
    if (isFixed) return;
    onChange(event);
    // A click clears `indeterminate` in the DOM, whether or not the parent accepts the change.
    event.target.indeterminate = indeterminate;
  }

  const control = (
    <div
      className={classNames(
        styles.checkbox,
        checked && styles["checkbox--selected"],
        disabled && styles["checkbox--disabled"],
        indeterminate && styles["checkbox--indeterminate"],
        readOnly && styles["checkbox--read-only"],
        className,
      )}
    >
      {/* biome-ignore lint/a11y/useKeyWithClickEvents: it only stops clicks from propagating. */}
      <label
        className={styles.checkbox__label}
        onClick={preventEventPropagation ? (event) => event.stopPropagation() : undefined}
      >
        <input
          aria-readonly={readOnly || undefined}
          aria-disabled={disabled || undefined}
          aria-describedby={hasHelper ? helperId : undefined}
          {...input}
          ref={attach}
          type="checkbox"
          className={styles.checkbox__input}
          checked={checked}
          disabled={disabled && !isExplained}
          onClick={handleClick}
          onChange={handleChange}
        />
        {children !== undefined && children !== null && (
          <Text as="div" className={styles.checkbox__text}>
            {children}
          </Text>
        )}
      </label>
      {hasHelper && (
        <FieldDescription id={helperId} className={styles.checkbox__helper}>
          {description}
        </FieldDescription>
      )}
    </div>
  );
  // Gaining or losing the tooltip changes the root element, so React mounts a new input and focus
  // on the old one is lost.
  if (!disabled || !disabledTooltip) return control;
  return (
    <Tooltip
      kind="invert"
      {...disabledTooltipProps}
      triggerClassName={classNames(styles["checkbox__tooltip-trigger"], disabledTooltipProps?.triggerClassName)}
      triggerRenderer={control}
    >
      {disabledTooltip}
    </Tooltip>
  );
}
