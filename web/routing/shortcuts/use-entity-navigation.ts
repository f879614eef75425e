import { ShortcutName } from "@/foundation/keyboard/shortcuts";
import { useShortcut } from "@/foundation/keyboard/use-keyboard-shortcuts";
import { useNeighbours } from "./use-neighbours";

interface EntityNavigationOptions {
  entityIds: readonly string[];
  /** The entity that is open or being opened, so that quick presses move on without waiting for it. */
  currentEntityId: string | undefined;
  openEntity: (id: string) => void;
}

/** The neighbours of an open entity in its list, and the shortcuts that open them. */
export function useEntityNavigation({ entityIds, currentEntityId, openEntity }: EntityNavigationOptions) {
  const { prev, next } = useNeighbours(entityIds, currentEntityId);

  function open(id: string | null): void {
    if (id !== null) openEntity(id);
  }
  useShortcut(ShortcutName.PreviousEntity, () => open(prev), prev !== null);
  useShortcut(ShortcutName.NextEntity, () => open(next), next !== null);
  return { prev, next };
}
