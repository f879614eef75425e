/*
 * Ties the shared shortcut registry to the life of React components. A component adds handlers
 * under its own id, and unmounting removes them and gives up its share of the listener. Whether it
 * sits in a dialog comes from the context and is stored with each handler.
 */
import { createContext, use, useEffect, useId, useMemo } from "react";
import type { ShortcutHandler } from "./shortcut-registry";
import { shortcutRegistry } from "./shortcut-registry";
import type { ShortcutDefinition } from "./shortcuts";

/** Whether the component is part of a modal dialog, as opposed to the page behind it. */
export const InDialogContext = createContext(false);

/**
 * The hook itself supplies the two omitted fields.
 */
interface PressedShortcut extends Omit<ShortcutHandler, "componentId" | "isInDialog"> {
  shortcut: string;
}

/** Binds handlers to shortcut names for as long as the component is mounted. */
export function useKeyboardShortcuts() {
  // Differs between instances, so two components can handle the same shortcut without replacing
  // each other.
  const componentId = useId();
  const isInDialog = use(InDialogContext);
  // Memoized so that `api` keeps its identity between renders and effects that depend on it don't
  // run again.
  const { api, release } = useMemo(() => {
    // Remembers where handlers were added, so that `release` can find them.
    const names = new Set<string>();
    return {
      api: {
        registerShortcut: (name: string, definition: ShortcutDefinition) =>
          shortcutRegistry().registerShortcut(name, definition),
        onShortcutPressed({ shortcut, ...handler }: PressedShortcut): void {
          names.add(shortcut);
          shortcutRegistry().addHandler(shortcut, { ...handler, componentId, isInDialog });
        },
        getShortcutKeys: (name: string) => shortcutRegistry().getShortcutKeys(name),
      },
      release: () => {
        for (const name of names) shortcutRegistry().removeHandler(name, componentId);
        names.clear();
      },
    };
  }, [componentId, isInDialog]);

  useEffect(() => {
    shortcutRegistry().attachListener();
    return () => {
      release();
      shortcutRegistry().detachListener();
    };
  }, [release]);
  return api;
}

/**
 * The name must be registered already, or the effect throws. A new `handler` function replaces the
 * previous one under the same id.
 */
export function useShortcut(
  shortcut: string,
  handler: (event: KeyboardEvent) => void,
  enabled = true,
  preventDefault = true,
  stopPropagation = false,
): void {
  const { onShortcutPressed } = useKeyboardShortcuts();
  useEffect(() => {
    onShortcutPressed({ shortcut, handler, enabled, preventDefault, stopPropagation });
  }, [onShortcutPressed, shortcut, handler, enabled, preventDefault, stopPropagation]);
}

/** Silences every shortcut while the flag is set. */
export function useSuspendShortcuts(isSuspended: boolean): void {
  useEffect(() => {
    // The function returned by `suspend` serves as the effect's cleanup, so clearing the flag or
    // unmounting ends the suspension.
    if (isSuspended) return shortcutRegistry().suspend();
  }, [isSuspended]);
}
