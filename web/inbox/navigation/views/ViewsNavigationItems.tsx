/*
 * Builds the Views section of the inbox navigation from channel rows, saved chat views and saved
 * ticket views, each subject to the agent's permissions. The chat views decide what an empty
 * ticket list shows: they report whether they have rows, and that answer travels through
 * `renderTicketViews` into the ticket part. The hint about saving a view thus appears only when
 * neither kind has any.
 */
import type { ReactNode } from "react";
import { SideNavigationItem } from "@/design-system/side-navigation/SideNavigationItem";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { Text } from "@/design-system/text/Text";
import { LockBlack } from "@/icons/lib/LockBlack";
import { People } from "@/icons/lib/People";
import { Refresh } from "@/icons/lib/Refresh";
import { splitTicketViews, ticketViews } from "@/services/fernholt/views/views.list";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { systemTicketViews } from "../../tickets/views/system-view-list";
import { TicketViewNavigationItem } from "../tickets/TicketViewNavigationItem";
import { ArchiveViewItems } from "./ArchiveViewItems";
import { ChannelViewItems } from "./ChannelViewItems";
import styles from "./ViewsNavigationItems.module.css";

/** The system views' counters, and that of Undelivered, come first in the socket's allowance. */
const SYSTEM_COUNTERS = systemTicketViews.filter((view) => view.shouldSubscribeToCounter).length + 1;

const NO_VIEWS = (
  <Text size="sm" as="div" className={styles.hint}>
    Filter a list and save it as a view to find it here.
  </Text>
);

/**
 * `emptyNode` appears only once the list is known to be empty, not while it loads or after it
 * fails.
 */
function CustomTicketViewItems({ emptyNode }: { emptyNode: ReactNode }) {
  const { data: ids, isError, refetch } = ticketViews.list.useQuery();
  const { sharedViews, privateViews } = splitTicketViews(ticketViews.useRecords(ids));
  // Custom views get what the system views leave over. With a limit of 10 and 6 system counters,
  // the rows at index 0 to 3 subscribe; at zero or below, none does.
  const allowance = useInboxTicketsStore((state) => state.ticketListCountersSubscriptionsLimit) - SYSTEM_COUNTERS;

  // A failed refetch keeps the rows on screen, because the IDs loaded earlier are still there.
  // Only a first load that fails offers the retry.
  if (!ids && isError) {
    return (
      <SideNavigationItem
        as="button"
        label="Retry loading views"
        leftNode={{ kind: "icon", source: Refresh }}
        preventFloatingDismiss
        onClick={() => void refetch()}
      />
    );
  }
  if (!ids) return <SideNavigationItem as="div" label={<SkeletonText width={100} animated />} />;
  if (ids.length === 0) return emptyNode;
  // Shared views come first, so they also take the counter allowance before the private ones.
  return [...sharedViews, ...privateViews].map((view, index) => (
    <TicketViewNavigationItem
      key={view.ID}
      viewId={view.ID}
      label={view.name}
      icon={view.agentID ? LockBlack : People}
      filters={view.filters}
      shouldSubscribeToCounter={index < allowance}
    />
  ));
}

export function ViewsNavigationItems() {
  const hasTicketingAccess = usePermission(Permission.TicketingModuleAccess);
  const hasChatAccess = usePermission(Permission.MessagingModuleAccess);
  // Passed as the render function of the chat views, or called directly with false when the agent
  // has no chat access.
  function renderTicketViews(hasArchiveViews: boolean) {
    // When chat views exist this is false, which React renders as nothing.
    const emptyNode = !hasArchiveViews && NO_VIEWS;
    return hasTicketingAccess ? <CustomTicketViewItems emptyNode={emptyNode} /> : emptyNode;
  }
  return (
    <>
      {hasChatAccess && <ChannelViewItems />}
      {hasChatAccess ? <ArchiveViewItems>{renderTicketViews}</ArchiveViewItems> : renderTicketViews(false)}
    </>
  );
}
