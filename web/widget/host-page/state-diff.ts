/*
 * Finds the differences between two states by path and replays them on a copy, so that a state can
 * be followed without being sent whole each time. Neither direction mutates its input: setting a
 * value copies the objects along its path.
 */
import { isEqual, isPlainObject } from "es-toolkit";

/** The path of each changed value, with the new value; without one, the key was removed. Lists change whole. */
export type StateDiff = [path: string[], value?: unknown][];

/**
 * From {a: 1, b: {c: 2}} to {b: {c: 3}} the result is [[["a"]], [["b", "c"], 3]]. Identical
 * references end the walk early.
 */
export function diffState(before: unknown, after: unknown, path: string[] = []): StateDiff {
  if (before === after) return [];
  if (!isPlainObject(before) || !isPlainObject(after)) return isEqual(before, after) ? [] : [[path, after]];
  return [...new Set([...Object.keys(before), ...Object.keys(after)])].flatMap((key): StateDiff => {
    if (after[key] === undefined) return before[key] === undefined ? [] : [[[...path, key]]];
    return diffState(before[key], after[key], [...path, key]);
  });
}

export const getAtPath = (source: unknown, path: readonly string[]): unknown =>
  path.reduce((value, key) => (isPlainObject(value) ? value[key] : undefined), source);

/**
 * Undefined removes the key but leaves its parent: removing a, b from {a: {b: 1}} gives {a: {}}.
 * Anything on the way that is not a plain object is replaced by one.
 */
export function setAtPath(target: unknown, [key, ...rest]: readonly string[], value: unknown): unknown {
  if (key === undefined) return value;
  const { [key]: current, ...others } = isPlainObject(target) ? target : ({} as Record<string, unknown>);
  const next = setAtPath(current, rest, value);
  return next === undefined ? others : { ...others, [key]: next };
}

export function applyStateDiff<State>(state: State, diff: StateDiff): State {
  return diff.reduce<unknown>((next, [path, value]) => setAtPath(next, path, value), state) as State;
}
