/*
 * Turns the catalogue into the command menu's data and searches it. `groupCommandItems` runs first
 * and gathers the items of the wanted kinds by application, with the built-in applications apart
 * from the others. `searchCommandItems` then reads those groups, because a match may come from the
 * application's label as well as the item's own. The intent decides which kinds are offered and
 * whether triggers can be found, and `toChip` turns a picked item into chip data. No state is kept
 * between calls.
 */
import type { IconComponent } from "@/icons/icon-component";
import { Automation } from "@/icons/lib/Automation";
import type { SpecificationItem } from "@/services/workflows/workflows-api.types";
import { getWorkflowAppLook } from "../../apps/workflow-app-looks";
import type { CatalogueItem } from "../composer-insert";
import { getItemIcon, getProviderColor, isBuiltIn, type SkillChip, toSkillChip } from "../skill-chip";

type Kind = SpecificationItem["kind"];

/** What happens to the picked item: it becomes a new chip, or takes the place of one. */
export type CommandMenuIntent =
  | { type: "insert"; hasTrigger: boolean; allowTrigger: boolean }
  | { type: "replace"; kind: Kind; provider: string; icon?: IconComponent };

export interface CommandMenuItem {
  itemKey: string;
  name: string;
  displayName: string;
  description?: string;
  provider: string;
  kind: Kind;
  icon: IconComponent;
  color: string;
}

/** What one application offers. */
export interface CommandMenuGroup {
  provider: string;
  displayName: string;
  icon: IconComponent;
  color: string;
  items: CommandMenuItem[];
}

export interface CommandMenuGroups {
  builtIn: CommandMenuGroup[];
  apps: CommandMenuGroup[];
}

function toMenuItem({ key, ...item }: CatalogueItem): CommandMenuItem {
  const { label, ...chip } = toSkillChip(key, item);
  const { description, shortDescription } = item.customization;
  // The chip types `kind` as a plain string, so the item's own `kind` is written after the spread
  // to satisfy `Kind`. An empty description falls back to the short one, because `||` also skips
  // empty strings.
  return {
    ...chip,
    kind: item.kind,
    displayName: label,
    description: description || shortDescription,
    icon: getItemIcon(chip),
  };
}

/**
 * Undoes the renaming in `toMenuItem`: `displayName` is the chip's `label` again, and the icon and
 * description are dropped.
 */
export const toChip = ({ itemKey, name, displayName, provider, kind, color }: CommandMenuItem): SkillChip => ({
  itemKey,
  name,
  label: displayName,
  provider,
  kind,
  color,
});

/** Groups the items of these kinds by application, in the catalogue's order. */
export function groupCommandItems(catalogue: readonly CatalogueItem[], kinds: readonly Kind[]): CommandMenuGroups {
  // A Map keeps the order of first insertion, and setting a key again doesn't move it. Items of
  // shopify, slack, shopify give two groups, with shopify first and holding two items.
  const groups = new Map<string, CommandMenuGroup>();
  for (const item of catalogue) {
    // Skipped before its group is made, so no application ends up with an empty group.
    if (!kinds.includes(item.kind)) continue;
    const { provider } = item.customization;
    const look = getWorkflowAppLook(provider);
    const group = groups.get(provider) ?? {
      provider,
      displayName: look?.label ?? provider,
      icon: look?.icon ?? Automation,
      color: getProviderColor(provider),
      items: [],
    };
    group.items.push(toMenuItem(item));
    groups.set(provider, group);
  }
  const all = [...groups.values()];
  return {
    builtIn: all.filter(({ provider }) => isBuiltIn(provider)),
    apps: all.filter(({ provider }) => !isBuiltIn(provider)),
  };
}

/**
 * A prompt holds one trigger at most, so a second one can't be added.
 */
const canAddTrigger = (intent: CommandMenuIntent): boolean =>
  intent.type === "insert" && intent.allowTrigger && !intent.hasTrigger;

/** The kinds to choose from, the first of them at the start. */
export function getOfferedKinds(intent: CommandMenuIntent): Kind[] {
  if (intent.type === "replace") return [intent.kind];
  return intent.allowTrigger ? ["trigger", "task"] : ["task"];
}

/**
 * A prompt that has its trigger starts at "task", though `getOfferedKinds` still lists both kinds.
 */
export const getDefaultKind = (intent: CommandMenuIntent): Kind =>
  intent.type === "replace" ? intent.kind : canAddTrigger(intent) ? "trigger" : "task";

/** Finds the items of which the name, together with the application's, has every word of the query. */
export function searchCommandItems(
  { builtIn, apps }: CommandMenuGroups,
  query: string,
  intent: CommandMenuIntent,
): { triggers: CommandMenuItem[]; actions: CommandMenuItem[] } {
  // An empty query splits into one empty word, which every text includes, so all items match.
  const words = query.trim().toLowerCase().split(/\s+/);
  const found = [...builtIn, ...apps].flatMap(({ displayName, items }) =>
    items.filter((item) => {
      const text = `${item.displayName} ${displayName}`.toLowerCase();
      return words.every((word) => text.includes(word));
    }),
  );
  return {
    triggers: canAddTrigger(intent) ? found.filter(({ kind }) => kind === "trigger") : [],
    actions: found.filter(({ kind }) => kind === "task"),
  };
}
