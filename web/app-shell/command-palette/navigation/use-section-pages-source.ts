/*
 * Offers the customer segments and the installed applications. Real-time, contact and campaign
 * segments each come in under a permission of their own, and all pass through one mapping to
 * entries. The applications are filtered, sorted by name and put last. The memoized whole is then
 * searched by keyword.
 */
import { useMemo } from "react";
import { useCanManageCampaigns } from "@/campaigns/access/use-can-manage-campaigns";
import { useCampaignSegments } from "@/customers/segments/ActiveSegmentProvider";
import { useContactSegments } from "@/customers/segments/contact-segments";
import { type CustomerSegment, getSegmentPath } from "@/customers/segments/customer-segment";
import { REAL_TIME_SEGMENTS } from "@/customers/segments/predefined-segments";
import { appPaths } from "@/foundation/paths/app-paths";
import { Apps } from "@/icons/lib/Apps";
import { compareAppsByName, getAppSlug, isAppVisibleInSettings } from "@/services/applications/installed-apps";
import { useInstalledAppRecords } from "@/services/applications/use-installed-apps";
import { isNotIntegratedChannelApp } from "@/services/configuration/properties/integrated-chat-channel";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { joinBreadcrumb, type NavigationEntry, type SourceOptions } from "./navigation-entry";
import { useMatchingEntries } from "./use-matching-entries";

/**
 * Takes the group first, so that the result can be handed to map. A segment "Returning" in the
 * group "Contacts" gets the keywords "Returning", "Contacts Returning" and "customers Returning".
 * Its path makes both the link and the id.
 */
const toEntry =
  (group: string) =>
  (segment: CustomerSegment): NavigationEntry => ({
    id: `customers-${getSegmentPath(segment)}`,
    name: segment.label,
    description: joinBreadcrumb(["Customers", group]),
    icon: segment.icon,
    to: getSegmentPath(segment),
    keywords: [segment.label, `${group} ${segment.label}`, `customers ${segment.label}`],
  });

/**
 * These segments are fixed, so they are mapped once at load; the permission is checked where the
 * list is put together.
 */
const REAL_TIME_ENTRIES = REAL_TIME_SEGMENTS.map(toEntry("Real-time"));

/** The pages of the sections without a source of their own: the customers and the installed applications. */
export function useSectionPagesSource(query: string, { isGoToCommandActive }: SourceOptions): NavigationEntry[] {
  const { segments: contacts } = useContactSegments();
  const campaigns = useCampaignSegments();
  const hasChats = usePermission(Permission.MessagingModuleAccess);
  const canViewContacts = usePermission(Permission.ViewCustomers);
  const canManageCampaigns = useCanManageCampaigns();
  const apps = useInstalledAppRecords();
  // The filter on the applications makes a new array, so the sort after it doesn't reorder the
  // array that the hook returned. Applications of integrated chat channels are left out here.
  const entries = useMemo(
    () => [
      ...(hasChats ? REAL_TIME_ENTRIES : []),
      ...(canViewContacts ? contacts.map(toEntry("Contacts")) : []),
      ...(canManageCampaigns ? campaigns.map(toEntry("Campaigns")) : []),
      ...apps
        .filter((app) => isAppVisibleInSettings(app, true) && isNotIntegratedChannelApp(app))
        .sort(compareAppsByName)
        .map((app) => ({
          id: `app-${app.id}`,
          name: app.name,
          description: "Apps",
          icon: Apps,
          to: appPaths.getOverview(getAppSlug(app)),
          keywords: [app.name, `Apps ${app.name}`],
        })),
    ],
    [contacts, campaigns, hasChats, canViewContacts, canManageCampaigns, apps],
  );
  return useMatchingEntries(entries, query, { isEnabled: !isGoToCommandActive });
}
