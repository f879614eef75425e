/*
 * Keeps agents' routing statuses in the query cache. The list query holds only ids, while the
 * statuses live in entries of their own, so a change to one agent leaves the list alone. Reading
 * one agent loads the whole list first and then takes the entry from it. Lookups use the
 * lower-case id, so writers must go through cacheRoutingStatus.
 */
import { identity } from "es-toolkit";
import { useMemo } from "react";
import { unwrap } from "@/foundation/http/api-client";
import { useMappedEntities } from "@/foundation/query/hooks";
import { createEntityQuery, createListQuery, createMutationHook } from "@/foundation/query/resource";
import { discardQuery } from "@/foundation/query/single-query";
import { accountQuery } from "../../accounts/accounts.get";
import { AgentChatApiError } from "../agent-chat-api.error";
import { routingStatusClient } from "./routing-status.instance";
import { routingStatusKeys } from "./routing-status.keys";
import type { AgentRoutingStatus, RoutingStatus } from "./routing-status.types";

/**
 * A shared array keeps the default the same on each render, so the work that depends on the ids
 * isn't repeated.
 */
const NO_IDS: string[] = [];

const entry = createEntityQuery<AgentRoutingStatus>({
  getKey: routingStatusKeys.getRoutingStatus,
  async fetch(agentId): Promise<AgentRoutingStatus> {
    // Loading the list writes the entries through setEntity, so the read below must come after it.
    // An agent that the list lacks ends in the error.
    await routingStatusesQuery.ensure();
    const status = getRoutingStatus(agentId);
    if (!status) throw new AgentChatApiError(`Routing status not found for agent: ${agentId}`);
    return status;
  },
  freshness: "pushed",
});

/** Statuses are looked up by lower-case agent id, whatever case the service sent. */
export function cacheRoutingStatus(status: AgentRoutingStatus): void {
  entry.set(status.agent_id, status);
  entry.set(status.agent_id.toLowerCase(), status);
}

export const routingStatusesQuery = createListQuery({
  key: routingStatusKeys.listRoutingStatuses,
  fetch: () => unwrap(routingStatusClient().list()),
  getId: (status) => status.agent_id,
  setEntity: (_, status) => cacheRoutingStatus(status),
  freshness: "pushed",
});

/** Caches a changed status, which may be the first one of an agent who has just been added. */
export async function addRoutingStatus(status: AgentRoutingStatus): Promise<void> {
  cacheRoutingStatus(status);
  const agentId = status.agent_id.toLowerCase();
  // Undefined while the list isn't loaded, and then nothing is added, as loading will bring the
  // id. An empty list gives true. Comparing in lower case avoids listing an agent twice.
  const isNew = routingStatusesQuery.read()?.every((id) => id.toLowerCase() !== agentId);
  if (isNew) await routingStatusesQuery.addId(status.agent_id);
}

/** The status of somebody without access to chats isn't known. */
export function forgetRoutingStatus(agentId: string): void {
  const isAgents = (id: string) => id.toLowerCase() === agentId.toLowerCase();
  // Covers the lower-case entry and each spelling in the list, matching the two entries that
  // caching writes. The filtered copy isn't affected by the removals in the loop.
  for (const id of [agentId.toLowerCase(), ...(routingStatusesQuery.read()?.filter(isAgents) ?? [])]) {
    routingStatusesQuery.removeId(id);
    discardQuery(entry.getKey(id));
  }
}

export function getRoutingStatus(agentId: string): AgentRoutingStatus | undefined {
  return entry.read(agentId.toLowerCase());
}

/** One agent's status, taken from the list of all statuses. */
export const routingStatusQuery = {
  useQuery: (agentId: string, options?: Parameters<typeof entry.useQuery>[1]) =>
    entry.useQuery(agentId.toLowerCase(), options),
  useSuspenseQuery: (agentId: string) => entry.useSuspenseQuery(agentId.toLowerCase()),
  ensure: (agentId: string) => entry.ensure(agentId.toLowerCase()),
};

/** The statuses that are known, in the order of the service's list. */
export function useRoutingStatuses({ enabled = true } = {}): AgentRoutingStatus[] {
  const { data: ids = NO_IDS } = routingStatusesQuery.useQuery({ enabled });
  const statuses = useMappedEntities<AgentRoutingStatus, AgentRoutingStatus | undefined>(
    ids,
    routingStatusKeys.getRoutingStatus,
    identity,
  );
  // Listed ids whose entry isn't cached come back as undefined and are left out.
  return useMemo(() => statuses.filter((status) => status !== undefined), [statuses]);
}

export const useSetRoutingStatus = createMutationHook({
  scope: "routing-status",
  mutationFn: ({ data }: { data: { agent_id?: string; status: RoutingStatus } }) =>
    unwrap(routingStatusClient().set(data)),
  async onSuccess(_, { data: { agent_id, status } }) {
    // Without an agent_id the status is the caller's own, and their account's e-mail address
    // serves as the agent id.
    cacheRoutingStatus({ agent_id: agent_id ?? (await accountQuery.ensure()).email, status });
  },
});
