/*
 * Builds the sortable side navigation from the visible report sections, plus a group of saved
 * views if there are any. `useNavigationGroups` works out the links and which of them is active,
 * the main component turns the groups into sortable items in the stored order, and each group
 * handles its own folding. Fold state, order and last entry come from `useReportsNavigation`. A
 * group compares its active link with the last entry as it renders, before an effect of the main
 * component records the new one.
 */
import { useEffect, useState } from "react";
import { useLocation, useNavigation } from "react-router";
import { SideNavigation } from "@/design-system/side-navigation/SideNavigation";
import { SideNavigationGroup } from "@/design-system/side-navigation/SideNavigationGroup";
import { SideNavigationItem } from "@/design-system/side-navigation/SideNavigationItem";
import type { SortableItemContent } from "@/design-system/sortable-drag-and-drop/SortableItem";
import { isAtOrBelow } from "@/foundation/paths/is-at-or-below";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import type { IconComponent } from "@/icons/icon-component";
import { Folder } from "@/icons/lib/Folder";
import { PageLink } from "@/routing/PageLink";
import { usePendingPathname } from "@/routing/sections/use-pending-pathname";
import { useCanInviteTeammates } from "@/services/permissions/use-can-invite-teammates";
import { useReportSavedViews } from "@/services/user-configuration/report-views";
import { buildReportLink, useReportLinkContext } from "../links/report-link";
import { getSavedViewLink, SAVED_VIEW_PARAM } from "../saved-views/saved-view-params";
import { InviteTeammatesEntry } from "./InviteTeammatesEntry";
import { listReportEntries } from "./report-sections";
import type { ReportsNavigationSection } from "./reports-navigation-store";
import { useReportsNavigation, useVisibleReportSections } from "./use-reports-navigation";

interface NavigationLink {
  key: string;
  label: string;
  to: string;
  icon: IconComponent;
  active: boolean;
}

interface NavigationGroup {
  id: ReportsNavigationSection;
  label: string;
  links: NavigationLink[];
}

/** The groups that have any links. During a navigation, the link to its target is already the active one. */
function useNavigationGroups(): NavigationGroup[] {
  const pathname = usePendingPathname();
  const location = useLocation();
  // The search has to come from the pending location like the path does, or a click on a saved
  // view would combine the new path with the old view's id.
  const { search } = useNavigation().location ?? location;
  const context = useReportLinkContext();
  const views = useReportSavedViews();
  // An id that matches no view leaves this undefined, and the report's own link is then marked
  // instead.
  const openView = views.find(({ id }) => id === new URLSearchParams(search).get(SAVED_VIEW_PARAM));

  // A saved view opens a report's path, so while one is open the reports' own links are held
  // inactive and only the view's is marked.
  const reportGroups = useVisibleReportSections().map(({ id, label, children }) => ({
    id,
    label,
    links: Object.entries(children).map(([key, entry]) => ({
      ...entry,
      key,
      to: buildReportLink(entry.pathname, context),
      active: !openView && isAtOrBelow(pathname, entry.pathname),
    })),
  }));
  // A view borrows the icon of the entry with its report's path. The lookup covers all sections,
  // visible or not, and falls back to a folder.
  const viewLinks = views.map((view) => ({
    key: view.id,
    label: view.name,
    to: getSavedViewLink(view),
    icon: listReportEntries().find((entry) => entry.pathname === view.reportPath)?.icon ?? Folder,
    active: view === openView,
  }));
  return views.length > 0
    ? [...reportGroups, { id: "saved_views", label: "Saved views", links: viewLinks }]
    : reportGroups;
}

const findActiveLink = ({ links }: NavigationGroup) => links.find(({ active }) => active);

/**
 * The remaining props come from the sortable list and are handed on to the group unchanged.
 */
function ReportsNavigationGroup({ group, ...drag }: { group: NavigationGroup; isOverlay?: boolean }) {
  const { sectionsUnfoldState, lastEntry, handleUnfoldStateToggle, handleUnfoldStateOpen } = useReportsNavigation();
  const open = () => handleUnfoldStateOpen(group.id);
  const activeLink = findActiveLink(group);
  // The group opens itself only when it becomes active later, which misses a link from outside and the first saved view.
  const isEntered = activeLink !== undefined && activeLink.key !== lastEntry;
  // An entered group is open from its first render, before the stored state has caught up. An
  // overlay copy starts without this, so it doesn't change the stored state on mount.
  const [isOpenedByLink, setIsOpenedByLink] = useState(isEntered && !drag.isOverlay);
  // Hands over from the local flag to the stored state. The flag must be cleared afterwards:
  // `isOpen` is true if either is, so a flag left on would keep the group from being closed.
  useMountEffect(() => {
    if (isOpenedByLink) open();
    setIsOpenedByLink(false);
  });
  return (
    <SideNavigationGroup
      {...drag}
      isCollapsible
      label={group.label}
      isOpen={isOpenedByLink || (sectionsUnfoldState[group.id] ?? false)}
      hasActiveChild={activeLink !== undefined}
      onClick={() => handleUnfoldStateToggle(group.id)}
      onAutoOpen={open}
    >
      {group.links.map(({ key, label, to, icon, active }) => (
        <SideNavigationItem
          key={key}
          as={PageLink}
          leftNode={{ kind: "icon", source: icon }}
          {...{ label, to, active }}
        />
      ))}
    </SideNavigationGroup>
  );
}

export function ReportsSideNavigation() {
  const { sectionsOrder, handleSectionsOrderChange, setLastEntry } = useReportsNavigation();
  const groups = useNavigationGroups();
  const openEntry = groups.map(findActiveLink).find(Boolean)?.key;
  // With no active link the last entry is left as it was, so coming back to the same link doesn't
  // count as entering it again.
  useEffect(() => {
    if (openEntry) setLastEntry(openEntry);
  }, [openEntry, setLastEntry]);
  const canInvite = useCanInviteTeammates();
  const items: Record<string, SortableItemContent> = {};
  for (const group of groups) {
    items[group.id] = (drag) => <ReportsNavigationGroup {...drag} group={group} />;
  }
  // The stored order can name sections that have no group now, such as the saved views when none
  // exist, so it is reduced to ids that have an item.
  return (
    <SideNavigation
      sortable
      title="Reports"
      customFooter={canInvite ? <InviteTeammatesEntry /> : null}
      items={items}
      itemsIdOrder={sectionsOrder.filter((id) => id in items)}
      onItemsChange={handleSectionsOrderChange}
    />
  );
}
