/*
 * Turns the custom sections of installed widgets into cards for the details panel. Widgets come
 * from `usePluginWidgets`, live updates from the shared store, and `getCustomSections` merges the
 * two for the subject on screen.
 */
import { useMemo } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import type { Customer } from "@/services/agent-chat/customer.types";
import type { AppProduct } from "@/services/applications/applications.types";
import { ClientType, getClientId } from "@/services/configuration/properties/client-types";
import type { DetailsPanelCard } from "../panel/details-card-context";
import { CustomSection } from "./CustomSection";
import { getCustomSections, useSectionUpdatesStore } from "./custom-sections";
import { usePluginWidgets } from "./use-plugin-widgets";

/** The cards of installed applications. `subjectId` is the customer's id beside a chat, else the ticket's. */
export function useCustomSectionCards(product: AppProduct, subjectId: string, customer?: Customer): DetailsPanelCard[] {
  const widgets = usePluginWidgets(product);
  // Subscribes to the whole store, so an update from any widget rebuilds the list.
  const updates = useSectionUpdatesStore();
  // A widget's first card has an id without the section's name: sections "club" and "other" of
  // widget "w" give "custom-w" and "custom-w-other". A section without components still yields a
  // card, but its content is `false`.
  return useMemo(
    () =>
      widgets
        .filter(({ parent }) => parent.clientId !== getClientId(ClientType.FACEBOOK_MESSENGER))
        .flatMap((widget) =>
          getCustomSections(widget, subjectId, updates[widget.id]).map((section, index) => ({
            id: index === 0 ? `custom-${widget.id}` : `custom-${widget.id}-${section.name}`,
            defaultIsClosed: true,
            content: section.components.length > 0 && (
              <ContentBoundary resetKeys={[section]}>
                <CustomSection {...{ section, customer }} />
              </ContentBoundary>
            ),
          })),
        ),
    [widgets, updates, subjectId, customer],
  );
}
