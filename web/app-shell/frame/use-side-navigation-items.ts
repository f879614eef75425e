/*
 * Builds the list of sections for the side navigation, each with its path and its two icons. The
 * badge of the inbox and the look of the agents section come from a store and a flag, both read
 * through hooks, so a change in either leads to a new list. Some paths carry a query that tells
 * where the visit came from; isActiveSection cuts it off before comparing.
 */
import { appendReferringLocation, ReferringLocation } from "@/foundation/paths/customer-paths";
import { PLAYBOOK } from "@/foundation/paths/location-name";
import { AppPaths } from "@/foundation/paths/location-paths";
import { AiAgent } from "@/icons/lib/AiAgent";
import { AiAgentFilled } from "@/icons/lib/AiAgentFilled";
import { Contact } from "@/icons/lib/Contact";
import { ContactFilled } from "@/icons/lib/ContactFilled";
import { Inbox } from "@/icons/lib/Inbox";
import { InboxFilled } from "@/icons/lib/InboxFilled";
import { PlayCircle } from "@/icons/lib/PlayCircle";
import { PlayCircleFilled } from "@/icons/lib/PlayCircleFilled";
import { Report } from "@/icons/lib/Report";
import { ReportFilled } from "@/icons/lib/ReportFilled";
import { TeamSparkle } from "@/icons/lib/TeamSparkle";
import { TeamSparkleFilled } from "@/icons/lib/TeamSparkleFilled";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";
import { NAVIGATION_BADGES, useNavigationBadgesStore } from "@/stores/navigation-badges";
import type { SideNavigationItem } from "./NavigationItem";

/**
 * Label and icons form one object, so that spreading it into the entry switches both together.
 */
const AI_AGENTS = { label: "AI Agents", icons: { default: AiAgent, active: AiAgentFilled } };
/** While the teammates aren't in the settings, they share the section. */
const TEAM = { label: "Team", icons: { default: TeamSparkle, active: TeamSparkleFilled } };

/** The sections of the application, in their order. */
export function useSideNavigationItems(): SideNavigationItem[] {
  // Selects just the value of the inbox badge, so changes to other badges don't render the
  // navigation again. Without a badge for the inbox it is undefined.
  const badge = useNavigationBadgesStore((state) => state.badges[NAVIGATION_BADGES.INBOX.id]?.value);
  // Decides the label and icons of the agents entry, whose id stays the same either way. The path
  // is obtained separately from getAiAgentPaths.
  const isTeamInSettings = useEnvironmentFlag(EnvironmentFlag.TeamsAndTeammatesInSettings);
  return [
    { id: "inbox", label: "Inbox", path: AppPaths.inbox.base, icons: { default: Inbox, active: InboxFilled }, badge },
    {
      id: "customers",
      label: "Customers",
      path: AppPaths.customers.base,
      icons: { default: Contact, active: ContactFilled },
    },
    {
      id: "agents",
      path: appendReferringLocation(getAiAgentPaths().section, ReferringLocation.SideNavigation),
      ...(isTeamInSettings ? AI_AGENTS : TEAM),
    },
    {
      id: "playbook",
      label: "Playbook",
      path: `${PLAYBOOK}?source=sidebar`,
      icons: { default: PlayCircle, active: PlayCircleFilled },
    },
    { id: "reports", label: "Reports", path: AppPaths.reports.base, icons: { default: Report, active: ReportFilled } },
  ];
}
