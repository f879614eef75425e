/*
 * Shows the step for training the AI Agent according to the state of its knowledge sources. With
 * an agent, AgentCard reduces the sources to learning, failed or neither, and Card turns that into
 * a title, badge, button and progress. Without one, Card is rendered directly, so the sources are
 * never asked for without an id.
 */
import { useNavigate } from "react-router";
import { Tag } from "@/design-system/tag/Tag";
import { KnowledgeLearningProgress } from "@/knowledge/sources/KnowledgeLearningProgress";
import { useCurrentAiAgentId } from "@/services/ai-agents/agents/use-current-ai-agent-id";
import { useAiAgentSources } from "@/services/knowledge/use-ai-agent-sources";
import { useSuspenseOnboardingConfiguration } from "@/services/onboarding/configuration.get";
import { ChecklistStepCard } from "../steps/ChecklistStepCard";
import { getAgentPathFromChecklist } from "../steps/get-agent-path";
import { StepButton } from "../steps/StepButton";
import { useStepCardState } from "../steps/step-card-state";

const DESCRIPTIONS = {
  sales: "Add your website or files, so that your AI Agent can recommend products and answer shoppers' questions.",
  leads: "Add your website or files, so that your AI Agent can answer visitors and find out who is interested.",
  support: "Add your website or files, so that your AI Agent can solve common questions on its own.",
};

interface CardProps {
  agentId: string | null;
  /**
   * Left out if there is no agent, if no source is learning or has failed, or if one has failed
   * but another is completed.
   */
  training?: "learning" | "failed";
}

function Card({ agentId, training }: CardProps) {
  const { isDone } = useStepCardState();
  // The default applies where the configuration has no intent, so that DESCRIPTIONS always has a
  // key to look up.
  const { intent = "sales" } = useSuspenseOnboardingConfiguration().data;
  const navigate = useNavigate();
  const isLearning = training === "learning";
  // Learning is enough for the Manage button, before the step is done. A done step that learns
  // another source keeps its usual title, but still shows the progress below.
  const isSetUp = isDone || isLearning;
  return (
    <ChecklistStepCard
      title={isLearning && !isDone ? "Training your AI Agent..." : "Train AI Agent with knowledge"}
      description={DESCRIPTIONS[intent]}
      badge={training === "failed" && <Tag kind="error">Couldn’t add source</Tag>}
      action={
        <StepButton
          kind={isSetUp ? "secondary" : "primary"}
          onClick={() => void navigate(getAgentPathFromChecklist(agentId))}
        >
          {isSetUp ? "Manage AI Agent" : "Set up AI Agent"}
        </StepButton>
      }
      footer={agentId && isLearning && <KnowledgeLearningProgress agentId={agentId} />}
    />
  );
}

function AgentCard({ agentId }: { agentId: string }) {
  const sources = useAiAgentSources({ agentId, withRefetch: true });
  const { isAnyUrlSourceFailed, isAnyFileSourceFailed, isAnyArticleSourceFailed } = sources;
  const hasFailed = isAnyUrlSourceFailed || isAnyFileSourceFailed || isAnyArticleSourceFailed;
  // An agent that has learned something is ready, whatever else failed.
  const failure = hasFailed && !sources.hasAtLeastOneCompletedSource ? "failed" : undefined;
  // Learning goes before failure: with one source failed and another still learning, the error
  // badge waits until the learning is over.
  return <Card agentId={agentId} training={sources.isAnySourceLearning ? "learning" : failure} />;
}

export function ConfigureAiAgentStep() {
  const agentId = useCurrentAiAgentId();
  return agentId ? <AgentCard agentId={agentId} /> : <Card agentId={null} />;
}
