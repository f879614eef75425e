import { createContext, type ReactNode, type RefCallback, use, useEffect, useState } from "react";
import { useLocation } from "react-router";
import { useIntersectionObserver } from "@/design-system/measurement/use-intersection-observer";
import { isAtOrBelow } from "@/foundation/paths/is-at-or-below";
import { track } from "@/services/analytics/analytics.instance";
import { API_ACCESS_TABS } from "./api-access-tabs";

/** The share of an element that has to be visible. */
const THRESHOLD = 0.5;

const ApiAccessImpressions = createContext<Set<string> | null>(null);

/** Remembers which elements have been reported as seen, for as long as the section is open. */
export function ApiAccessImpressionsProvider({ children }: { children: ReactNode }) {
  const [reported] = useState(() => new Set<string>());
  return <ApiAccessImpressions value={reported}>{children}</ApiAccessImpressions>;
}

function useApiAccessImpressions(): Set<string> {
  const reported = use(ApiAccessImpressions);
  if (!reported) throw new Error("useApiAccessImpressions must be used within ApiAccessImpressionsProvider");
  return reported;
}

/** The analytics name of the open tab. */
export function useCurrentApiAccessTab(): string | undefined {
  const { pathname } = useLocation();
  return API_ACCESS_TABS.find(({ path }) => isAtOrBelow(pathname, path))?.analyticsName;
}

interface TrackedElement {
  element_type: string;
  name: string;
  placement: string;
  /** From 1, among the elements of the placement. */
  position: number;
}

/** Reports once that at least half of the element has been visible. `ref` goes on the element. */
export function useApiAccessElementTracking({ element_type, name, placement, position }: TrackedElement): {
  ref: RefCallback<Element>;
  trackClick: () => void;
} {
  const reported = useApiAccessImpressions();
  const tab = useCurrentApiAccessTab();
  const { ref, entry } = useIntersectionObserver({ threshold: THRESHOLD });
  const isVisible = (entry?.intersectionRatio ?? 0) >= THRESHOLD;
  useEffect(() => {
    const key = `${placement}:${name}`;
    if (!isVisible || reported.has(key)) return;
    reported.add(key);
    track().apiAccessElementDisplayed({ element_type, name, placement, position, tab });
  }, [isVisible, reported, element_type, name, placement, position, tab]);
  return { ref, trackClick: () => track().externalLinkClicked({ name, placement }) };
}
