import { MainNavigationGroup } from "@/design-system/app-frame/MainNavigationGroup";
import { RetriedBoundary } from "@/routing/errors/RetriedBoundary";
import { HelpNavigationItem } from "../help/HelpNavigationItem";
import { ProfileMenu } from "../profile/ProfileMenu";
import { AppsNavigationItem } from "./AppsNavigationItem";
import { SettingsNavigationEntry } from "./SettingsNavigationEntry";

/** The entries at the bottom of the rail. */
export function NavigationFooter() {
  return (
    <MainNavigationGroup>
      <RetriedBoundary>
        <AppsNavigationItem />
      </RetriedBoundary>
      <RetriedBoundary>
        <HelpNavigationItem />
      </RetriedBoundary>
      <RetriedBoundary>
        <SettingsNavigationEntry />
      </RetriedBoundary>
      <RetriedBoundary>
        <ProfileMenu />
      </RetriedBoundary>
    </MainNavigationGroup>
  );
}
