/**
 * Calls back once the pointer turns up elsewhere although none of the elements has reported that it left. Browsers don't
 * report that of an element that was moved away from under the pointer, like the row of a chat that gets another place.
 */
export function watchLostPointer(elements: (Element | null)[], onLost: () => void): () => void {
  let isInside = true;
  const listeners = new AbortController();
  const { signal } = listeners;
  for (const element of elements) {
    element?.addEventListener("pointerenter", () => (isInside = true), { signal });
    element?.addEventListener("pointerleave", () => (isInside = false), { signal });
  }
  function checkPlace({ target }: Event): void {
    if (!isInside || elements.some((element) => target instanceof Node && element?.contains(target))) return;
    isInside = false;
    onLost();
  }
  document.addEventListener("pointerover", checkPlace, { capture: true, passive: true, signal });
  return () => listeners.abort();
}
