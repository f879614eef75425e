import type { ReactNode } from "react";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { ReportIllustration } from "@/design-system/illustration/ReportIllustration";
import { useSalesTracking } from "@/services/store-orders/use-sales-tracking";
import { ChatFeedEmptyState } from "../../layout/ChatFeedEmptyState";
import styles from "../../layout/ChatFeedEmptyState.module.css";

/** Without sales tracking no chat can ever appear in "Sold", so it says that instead. */
export function SoldSectionEmptyState({ headerComponent }: { headerComponent: ReactNode }) {
  const { hasSalesTracking, isLoading } = useSalesTracking();
  if (hasSalesTracking) return <ChatFeedEmptyState headerComponent={headerComponent} view="sold" />;
  return (
    <div className={styles.container}>
      {headerComponent}
      <div className={styles.state}>
        {!isLoading && (
          <EmptyState
            illustration={<ReportIllustration />}
            title="See which chats lead to sales"
            description="Once your store is connected or sales tracking is installed, AI Agent chats that end in an order appear here."
          />
        )}
      </div>
    </div>
  );
}
