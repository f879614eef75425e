import { Badge } from "@/design-system/badge/Badge";
import { Pill } from "@/design-system/pill/Pill";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { useCachedEntities } from "@/foundation/query/hooks";
import { AiAgent as AiAgentIcon } from "@/icons/lib/AiAgent";
import { aiAgentsKeys } from "@/services/ai-agents/agents/agents.keys";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import type { AiAgent } from "@/services/ai-agents/ai-agents.types";
import { type AiAgentMenuEntry, getAiAgentMenuEntry } from "./ai-agent-menu-entry";
import { CreateMenuSubItem } from "./CreateMenuSubItem";

const HINTS = {
  off: "Your AI Agent is off. Turn it on to have it answer chats.",
  "no-knowledge": "Your AI Agent has nothing to answer from. Add a knowledge source.",
};

function ProblemMark({ problem }: Required<Pick<AiAgentMenuEntry, "problem">>) {
  const hint = HINTS[problem];
  const mark =
    problem === "off" ? (
      <Pill size="sm" value="OFF" />
    ) : (
      <Badge variant="alert" size="sm" role="img" aria-label={hint} />
    );
  return (
    <Tooltip kind="invert" placement="top" portal triggerRenderer={mark}>
      {hint}
    </Tooltip>
  );
}

/** Reads the agents when the menu opens. */
export function AiAgentMenuItem() {
  const agents = useCachedEntities<AiAgent>(aiAgentsQuery.useQuery().data, aiAgentsKeys.getAgent);
  const { label, problem } = getAiAgentMenuEntry(agents);
  return (
    <CreateMenuSubItem
      icon={AiAgentIcon}
      header={label}
      description="Answer customers at any hour"
      rightNode={problem && <ProblemMark problem={problem} />}
    />
  );
}
