/*
 * Turns accounts and bots into the ordered rows of the teammates table, with invitation requests
 * in a list of their own. Each entry gets its chat status, must pass the search and the filters,
 * and then joins one of the two lists. Only the table rows are sorted, by a rank that depends on
 * the column and then by name. Nothing is kept between calls, and the sort reorders only the array
 * built within the call, never the input.
 */
import { type SortConfig, SortDirection } from "@/design-system/table/table.types";
import type { AccountRole } from "@/services/accounts/account-roles";
import type { Account } from "@/services/accounts/accounts.types";
import { Product } from "@/services/accounts/products/products";
import { isAccountOwner, isInvitationPending, isSuspended } from "@/services/accounts/products/roles-by-product";
import { RoutingStatus } from "@/services/agent-chat/routing-status/routing-status.types";
import { ROUTING_STATUS_DISPLAY } from "@/services/agent-chat/routing-status/routing-status-display";
import type { BotAgent } from "@/services/configuration/configuration.types";
import { getAgentId, getBotStatus, getDisplayName } from "../roles/teammate-identity";
import { allows, type TeammateFilters, teammateMatchesFilters } from "./filters/teammate-filters";

/**
 * For an account the id is its account id, not the agent id by which statuses are looked up; for a
 * bot both are the same.
 */
interface RowBase {
  id: string;
  name: string;
  status: RoutingStatus;
}
export type AccountRow = RowBase & { kind: "account"; account: Account };
export type BotRow = RowBase & { kind: "bot"; bot: BotAgent };
export type TeammateRow = AccountRow | BotRow;

/** The keys of the columns that can be sorted. */
export const TeammateSortColumn = { Name: "nameCell", TwoFa: "twoFaCell", Status: "statusCell" } as const;

/**
 * Invited and suspended teammates come after the routing statuses only while every sortRank there
 * stays below 3.
 */
const INVITED_RANK = 3;
const SUSPENDED_RANK = 4;

/**
 * Suspension is tested first, so an account that is both suspended and invited ranks 4.
 */
function getStatusRank(row: TeammateRow): number {
  if (row.kind === "account" && isSuspended(row.account)) return SUSPENDED_RANK;
  if (row.kind === "account" && isInvitationPending(row.account)) return INVITED_RANK;
  return ROUTING_STATUS_DISPLAY[row.status].sortRank;
}

/**
 * Gives 1 with 2FA and 0 without, so an ascending sort lists those without it first. Bots and
 * accounts with an unset value count as 0.
 */
const getTwoFaRank = (row: TeammateRow) => Number(row.kind === "account" && row.account.properties.mfa === true);

/**
 * The name column has no entry because it is compared as text. A key that is missing here falls
 * back to the default order.
 */
const COLUMN_RANKS: Record<string, (row: TeammateRow) => number> = {
  [TeammateSortColumn.Status]: getStatusRank,
  [TeammateSortColumn.TwoFa]: getTwoFaRank,
};

/**
 * Ignores case and accents, and compares digits as numbers: "Bot 2" comes before "Bot 10".
 */
const { compare: compareTexts } = new Intl.Collator(undefined, { sensitivity: "base", numeric: true });
const compareNames = (a: TeammateRow, b: TeammateRow) => compareTexts(a.name, b.name);

function sortRows(rows: TeammateRow[], { key, direction }: SortConfig, viewerId: string): TeammateRow[] {
  // The order without a sorted column: the viewer, then owners, then other accounts, then bots.
  function getDefaultRank(row: TeammateRow): number {
    if (row.id === viewerId) return 0;
    if (row.kind === "bot") return 3;
    return isAccountOwner(row.account) ? 1 : 2;
  }
  const sign = direction === SortDirection.Descending ? -1 : 1;
  // A direction of none cancels the column, even if a key is still set.
  const column = direction === SortDirection.None ? null : key;
  if (column === TeammateSortColumn.Name) return rows.sort((a, b) => sign * compareNames(a, b));
  const getRank = (column && COLUMN_RANKS[column]) || getDefaultRank;
  // The sign applies to the rank alone. Equal ranks give 0, or -0 when descending; both are falsy,
  // so the names decide in ascending order.
  return rows.sort((a, b) => sign * (getRank(a) - getRank(b)) || compareNames(a, b));
}

/** Bots only chat, and have neither a role nor an account. */
const botMatchesFilters = (status: RoutingStatus, filters: TeammateFilters) =>
  allows(filters.products, Product.Quintaro) &&
  allows(filters.chattingStatus, status) &&
  [filters.roles, filters.twoFa, filters.accountStatus].every((values) => values.length === 0);

export interface TeammateRowsInput {
  accounts: readonly Account[];
  bots: readonly BotAgent[];
  /** By account: the role in chats of those who await approval. */
  requestedRoles: ReadonlyMap<string, AccountRole>;
  getStatus: (agentId: string) => RoutingStatus | undefined;
  viewerId: string;
  filters: TeammateFilters;
  searchQuery: string;
  sort: SortConfig;
}

/** The rows of the table in their order, and apart from them the invitation requests. */
export function buildTeammateRows({
  accounts,
  bots,
  requestedRoles,
  getStatus,
  viewerId,
  filters,
  searchQuery,
  sort,
}: TeammateRowsInput) {
  // An empty search finds everyone, since every string includes the empty one.
  const query = searchQuery.toLowerCase();
  const isFound = (...texts: string[]) => texts.some((text) => text.toLowerCase().includes(query));
  const rows: TeammateRow[] = [];
  const requests: AccountRow[] = [];
  for (const account of accounts) {
    const id = account.account_id;
    const status = getStatus(getAgentId(account)) ?? RoutingStatus.Offline;
    const requestedRole = requestedRoles.get(id);
    if (!isFound(account.name, account.email)) continue;
    if (!teammateMatchesFilters(account, filters, { status, requestedRole })) continue;
    // A requested role is what makes an account a request. Requests obey the search and filters
    // too, but keep the order of the accounts.
    (requestedRole ? requests : rows).push({
      kind: "account",
      id,
      name: getDisplayName(account),
      status,
      account,
    });
  }
  for (const bot of bots) {
    const { id, name } = bot;
    // The status is converted before filtering, so the filter judges the same value that the row
    // shows.
    const status = getBotStatus(getStatus(id));
    if (isFound(name) && botMatchesFilters(status, filters)) rows.push({ kind: "bot", id, name, status, bot });
  }
  return { rows: sortRows(rows, sort, viewerId), requests };
}
