/*
 * Closes the walkthrough with one call to action. CallToAction picks it: the launch guide while
 * that should be shown, otherwise the creation of an agent if an action for it is available,
 * otherwise nothing. The heading and the merging icons stay in every case.
 */
import { useNavigate, useParams } from "react-router";
import { Button } from "@/design-system/button/Button";
import { AiAgentTab } from "@/foundation/paths/ai-agent-tabs";
import { ArrowForward } from "@/icons/lib/ArrowForward";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import { useLaunchGuideVisibility } from "@/services/ai-agents/readiness/launch-guide-visibility";
import { useCreateAiAgentAction } from "../navigation/use-create-ai-agent-action";
import { MergeVisual } from "./MergeVisual";
import styles from "./Walkthrough.module.css";
import { WalkthroughSection } from "./WalkthroughSection";
import { WalkthroughSectionId } from "./walkthrough-navigation";

function CallToAction() {
  const { agentId = "" } = useParams();
  const navigate = useNavigate();
  const { shouldShow } = useLaunchGuideVisibility(agentId);
  // Called before the early return although only the second case uses it, because React needs the
  // same hooks in the same order on each render.
  const createAgent = useCreateAiAgentAction();
  // The guide wins when both are possible, so the two buttons never appear together.
  if (shouldShow) {
    const path = getAiAgentPaths().agent(agentId, AiAgentTab.launchGuide.path);
    return (
      <Button kind="primary" size="lg" icon={ArrowForward} iconPosition="right" onClick={() => navigate(path)}>
        Launch guide
      </Button>
    );
  }
  // Without an action to run there is no button, and the section ends with its text.
  return (
    createAgent && (
      <Button kind="primary" size="lg" onClick={createAgent}>
        Create AI agent
      </Button>
    )
  );
}

/** Ends the page with the next step. */
export function LaunchBlockSection() {
  return (
    <WalkthroughSection
      id={WalkthroughSectionId.Launch}
      title="Put your AI Agent to work"
      description="Your rules, your business knowledge, and the skills to help you achieve your goals."
      eyebrow={<MergeVisual />}
    >
      <div className={styles.launch}>
        <CallToAction />
      </div>
    </WalkthroughSection>
  );
}
