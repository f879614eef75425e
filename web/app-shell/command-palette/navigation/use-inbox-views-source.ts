/*
 * Offers the inbox's chat, AI agent and ticket views, both the fixed ones and those that users
 * saved. Fixed views are turned into entries once, when the module loads, while agents and saved
 * views are added in two hooks, one for chats and one for tickets. Each hook gives an empty list
 * without the permission for its module. The two lists are joined and searched by keyword.
 */
import { useMemo } from "react";
import { getAiAgentChatsPath, getChatPath } from "@/foundation/paths/chat-paths";
import { AppPaths } from "@/foundation/paths/location-paths";
import { getTicketListPath } from "@/foundation/paths/ticket-paths";
import { useCachedEntities } from "@/foundation/query/hooks";
import { AccountCircle } from "@/icons/lib/AccountCircle";
import { AiAgent as AiAgentIcon } from "@/icons/lib/AiAgent";
import { Archives } from "@/icons/lib/Archives";
import { Chats } from "@/icons/lib/Chats";
import { CheckCircle } from "@/icons/lib/CheckCircle";
import { Hourglass } from "@/icons/lib/Hourglass";
import { ShoppingCart } from "@/icons/lib/ShoppingCart";
import { Tickets } from "@/icons/lib/Tickets";
import { UserUnassign } from "@/icons/lib/UserUnassign";
import { VisibilityOn } from "@/icons/lib/VisibilityOn";
import { getArchiveViewPath, useArchiveViews } from "@/inbox/chats/archive/views/use-archive-views";
import { writeFiltersToSearchParams } from "@/inbox/tickets/filters/write-ticket-filters";
import { systemTicketViews, ticketViewLabels } from "@/inbox/tickets/views/system-view-list";
import { aiAgentsKeys } from "@/services/ai-agents/agents/agents.keys";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { sortAiAgentsByAge } from "@/services/ai-agents/agents/oldest-ai-agent";
import type { AiAgent } from "@/services/ai-agents/ai-agents.types";
import { ticketViews } from "@/services/fernholt/views/views.list";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionResolver } from "@/services/permissions/use-permission";
import { joinBreadcrumb, type NavigationEntry, type SourceOptions } from "./navigation-entry";
import { useMatchingEntries } from "./use-matching-entries";

/**
 * A tuple keeps the tables of fixed views to one line per view. The order of its parts is what
 * toEntry takes apart.
 */
type View = [name: string, icon: NavigationEntry["icon"], to: string];

/**
 * Takes the group first and the view second, so one call per group gives a function that fits map.
 * "My chats" in the group "Chats" gets the description "Inbox › Chats" and the keywords "My
 * chats", "Chats My chats" and "inbox My chats". The id comes from the path, so views with
 * different paths stay apart even when their names are equal.
 */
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

/**
 * The satisfies clause makes TypeScript read each row as a View tuple. Without it a row would be
 * inferred as an array of mixed items, which toEntry doesn't accept.
 */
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
    ["Active", AiAgentIcon, AppPaths.aiAgents.active],
    ["Solved", CheckCircle, AppPaths.aiAgents.solved],
    ["Sold", ShoppingCart, AppPaths.aiAgents.sold],
  ] satisfies View[]
).map(toEntry("AI Agents", "AI Agent"));

/**
 * The word "tickets" is added to the label, so a view labelled "Open" would be named "Open
 * tickets".
 */
const TICKET_VIEWS = systemTicketViews
  .map(({ viewId, icon }): View => [`${ticketViewLabels[viewId]} tickets`, icon, getTicketListPath(viewId)])
  .map(toEntry("Tickets", "ticket"));

const byAiAgent = toEntry("AI Agents", "AI Agent");
const bySavedChatView = toEntry("Views", "chat");
const bySavedTicketView = toEntry("Views", "ticket");

/** The views of chats, those of the AI agents' chats, and the saved ones. */
function useChatViews(): NavigationEntry[] {
  const { resolver: can } = usePermissionResolver();
  const enabled = can(Permission.MessagingModuleAccess);
  const { data: ids } = aiAgentsQuery.useQuery({ enabled });
  const agents = useCachedEntities<AiAgent>(ids, aiAgentsKeys.getAgent);
  const { views } = useArchiveViews({ enabled });
  return useMemo(() => {
    // Disabling the queries doesn't keep the fixed views out, so the permission is checked here
    // again.
    if (!enabled) return [];
    const inboxes = sortAiAgentsByAge(agents).map(({ id, name }) =>
      byAiAgent([name, AiAgentIcon, getAiAgentChatsPath(id)]),
    );
    // A label that is empty or only spaces is trimmed to nothing and falls back to "Saved view",
    // so the row has a name to show.
    const saved = views.map(({ id, label }) =>
      bySavedChatView([label.trim() || "Saved view", Archives, getArchiveViewPath(id)]),
    );
    return [...CHAT_VIEWS, ...AI_AGENT_VIEWS, ...inboxes, ...saved];
  }, [enabled, agents, views]);
}

function useTicketViews(): NavigationEntry[] {
  const { resolver: can } = usePermissionResolver();
  const enabled = can(Permission.TicketingModuleAccess);
  const views = ticketViews.useRecords(ticketViews.list.useQuery({ enabled }).data);
  return useMemo(() => {
    if (!enabled) return [];
    // The view's filters are written into the link beside its ID, so opening the entry applies
    // them. As the path is also the entry's id, changed filters change that id.
    const saved = views.map(({ ID, name, filters }) =>
      bySavedTicketView([name, Tickets, getTicketListPath(ID, writeFiltersToSearchParams(filters))]),
    );
    return [...TICKET_VIEWS, ...saved];
  }, [enabled, views]);
}

/** Every view of the inbox but those of the messaging channels. */
export function useInboxViewsSource(query: string, { isGoToCommandActive }: SourceOptions): NavigationEntry[] {
  const chats = useChatViews();
  const tickets = useTicketViews();
  // Memoized because a new array at each render would make useMatchingEntries build its index anew
  // each time.
  const entries = useMemo(() => [...chats, ...tickets], [chats, tickets]);
  return useMatchingEntries(entries, query, { isEnabled: !isGoToCommandActive });
}
