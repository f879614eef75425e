import { useLocation, useNavigate } from "react-router";
import { ActionBar } from "@/design-system/action-bar/ActionBar";
import type { ActionBarOption } from "@/design-system/action-bar/action-bar.types";
import { useAppFrame } from "@/design-system/app-frame/app-frame-context";
import { MainNavigationItem } from "@/design-system/app-frame/MainNavigationItem";
import { Icon } from "@/design-system/icon/Icon";
import { BASENAME } from "@/foundation/links/strip-basename";
import { MoreHoriz } from "@/icons/lib/MoreHoriz";
import { usePendingPathname } from "@/routing/sections/use-pending-pathname";
import { NavigationItem, type SideNavigationItem } from "./NavigationItem";
import styles from "./RootNavigation.module.css";
import { isActiveSection, onSectionNavigate, resolveSectionTarget } from "./section-routines";
import { useSideNavigationItems } from "./use-side-navigation-items";

/** The height of an entry with the space below it. */
const SLOT = 40;
const SLOT_WITH_LABEL = 62;
const MIN_SLOTS = 2;

/** The sections of the application. Those that a low window has no room for are in a menu. */
export function SectionsBar() {
  const items = useSideNavigationItems();
  const slot = useAppFrame().showNavigationLabels ? SLOT_WITH_LABEL : SLOT;
  const pathname = usePendingPathname();
  const location = useLocation();
  const navigate = useNavigate();

  function toOption({ id, label, path, icons, badge }: SideNavigationItem): ActionBarOption {
    const { to, shouldStayOnSubpage } = resolveSectionTarget(location, path);
    return {
      key: id,
      label,
      element: <Icon source={icons.default} />,
      badge: Boolean(badge),
      href: BASENAME + to,
      onClick() {
        if (shouldStayOnSubpage) return;
        onSectionNavigate(path);
        void navigate(to);
      },
    };
  }

  return (
    <ActionBar
      id="top-navigation"
      variant="vertical"
      className={styles.sections}
      style={{ minHeight: MIN_SLOTS * slot }}
      itemSize={slot}
      initialCount={items.length}
      options={items.map(toOption)}
      activeOptionKeys={items.filter(({ path }) => isActiveSection(pathname, path)).map(({ id }) => id)}
      renderItem={({ key }) => {
        const item = items.find(({ id }) => id === key);
        return (
          item && (
            <div style={{ height: slot }}>
              <NavigationItem {...item} />
            </div>
          )
        );
      }}
      renderMenuTrigger={({ hasHiddenActive, hasHiddenBadge }) => (
        <MainNavigationItem
          id="top-navigation-more"
          label="More"
          icon={<Icon source={MoreHoriz} />}
          active={hasHiddenActive}
          badge={hasHiddenBadge ? "dot" : undefined}
        />
      )}
      menuPlacement="right-start"
      floatingStrategy="fixed"
    />
  );
}
