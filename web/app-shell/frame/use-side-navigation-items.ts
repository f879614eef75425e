import { PLAYBOOK } from "@/foundation/paths/location-name";
import { AppPaths } from "@/foundation/paths/location-paths";
import { AiAgent } from "@/icons/lib/AiAgent";
import { AiAgentFilled } from "@/icons/lib/AiAgentFilled";
import { Inbox } from "@/icons/lib/Inbox";
import { InboxFilled } from "@/icons/lib/InboxFilled";
import { People } from "@/icons/lib/People";
import { PlayCircle } from "@/icons/lib/PlayCircle";
import { PlayCircleFilled } from "@/icons/lib/PlayCircleFilled";
import { Report } from "@/icons/lib/Report";
import { ReportFilled } from "@/icons/lib/ReportFilled";
import { getAiAgentPaths } from "@/services/ai-agents/get-ai-agent-paths";
import { NAVIGATION_BADGES, useNavigationBadgesStore } from "@/stores/navigation-badges";
import type { SideNavigationItem } from "./NavigationItem";

/** The sections of the application, in their order. */
export function useSideNavigationItems(): SideNavigationItem[] {
  const badge = useNavigationBadgesStore((state) => state.badges[NAVIGATION_BADGES.INBOX.id]?.value);
  return [
    { id: "inbox", label: "Inbox", path: AppPaths.inbox.base, icons: { default: Inbox, active: InboxFilled }, badge },
    { id: "customers", label: "Customers", path: AppPaths.customers.base, icons: { default: People, active: People } },
    {
      id: "agents",
      label: "AI Agents",
      path: getAiAgentPaths().section,
      icons: { default: AiAgent, active: AiAgentFilled },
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
