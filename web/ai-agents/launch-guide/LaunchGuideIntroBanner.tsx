/*
 * Shows a closable banner with a link to the agent's explore tab. Whether it was closed is held in
 * a shared store rather than in the component, so it stays closed when the guide is remounted for
 * another agent.
 */
import { useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { passFocusOn } from "@/design-system/focus/focus-return";
import { Heading } from "@/design-system/heading/Heading";
import { ChatIllustration } from "@/design-system/illustration/ChatIllustration";
import { Text } from "@/design-system/text/Text";
import { AiAgentTab } from "@/foundation/paths/ai-agent-tabs";
import { Close } from "@/icons/lib/Close";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import styles from "./LaunchGuide.module.css";
import { useLaunchGuideBannerStore } from "./launch-guide-banner-store";

/** Introduces AI agents, until it is closed for this session. */
export function LaunchGuideIntroBanner({ agentId }: { agentId: string }) {
  const { isAiAgentsBannerDismissed, dismissAiAgentsBanner } = useLaunchGuideBannerStore();
  const navigate = useNavigate();
  // This return has to stay below the hooks, which React needs to run in the same order on each
  // render. The Close button vanishes with the banner on its own press, which is why its handler
  // goes through passFocusOn.
  if (isAiAgentsBannerDismissed) return null;
  return (
    <aside className={styles.banner}>
      <div className={styles.banner__picture}>
        <ChatIllustration />
      </div>
      <div className={styles.banner__texts}>
        <Heading as="h2" size="xs">
          Team up with your AI Agent
        </Heading>
        <Text as="p" size="sm">
          See it handle real conversations, from support to sales, and learn how to set it up and stay in control.
        </Text>
        <Button size="sm" onClick={() => navigate(getAiAgentPaths().agent(agentId, AiAgentTab.explore.path))}>
          See how it works
        </Button>
      </div>
      <Button kind="plain" size="sm" icon={Close} aria-label="Close" onClick={passFocusOn(dismissAiAgentsBanner)} />
    </aside>
  );
}
