/*
 * Renders the details column of a conversation, and the header button that leads to it where the
 * window shows one panel at a time. The open state and the selected tab come from
 * `useDetailsColumn`, so the column, its shortcuts and the button act on the same values. An open
 * drawer keeps the panel open underneath and makes it inert, without changing that shared state.
 * In a narrow window the button takes over the details shortcuts, because the column isn't mounted
 * while the conversation shows.
 */
import { type ReactNode, Suspense } from "react";
import { useCopilotDetailsPanelItem, useOpenCopilot } from "@/customer-details/copilot/copilot-tab";
import { BusyDrawer } from "@/customer-details/drawer/DrawerSkeleton";
import { DetailsBoundary } from "@/customer-details/panel/DetailsBoundary";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { DetailsPanel, type DetailsPanelItem } from "@/design-system/details-column/DetailsPanel";
import { useDetailsColumn } from "@/design-system/details-column/details-column-context";
import {
  DetailsTooltip,
  focusDetailsTab,
  useDetailsPanelToggleShortcut,
  useOpenDetailsShortcut,
} from "@/design-system/details-column/details-shortcuts";
import { Icon } from "@/design-system/icon/Icon";
import { noop } from "@/foundation/async/noop";
import { ShortcutName } from "@/foundation/keyboard/shortcuts";
import { useShortcut } from "@/foundation/keyboard/use-keyboard-shortcuts";
import { AccountCircle } from "@/icons/lib/AccountCircle";
import { ViewSidebar } from "@/icons/lib/ViewSidebar";
import { AfterFirstScreen } from "@/routing/first-screen/AfterFirstScreen";
import { TourTarget } from "@/stores/onboarding/tour-targets";
import { useIsDetailsColumnCramped } from "./DetailsPanelNarrowGate";
import styles from "./InboxDetailsColumn.module.css";
import { useInboxMobile } from "./inbox-mobile-context";

/**
 * Created once for the module, so that each render hands the panel the same elements.
 */
const ICON = <Icon source={AccountCircle} />;
const TOOLTIP = <DetailsTooltip />;

interface InboxDetailsColumnProps {
  /** The content of the "Details" tab, usually from `lazyWhenOnline`. It mounts once the first screen can be used. */
  children: ReactNode;
  /** The content of the Copilot's tab: a `CopilotTab`. */
  copilot: ReactNode;
  /** The tabs of installed applications. */
  extraItems?: DetailsPanelItem[];
  /** An open `DetailsDrawer`, which covers the panel. */
  drawer?: ReactNode;
}

/** The details column of a chat or ticket; a page of its own in a narrow window. Needs a `DetailsPanelNarrowGate`. */
export function InboxDetailsColumn({ children, copilot, extraItems = [], drawer }: InboxDetailsColumnProps) {
  // These come from the provider that `DetailsPanelNarrowGate` renders. In a cramped window
  // `setIsExpanded` is the gate's local setter there, so nothing here may assume that opening the
  // column is remembered.
  const { isExpanded, setIsExpanded, selectedTab, setSelectedTab, resizeConfig, detailsPanelScrollRef } =
    useDetailsColumn();
  // Closing the full page calls `goToFeed`, which renders the conversation synchronously before it
  // focuses the message box.
  const { isMobile, goToFeed } = useInboxMobile();
  // A narrow window also matches the cramped query, but there the panel is a page with nothing
  // beside it to cover, so it must not get the overlay styles.
  const isOverlaid = useIsDetailsColumnCramped(resizeConfig.layoutReservedWidth) && !isMobile;
  useOpenDetailsShortcut({
    detailsTabName: resizeConfig.panelId,
    onExpand: setIsExpanded,
    onTabSelect: setSelectedTab,
  });

  const detailsItem: DetailsPanelItem = {
    key: resizeConfig.panelId,
    label: "Details",
    iconElement: ICON,
    showTooltip: true,
    tooltipContent: TOOLTIP,
    // The boundary sits inside `AfterFirstScreen` and around this tab's content alone; the
    // Copilot's tab and the extra ones don't pass through it.
    renderItem: () => (
      <AfterFirstScreen>
        <DetailsBoundary>{children}</DetailsBoundary>
      </AfterFirstScreen>
    ),
  };
  const copilotItem = useCopilotDetailsPanelItem(() => copilot);
  // A drawer needs an open panel to cover. Since `isExpanded` isn't written, a column that was
  // collapsed before the drawer opened is collapsed again once it closes.
  const isOpen = isExpanded || Boolean(drawer);
  return (
    <div
      id={TourTarget.DetailsColumn}
      className={classNames(styles.column, isMobile && styles["column--page"], isOverlaid && styles["column--slim"])}
    >
      <div className={classNames(styles.sheet, isOverlaid && isOpen && styles["sheet--overlaid"])}>
        <DetailsPanel
          items={[detailsItem, copilotItem, ...extraItems]}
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
        <Suspense fallback={<BusyDrawer />}>{drawer}</Suspense>
      </div>
    </div>
  );
}

/** Opens the details page, as the shortcuts of the details column do. */
function DetailsPageButton() {
  // `MobileInboxPanels` renders the details only while they are the active panel. On the
  // conversation's page the shortcuts that `InboxDetailsColumn` registers are therefore absent,
  // and this button registers its own.
  const { goToDetails } = useInboxMobile();
  const { setSelectedTab, resizeConfig } = useDetailsColumn();
  const openCopilot = useOpenCopilot();
  // The selected tab is held above the panels, in the gate, so it can be set before the details
  // page exists and still applies when that mounts.
  useShortcut(ShortcutName.OpenDetails, () => {
    setSelectedTab(resizeConfig.panelId);
    goToDetails();
    focusDetailsTab();
  });
  useShortcut(ShortcutName.OpenCopilotDetails, () => {
    openCopilot("shortcut");
    goToDetails();
  });
  // The details are never in view where this button is, so the toggle is told that they are
  // collapsed. It can only open them, and collapsing has nothing to do.
  useDetailsPanelToggleShortcut({ isExpanded: false, onExpand: goToDetails, onCollapse: noop });
  return <Button kind="plain" size="sm" icon={ViewSidebar} aria-label="Open details" onClick={goToDetails} />;
}

/** For a conversation's header: leads to the details where they are a page of their own. */
export const OpenDetailsButton = () => useInboxMobile().isMobile && <DetailsPageButton />;
