import { type ReactNode, useCallback, useState } from "react";
import { useLocation, useNavigate } from "react-router";
import { DetailsPanel } from "@/design-system/details-column/DetailsPanel";
import { useDetailsColumn } from "@/design-system/details-column/details-column-context";
import { DetailsTooltip, useOpenDetailsShortcut } from "@/design-system/details-column/details-shortcuts";
import { Icon } from "@/design-system/icon/Icon";
import { ListDetailsLayout, NARROW_LIST_DETAILS } from "@/design-system/list/ListDetailsLayout";
import { useMediaQuery } from "@/foundation/react/use-media-query";
import type { IconComponent } from "@/icons/icon-component";
import { DetailsColumnProvider } from "@/routing/details-column/DetailsColumnProvider";
import { useTeamsStore } from "../teams-store";

interface DetailsProps {
  /** The list's path without a row, where the narrow layout's back button leads. */
  listPath: string;
  selectedId: string | undefined;
  detailsIcon: IconComponent;
  /** The panel's content, also while no row is selected. */
  details: ReactNode;
}

interface TeamListLayoutProps extends DetailsProps {
  /** The key under which the panel's width and collapsed state are stored. */
  panelId: string;
  /** Names the panel for assistive technology. */
  detailsLabel: string;
  /** Usually a `Page`. */
  list: ReactNode;
}

/** The frame of the teammate and team lists: a list beside a collapsible panel for its selected row. */
export function TeamListLayout({ panelId, detailsLabel, list, ...details }: TeamListLayoutProps) {
  const isExpanded = useTeamsStore((store) => !store.getIsSectionCollapsed(panelId));
  const setIsExpanded = useCallback(
    (expanded: boolean) => useTeamsStore.getState().setIsSectionCollapsed(panelId, !expanded),
    [panelId],
  );
  const [selectedTab, setSelectedTab] = useState(panelId);
  return (
    <DetailsColumnProvider {...{ panelId, isExpanded, setIsExpanded, selectedTab, setSelectedTab }}>
      <ListDetailsLayout {...{ list, detailsLabel }} details={<Details {...details} />} />
    </DetailsColumnProvider>
  );
}

function Details({ listPath, selectedId, detailsIcon, details }: DetailsProps) {
  const { isExpanded, setIsExpanded, selectedTab, setSelectedTab, resizeConfig, detailsPanelScrollRef } =
    useDetailsColumn();
  const isNarrow = useMediaQuery(NARROW_LIST_DETAILS);
  const { search } = useLocation();
  const navigate = useNavigate();
  useOpenDetailsShortcut({
    detailsTabName: resizeConfig.panelId,
    onExpand: setIsExpanded,
    onTabSelect: setSelectedTab,
  });
  if (isNarrow && selectedId === undefined) return null;
  return (
    <DetailsPanel
      {...{ isExpanded, resizeConfig }}
      items={[
        {
          key: resizeConfig.panelId,
          label: "Details",
          iconElement: <Icon source={detailsIcon} />,
          showTooltip: true,
          tooltipContent: <DetailsTooltip />,
          renderItem: () => details,
        },
      ]}
      selectedItem={selectedTab}
      onItemSelect={setSelectedTab}
      onExpand={() => setIsExpanded(true)}
      onCollapse={() => setIsExpanded(false)}
      scrollRef={detailsPanelScrollRef}
      disableInitialItemsAnimation
      isFullPage={isNarrow}
      backLabel="Back to list"
      onClose={() => void navigate({ pathname: listPath, search })}
    />
  );
}
