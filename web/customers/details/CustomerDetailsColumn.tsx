import type { ReactNode } from "react";
import { CustomerCopilot } from "@/customer-details/copilot/CustomerCopilot";
import { useCopilotDetailsPanelItem } from "@/customer-details/copilot/copilot-tab";
import { CustomerDrawerHost } from "@/customer-details/drawer/CustomerDrawerHost";
import { NoCustomerSelected } from "@/customer-details/panel/NoCustomerSelected";
import { DetailsPanel, type DetailsPanelItem } from "@/design-system/details-column/DetailsPanel";
import { useDetailsColumn } from "@/design-system/details-column/details-column-context";
import { DetailsTooltip, useOpenDetailsShortcut } from "@/design-system/details-column/details-shortcuts";
import { Icon } from "@/design-system/icon/Icon";
import { NARROW_LIST_DETAILS } from "@/design-system/list/ListDetailsLayout";
import { useMediaQuery } from "@/foundation/react/use-media-query";
import { AccountCircle } from "@/icons/lib/AccountCircle";

interface CustomerDetailsColumnProps {
  /** Without it the tabs ask to select one. */
  customerId: string | undefined;
  onClose: () => void;
  /** The content of the Details tab. Key it by the customer, so that no edit is saved for the next one. */
  children: ReactNode;
}

/** The Details and Copilot tabs beside a list of customers. */
export function CustomerDetailsColumn({ customerId, onClose, children }: CustomerDetailsColumnProps) {
  const { isExpanded, setIsExpanded, selectedTab, setSelectedTab, resizeConfig, detailsPanelScrollRef } =
    useDetailsColumn();
  const isNarrow = useMediaQuery(NARROW_LIST_DETAILS);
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
    renderItem: () =>
      customerId ? children : <NoCustomerSelected description="See who they are and what they are browsing" />,
  };
  const copilotItem = useCopilotDetailsPanelItem(
    () => <CustomerCopilot customerId={customerId} />,
    Boolean(customerId),
  );
  const renderPanel = (isDrawerOpen: boolean) => (
    <DetailsPanel
      {...{ resizeConfig, onClose }}
      items={[detailsItem, copilotItem]}
      selectedItem={selectedTab}
      onItemSelect={setSelectedTab}
      isExpanded={isExpanded || isNarrow || isDrawerOpen}
      onExpand={() => setIsExpanded(true)}
      onCollapse={() => setIsExpanded(false)}
      scrollRef={detailsPanelScrollRef}
      disableInitialItemsAnimation
      isFullPage={isNarrow}
      backLabel="Back to list"
      inert={isDrawerOpen}
    />
  );
  if (isNarrow && !customerId) return null;
  // The same panel serves the first customer, so whoever is in it by keyboard stays there.
  return <CustomerDrawerHost customerId={customerId ?? ""}>{renderPanel}</CustomerDrawerHost>;
}
