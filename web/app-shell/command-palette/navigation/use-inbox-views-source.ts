import { useMemo } from "react";
import { getChatPath } from "@/foundation/paths/chat-paths";
import { AppPaths } from "@/foundation/paths/location-paths";
import { getTicketListPath } from "@/foundation/paths/ticket-paths";
import { AccountCircle } from "@/icons/lib/AccountCircle";
import { AiAgent } from "@/icons/lib/AiAgent";
import { Archives } from "@/icons/lib/Archives";
import { Chats } from "@/icons/lib/Chats";
import { CheckCircle } from "@/icons/lib/CheckCircle";
import { Hourglass } from "@/icons/lib/Hourglass";
import { ShoppingCart } from "@/icons/lib/ShoppingCart";
import { UserUnassign } from "@/icons/lib/UserUnassign";
import { VisibilityOn } from "@/icons/lib/VisibilityOn";
import { systemTicketViews, ticketViewLabels } from "@/inbox/tickets/views/system-view-list";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionResolver } from "@/services/permissions/use-permission";
import { joinBreadcrumb, type NavigationEntry, type SourceOptions } from "./navigation-entry";
import { useMatchingEntries } from "./use-matching-entries";

type View = [name: string, icon: NavigationEntry["icon"], to: string];

const toEntry =
  (group: string, viewKind: NavigationEntry["viewKind"]) =>
  ([name, icon, to]: View): NavigationEntry => ({
    id: `inbox-view-${to}`,
    name,
    description: joinBreadcrumb(["Inbox", group]),
    icon,
    to,
    keywords: [name, `${group} ${name}`, `inbox ${name}`],
    viewKind,
  });

const CHAT_VIEWS = (
  [
    ["All chats", Chats, getChatPath("all")],
    ["My chats", AccountCircle, getChatPath("my")],
    ["Queued chats", Hourglass, getChatPath("queued")],
    ["Unassigned chats", UserUnassign, getChatPath("unassigned")],
    ["Supervised chats", VisibilityOn, getChatPath("supervised")],
    ["Chat archive", Archives, AppPaths.chats.archive],
  ] satisfies View[]
).map(toEntry("Chats", "chat"));

const AI_AGENT_VIEWS = (
  [
    ["Active", AiAgent, AppPaths.aiAgents.active],
    ["Solved", CheckCircle, AppPaths.aiAgents.solved],
    ["Sold", ShoppingCart, AppPaths.aiAgents.sold],
  ] satisfies View[]
).map(toEntry("AI Agents", "AI Agent"));

const TICKET_VIEWS = systemTicketViews
  .map(({ viewId, icon }): View => [`${ticketViewLabels[viewId]} tickets`, icon, getTicketListPath(viewId)])
  .map(toEntry("Tickets", "ticket"));

/** The inbox's own views of chats and of the AI agents' chats. */
export function useInboxViewsSource(query: string, { isGoToCommandActive }: SourceOptions): NavigationEntry[] {
  const { resolver: can } = usePermissionResolver();
  const hasChats = can(Permission.MessagingModuleAccess);
  const entries = useMemo(() => (hasChats ? [...CHAT_VIEWS, ...AI_AGENT_VIEWS] : []), [hasChats]);
  return useMatchingEntries(entries, query, { isEnabled: !isGoToCommandActive });
}

export function useTicketViewsSource(query: string, { isGoToCommandActive }: SourceOptions): NavigationEntry[] {
  const { resolver: can } = usePermissionResolver();
  const isEnabled = !isGoToCommandActive && can(Permission.TicketingModuleAccess);
  return useMatchingEntries(TICKET_VIEWS, query, { isEnabled });
}
