/*
 * Offers the application's sections and the single commands, such as inviting teammates or logging
 * out. Sections and permitted commands form one memoized list that is searched by keyword. For a
 * word such as "go to" the search is passed over and the sections are returned whole, which makes
 * this the source that answers such a query.
 */
import { useMemo } from "react";
import { AppPaths } from "@/foundation/paths/location-paths";
import { onboardingPaths } from "@/foundation/paths/onboarding-paths";
import { AccountCircle } from "@/icons/lib/AccountCircle";
import { AiAgent } from "@/icons/lib/AiAgent";
import { Archives } from "@/icons/lib/Archives";
import { ClipboardCheck } from "@/icons/lib/ClipboardCheck";
import { Contact } from "@/icons/lib/Contact";
import { Inbox } from "@/icons/lib/Inbox";
import { PlayCircle } from "@/icons/lib/PlayCircle";
import { Report } from "@/icons/lib/Report";
import { Settings } from "@/icons/lib/Settings";
import { TeamSparkle } from "@/icons/lib/TeamSparkle";
import { INVITE_TEAMMATES, inviteTeammates } from "@/routing/team/invite-teammates";
import { getTeamManagementPaths, isTeamManagementInSettings } from "@/routing/team/use-team-management-paths";
import { ME } from "@/services/accounts/accounts.instance";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import { Permission } from "@/services/permissions/permissions";
import { useCanInviteTeammates } from "@/services/permissions/use-can-invite-teammates";
import { usePermissionResolver } from "@/services/permissions/use-permission";
import { InvitationSource } from "@/stores/admin";
import { LOG_OUT } from "../../auth/log-out-command";
import { useCommandPaletteStore } from "../command-palette-store";
import type { NavigationEntry, SourceOptions } from "./navigation-entry";
import { useMatchingEntries } from "./use-matching-entries";

/**
 * The path serves as the id, so two sections must not share one. "Go to Inbox" is a keyword beside
 * "Inbox", so typing the whole phrase finds the section as well.
 */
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
  toSection("Customers", Contact, AppPaths.customers.base),
  isTeamManagementInSettings()
    ? toSection("AI Agents", AiAgent, getAiAgentPaths().section)
    : toSection("Team", TeamSparkle, getAiAgentPaths().section),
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

const GETTING_STARTED: NavigationEntry = {
  id: "command-getting-started",
  name: "Getting started",
  icon: ClipboardCheck,
  to: onboardingPaths.list,
  keywords: ["Getting started", "Onboarding checklist"],
};

/**
 * A function rather than a constant like its neighbours, so the path is worked out when the
 * command list is built and not when the module loads.
 */
const getProfileEntry = (): NavigationEntry => ({
  id: "command-profile",
  name: "My profile",
  icon: AccountCircle,
  to: getTeamManagementPaths().teammateEdit(ME),
  keywords: ["My profile", "My account"],
});

const INVITE: NavigationEntry = {
  id: "command-invite",
  ...INVITE_TEAMMATES,
  // Stands after the spread, so this handler is the one that counts. It hides the palette before
  // it starts the invitation, and reads the store through getState because it runs outside
  // rendering.
  onClick() {
    useCommandPaletteStore.getState().setVisible(false);
    inviteTeammates({ source: InvitationSource.TopBar });
  },
  keywords: [INVITE_TEAMMATES.name, "Add teammates"],
};

const LOG_OUT_ENTRY: NavigationEntry = {
  id: "command-log-out",
  ...LOG_OUT,
  keywords: [LOG_OUT.name, "Sign out"],
};

export function useCommandsSource(
  query: string,
  { isGoToCommandActive, canNavigateChats }: SourceOptions & { canNavigateChats: boolean },
): NavigationEntry[] {
  const canInvite = useCanInviteTeammates();
  const { resolver: can } = usePermissionResolver();
  const hasChecklist = can(Permission.ViewOnboardingChecklist);
  // Built once per mount. The same array then serves every render, which keeps the command list
  // below and its search index from being rebuilt.
  const sections = useMemo(getGoToEntries, []);
  const commands = useMemo(
    () => [
      ...sections,
      ...(canNavigateChats ? [SEARCH_CHATS] : []),
      ...(canInvite ? [INVITE] : []),
      ...(hasChecklist ? [GETTING_STARTED] : []),
      getProfileEntry(),
      LOG_OUT_ENTRY,
    ],
    [sections, canNavigateChats, canInvite, hasChecklist],
  );
  // What a command begins with counts for more than what it mentions.
  const matches = useMatchingEntries(commands, query, { ignoreLocation: false });
  // The sections come back in their own order, unfiltered, since a query such as "open" doesn't
  // name any of them. The search above still runs in that case, because hooks must be called at
  // every render.
  return isGoToCommandActive ? sections : matches;
}
