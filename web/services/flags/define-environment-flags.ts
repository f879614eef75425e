/*
 * Defines flags that are switched by the environment the page runs in. Definitions are gathered
 * into registries, registries are merged into two tables with the same keys, and
 * createEnvironmentFlags evaluates those tables on demand. Uniqueness is checked while building,
 * so a clash throws before any flag can be read. Evaluation itself does not throw: it falls back
 * to a default.
 */
import type { Environment } from "@/foundation/config/config.types";

type EnvironmentDetector = () => Environment;
type FlagCondition = (detectEnvironment: EnvironmentDetector) => boolean;

const isOneOf =
  (...environments: Environment[]): FlagCondition =>
  (detectEnvironment) => {
    // A detector that throws counts as no match, so the flag is off. The error ends here and never
    // reaches the catch in isEnabled, which means no warning is logged and the flag's defaultValue
    // is not used.
    try {
      return environments.includes(detectEnvironment());
    } catch {
      return false;
    }
  };

/** In which environments a flag is on. */
export const FlagCondition = {
  labs: isOneOf("labs"),
  staging: isOneOf("staging"),
  production: isOneOf("production"),
  development: isOneOf("development", "labs", "staging"),
  stagingAndProduction: isOneOf("staging", "production"),
  // Ignores the detector, so it holds even where the environment can't be determined.
  always: () => true,
  never: () => false,
} satisfies Record<string, FlagCondition>;

interface FlagDefinition<Key extends string = string> {
  key: Key;
  condition: FlagCondition;
  defaultValue: boolean;
}

export function defineEnvironmentFlag<Key extends string>(
  key: Key,
  condition: FlagCondition,
  { defaultValue = false } = {},
): FlagDefinition<Key> {
  return { key, condition, defaultValue };
}

interface FlagTables {
  /** Key to default. */
  flags: Record<string, boolean>;
  conditions: Record<string, FlagCondition>;
}

export interface FlagRegistry<Names extends Record<string, string> = Record<string, string>> extends FlagTables {
  /** Constant name to key. */
  names: Names;
}

export function createEnvironmentFlagRegistry<Definitions extends Record<string, FlagDefinition>>(
  definitions: Definitions,
): FlagRegistry<{ [Name in keyof Definitions]: Definitions[Name]["key"] }> {
  const flags: FlagTables["flags"] = {};
  const conditions: FlagTables["conditions"] = {};
  for (const { key, condition, defaultValue } of Object.values(definitions)) {
    // Checked before writing, as a second definition would silently replace the condition of the
    // first.
    if (key in flags) {
      throw new Error(`Environment flag "${key}" is declared twice in one registry. Flag keys must be unique.`);
    }
    flags[key] = defaultValue;
    conditions[key] = condition;
  }
  // Maps constant names to keys, so { Labs: { key: "labs" } } gives { Labs: "labs" }. The cast
  // restores the literal key types that Object.fromEntries loses.
  const names = Object.fromEntries(Object.entries(definitions).map(([name, { key }]) => [name, key]));
  return { names: names as { [Name in keyof Definitions]: Definitions[Name]["key"] }, flags, conditions };
}

/** Merges the flag registries of all areas. A duplicate name or key is a programming error. */
export function mergeFlagRegistries(registries: FlagRegistry[]): FlagTables {
  const names = new Set<string>();
  const merged: FlagTables = { flags: {}, conditions: {} };
  for (const registry of registries) {
    for (const name of Object.keys(registry.names)) {
      if (names.has(name)) {
        throw new Error(
          `Environment flag constant "${name}" is declared by more than one registry. Constant names must be unique.`,
        );
      }
      names.add(name);
    }
    // All keys of a registry are checked before any is copied, because Object.assign would
    // overwrite an earlier flag without notice.
    for (const key of Object.keys(registry.flags)) {
      if (key in merged.flags) {
        throw new Error(
          `Environment flag "${key}" is declared by more than one registry. Flag keys must be unique across registries.`,
        );
      }
    }
    Object.assign(merged.flags, registry.flags);
    Object.assign(merged.conditions, registry.conditions);
  }
  return merged;
}

export function createEnvironmentFlags({
  flags,
  conditions,
  environmentDetector,
}: FlagTables & { environmentDetector: EnvironmentDetector }) {
  function isEnabled(key: string): boolean {
    const defaultValue = flags[key] ?? false;
    try {
      // The default applies only when the key has no condition or the condition throws. A
      // condition that returns false wins over a defaultValue of true, since ?? replaces just null
      // and undefined. A key in neither table is off.
      return conditions[key]?.(environmentDetector) ?? defaultValue;
    } catch (error) {
      console.warn(`Error evaluating environment flag condition for "${key}":`, error);
      return defaultValue;
    }
  }
  return {
    isEnabled,
    getAllFlags: () => Object.fromEntries(Object.keys(flags).map((key) => [key, isEnabled(key)])),
  };
}
