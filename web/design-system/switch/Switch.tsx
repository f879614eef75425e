/*
 * Draws an on/off switch over a native checkbox. The parent owns the value: a click only calls
 * `onChange` with the opposite of `on`, and the look changes once a new `on` comes in. The native
 * `disabled` attribute is set in fewer cases than `aria-disabled`, so the input can refuse changes
 * and still take the focus.
 */
import { type ComponentPropsWithRef, type Ref, useContext } from "react";
import { LockBlack } from "@/icons/lib/LockBlack";
import { classNames } from "../class-names";
import { useFieldContext } from "../field/field-context";
import { Icon } from "../icon/Icon";
import { ExplainedContext } from "../tooltip/explained-context";
import styles from "./Switch.module.css";

/** `loading`: a change is being saved. `locked`: the setting can't be changed here. */
export type SwitchState = "regular" | "loading" | "locked";

interface SwitchProps
  extends Omit<ComponentPropsWithRef<"input">, "onChange" | "size" | "type" | "checked" | "ref" | "children"> {
  on: boolean;
  /** Requests the opposite state. The switch is controlled by `on`. */
  onChange?: (isOn: boolean) => void;
  size?: "compact" | "medium";
  state?: SwitchState;
  ariaLabel?: string;
  innerRef?: Ref<HTMLInputElement>;
}

export function Switch({
  on,
  onChange,
  size = "medium",
  state = "regular",
  disabled = false,
  readOnly: isReadOnlyItself = false,
  ariaLabel,
  innerRef,
  className,
  ...others
}: SwitchProps) {
  const { readOnly: isFormReadOnly } = useFieldContext();
  // Either side can make the switch read-only. Passing `readOnly={false}` doesn't lift the field's
  // setting.
  const readOnly = isReadOnlyItself || isFormReadOnly;
  const isExplained = useContext(ExplainedContext);
  // A `locked` or `loading` switch isn't natively disabled, so the browser still reports its
  // clicks. The change handler has to check this value itself, or a locked setting would request a
  // change.
  const isOff = disabled || state !== "regular";
  return (
    <span
      className={classNames(
        styles.switch,
        styles[`switch--${size}`],
        on && styles["switch--on"],
        state !== "regular" && styles[`switch--${state}`],
        disabled && styles["switch--disabled"],
        !onChange && styles["switch--indicator"],
        className,
      )}
    >
      <input
        aria-label={ariaLabel}
        aria-busy={state === "loading" || undefined}
        aria-disabled={isOff || undefined}
        aria-readonly={readOnly || undefined}
        {...others}
        ref={innerRef}
        type="checkbox"
        role="switch"
        className={styles.switch__control}
        checked={on}
        aria-checked={on}
        // Keeps its focus while a change is being saved.
        disabled={disabled && !isExplained && state !== "loading"}
        onChange={() => !isOff && !readOnly && onChange?.(!on)}
      />
      <span className={styles.switch__thumb}>
        {state === "locked" && <Icon source={LockBlack} size="xsmall" className={styles.switch__lock} />}
      </span>
    </span>
  );
}
