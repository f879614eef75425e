/*
 * Finds the shortcut that a key press stands for and calls the handlers bound to its name. One
 * `keydown` listener on the document serves all users of the registry, and it is attached only
 * while their count is above zero. Names are searched in the order of registration, built-in ones
 * first, and the search ends at the first match. A name must be registered before a handler is
 * added to it. Suspensions are counted as well, and a single open one silences everything.
 */
import { singleton } from "../config/singleton";
import { logError } from "../observability/log-error";
import { isModalOpen } from "./guard-shortcut-handler";
import { KEY_CODE_LABELS } from "./keyboard-keys";
import { isMacOS, isWindows } from "./platform";
import { BUILT_IN_SHORTCUTS, type KeyCombination, type ShortcutDefinition } from "./shortcuts";

export interface ShortcutHandler {
  handler: (event: KeyboardEvent) => void;
  /**
   * Identifies the handler within a shortcut: adding another with the same id replaces it.
   */
  componentId: string;
  /** While a dialog is open, only the handlers inside one are called. */
  isInDialog?: boolean;
  /**
   * Left out, this and `preventDefault` count as true, and `stopPropagation` as false.
   */
  enabled?: boolean;
  preventDefault?: boolean;
  stopPropagation?: boolean;
}

interface Shortcut {
  definition: ShortcutDefinition;
  handlers: Map<string, ShortcutHandler>;
}

/** The names of a combination's keys, for hints and the shortcuts guide. */
export function getKeyNames(combination: KeyCombination, isOnMac = isMacOS): string[] {
  const { ctrlKey, altKey, metaKey, shiftKey, key, keyCode = 0 } = combination;
  const metaLabel = isOnMac ? "Command" : isWindows ? "Windows" : "Meta";
  // Modifiers that aren't set yield false or undefined and are filtered out. On a Mac, `{ keyCode:
  // 38, altKey: true }` gives "Option" and "↑"; a code without a label, such as 74, gives its
  // letter, "J".
  return [
    ctrlKey && "Control",
    altKey && (isOnMac ? "Option" : "Alt"),
    metaKey && metaLabel,
    shiftKey && "Shift",
    key?.toUpperCase() ?? KEY_CODE_LABELS[keyCode] ?? String.fromCharCode(keyCode).toUpperCase(),
  ].filter((label) => typeof label === "string");
}

const getCombination = ({ macos, other }: ShortcutDefinition): KeyCombination => (isMacOS ? macos : other);

/**
 * A chord needs exactly its modifiers: Ctrl+Shift+K doesn't match a combination of Ctrl and K. Its
 * key may match by value or by code. A typed character is compared exactly, and Shift and Alt are
 * ignored because the layout may need them to write it.
 */
function matches(combination: KeyCombination, event: KeyboardEvent): boolean {
  if (combination.matchTypedCharacter) {
    // AltGr, with which many layouts type characters, arrives as Ctrl and Alt together.
    const isAltGr = !isMacOS && event.ctrlKey && event.altKey;
    return event.key === combination.key && !event.metaKey && (!event.ctrlKey || isAltGr);
  }
  const isSameKey =
    (combination.key !== undefined && event.key?.toLowerCase() === combination.key.toLowerCase()) ||
    (combination.keyCode !== undefined && event.keyCode === combination.keyCode);
  return (
    isSameKey &&
    event.ctrlKey === Boolean(combination.ctrlKey) &&
    event.shiftKey === Boolean(combination.shiftKey) &&
    event.altKey === Boolean(combination.altKey) &&
    event.metaKey === Boolean(combination.metaKey)
  );
}

/** Every shortcut of the page by name. Of two with the same keys, the one registered first counts. */
function createShortcutRegistry() {
  const shortcuts = new Map<string, Shortcut>(
    Object.entries(BUILT_IN_SHORTCUTS).map(([name, definition]) => [name, { definition, handlers: new Map() }]),
  );
  // Counts calls of `attachListener` that no `detachListener` has matched yet.
  let users = 0;
  let suspensions = 0;

  function getShortcut(name: string): Shortcut {
    const shortcut = shortcuts.get(name);
    if (!shortcut) throw new Error(`Shortcut "${name}" is not registered.`);
    return shortcut;
  }

  function onKeyDown(event: KeyboardEvent): void {
    if (suspensions > 0) return;
    // Asked once, before the handlers run, so one that opens a dialog doesn't cut off those after
    // it.
    const isBehindDialog = isModalOpen();
    for (const [name, { definition, handlers }] of shortcuts) {
      if (!matches(getCombination(definition), event)) continue;
      // Loops over a copy, since a handler may add or remove handlers while it runs.
      for (const { handler, isInDialog = false, enabled = true, preventDefault = true, stopPropagation = false } of [
        ...handlers.values(),
      ]) {
        if (!enabled || (isBehindDialog && !isInDialog)) continue;
        try {
          handler(event);
        } catch (error) {
          logError(`Error executing shortcut handler for "${name}":`, error);
        }
        // Comes after the `catch`, so it also applies when the handler threw.
        if (preventDefault) event.preventDefault();
        if (stopPropagation) event.stopPropagation();
      }
      // Ends the search even if every handler was skipped, so a later name with the same keys
      // never steps in.
      return;
    }
  }

  return {
    registerShortcut(name: string, definition: ShortcutDefinition): void {
      if (!shortcuts.has(name)) shortcuts.set(name, { definition, handlers: new Map() });
    },
    addHandler: (name: string, handler: ShortcutHandler) =>
      void getShortcut(name).handlers.set(handler.componentId, handler),
    removeHandler: (name: string, componentId: string) => void shortcuts.get(name)?.handlers.delete(componentId),
    /** Silences every shortcut until the returned function is called. */
    suspend(): () => void {
      suspensions++;
      // Makes the returned function count once, so calling it again can't end somebody else's
      // suspension.
      let isHeld = true;
      return () => {
        if (isHeld) suspensions--;
        isHeld = false;
      };
    },
    isSuspended: () => suspensions > 0,
    attachListener(): void {
      if (users++ === 0) document.addEventListener("keydown", onKeyDown);
    },
    // Call it once for each `attachListener`. One call too many leaves the count at -1, and the
    // next attaching would add no listener.
    detachListener(): void {
      if (--users === 0) document.removeEventListener("keydown", onKeyDown);
    },
    getShortcutKeys: (name: string): string[] => getKeyNames(getCombination(getShortcut(name).definition)),
  };
}

export const shortcutRegistry = singleton(createShortcutRegistry);

/** @public */
export function isShortcutsSuspended(): boolean {
  return shortcutRegistry().isSuspended();
}
