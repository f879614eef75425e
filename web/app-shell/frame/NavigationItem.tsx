/*
 * Renders one section's link in the navigation rail, with its icon, badge and active state. Router
 * state decides both whether the entry is active and where it leads, and a click either follows
 * the link or stays on the page that is open.
 */
import type { MouseEvent } from "react";
import { MainNavigationItem } from "@/design-system/app-frame/MainNavigationItem";
import { Icon } from "@/design-system/icon/Icon";
import type { IconComponent } from "@/icons/icon-component";
import { FrameLink } from "@/routing/FrameLink";
import { useRouter } from "@/routing/use-router";
import { useRouterState } from "@/routing/use-router-state";
import type { NavigationBadge } from "@/stores/navigation-badges";
import { useSectionNavigationStore } from "@/stores/section-navigation";
import { isPendingSection, onSectionNavigate, resolveSectionTarget } from "./section-routines";

export interface SideNavigationItem {
  id: string;
  label: string;
  /** The section's base path, which may carry a query. */
  path: string;
  icons: { default: IconComponent; active: IconComponent };
  badge?: NavigationBadge;
}

/** Renders when its section is opened or left. Only the open section's entry follows every navigation. */
export function NavigationItem({ id, label, path, icons, badge }: SideNavigationItem) {
  const router = useRouter();
  // Selecting a boolean here, and a string for the target below, keeps navigations that change
  // neither from rendering the entry.
  const isActive = useRouterState((state) => isPendingSection(state, path));
  // The target also depends on it.
  useSectionNavigationStore((state) => state.isPageMissing);
  const to = useRouterState((state) => resolveSectionTarget(state, path).to);

  function handleClick(event: MouseEvent): void {
    // Reads the router's state at the time of the click, as the last render may be older. If the
    // user should stay, the link's navigation is cancelled and onSectionNavigate isn't called.
    if (isActive && resolveSectionTarget(router.state, path).shouldStayOnSubpage) event.preventDefault();
    else onSectionNavigate(path);
  }

  return (
    <MainNavigationItem
      as={FrameLink}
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
