import { Outlet } from "react-router";
import { ChannelsProvider } from "@/channels/frame/ChannelsProvider";
import { SectionLayout } from "@/design-system/app-frame/SectionLayout";
import { useTrackSectionNavigation } from "@/routing/sections/use-track-section-navigation";
import {
  useShouldHideSettingsNavigation,
  useVisibleSettingsNavigation,
} from "@/routing/settings/use-visible-settings-navigation";
import { isTeamManagementInSettings } from "@/routing/team/use-team-management-paths";
import { TeamSectionNavigation } from "@/team/navigation/TeamSectionNavigation";
import { SettingsSideNavigation } from "./SettingsSideNavigation";

export function SettingsLayout() {
  useTrackSectionNavigation("settings");
  const navigation = useVisibleSettingsNavigation();
  const { shouldHideSideNavigation } = useShouldHideSettingsNavigation();
  const teamItems = isTeamManagementInSettings() && <TeamSectionNavigation />;
  return (
    <SectionLayout
      sideNavigation={!shouldHideSideNavigation && <SettingsSideNavigation {...{ navigation, teamItems }} />}
    >
      <ChannelsProvider>
        <Outlet />
      </ChannelsProvider>
    </SectionLayout>
  );
}
