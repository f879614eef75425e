import { useEffect } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { noop } from "@/foundation/async/noop";
import { logError } from "@/foundation/observability/log-error";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { useProductTourStore } from "@/stores/onboarding/product-tour";
import { useLeaveRemovedAiAgent } from "./ai-agents/use-leave-removed-ai-agent";
import { useTicketPathMemory } from "./tickets/use-ticket-path-memory";
import { useMigratedInboxTour } from "./tour/use-migrated-inbox-tour";
import { loadLateSections } from "./use-late-sections";

const InboxProductTour = lazyWithRetry(async () => (await import("./tour/InboxProductTour")).InboxProductTour);

/** What runs for as long as the inbox is shown, whether or not its navigation panel is. */
export function InboxExtras() {
  useTicketPathMemory();
  useLeaveRemovedAiAgent();
  useMigratedInboxTour();
  // The panel reports a failure.
  useEffect(() => void loadLateSections().catch(noop), []);
  // Preloaded, so that it replaces the composer without a gap.
  useEffect(() => void import("../chats/thread/footer/ChatThreadFooter").catch(noop), []);
  const tourId = useProductTourStore((state) => state.activeTourId);
  const { stopTour } = useProductTourStore.getState();

  function handleError(error: unknown): void {
    logError("Failed to show the product tour", error);
    stopTour();
  }

  return (
    tourId && (
      <ContentBoundary onError={handleError}>
        <InboxProductTour tourId={tourId} />
      </ContentBoundary>
    )
  );
}

/** Imported from here, so that the long list of the drawer's chunks stays off the first screen. */
export const loadTicketDrawer = async () =>
  (await import("../tickets/create/from-chat/TicketFromChatDrawer")).TicketFromChatDrawer;
