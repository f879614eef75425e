import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import type { LexicalEditor } from "lexical";
import { type ReactNode, useLayoutEffect } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { showToast } from "@/design-system/toast/toasts";
import { logError } from "@/foundation/observability/log-error";

// Counted, because one menu can open before the one that it replaces has closed.
const openMenus = new WeakMap<LexicalEditor, number>();

/** While a menu is open, Enter is the menu's and must not send. */
export const isEditorMenuOpen = (editor: LexicalEditor): boolean => (openMenus.get(editor) ?? 0) > 0;

export function useEditorMenuOpen(isOpen: boolean): void {
  const [editor] = useLexicalComposerContext();
  useLayoutEffect(() => {
    if (!isOpen) return;
    const count = (change: number) => void openMenus.set(editor, (openMenus.get(editor) ?? 0) + change);
    count(1);
    return () => count(-1);
  }, [editor, isOpen]);
}

function LoadingMenu({ holdsEnter }: { holdsEnter: boolean }) {
  useEditorMenuOpen(holdsEnter);
  return null;
}

interface LazyEditorMenuProps {
  /** Enter does nothing while the menu's code loads, so that a quick "/attach" isn't sent to the customer. */
  holdsEnter?: boolean;
  /** Must unmount the menu. */
  onFailure: () => void;
  children: ReactNode;
}

/** Wraps a menu whose code loads on first use. */
export function LazyEditorMenu({ holdsEnter = true, onFailure, children }: LazyEditorMenuProps) {
  function fail(error: unknown): void {
    logError("Failed to open a menu of the composer:", error);
    showToast({ kind: "error", content: "Couldn't open the menu." });
    onFailure();
  }
  return (
    <ContentBoundary fallback={<LoadingMenu holdsEnter={holdsEnter} />} onError={fail}>
      {children}
    </ContentBoundary>
  );
}
