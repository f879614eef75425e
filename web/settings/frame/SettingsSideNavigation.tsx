/*
 * Builds the side navigation of settings from the visible items: ungrouped ones at the top, then
 * the Team entries, then one collapsible group per category. `renderItem` draws each item with its
 * own component from `OWN_ROWS`, or with a plain `SettingsLink` if it has none. Rows and groups
 * are highlighted from the same pathname, but by different tests.
 */
import type { ComponentType, ReactNode } from "react";
import { CustomFormsNewBadge } from "@/composer/chat/forms/CustomFormsNewBadge";
import { SideNavigation } from "@/design-system/side-navigation/SideNavigation";
import { SideNavigationGroup } from "@/design-system/side-navigation/SideNavigationGroup";
import { isAtOrBelow } from "@/foundation/paths/is-at-or-below";
import { usePendingPathname } from "@/routing/sections/use-pending-pathname";
import {
  type SettingsNavigation,
  type SettingsNavigationItem,
  SettingsNavigationItemId,
} from "@/routing/settings/settings-navigation";
import { ApiAccessNavigationItem } from "./ApiAccessNavigationItem";
import {
  EmailNavigationItem,
  MessagingNavigationItem,
  SmsNavigationItem,
  WebsiteNavigationItem,
} from "./ChannelNavigationItem";
import { QualificationNavigationItem } from "./QualificationNavigationItem";
import { SettingsLink, type SettingsLinkProps } from "./SettingsLink";

/**
 * Rows that show more than a link. Each is a component, so its hooks run only while that item is
 * in the navigation. The inline ones must stay at module level: created during a render, they
 * would be new component types each time, and React would remount the rows and drop their state.
 */
const OWN_ROWS: Partial<Record<SettingsNavigationItemId, ComponentType<SettingsLinkProps>>> = {
  [SettingsNavigationItemId.WEBSITE_WIDGET]: WebsiteNavigationItem,
  [SettingsNavigationItemId.EMAIL]: EmailNavigationItem,
  [SettingsNavigationItemId.WHATSAPP]: (props) => <MessagingNavigationItem {...props} channel="whatsapp" />,
  [SettingsNavigationItemId.FACEBOOK_MESSENGER]: (props) => <MessagingNavigationItem {...props} channel="messenger" />,
  [SettingsNavigationItemId.TWILIO]: (props) => <MessagingNavigationItem {...props} channel="twilio" />,
  [SettingsNavigationItemId.INSTAGRAM]: (props) => <MessagingNavigationItem {...props} channel="instagram" />,
  [SettingsNavigationItemId.TELEGRAM]: (props) => <MessagingNavigationItem {...props} channel="telegram" />,
  [SettingsNavigationItemId.SMS]: SmsNavigationItem,
  [SettingsNavigationItemId.CUSTOM_FORMS]: (props) => (
    <SettingsLink {...props} rightNode={<CustomFormsNewBadge withTooltip />} />
  ),
  [SettingsNavigationItemId.QUALIFICATION]: QualificationNavigationItem,
  [SettingsNavigationItemId.API_ACCESS]: ApiAccessNavigationItem,
};

interface SettingsSideNavigationProps {
  navigation: SettingsNavigation;
  /** The entries of the Team group. */
  teamItems?: ReactNode;
}

export function SettingsSideNavigation({ navigation, teamItems }: SettingsSideNavigationProps) {
  const pathname = usePendingPathname();

  // Serves both the top items and the groups. A row is active if the pathname starts with the
  // item's `isActivePrefix`, which can differ from the path it links to.
  function renderItem(item: SettingsNavigationItem) {
    const Item = OWN_ROWS[item.id] ?? SettingsLink;
    return <Item key={item.id} item={item} active={pathname.startsWith(item.isActivePrefix)} />;
  }

  // An empty top list draws no group, and neither do missing Team entries. The Team pattern
  // accepts "/settings/teams" and "/settings/teammates" with anything after them, but not
  // "/settings/team". The other groups look at the `to` of their items, not at `isActivePrefix`,
  // to tell whether they hold the current screen.
  return (
    <SideNavigation title="Settings" customFooter={null}>
      {navigation.topItems.length > 0 && (
        <SideNavigationGroup label={null}>{navigation.topItems.map(renderItem)}</SideNavigationGroup>
      )}
      {teamItems && (
        <SideNavigationGroup
          label="Team"
          isCollapsible
          defaultOpen
          hasActiveChild={/^\/settings\/team(mate)?s/.test(pathname)}
        >
          {teamItems}
        </SideNavigationGroup>
      )}
      {navigation.groups.map(({ category, items }) => (
        <SideNavigationGroup
          key={category}
          label={category}
          isCollapsible
          defaultOpen
          hasActiveChild={items.some(({ to }) => isAtOrBelow(pathname, to))}
        >
          {items.map(renderItem)}
        </SideNavigationGroup>
      ))}
    </SideNavigation>
  );
}
