/*
 * Recommends the AI agent on Shopify-only campaigns that don't use it yet. The tag carries a
 * tooltip, in which users who may manage agents also find a button to the settings.
 */
import { useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { Tag } from "@/design-system/tag/Tag";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { Sparkles } from "@/icons/lib/Sparkles";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import type { Campaign } from "../model/campaign.types";

export function AiAgentSkillsBadge({ campaign }: { campaign: Campaign }) {
  const navigate = useNavigate();
  const canManage = useCanManageAiAgents();
  if (!campaign.isShopifyOnly || campaign.isAiCampaign) return null;
  return (
    <Tooltip
      kind="invert"
      placement="bottom-start"
      portal
      triggerRenderer={
        <Tag kind="purple" tabIndex={0} leftNode={<Icon source={Sparkles} size="small" />}>
          Works best with AI Agent
        </Tag>
      }
    >
      <div>This campaign performs best with the</div>
      <div>AI Agent and discount skill turned on.</div>
      {canManage && (
        <Button
          size="xs"
          onClick={(event) => {
            // React events bubble along the component tree, even out of a portal. Without this, a
            // click here would also trigger the click handler of an element around the badge, such
            // as a clickable card.
            event.stopPropagation();
            void navigate(getAiAgentPaths().section);
          }}
        >
          Check settings
        </Button>
      )}
    </Tooltip>
  );
}
