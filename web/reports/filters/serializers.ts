/*
 * Translates filter values to and from URL search parameters. Two builders, one for plain values
 * and one for lists with a mode, turn a pair of conversion functions into a factory that takes a
 * key and returns a serializer. Wrappers then put such a factory's value into the filter shape,
 * with or without a comparison. Writing changes the given URLSearchParams in place, and reading
 * turns what it can't use into undefined instead of throwing.
 */
import { getRegionCodes } from "@/foundation/regions/regions";
import type { TagFilterValue } from "@/services/reports/reports.types";
import type { ListMode } from "./report-filters.types";

export interface Serializer<Value> {
  /** The search parameters that it owns. */
  names: string[];
  /** Deletes its parameters, then writes the value if there is one. */
  serialize(params: URLSearchParams, value: Value | undefined): void;
  /** Undefined for a missing or unreadable value. */
  deserialize(params: URLSearchParams): Value | undefined;
}

type SerializerOf<Value> = (key: string) => Serializer<Value>;

/** A value that is stored under one name, which a list repeats. */
function define<Value>(
  toTexts: (value: Value) => string[],
  fromTexts: (texts: [string, ...string[]]) => Value | undefined,
): SerializerOf<Value> {
  // A list is stored by repetition: ["a", "b"] under the key "tag" becomes tag=a&tag=b.
  return (key) => ({
    names: [key],
    serialize(params, value) {
      // Append adds to what is there, so without this delete the old values would survive. For
      // undefined, the delete is all that happens.
      params.delete(key);
      for (const text of value === undefined ? [] : toTexts(value)) params.append(key, text);
    },
    deserialize(params) {
      // Empty texts are dropped, so "?tag=" reads as missing, and fromTexts can count on at least
      // one text.
      const [first, ...others] = params.getAll(key).filter(Boolean);
      return first === undefined ? undefined : fromTexts([first, ...others]);
    },
  });
}

/** A list under the key, with its mode under `<key>_mode`. */
function defineWithMode<Value>(
  toParts: (value: Value) => [mode: string, items: string[]] | undefined,
  fromParts: (mode: string | null, items: string[]) => Value | undefined,
): SerializerOf<Value> {
  return (key) => {
    // For the key "tag" the mode goes under "tag_mode".
    const [list, modeKey] = [ListSerializer(key), `${key}_mode`];
    return {
      names: [modeKey, key],
      serialize(params, value) {
        // When toParts gives nothing, mode and items are both undefined, which clears both
        // parameters.
        const [mode, items] = (value && toParts(value)) ?? [];
        params.delete(modeKey);
        if (mode) params.set(modeKey, mode);
        list.serialize(params, items);
      },
      // A missing list is passed on as an empty one, because a mode may have a meaning without
      // items, as it does for tags.
      deserialize: (params) => fromParts(params.get(modeKey), list.deserialize(params) ?? []),
    };
  };
}

export function parsePlainDate(text: string | null): Temporal.PlainDate | undefined {
  // Temporal also reads longer forms, such as a date with a time, so the pattern admits the plain
  // one alone. A date like 2026-02-30 passes the pattern, then throws in Temporal and ends as
  // undefined.
  if (!text || !/^\d{4}-\d{2}-\d{2}$/.test(text)) return undefined;
  try {
    return Temporal.PlainDate.from(text);
  } catch {
    return undefined;
  }
}

export const TextSerializer = define<string>(
  (text) => [text],
  ([text]) => text,
);

/**
 * Reading returns the matching entry of the given values, which keeps its literal type. Other text
 * gives undefined.
 */
export const oneOf = <const Value extends string>(...values: Value[]) =>
  define<Value>(
    (value) => [value],
    ([text]) => values.find((value) => value === text),
  );

export const DateSerializer = define<Temporal.PlainDate>(
  (date) => [date.toString()],
  ([text]) => parsePlainDate(text),
);

/**
 * Duplicates are removed on reading, and the first occurrence sets the order: 3, 1, 3 becomes 3,
 * 1.
 */
export const ListSerializer = define<string[]>(
  (ids) => ids,
  (ids) => [...new Set(ids)],
);

export const NumberListSerializer = define<number[]>(
  (numbers) => numbers.map(String),
  (texts) => {
    // Text that isn't a number becomes NaN and is dropped: "12" and "abc" give [12].
    const numbers = texts.map(Number).filter(Number.isFinite);
    // With no number left the filter counts as unset, not as an empty list.
    return numbers.length > 0 ? numbers : undefined;
  },
);

const isListMode = (mode: string | null): mode is ListMode => mode === "any" || mode === "exclude";

/**
 * Mode and ids need each other: an empty list writes neither, and ids without a known mode are
 * ignored on reading.
 */
export const IdListWithModeSerializer = defineWithMode<{ mode: ListMode; ids: string[] }>(
  ({ mode, ids }) => (ids.length > 0 ? [mode, ids] : undefined),
  (mode, ids) => (isListMode(mode) && ids.length > 0 ? { mode, ids } : undefined),
);

export const CountrySerializer = defineWithMode<{ mode: ListMode; codes: string[] }>(
  ({ mode, codes }) => (codes.length > 0 ? [mode, codes] : undefined),
  (mode, texts) => {
    // Lower-case codes are accepted, and codes outside the region list are dropped. If none
    // remain, the whole filter is unset.
    const codes = texts.map((code) => code.toUpperCase()).filter((code) => getRegionCodes().includes(code));
    return isListMode(mode) && codes.length > 0 ? { mode, codes } : undefined;
  },
);

/**
 * Folds the three shapes of a tag filter into one mode: exists or not_exists, any or all, and
 * exclude.
 */
export const TagSerializer = defineWithMode<TagFilterValue>(
  (value) => {
    // Whether a chat has tags at all needs no list, so the mode parameter stands alone.
    if ("exists" in value) return [value.exists ? "exists" : "not_exists", []];
    const [mode, tags] =
      "values" in value ? [value.require_every_value ? "all" : "any", value.values] : ["exclude", value.exclude_values];
    return tags.length > 0 ? [mode, tags] : undefined;
  },
  (mode, tags) => {
    // This has to come before the test for an empty list, since these two modes never carry tags.
    if (mode === "exists" || mode === "not_exists") return { exists: mode === "exists" };
    if (tags.length === 0) return undefined;
    // The mode has no room for require_every_value here, so an excluding filter reads back with
    // false.
    if (mode === "exclude") return { exclude_values: tags, require_every_value: false };
    return mode === "any" || mode === "all" ? { values: tags, require_every_value: mode === "all" } : undefined;
  },
);

/** Wraps a value as a filter. */
export const ValueSerializer =
  <Value>(inner: SerializerOf<Value>): SerializerOf<{ value?: Value }> =>
  (key) => {
    const own = inner(key);
    return {
      names: own.names,
      serialize: (params, filter) => own.serialize(params, filter?.value),
      deserialize(params) {
        const value = own.deserialize(params);
        return value === undefined ? undefined : { value };
      },
    };
  };

/** A filter with a second value under `compare_<key>`, which means nothing without the first. */
export const CompareSerializer =
  <Value>(inner: SerializerOf<Value>): SerializerOf<{ value: Value; compareValue?: Value }> =>
  (key) => {
    const [own, compared] = [inner(key), inner(`compare_${key}`)];
    return {
      names: [...own.names, ...compared.names],
      serialize(params, filter) {
        own.serialize(params, filter?.value);
        // Looks at what was just written rather than at the filter, so the order matters. A first
        // value that wrote nothing, such as an empty list, also removes the comparison.
        compared.serialize(params, params.has(key) ? filter?.compareValue : undefined);
      },
      deserialize(params) {
        const [value, compareValue] = [own.deserialize(params), compared.deserialize(params)];
        return value === undefined ? undefined : { value, ...(compareValue !== undefined && { compareValue }) };
      },
    };
  };
