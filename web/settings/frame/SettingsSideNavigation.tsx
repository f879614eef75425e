import { SideNavigation } from "@/design-system/side-navigation/SideNavigation";
import { SideNavigationGroup } from "@/design-system/side-navigation/SideNavigationGroup";
import { isAtOrBelow } from "@/foundation/paths/is-at-or-below";
import { usePendingPathname } from "@/routing/sections/use-pending-pathname";
import {
  type SettingsNavigation,
  type SettingsNavigationItem,
  SettingsNavigationItemId,
} from "@/routing/settings/settings-navigation";
import { EmailNavigationItem } from "./ChannelNavigationItem";
import { SettingsLink } from "./SettingsLink";

export function SettingsSideNavigation({ navigation }: { navigation: SettingsNavigation }) {
  const pathname = usePendingPathname();

  function renderItem(item: SettingsNavigationItem) {
    const Item = item.id === SettingsNavigationItemId.EMAIL ? EmailNavigationItem : SettingsLink;
    return <Item key={item.id} item={item} active={pathname.startsWith(item.isActivePrefix)} />;
  }

  return (
    <SideNavigation title="Settings" customFooter={null}>
      {navigation.topItems.length > 0 && (
        <SideNavigationGroup label={null}>{navigation.topItems.map(renderItem)}</SideNavigationGroup>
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
