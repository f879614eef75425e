import { compact } from "es-toolkit";
import { useMemo } from "react";
import { useCachedEntities } from "@/foundation/query/hooks";
import { AccountRole } from "../../accounts/account-roles";
import { accountQuery } from "../../accounts/accounts.get";
import type { Account } from "../../accounts/accounts.types";
import { Product } from "../../accounts/products/products";
import { getRolesByProduct } from "../../accounts/products/roles-by-product";
import type { ChattingTeam } from "../configuration.types";
import { groupsKeys } from "./groups.keys";
import { groupsQuery, readAllGroups } from "./groups.list";

type Viewer = Pick<Account, "email" | "roles" | "properties">;

const isOtherThanAgent = (account: Viewer): boolean =>
  getRolesByProduct(account)[Product.Quintaro]?.role !== AccountRole.Agent;

/** Agents see only the teams that they are in; all other roles see every team. */
export function filterVisibleGroups(groups: ChattingTeam[], account: Viewer): ChattingTeam[] {
  if (isOtherThanAgent(account)) return groups;
  return groups.filter((group) => group.agent_priorities?.[account.email.toLowerCase()]);
}

export async function fetchVisibleGroups(): Promise<ChattingTeam[]> {
  const [account] = await Promise.all([accountQuery.ensure(), groupsQuery.ensure()]);
  return filterVisibleGroups(compact(readAllGroups()), account);
}

/** The chatting teams that the viewer may see; undefined until they have loaded. Throws a failed request's error. */
export function useListGroups({ enabled = true } = {}): ChattingTeam[] | undefined {
  const { data: ids, error: listError } = groupsQuery.useQuery({ enabled });
  const { data: account, error: accountError } = accountQuery.useQuery();
  const groups = useCachedEntities<ChattingTeam>(ids, groupsKeys.get);
  const visible = useMemo(() => ids && account && filterVisibleGroups(groups, account), [ids, groups, account]);
  const error = listError ?? accountError;
  if (enabled && error && !visible) throw error;
  return visible;
}
