import { createContext, type RefObject, useContext } from "react";
import type { ConfettiSettings } from "./confetti-cannon";

export interface ConfettiContextValue {
  /** Fires a burst from the element, or once the observed element is on screen. Only the last such request is kept. */
  displayConfetti: (originRef: RefObject<Element | null>, settings?: ConfettiSettings) => Promise<void>;
  isElementInViewport: boolean;
  /** For the element whose visibility the bursts wait for. */
  intersectionRef: (element: Element | null) => void;
}

export const ConfettiContext = createContext<ConfettiContextValue | null>(null);

export function useConfetti(): ConfettiContextValue {
  const context = useContext(ConfettiContext);
  if (!context) throw new Error("useConfetti must be used within a ConfettiProvider");
  return context;
}
