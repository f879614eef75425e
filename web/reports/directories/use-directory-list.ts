import { useEffect } from "react";
import { useCachedEntities } from "@/foundation/query/hooks";
import { aiAgentsKeys } from "@/services/ai-agents/agents/agents.keys";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import type { AiAgent } from "@/services/ai-agents/ai-agents.types";

interface ListRequest {
  data: unknown;
  error: Error | null;
  errorUpdateCount: number;
}

/** Undefined while the list first loads. After a failure it is empty, so that whatever waits for it shows ids. */
export function useDirectoryList<Entry>(subject: string, request: ListRequest, entries: Entry[]): Entry[] | undefined {
  const { data, error, errorUpdateCount } = request;
  useEffect(() => {
    if (error) console.warn(`Failed to list the ${subject} of a report`, error);
  }, [subject, error]);
  // A retry makes the query pending again, which must not unmount whatever caused the retry by mounting.
  return data !== undefined || errorUpdateCount > 0 ? entries : undefined;
}

export function useReportAiAgents(): AiAgent[] | undefined {
  const query = aiAgentsQuery.useQuery();
  return useDirectoryList("AI agents", query, useCachedEntities<AiAgent>(query.data, aiAgentsKeys.getAgent));
}

/** The filter that leads to the chats of any AI agent. */
export function useAllAiAgentsFilter(): { value: string[] } | undefined {
  const agents = useReportAiAgents();
  return agents && { value: agents.map(({ platform_bot_id }) => platform_bot_id) };
}
