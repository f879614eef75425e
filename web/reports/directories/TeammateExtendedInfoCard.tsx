/*
 * Shows the card for one id by searching the directory's teammates, then the AI agents, then the
 * other bots. The order decides which card wins if an id is in several lists.
 */
import { DisplayTeammate } from "@/design-system/avatar/DisplayTeammate";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { getAiAgentAvatarUrl } from "@/services/ai-agents/agents/ai-agent-avatar";
import { useReportDirectory } from "./report-directory";
import { useReportAiAgents } from "./use-directory-list";

interface TeammateExtendedInfoCardProps {
  teammateId: string;
  /** For an id that no directory lists. */
  fallbackName?: string;
}

/** Whoever is behind an id in a report: a person, an AI agent or another bot. */
export function TeammateExtendedInfoCard({ teammateId, fallbackName = "Unknown" }: TeammateExtendedInfoCardProps) {
  const { teammates, bots } = useReportDirectory();
  const aiAgents = useReportAiAgents();
  const person = teammates?.find(({ id }) => id === teammateId);
  if (person) return <DisplayTeammate name={person.name} email={person.email} avatar={person.avatar} />;
  // Comes after the search for a person, who can be shown before the other lists have loaded. Any
  // other id waits for all three, or it could briefly appear as unknown.
  if (!teammates || !bots || !aiAgents) return <SkeletonText animated width={200} height={50} />;

  const aiAgent = aiAgents.find(({ platform_bot_id }) => platform_bot_id === teammateId);
  if (aiAgent)
    return <DisplayTeammate name={aiAgent.name} email="AI Agent" avatar={getAiAgentAvatarUrl(aiAgent.avatar)} />;
  // An id found nowhere gets the fallback name and no avatar.
  const bot = bots.find(({ id }) => id === teammateId);
  return (
    <DisplayTeammate name={bot?.name ?? fallbackName} email={bot ? "Mirrowe agent" : "Unknown"} avatar={bot?.avatar} />
  );
}
