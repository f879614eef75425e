/*
 * Turns the figures of the workspace summary into tiles with a title, a target and extras. All
 * four are built in a fixed order, and those whose target the user may not open are taken out at
 * the end. The figures arrive with a status, which decides here on the button to connect a channel
 * and on the tag for AI Agents.
 */
import type { ReactNode } from "react";
import { Tag } from "@/design-system/tag/Tag";
import { countOf } from "@/foundation/format/numbers";
import { AppPaths } from "@/foundation/paths/location-paths";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { INBOX_ENTRY_PATHS } from "@/routing/landing/first-inbox-section";
import { useTeamManagementPaths } from "@/routing/team/use-team-management-paths";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionResolver } from "@/services/permissions/use-permission";
import { ReconnectDeadlineTooltip } from "./ReconnectDeadlineTooltip";
import { type TileValue, useWorkspaceSummary } from "./use-workspace-summary";

export interface WorkspaceTile {
  /**
   * Also the React key, the default name in analytics and the index into TILE_PERMISSIONS.
   */
  key: "chats" | "tickets" | "channels" | "teammates";
  title: string;
  value: TileValue;
  to: string;
  /** Takes the place of the value. */
  cta?: { label: string; to: string };
  info?: ReactNode;
  extra?: ReactNode;
}

/** What the screen behind a tile asks for. */
const TILE_PERMISSIONS: Record<WorkspaceTile["key"], Permission> = {
  chats: Permission.MessagingModuleAccess,
  tickets: Permission.TicketingModuleAccess,
  channels: Permission.ManageQuintaroApplications,
  teammates: Permission.ViewTeammates,
};

export function useWorkspaceSummaryTiles(): WorkspaceTile[] {
  const { chats, tickets, channels, teammates, aiAgents } = useWorkspaceSummary();
  const { resolver } = usePermissionResolver();
  const paths = useTeamManagementPaths();
  // The status has to be checked along with the value, which is 0 while loading and after an error
  // as well. Without it, the button to connect would show up before the count is known.
  const hasNoChannel = channels.status === "success" && channels.value === 0;
  // An unknown count is taken as 0, which leaves the tag out. A count of 3 gives "+3 AI Agents".
  const agentCount = aiAgents.status === "success" ? aiAgents.value : 0;
  const tiles: WorkspaceTile[] = [
    { key: "chats", title: "Chats", value: chats, to: AppPaths.chats.archive },
    { key: "tickets", title: "Tickets", value: tickets, to: INBOX_ENTRY_PATHS.tickets },
    {
      key: "channels",
      title: "Channels",
      value: channels,
      to: SettingsPaths.CHANNELS,
      cta: hasNoChannel ? { label: "Connect channel", to: SettingsPaths.CHANNELS } : undefined,
      info: <ReconnectDeadlineTooltip />,
    },
    {
      key: "teammates",
      title: "Teammates",
      value: teammates,
      to: paths.teammates,
      extra: agentCount > 0 && <Tag kind="ai-agent">{`+${countOf(agentCount, "AI Agent")}`}</Tag>,
    },
  ];
  // A tile dropped here is never rendered, and neither is its info: without the right to manage
  // channels, the tooltip doesn't mount or read the deadline.
  return tiles.filter(({ key }) => resolver(TILE_PERMISSIONS[key]));
}
