import { useParams } from "react-router";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import { systemAgentSourcesQuery } from "@/services/knowledge/assignment/system-agents";
import { useSourceAssignment } from "@/services/knowledge/assignment/use-source-assignment";

const list = new Intl.ListFormat("en", { type: "conjunction" });

/** The names of those who know a source, besides the one whose page this is: an AI agent, or else the Copilot. */
function useOtherAgentNames(sourceId: string): string[] {
  const { agentId } = useParams();
  const { currentPublicAgentsAssignedIds } = useSourceAssignment({ sourceId });
  const { data: copilotSourceIds } = systemAgentSourcesQuery.useQuery();
  const names = [...currentPublicAgentsAssignedIds].flatMap((id) =>
    id === agentId ? [] : (aiAgentQuery.read(id)?.name ?? []),
  );
  return agentId && copilotSourceIds?.includes(sourceId) ? [...names, "Copilot"] : names;
}

/** Tells who else loses a source that is to be deleted. */
export function OtherAgentsLine({ sourceId }: { sourceId: string }) {
  const otherAgents = useOtherAgentNames(sourceId);
  if (otherAgents.length === 0) return null;
  return (
    <>
      <br />
      {`${list.format(otherAgents)} will forget it, too.`}
    </>
  );
}
