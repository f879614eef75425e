/*
 * Fills the empty "Sold" section with one of two messages, depending on whether sales are tracked.
 * With tracking it is the usual empty state; without it, an explanation of how sales get there,
 * under the same header.
 */
import type { ReactNode } from "react";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { ReportIllustration } from "@/design-system/illustration/ReportIllustration";
import { ConnectStoreButton } from "@/routing/settings/ConnectStoreButton";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { useSalesTracking } from "@/services/store-orders/use-sales-tracking";
import { ChatFeedEmptyState } from "../../layout/ChatFeedEmptyState";
import styles from "../../layout/ChatFeedEmptyState.module.css";

/** Without sales tracking no chat can ever appear in "Sold", so it says that instead. */
export function SoldSectionEmptyState({ headerComponent }: { headerComponent: ReactNode }) {
  const { hasSalesTracking, isLoading } = useSalesTracking();
  // Users without this permission see the explanation but no connect button.
  const canConnect = usePermission(Permission.WidgetConfiguration);
  if (hasSalesTracking) return <ChatFeedEmptyState headerComponent={headerComponent} view="sold" />;
  // While the tracking state is loading the header stands alone, so the explanation doesn't flash
  // up for a store that turns out to be tracked.
  return (
    <div className={styles.container}>
      {headerComponent}
      <div className={styles.state}>
        {!isLoading && (
          <EmptyState
            illustration={<ReportIllustration />}
            title="See which chats lead to sales"
            description="Once your store is connected or sales tracking is installed, AI Agent chats that end in an order appear here."
            actions={canConnect && <ConnectStoreButton />}
          />
        )}
      </div>
    </div>
  );
}
