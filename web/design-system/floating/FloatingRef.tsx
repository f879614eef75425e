import { createContext, type ReactNode, type RefObject, useContext, useLayoutEffect, useState } from "react";

const FloatingRefContext = createContext<HTMLElement | null>(null);

/** The portal root for overlays opened from here; null means the document body. */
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
