import { range } from "es-toolkit";

export interface TimeValue {
  hour24: number;
  minute: number;
}

export const SEGMENTS = ["hour", "minute", "period"] as const;
export type Segment = (typeof SEGMENTS)[number];

export const AM = 0;
export const PM = 1;
const MIDNIGHT: TimeValue = { hour24: 0, minute: 0 };

const pad = (number: number) => String(number).padStart(2, "0");

/** Reads "HH:mm" in 24-hour form. */
export function parseTime(text: string | undefined): TimeValue | null {
  const match = /^([01]?\d|2[0-3]):([0-5]\d)$/.exec(text ?? "");
  return match && { hour24: Number(match[1]), minute: Number(match[2]) };
}

export const serializeTime = ({ hour24, minute }: TimeValue) => `${pad(hour24)}:${pad(minute)}`;

/** The hour from 1 to 12, the minute, or `AM` or `PM`. */
export function getPart({ hour24, minute }: TimeValue, segment: Segment): number {
  if (segment === "minute") return minute;
  if (segment === "hour") return hour24 % 12 || 12;
  return hour24 < 12 ? AM : PM;
}

/** Also takes the hours that only a 24-hour clock has, which bring their half of the day along. */
export function setPart(time: TimeValue | null, segment: Segment, part: number): TimeValue {
  const { hour24, minute } = time ?? MIDNIGHT;
  if (segment === "minute") return { hour24, minute: part };
  if (segment === "hour") {
    const isNamedInFull = part === 0 || part > 12;
    return { hour24: isNamedInFull ? part : (part % 12) + (hour24 < 12 ? 0 : 12), minute };
  }
  return { hour24: (hour24 % 12) + part * 12, minute };
}

export function formatPart(segment: Segment, part: number): string {
  if (segment !== "period") return pad(part);
  return part === AM ? "AM" : "PM";
}

/** Such as "09:30 AM". */
export function formatTime(time: TimeValue): string {
  const [hour, minute, period] = SEGMENTS.map((segment) => formatPart(segment, getPart(time, segment)));
  return `${hour}:${minute} ${period}`;
}

export function listParts(segment: Segment, minuteStep: number): number[] {
  if (segment === "minute") return range(0, 60, minuteStep);
  return segment === "hour" ? range(1, 13) : [AM, PM];
}

/** Moves to the neighbouring option and wraps around. A minute that is off the grid snaps to it. */
export function stepPart(time: TimeValue | null, segment: Segment, direction: 1 | -1, minuteStep: number): TimeValue {
  const parts = listParts(segment, minuteStep);
  if (direction < 0) parts.reverse();
  const next = time ? parts.find((part) => (part - getPart(time, segment)) * direction > 0) : undefined;
  return setPart(time, segment, next ?? parts[0] ?? 0);
}

/** The hour or minute that the digits name, if any. */
export function readDigits(segment: Segment, digits: string): number | null {
  const part = Number(digits);
  const isValid = segment === "hour" ? part <= 23 && digits !== "0" : part <= 59;
  return digits !== "" && isValid ? part : null;
}

/** Adds a digit to those typed. A segment is complete once no further digit could follow. */
export function typeDigit(segment: Segment, typed: string, digit: string): { digits: string; isComplete: boolean } {
  if (typed && readDigits(segment, typed + digit) !== null) return { digits: typed + digit, isComplete: true };
  return { digits: digit, isComplete: Number(digit) > (segment === "hour" ? 2 : 5) };
}

/** Reads "230" as 2:30, although 23 is an hour, too. */
export function readThreeDigits(time: TimeValue | null, digits: string): TimeValue | null {
  const hour = readDigits("hour", digits.slice(0, 1));
  const minute = readDigits("minute", digits.slice(1));
  if (digits.length !== 3 || hour === null || minute === null) return null;
  return setPart(setPart(time, "hour", hour), "minute", minute);
}
