import type { CommandMenuGroup, CommandMenuIntent, CommandMenuItem } from "./command-items";

/** Where the user is in the menu: in the list of applications, or in the items of the active one. */
export interface BrowseState {
  level: "categories" | "items";
  provider: string | undefined;
  /** The highlighted item. */
  itemKey?: string;
}

export function startBrowsing(groups: readonly CommandMenuGroup[], intent: CommandMenuIntent): BrowseState {
  const current = intent.type === "replace" ? groups.find(({ provider }) => provider === intent.provider) : undefined;
  return { level: "categories", provider: (current ?? groups[0])?.provider };
}

/** Returns the neighbour in the list. The ends are connected. */
export function getNeighbour<Item>(items: readonly Item[], current: Item | undefined, step: 1 | -1): Item | undefined {
  const index = current === undefined ? -1 : items.indexOf(current);
  if (index < 0) return items.at(step === 1 ? 0 : -1);
  return items[(index + step + items.length) % items.length];
}

export const openCategory = ({ provider, items: [first] }: CommandMenuGroup): BrowseState => ({
  level: "items",
  provider,
  itemKey: first?.itemKey,
});

type KeyResult = { state: BrowseState } | { picked: CommandMenuItem };

/** Returns what a key does, or nothing for a key that belongs to the text. */
export function pressBrowseKey(
  key: string,
  state: BrowseState,
  groups: readonly CommandMenuGroup[],
): KeyResult | undefined {
  const group = groups.find(({ provider }) => provider === state.provider);
  const item = group?.items.find(({ itemKey }) => itemKey === state.itemKey);
  const isInItems = state.level === "items";
  const enter = (): KeyResult => ({ state: group && group.items.length > 0 ? openCategory(group) : state });

  switch (key) {
    case "ArrowDown":
    case "ArrowUp": {
      const step = key === "ArrowDown" ? 1 : -1;
      if (isInItems) return { state: { ...state, itemKey: getNeighbour(group?.items ?? [], item, step)?.itemKey } };
      return { state: { ...state, provider: getNeighbour(groups, group, step)?.provider } };
    }
    case "Enter":
      if (!isInItems) return enter();
      return item ? { picked: item } : { state };
    case "ArrowRight":
      return isInItems ? undefined : enter();
    case "ArrowLeft":
      return isInItems ? { state: { level: "categories", provider: state.provider } } : undefined;
  }
  return undefined;
}
