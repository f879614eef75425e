import { MainNavigationGroup } from "@/design-system/app-frame/MainNavigationGroup";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { HelpNavigationItem } from "../help/HelpNavigationItem";
import { ProfileMenu } from "../profile/ProfileMenu";
import { AppsNavigationItem } from "./AppsNavigationItem";
import { SettingsNavigationEntry } from "./SettingsNavigationEntry";

/** The entries at the bottom of the rail. */
export function NavigationFooter() {
  return (
    <MainNavigationGroup>
      <ContentBoundary>
        <AppsNavigationItem />
      </ContentBoundary>
      <ContentBoundary>
        <HelpNavigationItem />
      </ContentBoundary>
      <ContentBoundary>
        <SettingsNavigationEntry />
      </ContentBoundary>
      <ProfileMenu />
    </MainNavigationGroup>
  );
}
