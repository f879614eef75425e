/*
 * Lists the sections in a vertical bar that moves entries into a "More" menu when height is short.
 * Each section has two forms: a NavigationItem while it fits, and a menu option when it doesn't.
 * Both resolve their target and report the navigation through the same section routines, so they
 * have to be changed together.
 */
import { ActionBar } from "@/design-system/action-bar/ActionBar";
import type { ActionBarOption } from "@/design-system/action-bar/action-bar.types";
import { useAppFrame } from "@/design-system/app-frame/app-frame-context";
import { MainNavigationItem } from "@/design-system/app-frame/MainNavigationItem";
import { Icon } from "@/design-system/icon/Icon";
import { BASENAME } from "@/foundation/links/strip-basename";
import { MoreHoriz } from "@/icons/lib/MoreHoriz";
import { useRouter } from "@/routing/use-router";
import { useRouterState } from "@/routing/use-router-state";
import { NavigationItem, type SideNavigationItem } from "./NavigationItem";
import styles from "./RootNavigation.module.css";
import { isPendingSection, onSectionNavigate, resolveSectionTarget } from "./section-routines";
import { useSideNavigationItems } from "./use-side-navigation-items";

/** The height of an entry with the space below it. */
const SLOT = 40;
/**
 * Must match the real height of an entry with its label, since the bar is given this number as the
 * size of every item.
 */
const SLOT_WITH_LABEL = 62;
/**
 * Sets the minimum height: 2 × 40 = 80 pixels, or 2 × 62 = 124 with labels.
 */
const MIN_SLOTS = 2;

/** The sections of the application. Those that a low window has no room for are in a menu. */
export function SectionsBar() {
  const items = useSideNavigationItems();
  const slot = useAppFrame().showNavigationLabels ? SLOT_WITH_LABEL : SLOT;
  const router = useRouter();
  // The bar renders only when another section is opened, not on every navigation.
  const activeId = useRouterState((state) => items.find(({ path }) => isPendingSection(state, path))?.id ?? "");

  const toOption = ({ id, label, path, icons, badge }: SideNavigationItem): ActionBarOption => ({
    key: id,
    label,
    element: <Icon source={icons.default} />,
    badge: Boolean(badge),
    href: BASENAME + path,
    // Does for a menu option what NavigationItem does for a link, except that it has to call the
    // router itself. The target is resolved at the click, so it reflects the page that is open
    // then. When the user should stay, nothing is reported or navigated.
    onClick() {
      const { to, shouldStayOnSubpage } = resolveSectionTarget(router.state, path);
      if (shouldStayOnSubpage) return;
      onSectionNavigate(path);
      void router.navigate(to);
    },
  });

  return (
    <ActionBar
      id="top-navigation"
      variant="vertical"
      className={styles.sections}
      style={{ minHeight: MIN_SLOTS * slot }}
      itemSize={slot}
      initialCount={items.length}
      options={items.map(toOption)}
      activeOptionKeys={[activeId]}
      renderItem={({ key }) => {
        // The bar hands back only the option's key, so the full item is looked up again. A key
        // without an item renders nothing.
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
