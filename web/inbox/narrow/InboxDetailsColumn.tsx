import { type ReactNode, Suspense, useState } from "react";
import { DetailsError, DetailsSkeleton } from "@/customer-details/panel/DetailsPlaceholders";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { DetailsPanel, type DetailsPanelItem } from "@/design-system/details-column/DetailsPanel";
import { useDetailsColumn } from "@/design-system/details-column/details-column-context";
import { DetailsTooltip, useOpenDetailsShortcut } from "@/design-system/details-column/details-shortcuts";
import { Icon } from "@/design-system/icon/Icon";
import { logError } from "@/foundation/observability/log-error";
import { isStaleBuildError } from "@/foundation/stale-build/stale-build";
import { AccountCircle } from "@/icons/lib/AccountCircle";
import { AfterFirstScreen } from "@/routing/first-screen/AfterFirstScreen";
import { TourTarget } from "@/stores/onboarding/tour-targets";
import { useIsDetailsColumnCramped } from "./DetailsPanelNarrowGate";
import styles from "./InboxDetailsColumn.module.css";
import { useInboxMobile } from "./inbox-mobile-context";

interface InboxDetailsColumnProps {
  /** The content of the "Details" tab, usually from `lazyWhenOnline`. It mounts once the first screen can be used. */
  children: ReactNode;
  /** The tabs after "Details": the Copilot's, then those of installed applications. */
  extraItems?: DetailsPanelItem[];
  /** An open `DetailsDrawer`, which covers the panel. */
  drawer?: ReactNode;
}

/** Keeps a failure of the details from taking the conversation with it. */
function DetailsBoundary({ children }: { children: ReactNode }) {
  const [attempt, setAttempt] = useState(0);
  const [needsReload, setNeedsReload] = useState(false);
  // React remembers a lazy component that has failed to load.
  const retry = () => (needsReload ? location.reload() : setAttempt(attempt + 1));
  return (
    <ContentBoundary
      fallback={<DetailsError message="Couldn't load the details." onRetry={retry} />}
      resetKeys={[attempt, children]}
      onError={(error) => {
        logError("Failed to render the details:", error);
        setNeedsReload(isStaleBuildError(error));
      }}
    >
      <Suspense fallback={<DetailsSkeleton />}>{children}</Suspense>
    </ContentBoundary>
  );
}

/** The details column of a chat or ticket; a page of its own in a narrow window. Needs a `DetailsPanelNarrowGate`. */
export function InboxDetailsColumn({ children, extraItems = [], drawer }: InboxDetailsColumnProps) {
  const { isExpanded, setIsExpanded, selectedTab, setSelectedTab, resizeConfig, detailsPanelScrollRef } =
    useDetailsColumn();
  const { isMobile, goToFeed } = useInboxMobile();
  const isOverlaid = useIsDetailsColumnCramped(resizeConfig.layoutReservedWidth) && !isMobile;
  useOpenDetailsShortcut({
    detailsTabName: resizeConfig.panelId,
    onExpand: setIsExpanded,
    onTabSelect: setSelectedTab,
  });

  const detailsItem: DetailsPanelItem = {
    key: resizeConfig.panelId,
    label: "Details",
    iconElement: <Icon source={AccountCircle} />,
    showTooltip: true,
    tooltipContent: <DetailsTooltip />,
    renderItem: () => (
      <AfterFirstScreen>
        <DetailsBoundary>{children}</DetailsBoundary>
      </AfterFirstScreen>
    ),
  };
  const isOpen = isExpanded || Boolean(drawer);
  return (
    <div
      id={TourTarget.DetailsColumn}
      className={classNames(styles.column, isMobile && styles["column--page"], isOverlaid && styles["column--slim"])}
    >
      <div className={classNames(styles.sheet, isOverlaid && isOpen && styles["sheet--overlaid"])}>
        <DetailsPanel
          items={[detailsItem, ...extraItems]}
          selectedItem={selectedTab}
          onItemSelect={setSelectedTab}
          isExpanded={isOpen}
          onExpand={() => setIsExpanded(true)}
          onCollapse={() => setIsExpanded(false)}
          scrollRef={detailsPanelScrollRef}
          resizeConfig={resizeConfig}
          disableInitialItemsAnimation
          animateDefaultWidthChange
          isFullPage={isMobile}
          onClose={goToFeed}
          inert={Boolean(drawer)}
        />
        {drawer}
      </div>
    </div>
  );
}

/** For a conversation's header: leads to the details where they are a page of their own. */
export function OpenDetailsButton() {
  const { isMobile, goToDetails } = useInboxMobile();
  if (!isMobile) return null;
  return <Button kind="plain" size="sm" icon={AccountCircle} aria-label="Show details" onClick={goToDetails} />;
}
