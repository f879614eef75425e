/*
 * Keeps what a time picker has to remember between key presses: the active segment and the digits
 * that aren't part of the time yet. The time itself is parsed from `value` on each render, so a
 * change goes out through `onChange` and counts once the caller passes it back. Digits wait in
 * `typed` until they complete a segment or until moving, choosing or leaving commits them.
 */
import { clamp } from "es-toolkit";
import { type KeyboardEvent, useRef, useState } from "react";
import {
  AM,
  PM,
  parseTime,
  readDigits,
  readThreeDigits,
  SEGMENTS,
  type Segment,
  serializeTime,
  setPart,
  stepPart,
  type TimeValue,
  typeDigit,
} from "./time-value";

const PERIOD_KEYS: Record<string, number> = { a: AM, p: PM };
const SEPARATORS = [":", "."];

interface Typing {
  digits: string;
  over: string | undefined;
  /** The hour's two digits, the second of which may prove to be the minute's, and the time that they were typed over. */
  hour?: { digits: string; time: TimeValue | null };
}

interface TimeSegmentsOptions {
  value: string | undefined;
  onChange: (time: string) => void;
  minuteStep: number;
  isInteractive: boolean;
}

/** The active segment of a time picker, the digits being typed into it, and its keys. */
export function useTimeSegments({ value, onChange, minuteStep, isInteractive }: TimeSegmentsOptions) {
  const time = parseTime(value);
  const elements = useRef<Partial<Record<Segment, HTMLElement | null>>>({});
  const [active, setActive] = useState<Segment>("hour");
  const [typed, setTyped] = useState<Typing>({ digits: "", over: value });
  // Typed digits belong to the value that they were typed over.
  if (typed.digits && (typed.over !== value || !isInteractive)) setTyped({ digits: "", over: value });
  // The new object has no `hour`, so a two-digit hour that was waiting for reinterpretation is
  // forgotten as well.
  const setDigits = (digits: string) => setTyped({ digits, over: value });
  const dropTyping = () => setDigits("");

  function emit(next: TimeValue): void {
    dropTyping();
    // The texts are compared, so a time that didn't change causes no call, but a value of "9:20"
    // differs from "09:20" and is sent in the padded form.
    if (serializeTime(next) !== value) onChange(serializeTime(next));
  }

  /** Returns the time with the typed digits in it. */
  function commitTyping(): TimeValue | null {
    const { digits, hour } = typed;
    const part = readDigits(active, digits);
    dropTyping();
    if (part === null) return time;
    // After "23" and "0" typed over 09:20, the three digits give 02:30 instead of 23:00. After
    // "00" and "5" they give no time, since a lone "0" is no hour, and the 5 becomes the minute:
    // 00:05.
    const next = (hour && readThreeDigits(hour.time, hour.digits + digits)) ?? setPart(time, active, part);
    emit(next);
    // `time` keeps its old value until the next render, so `choose` needs the result from here to
    // build on.
    return next;
  }

  function focus(segment: Segment): void {
    setActive(segment);
    elements.current[segment]?.focus();
  }

  // Stops at the ends: left of the hour is the hour, right of the period is the period.
  const neighbour = (distance: number) =>
    SEGMENTS[clamp(SEGMENTS.indexOf(active) + distance, 0, SEGMENTS.length - 1)] ?? active;

  function moveTo(segment: Segment): void {
    commitTyping();
    focus(segment);
  }

  function type(digit: string): void {
    const { digits, isComplete } = typeDigit(active, typed.digits, digit);
    if (!isComplete) return void setTyped({ ...typed, digits, over: value });
    emit(setPart(time, active, Number(digits)));
    // This has to follow `emit`, which clears the typing. The time from before is stored because a
    // third digit replaces the hour just sent. The outdated `over` has no effect while `digits` is
    // empty, and the next digit renews it.
    if (active === "hour" && digits.length === 2) setTyped({ digits: "", over: value, hour: { digits, time } });
    focus(neighbour(1));
  }

  function choose(segment: Segment, part: number): void {
    // Pending digits are committed first, so `onChange` may run twice: "230p" over 09:20 sends
    // 02:30 and then 14:30.
    emit(setPart(commitTyping(), segment, part));
    focus(segment);
  }

  /** Returns whether the key was handled. */
  function handleKey({ key, ctrlKey, metaKey, altKey }: KeyboardEvent): boolean {
    if (ctrlKey || metaKey || altKey) return false;
    // AM is 0, so the checks below compare with undefined rather than test for truth.
    const period = PERIOD_KEYS[key.toLowerCase()];
    if (key === "ArrowLeft" || key === "ArrowRight") moveTo(neighbour(key === "ArrowLeft" ? -1 : 1));
    else if (key === "ArrowUp" || key === "ArrowDown")
      emit(stepPart(time, active, key === "ArrowUp" ? -1 : 1, minuteStep));
    else if (period !== undefined) choose("period", period);
    else if (active !== "period" && SEPARATORS.includes(key)) moveTo("minute");
    else if (active !== "period" && /^\d$/.test(key)) type(key);
    else return false;
    return true;
  }

  return {
    time,
    active,
    digits: typed.digits,
    elements,
    handleKey,
    moveTo,
    commitTyping,
    dropTyping,
    choose,
    leave(): void {
      commitTyping();
      // The next Tab into the picker starts at the hour again.
      setActive("hour");
    },
  };
}
