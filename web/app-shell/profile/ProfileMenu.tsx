/*
 * Puts the profile menu together: the avatar, the groups of entries, and the mobile app modal
 * beside them. `ProfileMenu` only passes `navigate` on to the memoized `Menu`, which reads the
 * account and the permissions and fills `ProfileMenuShell`. The menu also tells embedded frames
 * about the theme, so this works only while it is mounted. The modal's open state is kept here,
 * because the entry that opens it and the modal itself are in different branches.
 */
import { memo, useEffect, useState } from "react";
import { type NavigateFunction, useNavigate } from "react-router";
import { Avatar } from "@/design-system/avatar/Avatar";
import { LazyDialog } from "@/design-system/modal/LazyDialog";
import { RichMenuGroup, RichMenuItem } from "@/design-system/rich-menu/RichMenuItem";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { useEffectiveTheme } from "@/foundation/theme/use-effective-theme";
import { broadcastOutboxEvent, changeThemeEvent } from "@/routing/frames/outbox";
import { getTeamManagementPaths } from "@/routing/team/use-team-management-paths";
import { accountQuery } from "@/services/accounts/accounts.get";
import { ME } from "@/services/accounts/accounts.instance";
import { routingStatusQuery } from "@/services/agent-chat/routing-status/routing-status";
import { RoutingStatus } from "@/services/agent-chat/routing-status/routing-status.types";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionState } from "@/services/permissions/use-permission";
import { TourTarget } from "@/stores/onboarding/tour-targets";
import { LOG_OUT } from "../auth/log-out-command";
import { MenuLabelsSwitch, ThemeChoice } from "./AppearanceMenuItems";
import { AcceptChatsMenuItem, TicketAutoAssignmentMenuItem } from "./AvailabilityMenuItems";
import { DownloadAppsMenuItem, MOBILE_APP_PLACEMENT } from "./DownloadAppsMenuItem";
import { ProfileMenuShell } from "./ProfileMenuShell";
import { MenuCaption } from "./SwitchMenuItem";

/**
 * The import runs inside the function, so the modal's code isn't a static dependency of the menu.
 * The named export is picked out of the loaded module.
 */
const MobileAppModal = lazyWithRetry(async () => (await import("../mobile-app/MobileAppModal")).MobileAppModal);

/** The dot shows whether the agent accepts chats. */
function ProfileAvatar({ name, email, src }: { name: string; email: string; src?: string }) {
  // Also decides whether the status is requested at all, as in the "Accept chats" entry, which
  // reads the same query.
  const { hasPermission: enabled } = usePermissionState(Permission.ChangeAcceptingChats);
  const { data } = routingStatusQuery.useQuery(email, { enabled });
  const status = data?.status === RoutingStatus.AcceptingChats ? "available" : "unavailable";
  // The last status stays cached when the agent is suspended.
  const dot = enabled && data ? status : undefined;
  // Without a picture the avatar falls back to the name.
  return <Avatar type={src ? "image" : "text"} src={src} text={name} alt={name} size="sm" status={dot} />;
}

/** Never waits for the permissions, so that logging out works even when they fail to load. */
export function ProfileMenu() {
  return <Menu navigate={useNavigate()} />;
}

/** Memoized, since `useNavigate` renders its caller on every navigation. */
const Menu = memo(function Menu({ navigate }: { navigate: NavigateFunction }) {
  // Suspends until the account is loaded, so the name and email are there for everything below.
  const { name, email, properties } = accountQuery.useSuspenseQuery(ME).data;
  // These permissions only add entries. While one isn't granted its entry is missing, but the
  // profile and "Log out" entries remain.
  const { hasPermission: canUpdateTickets } = usePermissionState(Permission.UpdateTickets);
  const { hasPermission: hasChats } = usePermissionState(Permission.MessagingModuleAccess);
  const { hasPermission: hasTickets } = usePermissionState(Permission.TicketingModuleAccess);
  const theme = useEffectiveTheme();
  // Runs on mount and then whenever the effective theme changes, so other renders don't repeat the
  // message. It follows the theme in effect rather than the click, which also covers changes that
  // don't come from this menu.
  useEffect(() => broadcastOutboxEvent(changeThemeEvent(theme)), [theme]);
  const [isMobileAppModalOpen, setIsMobileAppModalOpen] = useState(false);
  // Used by both the lazy wrapper and the modal, so either can end the dialog. Both are then
  // unmounted, and opening again starts afresh.
  const closeMobileAppModal = () => setIsMobileAppModalOpen(false);
  return (
    <>
      <ProfileMenuShell
        triggerId={TourTarget.ProfileMenu}
        name={name}
        email={email}
        avatar={<ProfileAvatar name={name} email={email} src={properties?.avatar_url ?? undefined} />}
        onProfileClick={() => void navigate(getTeamManagementPaths().teammateEdit(ME))}
        onLogoutClick={() => void navigate(LOG_OUT.to)}
      >
        <RichMenuGroup ariaLabel="Availability">
          <AcceptChatsMenuItem />
          {canUpdateTickets && <TicketAutoAssignmentMenuItem />}
        </RichMenuGroup>
        <RichMenuGroup ariaLabel="Appearance">
          <ThemeChoice />
          <MenuLabelsSwitch />
          {(hasChats || hasTickets) && (
            <RichMenuItem onClick={() => void navigate(SettingsPaths.NOTIFICATIONS)}>
              <MenuCaption>Notifications</MenuCaption>
            </RichMenuItem>
          )}
        </RichMenuGroup>
        <RichMenuGroup ariaLabel="Apps">
          <DownloadAppsMenuItem onOpenMobileAppModal={() => setIsMobileAppModalOpen(true)} />
        </RichMenuGroup>
      </ProfileMenuShell>
      {isMobileAppModalOpen && (
        <LazyDialog onClose={closeMobileAppModal}>
          <MobileAppModal placement={MOBILE_APP_PLACEMENT} onClose={closeMobileAppModal} />
        </LazyDialog>
      )}
    </>
  );
});
