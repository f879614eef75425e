import { Chats } from "@/icons/lib/Chats";
import { Tickets } from "@/icons/lib/Tickets";
import { Permission } from "@/services/permissions/permissions";

/** What the screens of chatting and ticketing teams differ in. The paths are keys of `TeamManagementPaths`. */
export const TEAM_KINDS = {
  chatting: {
    label: "Chatting",
    icon: Chats,
    listPath: "chattingTeams",
    teamPath: "chattingTeam",
    editPath: "chattingTeamEdit",
    viewPermission: Permission.ViewChattingTeams,
    managePermission: Permission.ManageChattingTeams,
  },
  ticketing: {
    label: "Ticketing",
    icon: Tickets,
    listPath: "ticketingTeams",
    teamPath: "ticketingTeam",
    editPath: "ticketingTeamEdit",
    viewPermission: Permission.ViewTicketingTeams,
    managePermission: Permission.ManageTicketingTeams,
  },
} as const;
