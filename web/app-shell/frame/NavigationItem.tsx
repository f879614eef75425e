import type { MouseEvent } from "react";
import { Link, useLocation } from "react-router";
import { MainNavigationItem } from "@/design-system/app-frame/MainNavigationItem";
import { Icon } from "@/design-system/icon/Icon";
import type { IconComponent } from "@/icons/icon-component";
import { usePendingPathname } from "@/routing/sections/use-pending-pathname";
import type { NavigationBadge } from "@/stores/navigation-badges";
import { isActiveSection, onSectionNavigate, resolveSectionTarget } from "./section-routines";

export interface SideNavigationItem {
  id: string;
  label: string;
  /** The section's base path, which may carry a query. */
  path: string;
  icons: { default: IconComponent; active: IconComponent };
  badge?: NavigationBadge;
}

export function NavigationItem({ id, label, path, icons, badge }: SideNavigationItem) {
  const isActive = isActiveSection(usePendingPathname(), path);
  const { to, shouldStayOnSubpage } = resolveSectionTarget(useLocation(), path);

  function handleClick(event: MouseEvent): void {
    if (isActive && shouldStayOnSubpage) event.preventDefault();
    else onSectionNavigate(path);
  }

  return (
    <MainNavigationItem
      as={Link}
      to={to}
      prefetch="intent"
      id={id}
      data-testid={`${id.toLowerCase()}-nav-item`}
      label={label}
      active={isActive}
      icon={<Icon source={isActive ? icons.active : icons.default} />}
      badge={badge}
      onClick={handleClick}
    />
  );
}
