import { createContext, type ReactNode, type RefObject, useContext, useLayoutEffect, useState } from "react";

const FloatingRefContext = createContext<HTMLElement | null>(null);

/** The element that overlays opened from here belong into; null is the page's body. */
export function useFloatingRef(): HTMLElement | null {
  return useContext(FloatingRefContext);
}

interface FloatingRefProviderProps {
  floatingRef: RefObject<HTMLElement | null>;
  children: ReactNode;
}

/** Keeps overlays that are opened inside an overlay within it. */
export function FloatingRefProvider({ floatingRef, children }: FloatingRefProviderProps) {
  const [element, setElement] = useState(floatingRef.current);
  useLayoutEffect(() => setElement(floatingRef.current));
  return <FloatingRefContext value={element}>{children}</FloatingRefContext>;
}
