import { useMemo } from "react";
import { AppPaths } from "@/foundation/paths/location-paths";
import { AiAgent } from "@/icons/lib/AiAgent";
import { Archives } from "@/icons/lib/Archives";
import { Inbox } from "@/icons/lib/Inbox";
import { Logout } from "@/icons/lib/Logout";
import { People } from "@/icons/lib/People";
import { PersonAdd } from "@/icons/lib/PersonAdd";
import { PlayCircle } from "@/icons/lib/PlayCircle";
import { Report } from "@/icons/lib/Report";
import { Settings } from "@/icons/lib/Settings";
import { getAiAgentPaths } from "@/services/ai-agents/get-ai-agent-paths";
import { useCanInviteTeammates } from "@/services/permissions/use-can-invite-teammates";
import { InvitationSource, ModalType, useAdminStore } from "@/stores/admin";
import type { NavigationEntry, SourceOptions } from "./navigation-entry";
import { useMatchingEntries } from "./use-matching-entries";

const toSection = (name: string, icon: NavigationEntry["icon"], to: string): NavigationEntry => ({
  id: `go-to-${to}`,
  name,
  icon,
  to,
  keywords: [name, `Go to ${name}`],
});

/** The sections of the application. */
export const getGoToEntries = (): NavigationEntry[] => [
  toSection("Inbox", Inbox, AppPaths.inbox.base),
  toSection("Customers", People, AppPaths.customers.base),
  toSection("AI Agents", AiAgent, getAiAgentPaths().section),
  toSection("Playbook", PlayCircle, "/playbook"),
  toSection("Reports", Report, AppPaths.reports.base),
  toSection("Settings", Settings, AppPaths.settings.base),
];

const SEARCH_CHATS: NavigationEntry = {
  id: "command-search-chats",
  name: "Search closed chats",
  icon: Archives,
  to: AppPaths.chats.archive,
  keywords: ["Search closed chats", "Find a chat"],
};

const INVITE: NavigationEntry = {
  id: "command-invite",
  name: "Invite teammates",
  icon: PersonAdd,
  onClick: () =>
    useAdminStore.getState().openModal(ModalType.InviteTeammates, { invitationSource: InvitationSource.TopBar }),
  keywords: ["Invite teammates", "Add teammates"],
};

const LOG_OUT: NavigationEntry = {
  id: "command-log-out",
  name: "Log out",
  icon: Logout,
  to: "/auth/signout",
  keywords: ["Log out", "Sign out"],
};

export function useCommandsSource(
  query: string,
  { isGoToCommandActive, canNavigateChats }: SourceOptions & { canNavigateChats: boolean },
): NavigationEntry[] {
  const canInvite = useCanInviteTeammates();
  const sections = useMemo(getGoToEntries, []);
  const commands = useMemo(
    () => [...sections, ...(canNavigateChats ? [SEARCH_CHATS] : []), ...(canInvite ? [INVITE] : []), LOG_OUT],
    [sections, canNavigateChats, canInvite],
  );
  // What a command begins with counts for more than what it mentions.
  const matches = useMatchingEntries(commands, query, { ignoreLocation: false });
  return isGoToCommandActive ? sections : matches;
}
