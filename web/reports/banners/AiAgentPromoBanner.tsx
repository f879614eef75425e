/*
 * Promotes AI agents above a report, with a heading that cites the missed chats when there are
 * some. Showing it marks the banner as viewed and sends a display event. Each of its three buttons
 * sends its own event; dismissing and postponing also write to the shared banner store, through
 * which `useAiAgentPromoBanner` stops showing it.
 */
import { snakeCase } from "es-toolkit";
import { useNavigate } from "react-router";
import { PromoBanner } from "@/design-system/banner/PromoBanner";
import { GridColumn } from "@/design-system/grid/GridColumn";
import { Heading } from "@/design-system/heading/Heading";
import { ChatIllustration } from "@/design-system/illustration/ChatIllustration";
import { Text } from "@/design-system/text/Text";
import { countOf } from "@/foundation/format/numbers";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import styles from "./AiAgentPromoBanner.module.css";
import { trackBannerAction, useTrackBannerDisplayed } from "./banner-tracking";
import { useBannerInteractions } from "./use-banner-interactions";

export function AiAgentPromoBanner({ id, missedChats }: { id: string; missedChats: number }) {
  const { dismissBanner, setBannerRemindLater, markBannerAsViewed } = useBannerInteractions(id);
  // Analytics gets the id in snake case: "missed-chats-ai-agent-promo" becomes
  // "missed_chats_ai_agent_promo". The store keeps the original id, so the two must not be
  // swapped.
  const name = snakeCase(id);
  const navigate = useNavigate();
  useMountEffect(() => markBannerAsViewed(id));
  // Always true, since this component is rendered only while the banner is on screen.
  useTrackBannerDisplayed(name, true);

  function dismiss() {
    dismissBanner(id);
    trackBannerAction(name, "dismiss");
  }
  function openAiAgents() {
    trackBannerAction(name, "hire_ai_agent");
    void navigate(getAiAgentPaths().section);
  }
  function remindLater() {
    // Stored as an ISO day without a time, the form that `useBannerInteractions` compares with
    // today. Postponed on a Monday, the banner may return from the next Monday on.
    setBannerRemindLater(id, Temporal.Now.plainDateISO().add({ weeks: 1 }).toString());
    trackBannerAction(name, "remind_me_later");
  }

  return (
    <GridColumn sm={12}>
      <PromoBanner
        primaryButton={{ label: "Hire AI Agent", handleClick: openAiAgents }}
        secondaryButton={{ label: "Remind me later", kind: "secondary", handleClick: remindLater }}
        additionalContent={<ChatIllustration />}
        additionalContentClassName={styles.illustration}
        onClose={dismiss}
      >
        <Heading as="h2" size="xs">
          {missedChats > 0
            ? `${countOf(missedChats, "customer")} left without a reply`
            : "Be there when your team can't"}
        </Heading>
        <Text as="div">An AI Agent replies within seconds, day and night, and hands over whatever needs a person.</Text>
      </PromoBanner>
    </GridColumn>
  );
}
