/*
 * Lays out the navigation rail, with the logo and sections at the top and a footer that arrives
 * later. A component that renders nothing records where the user has been, so the entries don't
 * have to follow the location themselves.
 */
import { useEffect } from "react";
import { useLocation } from "react-router";
import { MainNavigation } from "@/design-system/app-frame/MainNavigation";
import { MainNavigationGroup } from "@/design-system/app-frame/MainNavigationGroup";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { lazyWhenOnline } from "@/foundation/react/lazy-when-online";
import { RuxoLogo } from "@/icons/lib/RuxoLogo";
import { Deferred } from "@/routing/first-screen/Deferred";
import { recordPathname } from "@/routing/sections/pathname-memory";
import { useTrackSectionNavigation } from "@/routing/sections/use-track-section-navigation";
import styles from "./RootNavigation.module.css";
import { SectionsBar } from "./SectionsBar";

/**
 * The footer's component is handed over only after its preparation, which ends when the
 * applications are fetched or a time limit has passed. Until then the lazy component stays
 * pending.
 */
const NavigationFooter = lazyWhenOnline(async () => {
  const { NavigationFooter, prepareNavigationFooter } = await import("./NavigationFooter");
  await prepareNavigationFooter();
  return NavigationFooter;
});

/** A component of its own, so that a navigation doesn't render every entry. */
function PageMemory() {
  const { pathname } = useLocation();
  // Runs after the first render and then only when the pathname changes, not when just the query
  // does.
  useEffect(() => recordPathname(pathname), [pathname]);
  useTrackSectionNavigation("inbox", { includeSearch: true });
  return null;
}

/**
 * The flag moves the logo below the window's own buttons.
 */
export function RootNavigation({ requiresSpaceForTrafficLights }: { requiresSpaceForTrafficLights: boolean }) {
  return (
    <MainNavigation className="ruxo-navigation" aria-label="Sections">
      <PageMemory />
      <MainNavigationGroup className={styles.top}>
        <div className={classNames(styles.logo, requiresSpaceForTrafficLights && styles["logo--below-window-buttons"])}>
          <Icon source={RuxoLogo} size="large" />
        </div>
        <SectionsBar />
      </MainNavigationGroup>
      <Deferred>
        <NavigationFooter />
      </Deferred>
    </MainNavigation>
  );
}
