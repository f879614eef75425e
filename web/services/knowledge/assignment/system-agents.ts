/*
 * Caches which internal agents use which source in two views: a list of the source ids in use, and
 * for each source the ids of its agents. The service reports this by agent, so `listAssignments`
 * turns it round, and both queries fetch through it. Changes pass through `cacheAssignment`, which
 * keeps the two views in step. `updateSystemAgentsOfSource` writes the cache only once the service
 * has answered, while the hook writes it before the request and again after the outcome.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { unwrap } from "@/foundation/http/api-client";
import { ApiError } from "@/foundation/http/api-error";
import { createEntityQuery, createListQuery, createMutationHook } from "@/foundation/query/resource";
import { createServiceClient } from "../../auth/create-service-client";
import { KNOWLEDGE_FRESHNESS } from "../knowledge-freshness";

const SYSTEM_AGENTS_API = "system-agents-api";

export class SystemAgentsApiError extends ApiError {
  override name = "SystemAgentsApiError";
}

interface SourceAssignment {
  source_id: string;
  /** Ids of internal agents. */
  agents: string[];
}

/** Which sources the internal agents use. */
const systemAgentsClient = singleton(() => {
  const client = createServiceClient({
    baseURL: getConfig().api.ruxo,
    prefix: "nlp-gateway/v3/system-agents/",
    ErrorClass: SystemAgentsApiError,
  });
  return {
    /** Sources by the id of their agent. */
    listSources: () => client.post<Record<string, { id: string }[]>>("list-sources", { json: {} }),
    updateSources: (json: SourceAssignment) => client.post<SourceAssignment>("update-sources", { json }),
  };
});

/**
 * Turns sources by agent into agents by source: `{ a: [s1], b: [s1, s2] }` becomes s1 with `[a,
 * b]` and s2 with `[b]`. A source that no agent has doesn't appear at all.
 */
async function listAssignments(): Promise<SourceAssignment[]> {
  const agentsBySource = new Map<string, string[]>();
  for (const [agentId, sources] of Object.entries(await unwrap(systemAgentsClient().listSources())))
    for (const { id } of sources) agentsBySource.set(id, [...(agentsBySource.get(id) ?? []), agentId]);
  return [...agentsBySource].map(([source_id, agents]) => ({ source_id, agents }));
}

export const getSystemAgentsOfSourceKey = (sourceId: string | null) => [SYSTEM_AGENTS_API, "get-source", sourceId];

/** The ids of the internal agents that use a source. */
export const systemAgentsOfSourceQuery = createEntityQuery<string[]>({
  getKey: getSystemAgentsOfSourceKey,
  // Fetches the assignments of all sources to find one. A source that is absent has no internal
  // agents, so the result is an empty list, not an error.
  fetch: async (sourceId) => (await listAssignments()).find(({ source_id }) => source_id === sourceId)?.agents ?? [],
  freshness: "listed",
});

/** The ids of all sources that an internal agent uses. */
export const systemAgentSourcesQuery = createListQuery({
  key: [SYSTEM_AGENTS_API, "sources-list"],
  fetch: listAssignments,
  getId: ({ source_id }) => source_id,
  setEntity: (sourceId, { agents }) => systemAgentsOfSourceQuery.set(sourceId, agents),
  freshness: KNOWLEDGE_FRESHNESS,
});

function cacheAssignment({ source_id, agents }: SourceAssignment): void {
  systemAgentsOfSourceQuery.update(source_id, () => agents);
  // The list holds only sources in use, so a source whose last agent was taken away has to leave
  // it.
  if (agents.length > 0) void systemAgentSourcesQuery.addId(source_id);
  else systemAgentSourcesQuery.removeId(source_id);
}

/** Replaces the internal agents that use a source. */
export async function updateSystemAgentsOfSource(data: SourceAssignment): Promise<void> {
  cacheAssignment(await unwrap(systemAgentsClient().updateSources(data)));
}

/** Replaces the internal agents that use a source. The change shows at once, and is undone when it fails. */
export const useUpdateSystemAgentSources = createMutationHook({
  async mutationFn({ data }: { data: SourceAssignment }) {
    // Must be read before `cacheAssignment` overwrites the entry, or the rollback would put the
    // new agents back.
    const agentsBefore = systemAgentsOfSourceQuery.read(data.source_id);
    cacheAssignment(data);
    try {
      return await unwrap(systemAgentsClient().updateSources(data));
    } catch (error) {
      cacheAssignment({ ...data, agents: agentsBefore ?? [] });
      // Thrown on after the rollback, so that the mutation still counts as failed.
      throw error;
    }
  },
  onSuccess(assignment) {
    systemAgentsOfSourceQuery.set(assignment.source_id, assignment.agents);
    cacheAssignment(assignment);
  },
});
