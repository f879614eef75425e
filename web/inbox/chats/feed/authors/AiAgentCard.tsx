import type { ReactNode } from "react";
import { Avatar } from "@/design-system/avatar/Avatar";
import { Icon } from "@/design-system/icon/Icon";
import { Pill } from "@/design-system/pill/Pill";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { LabelInfoTooltip } from "@/design-system/tooltip/LabelInfoTooltip";
import { formatPercentage } from "@/foundation/format/format-percentage";
import { Book } from "@/icons/lib/Book";
import { Gauge } from "@/icons/lib/Gauge";
import { Tools } from "@/icons/lib/Tools";
import { Warning } from "@/icons/lib/Warning";
import { ProfileCard, ProfileCardHeader, ProfileCardRow } from "@/people/profile-card/ProfileCardKit";
import type { AiAgent } from "@/services/ai-agents/ai-agents.types";
import { useEnabledSkillsCount } from "@/services/ai-agents/use-enabled-skills-count";
import { useAiAgentResolutionRate } from "@/services/reports/use-ai-agent-resolution-rate";

export function AiAgentCard({ agent }: { agent: AiAgent }) {
  const { name, avatar, enabled } = agent;
  const { resolutionRate } = useAiAgentResolutionRate(agent.platform_bot_id);
  const skillCount = useEnabledSkillsCount(agent.id);
  return (
    <ProfileCard>
      <ProfileCardHeader
        avatar={
          <Avatar
            size="lg"
            type={avatar ? "image" : "text"}
            src={avatar ?? undefined}
            text={name}
            status={enabled ? "available" : "unavailable"}
          />
        }
        name={name}
        status={enabled ? "Accepting chats" : "Not accepting chats"}
      />
      <Figures
        rate={resolutionRate}
        rateInfo="The share of its chats in the last 7 days that the AI Agent resolved on its own."
        sourceCount={agent.sources.length}
        skillCount={skillCount}
      />
    </ProfileCard>
  );
}

const SAMPLE_NOTICE = (
  <>
    This is example AI Agent
    <br />
    with sample data.
  </>
);

export function SampleAiAgentCard({ name, avatar }: { name?: string; avatar?: string }) {
  return (
    <ProfileCard>
      <ProfileCardHeader
        avatar={<Avatar size="lg" type={avatar ? "image" : "text"} src={avatar} text={name} />}
        name={name}
        adornment={<Pill kind="on-hold" size="sm" value="Example AI Agent" infoTooltip={SAMPLE_NOTICE} />}
        status="Chatting"
      />
      <Figures rate={0.97} rateInfo={SAMPLE_NOTICE} sourceCount={1} skillCount={4} />
    </ProfileCard>
  );
}

interface FiguresProps {
  rate?: number;
  rateInfo: ReactNode;
  sourceCount: number;
  skillCount: number;
}

function Figures({ rate, rateInfo, sourceCount, skillCount }: FiguresProps) {
  return (
    <>
      <ProfileCardRow icon={Gauge}>
        Resolution rate {formatPercentage(rate, "N/A", { decimals: 0 })}
        <LabelInfoTooltip content={rateInfo} />
      </ProfileCardRow>
      <ProfileCardRow icon={Book}>
        Knowledge sources ({sourceCount})
        {sourceCount === 0 && (
          <Icon
            source={Warning}
            size="small"
            color={DesignToken.ContentBasicWarning}
            aria-label="No knowledge sources"
          />
        )}
      </ProfileCardRow>
      <ProfileCardRow icon={Tools}>Skills active ({skillCount})</ProfileCardRow>
    </>
  );
}
