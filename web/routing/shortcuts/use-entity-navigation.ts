import { useCallback } from "react";
import { useLocation, useNavigate } from "react-router";
import { ShortcutName } from "@/foundation/keyboard/shortcuts";
import { useShortcut } from "@/foundation/keyboard/use-keyboard-shortcuts";

interface EntityNavigationOptions {
  /** The list's path; each entity's path is nested under it. */
  basePath: string;
  currentEntityId: string;
  entityIds: readonly string[];
}

/** The neighbours of an open entity in its list, and the shortcuts that lead to them. */
export function useEntityNavigation({ basePath, currentEntityId, entityIds }: EntityNavigationOptions) {
  const navigate = useNavigate();
  const { search } = useLocation();
  const at = entityIds.indexOf(currentEntityId);
  const prev = (at > 0 && entityIds[at - 1]) || null;
  const next = (at >= 0 && entityIds[at + 1]) || null;

  const open = useCallback(
    (id: string | null) => {
      if (id !== null) void navigate(`${basePath.replace(/\/$/, "")}/${encodeURIComponent(id)}${search}`);
    },
    [navigate, basePath, search],
  );
  const openPrevious = useCallback(() => open(prev), [open, prev]);
  const openNext = useCallback(() => open(next), [open, next]);
  useShortcut(ShortcutName.PreviousEntity, openPrevious, prev !== null);
  useShortcut(ShortcutName.NextEntity, openNext, next !== null);
  return { prev, next };
}
