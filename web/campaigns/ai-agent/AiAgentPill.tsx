/*
 * Renders a purple "AI Agent" tag, with an icon and an explanatory tooltip unless the caller turns
 * them off.
 */
import { Icon } from "@/design-system/icon/Icon";
import { Tag } from "@/design-system/tag/Tag";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { AiAgent } from "@/icons/lib/AiAgent";

const LABEL = "AI Agent";
const TOOLTIP = "Your AI Agent writes this message for each visitor and handles the replies.";

interface AiAgentPillProps {
  className?: string;
  isIconVisible?: boolean;
  isTooltipEnabled?: boolean;
}

export function AiAgentPill({ className, isIconVisible = true, isTooltipEnabled = true }: AiAgentPillProps) {
  // With the tooltip on, the tag is a tab stop and its aria-label includes the explanation, so
  // neither depends on a pointer. With it off, the tag can't be tabbed to and is labelled "AI
  // Agent" alone. The icon also sets the size: "md" with it, "sm" without.
  const pill = (
    <Tag
      role="note"
      kind="purple"
      size={isIconVisible ? "md" : "sm"}
      className={className}
      tabIndex={isTooltipEnabled ? 0 : undefined}
      aria-label={isTooltipEnabled ? `${LABEL}. ${TOOLTIP}` : LABEL}
      leftNode={isIconVisible && <Icon source={AiAgent} size="small" color={DesignToken.ContentBasicPurple} />}
    >
      {LABEL}
    </Tag>
  );
  if (!isTooltipEnabled) return pill;
  return (
    <Tooltip kind="invert" placement="bottom" portal triggerRenderer={pill}>
      {TOOLTIP}
    </Tooltip>
  );
}
