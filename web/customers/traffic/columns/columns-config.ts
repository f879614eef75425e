import { isPlainObject, uniq } from "es-toolkit";
import { mergeCardOrder, reorderVisibleCards } from "@/customer-details/panel/card-order";

/** As stored. It keeps the keys of columns that aren't there now, such as customer fields that haven't loaded. */
export interface TrafficColumnsConfig {
  order: string[];
  hidden: string[];
}

/** The column that stays when all would be hidden. */
const PREFERRED_KEY = "name";

const DEFAULT_CONFIG: TrafficColumnsConfig = {
  order: [],
  hidden: ["email", "came-from", "operating-system", "browser", "device", "ip", "orders", "teams"],
};

const isKeyList = (value: unknown): value is string[] =>
  Array.isArray(value) && value.every((key) => typeof key === "string");

export function parseColumnsConfig(value: unknown): TrafficColumnsConfig {
  if (!isPlainObject(value) || !isKeyList(value.order) || !isKeyList(value.hidden)) return DEFAULT_CONFIG;
  return { order: uniq(value.order), hidden: uniq(value.hidden) };
}

/** What is shown: every current key exactly once, and at least one of them visible. */
export function normalizeColumnsConfig(config: TrafficColumnsConfig, keys: string[]): TrafficColumnsConfig {
  const order = mergeCardOrder(config.order, keys).filter((key) => keys.includes(key));
  const hidden = keys.filter((key) => config.hidden.includes(key));
  if (hidden.length < keys.length) return { order, hidden };
  const kept = keys.includes(PREFERRED_KEY) ? PREFERRED_KEY : keys[0];
  return { order, hidden: hidden.filter((key) => key !== kept) };
}

/** `order` lists the current columns; the others keep their places. */
export const withOrder = (config: TrafficColumnsConfig, order: string[]): TrafficColumnsConfig => ({
  ...config,
  order: reorderVisibleCards(uniq([...config.order, ...order]), order),
});

export function withVisibility(
  config: TrafficColumnsConfig,
  visibility: Record<string, boolean>,
): TrafficColumnsConfig {
  const keys = Object.keys(visibility);
  const { hidden } = normalizeColumnsConfig({ order: [], hidden: keys.filter((key) => !visibility[key]) }, keys);
  return { ...config, hidden: [...config.hidden.filter((key) => !keys.includes(key)), ...hidden] };
}
