/*
 * Lays out the settings section: the side navigation, the current child route in the `Outlet`, and
 * the modals for creating team members. One set of create actions is shared by the Team entries,
 * the child routes and the modals, so it is created here, above all three. The child routes get it
 * through a context, the others as a prop.
 */
import { useMemo } from "react";
import { Outlet, useSearchParams } from "react-router";
import { ChannelsProvider } from "@/channels/frame/ChannelsProvider";
import { SectionLayout } from "@/design-system/app-frame/SectionLayout";
import { noop } from "@/foundation/async/noop";
import { useTrackSectionNavigation } from "@/routing/sections/use-track-section-navigation";
import {
  useShouldHideSettingsNavigation,
  useVisibleSettingsNavigation,
} from "@/routing/settings/use-visible-settings-navigation";
import { isTeamManagementInSettings } from "@/routing/team/use-team-management-paths";
import { TeamCreateModals } from "@/team/navigation/TeamCreateModals";
import { TeamSectionNavigation } from "@/team/navigation/TeamSectionNavigation";
import { CreateTeamActionsProvider } from "@/team/navigation/use-create-team-actions";
import { useTeamManagementCreateActions } from "@/team/navigation/use-team-management-create-actions";
import { GROUP_PARAM } from "../forms/group-search-param";
import { SettingsSideNavigation } from "./SettingsSideNavigation";

export function SettingsLayout() {
  const [searchParams] = useSearchParams();
  // Each team has its own form at the same path.
  useTrackSectionNavigation("settings", { includeSearch: searchParams.has(GROUP_PARAM) });
  const navigation = useVisibleSettingsNavigation();
  const { shouldHideSideNavigation } = useShouldHideSettingsNavigation();
  const actions = useTeamManagementCreateActions();
  // Screens below the `Outlet` get an `openCreateAiAgent` that does nothing, while the navigation
  // and the modals keep the original actions. The memo keeps the context value the same object
  // until `actions` changes, which spares its consumers needless renders.
  const createActions = useMemo(() => ({ ...actions, openCreateAiAgent: noop }), [actions]);
  // This is `false` when team management lives outside settings, and the navigation then leaves
  // out its Team group.
  const teamItems = isTeamManagementInSettings() && <TeamSectionNavigation actions={actions} />;
  return (
    <SectionLayout
      sideNavigation={!shouldHideSideNavigation && <SettingsSideNavigation {...{ navigation, teamItems }} />}
    >
      <ChannelsProvider>
        <CreateTeamActionsProvider value={createActions}>
          <Outlet />
        </CreateTeamActionsProvider>
      </ChannelsProvider>
      <TeamCreateModals actions={actions} />
    </SectionLayout>
  );
}
