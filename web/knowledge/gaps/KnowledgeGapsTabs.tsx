/*
 * Switches between the three lists of knowledge gaps by navigating. The active tab comes in as a
 * prop and isn't kept here, so the control follows the route.
 */
import { useNavigate, useParams } from "react-router";
import { SegmentedControl } from "@/design-system/segmented-control/SegmentedControl";
import { getKnowledgeGapsPath, type KnowledgeGapsTab } from "@/services/ai-agents/agents/ai-agent-links";

interface KnowledgeGapsTabsProps {
  activeTab: KnowledgeGapsTab;
  needsAnswerCount?: number;
}

export function KnowledgeGapsTabs({ activeTab, needsAnswerCount }: KnowledgeGapsTabsProps) {
  const { agentId = "" } = useParams();
  const navigate = useNavigate();
  // A count of zero and an unknown count both give the plain label, while 12 gives "Needs answer
  // (12)".
  const tabs: [KnowledgeGapsTab, string][] = [
    ["needs-answer", needsAnswerCount ? `Needs answer (${needsAnswerCount})` : "Needs answer"],
    ["answered", "Answered"],
    ["skipped", "Skipped"],
  ];
  return (
    <SegmentedControl
      aria-label="Knowledge gaps"
      currentId={activeTab}
      buttons={tabs.map(([id, label]) => ({ id, label, "data-testid": `missing-answers-tab-${id}` }))}
      onButtonClick={(id) => {
        // A click on the active tab adds no history entry. The cast holds because the ids come
        // from the typed list above.
        if (id !== activeTab) void navigate(getKnowledgeGapsPath(agentId, id as KnowledgeGapsTab));
      }}
    />
  );
}
