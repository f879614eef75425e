import { useEffect } from "react";

/** Points assistive technology at a picker's highlighted row while the editor keeps the focus. */
export function useActiveDescendant(editorRoot: HTMLElement | null, rowId: string | undefined): void {
  useEffect(() => {
    if (!editorRoot || !rowId) return;
    const previous = editorRoot.getAttribute("aria-activedescendant");
    editorRoot.setAttribute("aria-activedescendant", rowId);
    return () => {
      if (previous === null) editorRoot.removeAttribute("aria-activedescendant");
      else editorRoot.setAttribute("aria-activedescendant", previous);
    };
  }, [editorRoot, rowId]);
}
