import { AppPaths } from "@/foundation/paths/location-paths";
import { Inbox } from "@/icons/lib/Inbox";
import { InboxFilled } from "@/icons/lib/InboxFilled";
import { People } from "@/icons/lib/People";
import { Report } from "@/icons/lib/Report";
import { ReportFilled } from "@/icons/lib/ReportFilled";
import { NAVIGATION_BADGES, useNavigationBadgesStore } from "@/stores/navigation-badges";
import type { SideNavigationItem } from "./NavigationItem";

/** The sections of the application, in their order. */
export function useSideNavigationItems(): SideNavigationItem[] {
  const badge = useNavigationBadgesStore((state) => state.badges[NAVIGATION_BADGES.INBOX.id]?.value);
  return [
    { id: "inbox", label: "Inbox", path: AppPaths.inbox.base, icons: { default: Inbox, active: InboxFilled }, badge },
    { id: "customers", label: "Customers", path: AppPaths.customers.base, icons: { default: People, active: People } },
    { id: "reports", label: "Reports", path: AppPaths.reports.base, icons: { default: Report, active: ReportFilled } },
  ];
}
