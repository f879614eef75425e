/*
 * Decides which settings screens a viewer sees, and answers from that where the settings open and
 * whether a path may be opened. The filter itself is a plain function that gets all it knows about
 * the viewer as an argument. The hook feeds it from React state, while `findFirstSettingsPath`
 * awaits the same kind of facts outside rendering. Because the path check reuses the hook's
 * result, a screen hidden from the navigation doesn't count as one that may be opened.
 */
import { compact } from "es-toolkit";
import { useMemo } from "react";
import { desktopBridge } from "@/foundation/desktop/desktop-bridge.instance";
import { accountQuery } from "@/services/accounts/accounts.get";
import { useIsAppInstalled } from "@/services/applications/use-installed-apps";
import { getIntegratedChatChannelAppId } from "@/services/configuration/properties/integrated-chat-channel";
import { useIsQualificationSettingsEnabled } from "@/services/customer-data/fields/use-property-qualification";
import { environmentFlags } from "@/services/flags/environment-flags.instance";
import { loadPermissionResolver, Permission } from "@/services/permissions/permissions";
import { usePermissionResolver } from "@/services/permissions/use-permission";
import { useIsNativeWhatsAppEnabled } from "@/services/whatsapp/use-is-native-whatsapp-enabled";
import { isSettingsMember, useIsSettingsMember, useIsZideVazMember } from "../access/settings-roles";
import { passesSettingsGate, type SettingsGate, useSettingsGate } from "../access/use-settings-gate";
import {
  listSettingsItems,
  type SettingsNavigation,
  type SettingsNavigationItem,
  SettingsNavigationItemId,
  settingsNavigation,
} from "./settings-navigation";

/**
 * Holds plain answers instead of hooks, so that the filter can run in a component, in an async
 * function and in a test.
 */
interface Viewer {
  has: (permission: Permission) => boolean;
  passesGate: (gate: SettingsGate) => boolean;
  isSettingsMember: boolean;
  isDesktopApp: boolean;
  hasQualificationSettings: boolean;
  /** The channels whose marketplace application isn't installed. */
  missingChannels?: SettingsNavigationItemId[];
}

/** What these entries need of an account that still has the legacy help desk. */
const LEGACY_PERMISSIONS: Partial<Record<SettingsNavigationItemId, Permission>> = {
  [SettingsNavigationItemId.EMAIL_TEMPLATES]: Permission.ManageEmailTemplates,
  [SettingsNavigationItemId.CUSTOM_FORMS]: Permission.ManageContactForms,
};

/** These have a page each for chats and tickets. Whoever may open neither would only be asked to request access. */
const EITHER_PERMISSION: Partial<Record<SettingsNavigationItemId, Permission[]>> = {
  [SettingsNavigationItemId.TAGS]: [Permission.MessagingModuleAccess, Permission.ViewFernholtSettings],
  [SettingsNavigationItemId.CANNED_RESPONSES]: [
    Permission.ManageCannedResponses,
    Permission.ManageTicketingCannedResponses,
  ],
};

const hasProductAccess = (has: Viewer["has"]) =>
  has(Permission.AccessToZideVaz) || has(Permission.AccessToLegacyProducts);

export function filterSettingsNavigation(
  { topItems, groups }: SettingsNavigation,
  { has, passesGate, isSettingsMember, isDesktopApp, hasQualificationSettings, missingChannels = [] }: Viewer,
): SettingsNavigation {
  // Top items skip the gate, the member rule and the general product check. One that isn't named
  // here is visible to everybody.
  function isTopItemVisible({ id }: SettingsNavigationItem): boolean {
    if (id === SettingsNavigationItemId.NOTIFICATIONS)
      return has(Permission.MessagingModuleAccess) || has(Permission.TicketingModuleAccess);
    // For any other id the first half is already true. The desktop app itself is offered only
    // outside of it, and only to viewers with a product.
    return id !== SettingsNavigationItemId.DESKTOP_APP || (!isDesktopApp && hasProductAccess(has));
  }

  // An item must pass all these checks, so each early return can only hide it, and a permission
  // gained for one check never makes up for another.
  function isGroupItemVisible(item: SettingsNavigationItem): boolean {
    // Without a product every group ends up empty, whatever other permissions the viewer has. A
    // member needs `visibleToMember` on the item in addition to the checks below.
    if (!hasProductAccess(has) || (isSettingsMember && !item.visibleToMember)) return false;
    if (item.id === SettingsNavigationItemId.QUALIFICATION && !hasQualificationSettings) return false;
    if (missingChannels.includes(item.id)) return false;
    // For an item without an entry in the table this is undefined, not false, and the item goes on
    // to the next check. A plain negation would hide all those items.
    if (EITHER_PERMISSION[item.id]?.some(has) === false) return false;
    const legacyPermission = LEGACY_PERMISSIONS[item.id];
    const hasLegacyHelpDesk = has(Permission.AccessToLegacyProducts) && has(Permission.TicketingModuleAccess);
    // The extra permission counts only with both legacy access and ticketing. A viewer with
    // `AccessToZideVaz` alone gets past this line for the email templates without
    // `ManageEmailTemplates`; one with the legacy help desk doesn't.
    if (legacyPermission && hasLegacyHelpDesk && !has(legacyPermission)) return false;
    return passesGate(item);
  }

  // Items are filtered before empty groups are dropped, or headings with nothing below them would
  // remain. Groups are copied, which leaves the shared `settingsNavigation` untouched for the next
  // caller.
  return {
    topItems: topItems.filter(isTopItemVisible),
    groups: groups
      .map((group) => ({ ...group, items: group.items.filter(isGroupItemVisible) }))
      .filter(({ items }) => items.length > 0),
  };
}

/** The settings screens that the viewer may see. Suspends until the permissions are known. */
export function useVisibleSettingsNavigation(): SettingsNavigation {
  const { resolver: has } = usePermissionResolver();
  const passesGate = useSettingsGate();
  const isSettingsMember = useIsSettingsMember();
  const hasQualificationSettings = useIsQualificationSettingsEnabled();
  const hasWhatsApp = useIsNativeWhatsAppEnabled();
  const hasMessenger = useIsAppInstalled({ id: getIntegratedChatChannelAppId("messenger"), optimistic: true });
  const hasTwilio = useIsAppInstalled({ id: getIntegratedChatChannelAppId("twilio"), optimistic: true });
  return useMemo(() => {
    const isDesktopApp = desktopBridge().isEnabled();
    // Each installed channel contributes false, which `compact` removes. If only Twilio is absent,
    // the list is just the Twilio id.
    return filterSettingsNavigation(settingsNavigation, {
      has,
      passesGate,
      isSettingsMember,
      isDesktopApp,
      hasQualificationSettings,
      missingChannels: compact([
        !hasWhatsApp && SettingsNavigationItemId.WHATSAPP,
        !hasMessenger && SettingsNavigationItemId.FACEBOOK_MESSENGER,
        !hasTwilio && SettingsNavigationItemId.TWILIO,
      ]),
    });
  }, [has, passesGate, isSettingsMember, hasQualificationSettings, hasWhatsApp, hasMessenger, hasTwilio]);
}

/** For the settings' own address: the overview of the channels, or else the first screen that the viewer may see. */
export async function findFirstSettingsPath(): Promise<string | undefined> {
  // The two loads don't depend on each other, so they run side by side. If either fails, the
  // returned promise rejects.
  const [has, { roles }] = await Promise.all([loadPermissionResolver(), accountQuery.ensure()]);
  const flags = environmentFlags().getAllFlags();
  const visible = filterSettingsNavigation(settingsNavigation, {
    has,
    // Hooks can't be called here, so the gate is checked with the plain function and the flags
    // read above.
    passesGate: (gate) => passesSettingsGate(gate, flags, has),
    isSettingsMember: isSettingsMember(roles, has(Permission.AccessToLegacyProducts)),
    isDesktopApp: desktopBridge().isEnabled(),
    // What this and the installed applications decide about comes further down.
    hasQualificationSettings: false,
  });
  const items = listSettingsItems(visible);
  // The channels win wherever they stand in the list. If no item is visible, the result is
  // undefined, and the caller has to cope with having no path.
  return (items.find(({ id }) => id === SettingsNavigationItemId.CHANNELS) ?? items[0])?.to;
}

/** Returns a function that tells whether the viewer may see the settings screen at a path. */
export function useMayOpenSettings(): (path: string) => boolean {
  const items = listSettingsItems(useVisibleSettingsNavigation());
  // Comparing prefixes lets the pages below a screen share its visibility.
  return (path) => items.some(({ isActivePrefix }) => path.startsWith(isActivePrefix));
}

/**
 * Both conditions are needed: somebody without product access who isn't such a member keeps the
 * side navigation.
 */
export function useShouldHideSettingsNavigation(): { shouldHideSideNavigation: boolean } {
  const { resolver } = usePermissionResolver();
  const isZideVazMember = useIsZideVazMember();
  return { shouldHideSideNavigation: isZideVazMember && !hasProductAccess(resolver) };
}
