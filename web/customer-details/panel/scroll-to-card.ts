import { useContext, useEffect } from "react";
import { useLocation } from "react-router";
import { DetailsColumnContext } from "@/design-system/details-column/details-column-context";

/** Gives the next page's cards time to render. */
const SCROLL_DELAY = 300;

let requestedCardId: string | undefined;

/** Asks the next page to scroll its details panel to a card. */
export function requestDetailsCardScroll(cardId: string): void {
  requestedCardId = cardId;
}

/** A component, so that a navigation doesn't render the cards again. */
export function ScrollToDetailsCard(): null {
  const scrollRef = useContext(DetailsColumnContext)?.detailsPanelScrollRef;
  const { pathname } = useLocation();
  // biome-ignore lint/correctness/useExhaustiveDependencies: each navigation is a reason to look for a request.
  useEffect(() => {
    const timer = setTimeout(() => {
      const container = scrollRef?.current;
      const card = requestedCardId && container?.querySelector(`[data-card-id="${CSS.escape(requestedCardId)}"]`);
      requestedCardId = undefined;
      if (!container || !card) return;
      const top = container.scrollTop + card.getBoundingClientRect().top - container.getBoundingClientRect().top;
      container.scrollTo({ top, behavior: "smooth" });
    }, SCROLL_DELAY);
    return () => clearTimeout(timer);
  }, [pathname, scrollRef]);
  return null;
}
