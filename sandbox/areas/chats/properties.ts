/*
 * Checks, merges and drops properties that are grouped by namespace, always returning new objects
 * and leaving the given ones as they were.
 */
import { z } from "zod";
import type { NamespacedProperties } from "@/services/agent-chat/chat.types";
import { anyObject } from "../../core/schemas";

export const namespacedProperties = z.record(z.string(), anyObject);

export function mergeProperties<Properties extends NamespacedProperties>(
  current: Properties,
  changes: NamespacedProperties,
): Properties {
  const merged: NamespacedProperties = { ...current };
  // Merges one level deep: `{ a: { x: 1 } }` with `{ a: { y: 2 } }` gives both, but a nested value
  // is replaced whole.
  for (const [namespace, values] of Object.entries(changes)) merged[namespace] = { ...merged[namespace], ...values };
  return merged as Properties;
}

/** `names` holds the names to drop by namespace. */
export function dropProperties<Properties extends NamespacedProperties>(
  current: Properties,
  names: Record<string, string[]>,
): Properties {
  // A namespace that loses its last name stays as an empty object.
  const kept = Object.entries(current).map(([namespace, values]) => [
    namespace,
    Object.fromEntries(Object.entries(values ?? {}).filter(([name]) => !names[namespace]?.includes(name))),
  ]);
  return Object.fromEntries(kept);
}
