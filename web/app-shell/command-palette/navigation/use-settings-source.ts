/*
 * Offers the settings pages, the tabs within them and, when team management stands in the
 * settings, the team screens. The visible navigation supplies the pages, a table keyed by page id
 * supplies the tabs, and buildSettingsEntries joins the two without using hooks. The result is
 * memoized and searched by keyword. When the settings navigation is hidden, nothing is offered.
 */
import { useMemo } from "react";
import { emailSettingsTabs } from "@/channels/email/email-settings";
import { useStableArray } from "@/foundation/query/hooks";
import { Settings } from "@/icons/lib/Settings";
import { API_ACCESS_TABS, useApiAccessTabAccess } from "@/integrations/api-access/api-access-tabs";
import { type SettingsGate, useSettingsGate } from "@/routing/access/use-settings-gate";
import {
  type SettingsNavigation,
  type SettingsNavigationItem,
  SettingsNavigationItemId,
} from "@/routing/settings/settings-navigation";
import type { SettingsTab } from "@/routing/settings/use-settings-tab-items";
import {
  useShouldHideSettingsNavigation,
  useVisibleSettingsNavigation,
} from "@/routing/settings/use-visible-settings-navigation";
import { isTeamManagementInSettings } from "@/routing/team/use-team-management-paths";
import { usePermissionResolver } from "@/services/permissions/use-permission";
import { cannedResponsesTabs } from "@/settings/canned-responses/canned-responses.tabs";
import { formsTabs } from "@/settings/forms/forms.tabs";
import { spamTabs } from "@/settings/spam/spam.tabs";
import { getVisibleTagsTabs } from "@/settings/tags/tags.tabs";
import { joinBreadcrumb, type NavigationEntry, type SourceOptions } from "./navigation-entry";
import { useMatchingEntries } from "./use-matching-entries";
import { useTeamEntries } from "./use-team-entries";

const ROOT = "Settings";

/**
 * Partial, since many pages have no tabs; a reader of the table must allow for a missing page.
 */
type TabsByPage = Partial<Record<SettingsNavigationItemId, readonly SettingsTab[]>>;

/** The tabs of each settings page that has some. */
function useTabsByPage(): TabsByPage {
  const { resolver: has } = usePermissionResolver();
  const apiAccess = useApiAccessTabAccess();
  // The filter makes a new array at every render, and the table below depends on the array's
  // identity, hence the detour through useStableArray.
  const apiAccessTabs = useStableArray(API_ACCESS_TABS.filter(({ id }) => apiAccess[id]));
  return useMemo(
    () => ({
      [SettingsNavigationItemId.CANNED_RESPONSES]: cannedResponsesTabs,
      [SettingsNavigationItemId.EMAIL]: emailSettingsTabs,
      [SettingsNavigationItemId.CHAT_FORMS]: formsTabs,
      [SettingsNavigationItemId.SPAM]: spamTabs,
      [SettingsNavigationItemId.TAGS]: getVisibleTagsTabs(has),
      [SettingsNavigationItemId.API_ACCESS]: apiAccessTabs.map(({ id, label, path }) => ({ id, title: label, path })),
    }),
    [has, apiAccessTabs],
  );
}

interface SettingsEntriesInput extends SettingsNavigation {
  tabsByPage: TabsByPage;
  isGateOpen: (gate: SettingsGate) => boolean;
}

/**
 * Tabs are looked up from the pages given, so a page missing from the navigation takes its tabs
 * with it. A tab must also pass the gate. A page "Email" in a category "Channels" gets the
 * keywords "Email" and "Channels Email", and its tab "Domains" gets "Domains" and "Email Domains".
 */
export function buildSettingsEntries({
  topItems,
  groups,
  tabsByPage,
  isGateOpen,
}: SettingsEntriesInput): NavigationEntry[] {
  // Brings both kinds of page into one shape. A top item has no category, so joinBreadcrumb drops
  // that part and its description is plain "Settings".
  const pages: { item: SettingsNavigationItem; category?: string }[] = [
    ...topItems.map((item) => ({ item })),
    ...groups.flatMap(({ category, items }) => items.map((item) => ({ item, category }))),
  ];
  return [
    ...pages.map(({ item: { id, title, to, icon = Settings }, category }) => ({
      id: `settings-page-${id}`,
      name: title,
      description: joinBreadcrumb([ROOT, category]),
      icon,
      to,
      keywords: category ? [title, `${category} ${title}`] : [title],
    })),
    ...pages.flatMap(({ item }) =>
      (tabsByPage[item.id] ?? []).filter(isGateOpen).map((tab) => ({
        id: `settings-tab-${item.id}-${tab.id}`,
        name: tab.title,
        description: joinBreadcrumb([ROOT, item.title]),
        icon: item.icon ?? Settings,
        to: tab.path,
        keywords: [tab.title, `${item.title} ${tab.title}`],
      })),
    ),
  ];
}

export function useSettingsSource(query: string, { isGoToCommandActive }: SourceOptions): NavigationEntry[] {
  const navigation = useVisibleSettingsNavigation();
  const tabsByPage = useTabsByPage();
  const isGateOpen = useSettingsGate();
  const { shouldHideSideNavigation } = useShouldHideSettingsNavigation();
  const teamEntries = useTeamEntries();
  const entries = useMemo(() => {
    // Covers the team screens too, since they are added further down.
    if (shouldHideSideNavigation) return [];
    // The AI agents source makes the opposite choice on the same condition, so the team screens
    // come from one of the two sources and not from both.
    const team = isTeamManagementInSettings() ? teamEntries : [];
    // The spread comes first so that the fields after it win: "teammates" becomes
    // "team-teammates", described as "Settings › Team" and found by "Settings Team Teammates".
    return [
      ...buildSettingsEntries({ ...navigation, tabsByPage, isGateOpen }),
      ...team.map((entry) => ({
        ...entry,
        id: `team-${entry.id}`,
        description: joinBreadcrumb([ROOT, "Team"]),
        keywords: [entry.name, `Settings Team ${entry.name}`],
      })),
    ];
  }, [navigation, tabsByPage, isGateOpen, shouldHideSideNavigation, teamEntries]);
  return useMatchingEntries(entries, query, { isEnabled: !isGoToCommandActive });
}
