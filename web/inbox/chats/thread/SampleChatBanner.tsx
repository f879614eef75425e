import { Alert } from "@/design-system/alert/Alert";
import { detailsPanelIds, useDetailsColumn } from "@/design-system/details-column/details-column-context";
import { useWindowResize } from "@/design-system/measurement/use-window-resize";
import { track } from "@/services/analytics/analytics.instance";
import { ProductTourIds, useProductTourStore } from "@/stores/onboarding/product-tour";
import styles from "./ChatThreadContent.module.css";

/** The tour points at the details column, which a window this narrow doesn't show beside the chat. */
const NARROW_WIDTH = 1024;

export function SampleChatBanner({ isLive }: { isLive: boolean }) {
  const details = useDetailsColumn();
  const isNarrow = useWindowResize(NARROW_WIDTH);

  function startTour(): void {
    details.setSelectedTab(detailsPanelIds.chat);
    details.setIsExpanded(true);
    details.scrollToTop();
    // The banner takes the place of the tour's greeting.
    useProductTourStore.getState().startTour(ProductTourIds.SampleChat, 1);
    track().tourStarted({ placement: "banner", tour_name: ProductTourIds.SampleChat });
  }

  return (
    <Alert
      kind="info"
      className={styles.banner}
      primaryButton={isLive && !isNarrow ? { children: "Take a tour", onClick: startTour } : undefined}
    >
      This is an example chat, not a real customer. Try out canned responses, reply suggestions and the other tools.
    </Alert>
  );
}
