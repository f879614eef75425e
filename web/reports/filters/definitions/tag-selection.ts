/*
 * Converts between the keys of a flat option list and the tag filter's value, which holds either
 * an existence flag, tags to match or tags to exclude. Both directions must agree: what
 * `toTagValue` builds, `getTagKeys` and `getTagOperator` take apart again.
 */
import { ListFilterOperator } from "@/design-system/multi-select-filter/list-filter-value";
import type { TagFilterValue } from "@/services/reports/reports.types";

export const TAGGED = "tagged";
export const NOT_TAGGED = "not-tagged";

/** Keeps a tag that is named "tagged" apart from the option. */
const PREFIX = "tag__";

export const toTagKey = (name: string) => PREFIX + name;

/**
 * Undoes `toTagKey`: "tag__tagged" gives the tag name "tagged", while the bare key "tagged" gives
 * the option's label "Tagged".
 */
export function getTagKeyLabel(key: string): string {
  if (key.startsWith(PREFIX)) return key.slice(PREFIX.length);
  return key === TAGGED ? "Tagged" : "Not tagged";
}

export function getTagKeys(value: TagFilterValue | undefined): string[] {
  if (!value) return [];
  if ("exists" in value) return [value.exists ? TAGGED : NOT_TAGGED];
  return ("values" in value ? value.values : value.exclude_values).map(toTagKey);
}

/** Undefined for a value that names no tags. */
export function getTagOperator(value: TagFilterValue | undefined): ListFilterOperator | undefined {
  if (!value || "exists" in value) return undefined;
  // Comes before the flag is read, since an excluding value carries `require_every_value: false`
  // too and would pass for Any.
  if ("exclude_values" in value) return ListFilterOperator.Exclude;
  return value.require_every_value ? ListFilterOperator.All : ListFilterOperator.Any;
}

/** The list never combines "Tagged" or "Not tagged" with another key. */
export function toTagValue(keys: string[], operator: ListFilterOperator): TagFilterValue | undefined {
  if (keys.length === 0) return undefined;
  if (keys.includes(TAGGED) || keys.includes(NOT_TAGGED)) return { exists: keys.includes(TAGGED) };
  const names = keys.map(getTagKeyLabel);
  return operator === ListFilterOperator.Exclude
    ? { exclude_values: names, require_every_value: false }
    : { values: names, require_every_value: operator === ListFilterOperator.All };
}
