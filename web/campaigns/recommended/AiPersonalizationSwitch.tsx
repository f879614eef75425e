/*
 * Shows the labelled switch that turns AI personalization on or off for a recommended campaign.
 * The state and the change handler both come from the `ai` object, so nothing is stored here. The
 * note beside the label also says that an agent is needed when the team has no enabled one.
 */
import { useId } from "react";
import { Flex } from "@/design-system/flex/Flex";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { Switch } from "@/design-system/switch/Switch";
import { Text } from "@/design-system/text/Text";
import { InfoNote } from "@/design-system/tooltip/InfoNote";
import { RecommendedActionStrings } from "./recommended-action-strings";
import type { AiPersonalization } from "./use-ai-personalization";

const strings = RecommendedActionStrings.aiToggle;

/** It can always be switched off, but on only for a team with an enabled AI agent. */
export function AiPersonalizationSwitch({ ai, disabled = false }: { ai: AiPersonalization; disabled?: boolean }) {
  const id = useId();
  // While the agent is loading, a placeholder stands in, so the switch doesn't appear disabled
  // before the answer is known.
  if (ai.isAiAgentLoading) return <SkeletonText width={240} height={21} animated />;
  return (
    <Flex gap="var(--spacing-2)">
      <Switch
        id={id}
        size="compact"
        on={ai.isAiCampaign}
        disabled={disabled || (!ai.isAiCampaign && !ai.hasEnabledAiAgent)}
        onChange={ai.setAiCampaignChecked}
      />
      <Text as="label" htmlFor={id}>
        {strings.label}
      </Text>
      <InfoNote text={ai.hasEnabledAiAgent ? strings.tooltip : `${strings.tooltip} ${strings.needsAgent}`} />
    </Flex>
  );
}
