import { memo, Suspense, useMemo } from "react";
import { usePluginWidgetPanelItems } from "@/customer-details/apps/use-plugin-widget-panel-items";
import { CopilotTab } from "@/customer-details/copilot/copilot-tab";
import { DetailsDrawerContext, useDetailsDrawerState } from "@/customer-details/drawer/details-drawer.context";
import { useSidebarContentSync } from "@/customer-details/drawer/use-sidebar-content-sync";
import { DetailsSkeleton } from "@/customer-details/panel/DetailsPlaceholders";
import { lazyWhenOnline } from "@/foundation/react/lazy-when-online";
import { useValueAfterPaint } from "@/foundation/react/use-value-after-paint";
import { AppProduct } from "@/services/applications/applications.types";
import { useTicket } from "@/services/fernholt/tickets/tickets.get";
import { InboxDetailsColumn } from "../../narrow/InboxDetailsColumn";
import { useInboxMobile } from "../../narrow/inbox-mobile-context";

const TicketDetailsCards = lazyWhenOnline(async () => (await import("./TicketDetailsCards")).TicketDetailsCards);
const TicketDetailsDrawer = lazyWhenOnline(async () => (await import("./TicketOrders")).TicketDetailsDrawer);
const TicketPluginWidget = lazyWhenOnline(
  async () => (await import("@/customer-details/apps/PluginWidget")).TicketPluginWidget,
);

function TicketCopilot({ ticketID }: { ticketID: string }) {
  // The URL may hold the short ID, and a thread belongs to the ticket however it was opened.
  const { data: ticket, isError } = useTicket(ticketID, { enabled: false });
  if (!ticket) return isError ? null : <DetailsSkeleton />;
  return <CopilotTab contextId={ticket.ID} entityMode="ticket" customerId={ticket.source.customerID ?? null} />;
}

/** The details column beside a ticket; a skeleton while none is open yet. Needs a `DetailsPanelNarrowGate`. */
export const TicketDetailsColumn = memo(({ ticketID }: { ticketID?: string }) => {
  // In a narrow window this column replaces the conversation, which otherwise keeps the ticket live.
  const enabled = useInboxMobile().isMobile && Boolean(ticketID);
  useTicket(ticketID ?? "", { subscribeToRtmUpdates: true, enabled, notifyOnChangeProps: [] });
  useSidebarContentSync(ticketID ?? "");
  // When the agent switches tickets, the messages are painted first.
  return <PaintedDetails {...useValueAfterPaint(useMemo(() => ({ id: ticketID }), [ticketID]))} />;
});

const PaintedDetails = memo(({ id }: { id?: string }) => {
  const panel = useMemo(() => (id ? <TicketDetailsCards ticketID={id} /> : <DetailsSkeleton />), [id]);
  const appItems = usePluginWidgetPanelItems(AppProduct.Fernholt, (widget) => (
    <TicketPluginWidget widget={widget} ticketID={id} />
  ));
  const drawer = useDetailsDrawerState(id ?? "");
  return (
    <DetailsDrawerContext value={drawer}>
      <InboxDetailsColumn
        extraItems={appItems}
        copilot={id ? <TicketCopilot ticketID={id} /> : <DetailsSkeleton />}
        drawer={
          id &&
          drawer.isOpen && (
            <Suspense key={id}>
              <TicketDetailsDrawer ticketID={id} />
            </Suspense>
          )
        }
      >
        {panel}
      </InboxDetailsColumn>
    </DetailsDrawerContext>
  );
});
