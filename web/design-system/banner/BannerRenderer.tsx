/*
 * Chooses the first banner whose condition holds and renders it through a portal into the page
 * element that its `slot` names.
 */
import { useCallback, useEffect, useState } from "react";
import { createPortal } from "react-dom";
import type { BannerDefinition } from "./banner.types";

/** The element with this id, even if it mounts later. */
function useSlot(id: string | undefined): HTMLElement | null {
  const [found, setFound] = useState<{ id: string; element: HTMLElement } | null>(null);
  useEffect(() => {
    if (!id) return;
    const find = () => {
      const element = document.getElementById(id);
      if (element) setFound({ id, element });
      return element !== null;
    };
    if (find()) return;
    // Watches the whole body until the element appears, then stops; the cleanup stops it if the id
    // changes first.
    const additions = new MutationObserver(() => find() && additions.disconnect());
    additions.observe(document.body, { childList: true, subtree: true });
    return () => additions.disconnect();
  }, [id]);
  // After a change of id, the element of the former slot must not be used while the new one is
  // sought.
  return found && found.id === id ? found.element : null;
}

/** Picks one of several banners and keeps showing that one. */
export function BannerRenderer({ banners }: { banners: readonly BannerDefinition[] }) {
  const [held, setHeld] = useState<BannerDefinition | null>(null);
  const [isDismissed, setIsDismissed] = useState(false);
  const candidate = banners.find((banner) => banner.condition()) ?? null;
  // Set while rendering, and only when nothing is held, so a later candidate can't replace the
  // banner on show.
  if (!held && candidate) setHeld(candidate);
  // Lets go only when no banner's condition holds, not merely this one's.
  if (held?.allowDynamicHide && !candidate) setHeld(null);

  const slot = useSlot(held?.slot);
  const dismiss = useCallback(() => setIsDismissed(true), []);
  // Prefers the current definition with the held id, so `render` sees fresh values; the held copy
  // serves if it has left the list.
  const current = banners.find(({ id }) => id === held?.id) ?? held;
  return current && slot && !isDismissed ? createPortal(current.render({ dismiss }), slot) : null;
}
