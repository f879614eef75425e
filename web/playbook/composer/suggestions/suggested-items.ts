/*
 * Picks up to three catalogue items to suggest for a list of keys, such as the trigger keys or the
 * task keys of a skill mode. Built-in items come before those of apps, and the turn decides where
 * in the list the choice starts.
 */
import { partition } from "es-toolkit";
import { SkillModeKind } from "@/services/skill-builder/skill-builder.types";
import { ChatActionKey, WorkflowTriggerKey } from "@/services/workflows/catalogue-keys";
import { FernholtActionKey } from "@/services/workflows/fernholt-action-key";
import type { CatalogueItem } from "../composer-insert";
import { isBuiltIn } from "../skill-chip";
import type { SuggestionStage } from "./detect-keyword-suggestion";

export const SUGGESTED_TRIGGERS: readonly string[] = Object.values(WorkflowTriggerKey);

export const SUGGESTED_TASKS: Record<SkillModeKind, readonly string[]> = {
  [SkillModeKind.AiAgent]: Object.values(ChatActionKey),
  [SkillModeKind.Workspace]: [
    FernholtActionKey.AddTags,
    FernholtActionKey.SetAssignment,
    FernholtActionKey.SendMessage,
    FernholtActionKey.SetTicketPriority,
    FernholtActionKey.SetTicketStatus,
    FernholtActionKey.CreateTicket,
  ],
};

const SHOWN_COUNT = 3;

/** Returns the items to offer this time: the next ones with each turn. */
export function selectSuggestions(
  catalogue: readonly CatalogueItem[],
  keys: readonly string[],
  stage: SuggestionStage,
  turn: number,
): CatalogueItem[] {
  // Keeps the order of `keys`; a key without an item in the catalogue drops out, as `flatMap`
  // flattens the empty array.
  const found = keys.flatMap((key) => catalogue.find((item) => item.key === key) ?? []);
  const [builtIn, apps] = partition(found, ({ customization }) => isBuiltIn(customization.provider));
  // For triggers, apps are only a fallback for when no built-in item is found.
  const offered = stage === "trigger" && builtIn.length > 0 ? builtIn : [...builtIn, ...apps];
  // With 5 items, turn 1 starts at 3 and shows 3, 4, 0; turn 2 starts at 6 % 5 = 1. The length
  // check avoids `% 0`, which gives NaN.
  const start = offered.length > 0 ? (turn * SHOWN_COUNT) % offered.length : 0;
  return [...offered.slice(start), ...offered.slice(0, start)].slice(0, SHOWN_COUNT);
}
