/*
 * Describes keyboard shortcuts as data: a name leads to one combination for macOS and one for
 * other systems. Two helpers build these pairs, either with the same keys everywhere or with the
 * platform's own modifier added. The list of characters that act by themselves is derived from the
 * same table, so a new typed shortcut joins it without further work.
 */
import { KeyboardKeyCodes, KeyboardKeys } from "./keyboard-keys";

export interface KeyCombination {
  /**
   * Compared without regard to case, except for typed characters. If `keyCode` is given too, a
   * match of either is enough.
   */
  key?: string;
  keyCode?: number;
  /**
   * A modifier left out must not be held, unless `matchTypedCharacter` is set.
   */
  ctrlKey?: boolean;
  shiftKey?: boolean;
  altKey?: boolean;
  metaKey?: boolean;
  /** The key is a character, whatever chord a keyboard layout needs to type it. */
  matchTypedCharacter?: boolean;
}

export interface ShortcutDefinition {
  macos: KeyCombination;
  other: KeyCombination;
}

export const ShortcutName = {
  ToggleSideNavigationPin: "toggleSideNavigationPin",
  ToggleSideNavigationPinWithModifier: "toggleSideNavigationPinWithModifier",
  ToggleDetailsPanel: "toggleDetailsPanel",
  ToggleDetailsPanelWithModifier: "toggleDetailsPanelWithModifier",
  OpenDetails: "openDetails",
  OpenCopilotDetails: "openCopilotDetails",
  NextEntity: "nextEntity",
  PreviousEntity: "previousEntity",
  PickFromQueue: "pickFromQueue",
  AddAttachment: "addAttachment",
  InsertCannedResponse: "insertCannedResponse",
  RefineText: "refineText",
  ToggleEditorMode: "toggleEditorMode",
  RunSkills: "runSkills",
  TagEntity: "tagEntity",
  AddFilter: "addFilter",
} as const;
/**
 * The union of the values, such as "openDetails", not of the property names.
 */
export type ShortcutName = (typeof ShortcutName)[keyof typeof ShortcutName];

const everywhere = (combination: KeyCombination): ShortcutDefinition => ({ macos: combination, other: combination });

/** The same key with the platform's own modifier: ⌘ on macOS, Ctrl elsewhere. */
const withModifier = (combination: KeyCombination): ShortcutDefinition => ({
  macos: { ...combination, metaKey: true },
  other: { ...combination, ctrlKey: true },
});

/**
 * The type demands a definition for each name, so a name added above without one doesn't compile.
 * The order matters where keys overlap, because the first match wins. "[" and its variant with a
 * modifier can stand side by side: the typed one refuses Cmd, and Ctrl without Alt, so Ctrl+[
 * passes on to the second.
 */
export const BUILT_IN_SHORTCUTS: Record<ShortcutName, ShortcutDefinition> = {
  [ShortcutName.ToggleSideNavigationPin]: everywhere({ key: "[", matchTypedCharacter: true }),
  [ShortcutName.ToggleSideNavigationPinWithModifier]: withModifier({ key: "[" }),
  [ShortcutName.ToggleDetailsPanel]: everywhere({ key: "]", matchTypedCharacter: true }),
  [ShortcutName.ToggleDetailsPanelWithModifier]: withModifier({ key: "]" }),
  [ShortcutName.OpenDetails]: withModifier({ key: "." }),
  [ShortcutName.OpenCopilotDetails]: withModifier({ key: "/" }),
  [ShortcutName.NextEntity]: everywhere({ keyCode: KeyboardKeyCodes.ArrowDown, altKey: true }),
  [ShortcutName.PreviousEntity]: everywhere({ keyCode: KeyboardKeyCodes.ArrowUp, altKey: true }),
  [ShortcutName.PickFromQueue]: withModifier({ key: KeyboardKeys.G, shiftKey: true }),
  [ShortcutName.AddAttachment]: withModifier({ key: KeyboardKeys.U }),
  [ShortcutName.InsertCannedResponse]: everywhere({ key: "#", matchTypedCharacter: true }),
  [ShortcutName.RefineText]: withModifier({ keyCode: KeyboardKeyCodes.J }),
  [ShortcutName.ToggleEditorMode]: withModifier({ keyCode: KeyboardKeyCodes.M }),
  [ShortcutName.RunSkills]: withModifier({ key: ";" }),
  [ShortcutName.TagEntity]: withModifier({ keyCode: KeyboardKeyCodes.L, shiftKey: true }),
  [ShortcutName.AddFilter]: withModifier({ keyCode: KeyboardKeyCodes.F, shiftKey: true }),
};

export const SHORTCUTS_GUIDE_KEY = "?";

/**
 * Yields "?", "[", "]" and "#". The guide's key is added by hand because it isn't in the table.
 * Reading `other` alone is enough as long as typed characters are defined with `everywhere`, which
 * gives both platforms the same key.
 */
const SHORTCUT_CHARACTERS = [
  SHORTCUTS_GUIDE_KEY,
  ...Object.values(BUILT_IN_SHORTCUTS)
    .filter(({ other }) => other.matchTypedCharacter)
    .map(({ other }) => other.key),
];

/** Whether the character does something by itself where no text is written. */
export const isShortcutCharacter = (key: string): boolean => SHORTCUT_CHARACTERS.includes(key);
