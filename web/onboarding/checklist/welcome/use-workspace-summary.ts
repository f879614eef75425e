/*
 * Gathers the figures of a workspace, each with a status, so that a tile can show its own loading
 * or failure while the others go on. Chats and tickets both wait for the organization, whose
 * creation date starts their period; the other figures don't depend on it. Permissions decide
 * which of the requests go out, and also who counts as a teammate.
 */
import { sumBy } from "es-toolkit";
import { endOfDayClamped, startOfDayClamped } from "@/foundation/format/day-bounds-clamped";
import { useCachedEntities } from "@/foundation/query/hooks";
import { useReportTimezone } from "@/reports/filters/report-preferences";
import { accountsKeys } from "@/services/accounts/accounts.keys";
import { accountsQuery } from "@/services/accounts/accounts.list";
import type { Account } from "@/services/accounts/accounts.types";
import { organizationQuery } from "@/services/accounts/organizations/organizations.get";
import { hasProductRole } from "@/services/accounts/products/roles-by-product";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { useChannelStatuses } from "@/services/channels/use-channel-statuses";
import { agentsKeys } from "@/services/configuration/agents/agents.keys";
import { agentsQuery, getRequestedRoles } from "@/services/configuration/agents/agents.list";
import type { ConfigurationAgent } from "@/services/configuration/configuration.types";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import type { ReportQuery } from "@/services/reports/reports.types";
import { TicketReportsApi } from "@/services/reports/ticket-reports.get";
import { useTotalChatsQuery } from "@/services/reports/total-chats.get";

export interface TileValue {
  status: "loading" | "error" | "success";
  /**
   * A real count only with the status "success", otherwise 0.
   */
  value: number;
}

interface Reading<Data> {
  data: Data | undefined;
  isError: boolean;
}

/** A figure that can't be refreshed stays. */
function toTileValue<Data>({ data, isError }: Reading<Data>, count: (data: Data) => number): TileValue {
  // Looks at the data before the error, so a failed refresh keeps the last figure. Only undefined
  // counts as missing: an empty list is a success with 0.
  if (data !== undefined) return { status: "success", value: count(data) };
  return { status: isError ? "error" : "loading", value: 0 };
}

const countEntries = (ids: readonly unknown[]) => ids.length;

function useChannelsValue(): TileValue {
  const hasTickets = usePermission(Permission.TicketingModuleAccess);
  // Without tickets, the state of the e-mail is never known.
  const statuses = useChannelStatuses().filter(({ id }) => hasTickets || id !== "email");
  // An error in one channel outranks loading in another, and both outrank the count, so a partial
  // number isn't shown. Here an error wins even over data that is already there, unlike in
  // toTileValue.
  if (statuses.some(({ isError }) => isError)) return { status: "error", value: 0 };
  if (statuses.some(({ isLoading }) => isLoading)) return { status: "loading", value: 0 };
  // With all statuses loaded and none active this is 0, which turns the tile into the button to
  // connect a channel.
  return { status: "success", value: statuses.filter(({ isActive }) => isActive).length };
}

/** As many as the list behind the tile, which shows the requests to join apart from the teammates. */
function useTeammatesValue(): TileValue {
  const accounts = accountsQuery.useQuery();
  const hasChats = usePermission(Permission.MessagingModuleAccess);
  // Isn't requested without access to chats, so isLoaded below must not wait for it then.
  const list = agentsQuery.useQuery({ enabled: hasChats });
  const requesters = getRequestedRoles(useCachedEntities<ConfigurationAgent>(list.data, agentsKeys.get));
  const known = useCachedEntities<Account>(accounts.data, accountsKeys.get);
  // Undefined until the needed lists are there. `isLoaded && known` then passes undefined on,
  // which toTileValue reads as loading or an error instead of counting half of the data.
  const isLoaded = accounts.data && (!hasChats || list.data);
  // With chats, everybody counts except those who have only asked to join. Without them there is
  // no list to find the requests in, so a role in the product decides.
  const isTeammate = (account: Account) => (hasChats ? !requesters.has(account.account_id) : hasProductRole(account));
  return toTileValue(
    { data: isLoaded && known, isError: accounts.isError || list.isError },
    (all) => all.filter(isTeammate).length,
  );
}

/** The chats and tickets since the workspace was created. */
function useConversationValues() {
  const [timezone] = useReportTimezone();
  const { data: organization, isError: hasFailed } = organizationQuery.useQuery();
  const createdAt = organization?.created_at;
  // Stays empty until the creation date is known, then holds a single query from that day to
  // today, in the timezone of the reports.
  const queries: ReportQuery[] = createdAt
    ? [
        {
          distribution: "year",
          timezone,
          filters: { from: startOfDayClamped(createdAt, timezone), to: endOfDayClamped(Date.now(), timezone) },
        },
      ]
    : [];
  const hasPeriod = queries.length > 0;
  const hasChats = usePermission(Permission.MessagingModuleAccess);
  const hasTickets = usePermission(Permission.TicketingModuleAccess);
  // Neither query starts without a period or without its permission. A figure that lacks the
  // permission stays at loading, and its tile is filtered out by the same permission.
  const chats = useTotalChatsQuery(queries, { enabled: hasPeriod && hasChats });
  const tickets = TicketReportsApi.newTickets.useQuery(queries, { enabled: hasPeriod && hasTickets });
  // When the organization fails, both queries stay disabled and would look as if they loaded
  // forever, so its error is merged into theirs. Only the first result is read, since at most one
  // query is sent. Chats come as a total, while tickets are added up over the records: 4 and 6 new
  // ones make 10.
  return {
    chats: toTileValue({ ...chats, isError: hasFailed || chats.isError }, ([result]) => result?.total ?? 0),
    tickets: toTileValue({ ...tickets, isError: hasFailed || tickets.isError }, ([result]) =>
      sumBy(Object.values(result?.records ?? {}), ({ newTickets }) => newTickets),
    ),
  };
}

/** What has come along from the legacy products. */
export function useWorkspaceSummary() {
  return {
    ...useConversationValues(),
    channels: useChannelsValue(),
    teammates: useTeammatesValue(),
    aiAgents: toTileValue(aiAgentsQuery.useQuery(), countEntries),
  };
}
