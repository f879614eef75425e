/*
 * Describes the events that can start a bot's story. One table holds their shortcuts and labels;
 * the options for a choice and the check for shortcuts are derived from it, so a new trigger has
 * to be added only to the constant and the table.
 */
import { upperFirst } from "es-toolkit";

export const MirroweTrigger = {
  OnStartChat: "OnStartChat",
  OnTransferChat: "OnTransferChat",
  OnIdle: "OnIdle",
  OnGoodRate: "OnGoodRate",
  OnBadRate: "OnBadRate",
} as const;
/**
 * The union of the values above. As the table's key type, it makes a trigger without an entry a
 * type error.
 */
export type MirroweTrigger = (typeof MirroweTrigger)[keyof typeof MirroweTrigger];

/** What starts a story. The shortcut stands for it in the story's text. */
export const MIRROWE_TRIGGERS: Record<MirroweTrigger, { shortcut: string; label: string }> = {
  OnStartChat: { shortcut: "_OnStartChat_", label: "Chat starts" },
  OnTransferChat: { shortcut: "_OnTransferChat_", label: "Chat gets transferred" },
  OnIdle: { shortcut: "_OnIdle_", label: "Chat goes idle" },
  OnGoodRate: { shortcut: "_OnGoodRate_", label: "Chat was rated good" },
  OnBadRate: { shortcut: "_OnBadRate_", label: "Chat was rated bad" },
};

/**
 * The key is the shortcut, not the trigger's name: `OnIdle` gives the key "_OnIdle_" and the name
 * "Chat goes idle".
 */
export const MIRROWE_TRIGGER_OPTIONS = Object.values(MIRROWE_TRIGGERS).map(({ shortcut, label }) => ({
  key: shortcut,
  name: upperFirst(label),
}));

const SHORTCUTS = MIRROWE_TRIGGER_OPTIONS.map(({ key }) => key);

/**
 * Compares the whole text, with case: "_OnIdle_" matches, "OnIdle" doesn't.
 */
export const isMirroweTriggerShortcut = (value: string): boolean => SHORTCUTS.includes(value);
/** @public */
export const isNotMirroweTriggerShortcut = (value: string): boolean => !isMirroweTriggerShortcut(value);
