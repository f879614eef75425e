/*
 * Defines a dismissible banner that leads to the settings of the AI agents. The hook returns a
 * definition with a condition and a render function, and the component is created only when render
 * is called. Both sides use the same ID, under which the component records the dismissal and the
 * hook reads it.
 */
import { useNavigate } from "react-router";
import type { BannerDefinition } from "@/design-system/banner/banner.types";
import { PromoBanner } from "@/design-system/banner/PromoBanner";
import { GridColumn } from "@/design-system/grid/GridColumn";
import { Heading } from "@/design-system/heading/Heading";
import { ChatIllustration } from "@/design-system/illustration/ChatIllustration";
import { Text } from "@/design-system/text/Text";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { useEnabledAiAgents } from "@/services/ai-agents/agents/use-enabled-ai-agents";
import styles from "../banners/AiAgentPromoBanner.module.css";
import { trackBannerAction, useTrackBannerDisplayed } from "../banners/banner-tracking";
import { useBannerInteractions } from "../banners/use-banner-interactions";

/**
 * ID stands for the banner and its dismissal, NAME for its tracking events, so a new ID would lose
 * earlier dismissals.
 */
const ID = "configure-ai-agent-promo";
const NAME = "configure_ai_agent_promo";

function ConfigureAiAgentPromoBanner() {
  const navigate = useNavigate();
  const { dismissBanner } = useBannerInteractions(ID);
  // The flag can be a plain true, because the component is mounted only when the banner is
  // rendered.
  useTrackBannerDisplayed(NAME, true);

  function customize() {
    trackBannerAction(NAME, "customize_ai_agent");
    void navigate(getAiAgentPaths().section);
  }
  // Closing is tracked as well as stored; without dismissBanner, the condition would stay true.
  function dismiss() {
    trackBannerAction(NAME, "dismiss");
    dismissBanner(ID);
  }
  return (
    <GridColumn sm={12}>
      <PromoBanner
        primaryButton={{ label: "Customize your AI Agent", size: "md", handleClick: customize }}
        additionalContent={<ChatIllustration />}
        additionalContentClassName={styles.illustration}
        onClose={dismiss}
      >
        <Heading as="h2" size="xs">
          Configure your AI Agent
        </Heading>
        <Text as="div">
          Define how it speaks, choose the length of its answers, add knowledge from files or websites, and pick the
          skills you want it to use.
        </Text>
      </PromoBanner>
    </GridColumn>
  );
}

/** Leads from the figures of the AI agents to what shapes them. */
export function useConfigureAiAgentPromoBanner(): BannerDefinition {
  const { dismissed } = useBannerInteractions(ID);
  const canManage = useCanManageAiAgents();
  // A list that isn't there yet counts as no agent, so the banner stays hidden until an enabled
  // agent is known.
  const hasAgent = (useEnabledAiAgents()?.length ?? 0) > 0;
  return {
    id: ID,
    slot: "content-top",
    allowDynamicHide: true,
    // All three have to hold: a user who can't manage agents could do nothing with the button, and
    // without an agent there is nothing to configure.
    condition: () => canManage && hasAgent && !dismissed,
    render: () => <ConfigureAiAgentPromoBanner />,
  };
}
