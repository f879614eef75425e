/*
 * Checks properties grouped by namespace on their way in, and changes single names within those
 * groups. Both readers pass through `check`, which looks at the groups but not at the values
 * inside them. Merging and dropping build new objects, so `current` stays as it was.
 */
import type { NamespacedProperties } from "@/services/agent-chat/chat.types";
import { type Fields, getObject, getOptionalObject, isFields } from "../../fields";
import { invalid } from "../../service-error";

const isNamespaced = (value: Fields): value is NamespacedProperties => Object.values(value).every(isFields);

function check(value: Fields): NamespacedProperties {
  if (isNamespaced(value)) return value;
  throw invalid("`properties` must hold values by namespace and name");
}

export const readProperties = (fields: Fields): NamespacedProperties => check(getObject(fields, "properties"));

export const readOptionalProperties = (fields: Fields): NamespacedProperties | undefined => {
  const value = getOptionalObject(fields, "properties");
  return value && check(value);
};

export function mergeProperties<Properties extends NamespacedProperties>(
  current: Properties,
  changes: NamespacedProperties,
): Properties {
  const merged: NamespacedProperties = { ...current };
  // Spreading the old group first keeps the names that aren't mentioned: `{ a: { x: 1, y: 2 } }`
  // changed by `{ a: { y: 3 } }` gives `{ a: { x: 1, y: 3 } }`.
  for (const [namespace, values] of Object.entries(changes)) merged[namespace] = { ...merged[namespace], ...values };
  return merged as Properties;
}

/** `names` holds the names to drop by namespace. */
export function dropProperties<Properties extends NamespacedProperties>(
  current: Properties,
  names: Record<string, string[]>,
): Properties {
  // A namespace that loses all its names stays as an empty object.
  const kept = Object.entries(current).map(([namespace, values]) => [
    namespace,
    Object.fromEntries(Object.entries(values ?? {}).filter(([name]) => !names[namespace]?.includes(name))),
  ]);
  return Object.fromEntries(kept);
}
