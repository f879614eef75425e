import { Outlet } from "react-router";
import { ChannelsProvider } from "@/channels/frame/ChannelsProvider";
import { SectionLayout } from "@/design-system/app-frame/SectionLayout";
import { useTrackSectionNavigation } from "@/routing/sections/use-track-section-navigation";
import { listSettingsItems } from "@/routing/settings/settings-navigation";
import {
  useShouldHideSettingsNavigation,
  useVisibleSettingsNavigation,
} from "@/routing/settings/use-visible-settings-navigation";
import { SettingsSideNavigation } from "./SettingsSideNavigation";

export function SettingsLayout() {
  useTrackSectionNavigation("settings");
  const navigation = useVisibleSettingsNavigation();
  const { shouldHideSideNavigation } = useShouldHideSettingsNavigation();
  const hasNavigation = !shouldHideSideNavigation && listSettingsItems(navigation).length > 0;
  return (
    <SectionLayout sideNavigation={hasNavigation && <SettingsSideNavigation navigation={navigation} />}>
      <ChannelsProvider>
        <Outlet />
      </ChannelsProvider>
    </SectionLayout>
  );
}
