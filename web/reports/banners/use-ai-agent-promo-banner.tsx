import type { BannerDefinition } from "@/design-system/banner/banner.types";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { useEnabledAiAgents } from "@/services/ai-agents/agents/use-enabled-ai-agents";
import { AiAgentPromoBanner } from "./AiAgentPromoBanner";
import { useBannerInteractions } from "./use-banner-interactions";

/** One id for all reports, so that the user dismisses the promotion once. */
export const MISSED_CHATS_PROMO_ID = "missed-chats-ai-agent-promo";

interface PromoOptions {
  id: string;
  /** A report gives either the number of missed chats or whether it has anything to show. */
  missedChats?: number;
  hasData?: boolean;
}

/** Suggests an AI agent to those who may enable one, while there is none. */
export function useAiAgentPromoBanner({
  id,
  missedChats = 0,
  hasData = missedChats > 0,
}: PromoOptions): BannerDefinition {
  const { dismissed, remindLaterActive } = useBannerInteractions(id);
  const canManage = useCanManageAiAgents();
  const hasNoAgent = useEnabledAiAgents()?.length === 0;
  return {
    id,
    slot: "content-top",
    allowDynamicHide: true,
    condition: () => canManage && hasData && hasNoAgent && !dismissed && !remindLaterActive,
    render: () => <AiAgentPromoBanner {...{ id, missedChats }} />,
  };
}
