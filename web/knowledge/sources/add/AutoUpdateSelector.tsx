/*
 * Lets the user pick how often a website is learned again, by preset or by a typed number of days.
 * Presets are reported at once; typed numbers pass through `settle`, which runs after a pause in
 * typing, on Enter, on closing or on switching to custom, and reports only valid ones through
 * `onChange`. Each check also tells the parent the current problem through `onError`. One shared
 * timer holds the pending check, and whatever settles the choice sooner has to cancel it.
 */
import { type ChangeEvent, type KeyboardEvent, useEffect, useRef, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { FieldError } from "@/design-system/field/FieldError";
import { Popover } from "@/design-system/popover/Popover";
import { RadioButton } from "@/design-system/radio-button/RadioButton";
import { countOf } from "@/foundation/format/numbers";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { ChevronUp } from "@/icons/lib/ChevronUp";
import styles from "./AutoUpdateSelector.module.css";

/** Days between updates. */
const PRESETS = [
  { label: "Never", value: 0 },
  { label: "Every week", value: 7 },
  { label: "Every 2 weeks", value: 14 },
  { label: "Every month", value: 30 },
] as const;
/**
 * Marks the custom option in `option`. It equals no preset and lies outside `RANGE`, so it never
 * goes to `onChange` as a number of days.
 */
const CUSTOM = -1;
/**
 * Applies to typed numbers only, inclusive at both ends; the preset 0 lies outside and is never
 * checked against it.
 */
const RANGE = { min: 5, max: 365 };
/**
 * Milliseconds without typing before a number is checked, so that the "4" of "45" isn't reported
 * as too small on the way.
 */
const CHECK_DELAY = 300;

export const DEFAULT_AUTO_UPDATE = PRESETS[0].value;

function getProblem(days: number | undefined): string | undefined {
  if (days === undefined) return "Value is required";
  return days < RANGE.min || days > RANGE.max ? `Value must be ${RANGE.min}-${RANGE.max}` : undefined;
}

/**
 * `Number("")` would be 0, so blank text is turned into NaN first. " 45 " gives 45; "", "soon" and
 * "7.5" give `undefined`, which `getProblem` reports as missing.
 */
function readDays(text: string): number | undefined {
  const days = Number(text.trim() || Number.NaN);
  return Number.isInteger(days) ? days : undefined;
}

/**
 * 30 selects "Every month", 45 selects custom, and no value at all selects "Never".
 */
function getInitialOption(days: number | undefined): number {
  if (days === undefined) return DEFAULT_AUTO_UPDATE;
  return PRESETS.some(({ value }) => value === days) ? days : CUSTOM;
}

interface AutoUpdateSelectorProps {
  initialValue?: number;
  onChange: (days: number) => void;
  initialError?: string;
  /** Called with the current problem whenever it changes. */
  onError: (message: string | undefined) => void;
}

/** How often agents learn a website again. */
export function AutoUpdateSelector({ initialValue, onChange, initialError, onError }: AutoUpdateSelectorProps) {
  // Holds the typed number once it could be read, not the text. The input is uncontrolled and
  // takes this only as its default, so unreadable text isn't wiped while the user is typing.
  const [days, setDays] = useState(initialValue);
  const [option, setOption] = useState(() => getInitialOption(initialValue));
  const [error, setError] = useState(initialError);
  const [isOpen, setIsOpen] = useState(false);
  const input = useRef<HTMLInputElement>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Without this a pending check would still call the parent's callbacks after the selector is
  // gone.
  useEffect(() => () => clearTimeout(timer.current), []);

  // Keeps the message shown here and the one the parent holds the same; set both through this
  // function.
  function show(problem: string | undefined): void {
    setError(problem);
    onError(problem);
  }

  /** Returns whether the typed number can be used. */
  function settle(typed = days): boolean {
    // The check happens now, so a delayed one would only repeat it, perhaps with an older number.
    clearTimeout(timer.current);
    const problem = getProblem(typed);
    show(problem);
    // After a refused number the parent keeps the last value it was given and hears of the problem
    // only through `onError`.
    if (!problem && typed !== undefined) onChange(typed);
    return !problem;
  }

  function choosePreset(value: number): void {
    // Has to come before the new choice: with 45 just typed, the waiting check would otherwise
    // report 45 after the preset and win.
    clearTimeout(timer.current);
    setOption(value);
    setIsOpen(false);
    // A problem with a typed number no longer matters once a preset is chosen, and the parent must
    // stop blocking on it.
    show(undefined);
    onChange(value);
  }

  function chooseCustom(): void {
    setOption(CUSTOM);
    // Checks only on the way from a preset to custom, which brings back an earlier number or asks
    // for one. Clicks into the input while custom is already chosen leave the pending check alone.
    if (option !== CUSTOM) settle();
    input.current?.focus();
  }

  function type({ target }: ChangeEvent<HTMLInputElement>): void {
    const typed = readDays(target.value);
    setOption(CUSTOM);
    setDays(typed);
    clearTimeout(timer.current);
    // The number is passed along because `settle` from this render would default to the `days`
    // from before this keystroke.
    timer.current = setTimeout(settle, CHECK_DELAY, typed);
  }

  function finish(event: KeyboardEvent): void {
    if (event.key !== "Enter") return;
    event.preventDefault();
    // A refused number keeps the menu open with the message in view.
    if (settle()) setIsOpen(false);
  }

  function close(): void {
    setIsOpen(false);
    // Closing doesn't wait for the delay, so a number typed just before counts. The menu closes
    // even if it is refused; the trigger then stays marked as invalid.
    if (option === CUSTOM) settle();
  }

  // 45 reads as "Every 45 days"; with a problem or no number it is just "Custom".
  const customLabel = days !== undefined && !error ? `Every ${countOf(days, "day")}` : "Custom";
  // Goes by the option and not by the days, so a typed 30 reads "Every 30 days" while the preset
  // of 30 reads "Every month".
  const label = PRESETS.find(({ value }) => value === option)?.label ?? customLabel;
  return (
    <Popover
      isVisible={isOpen}
      onOpen={() => setIsOpen(true)}
      onClose={close}
      placement="top-end"
      portal
      ariaLabel="Auto update"
      triggerRenderer={
        <Button
          size="sm"
          icon={isOpen ? ChevronUp : ChevronDown}
          iconPosition="right"
          aria-label="Auto update selector"
          aria-description={label}
          className={classNames(error && styles["trigger--invalid"])}
        >
          {label}
        </Button>
      }
    >
      {/* biome-ignore lint/a11y/noStaticElementInteractions: it only keeps the clicks from the page behind. */}
      {/* biome-ignore lint/a11y/useKeyWithClickEvents: as above. */}
      <div className={styles.menu} onClick={(event) => event.stopPropagation()}>
        {PRESETS.map((preset) => (
          <RadioButton
            key={preset.value}
            name="auto-update"
            className={styles.option}
            checked={preset.value === option}
            onChange={() => choosePreset(preset.value)}
          >
            {preset.label}
          </RadioButton>
        ))}
        <div className={styles.custom}>
          <RadioButton name="auto-update" className={styles.option} checked={option === CUSTOM} onChange={chooseCustom}>
            Custom, in days
          </RadioButton>
          <input
            ref={input}
            inputMode="numeric"
            aria-label="Days between updates"
            aria-invalid={Boolean(error)}
            placeholder={`${RANGE.min}-${RANGE.max}`}
            className={styles.custom__input}
            defaultValue={days}
            onClick={chooseCustom}
            onChange={type}
            onKeyDown={finish}
          />
        </div>
        {error && <FieldError>{error}</FieldError>}
      </div>
    </Popover>
  );
}
