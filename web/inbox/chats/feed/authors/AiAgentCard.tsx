/*
 * Renders the profile card of an AI agent, in one variant for a real agent and one for the example
 * agent in sample data. Both pass their numbers to a shared block of rows for resolution rate,
 * knowledge sources and skills. The real card reads its figures from the agent record and from
 * hooks, and links each row to its page. The sample card uses fixed figures without links and
 * offers a setup button instead.
 */
import type { ReactNode } from "react";
import { useNavigate } from "react-router";
import { Avatar } from "@/design-system/avatar/Avatar";
import { Icon } from "@/design-system/icon/Icon";
import { Pill } from "@/design-system/pill/Pill";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { LabelInfoTooltip } from "@/design-system/tooltip/LabelInfoTooltip";
import { formatPercentage } from "@/foundation/format/format-percentage";
import { AppPaths } from "@/foundation/paths/location-paths";
import { Book } from "@/icons/lib/Book";
import { Gauge } from "@/icons/lib/Gauge";
import { Tools } from "@/icons/lib/Tools";
import { Warning } from "@/icons/lib/Warning";
import { AiAgentAvatar } from "@/people/AiAgentAvatar";
import {
  ProfileCard,
  ProfileCardButton,
  ProfileCardFooter,
  ProfileCardHeader,
  ProfileCardRow,
  ProfileCardRowLink,
} from "@/people/profile-card/ProfileCardKit";
import { getAiAgentOverviewPath, getAiAgentSkillsPath } from "@/services/ai-agents/agents/ai-agent-links";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { useEnabledSkillsCount } from "@/services/ai-agents/agents/use-enabled-skills-count";
import type { AiAgent } from "@/services/ai-agents/ai-agents.types";
import { track } from "@/services/analytics/analytics.instance";
import { getKnowledgeRootPath } from "@/services/knowledge/knowledge-paths";
import { useAiAgentResolutionRate } from "@/services/reports/use-ai-agent-resolution-rate";

/**
 * Two IDs are in play: reports know the agent by its platform bot ID, while skills, knowledge and
 * the overview page use the agent's own ID. Swapping them would query or link to the wrong thing.
 */
export function AiAgentCard({ agent }: { agent: AiAgent }) {
  const { name, enabled } = agent;
  // May be undefined, in which case the row falls back to "N/A".
  const { resolutionRate } = useAiAgentResolutionRate(agent.platform_bot_id);
  const skillCount = useEnabledSkillsCount(agent.id);
  const navigate = useNavigate();
  // Shared by the knowledge row's link and the footer button, so both lead to the same page.
  const knowledgePath = getKnowledgeRootPath(agent.id);
  return (
    <ProfileCard>
      <ProfileCardHeader
        avatar={<AiAgentAvatar agent={agent} size="lg" />}
        name={name}
        status={enabled ? "Accepting chats" : "Not accepting chats"}
      />
      <Figures
        rate={resolutionRate}
        rateInfo="The share of its chats in the last 7 days that the AI Agent resolved on its own."
        sourceCount={agent.sources.length}
        skillCount={skillCount}
        paths={{
          reports: `${AppPaths.reports.base}/ai-agent?ai_agent=${encodeURIComponent(agent.platform_bot_id)}`,
          knowledge: knowledgePath,
          skills: getAiAgentSkillsPath(agent.id),
        }}
      />
      <ProfileCardFooter>
        <ProfileCardButton onClick={() => navigate(getAiAgentOverviewPath(agent.id))}>Profile</ProfileCardButton>
        <ProfileCardButton onClick={() => navigate(knowledgePath)}>Knowledge</ProfileCardButton>
      </ProfileCardFooter>
    </ProfileCard>
  );
}

/**
 * Serves twice on the sample card, as the tooltip of the pill and as the explanation of the
 * resolution rate, so the made-up figure is marked as such.
 */
const SAMPLE_NOTICE = (
  <>
    This is example AI Agent
    <br />
    with sample data.
  </>
);

/**
 * Takes just a name and an avatar, since the sample agent has no record to read. Without an avatar
 * the picture falls back to text made from the name.
 */
export function SampleAiAgentCard({ name, avatar }: { name?: string; avatar?: string }) {
  const navigate = useNavigate();
  // Those who can't manage AI agents get the card without its footer, as the setup button is all
  // that it holds.
  const canManage = useCanManageAiAgents();
  // The click is tracked before navigating, since leaving the page may unmount this card.
  function openAiAgents() {
    track().setupAiAgentClicked({ placement: "sample_chat_ai_agent_card" });
    // Navigating may return a promise. Nothing here waits for it, and `void` marks that as
    // intended.
    void navigate(getAiAgentPaths().section);
  }
  return (
    <ProfileCard>
      <ProfileCardHeader
        avatar={<Avatar size="lg" type={avatar ? "image" : "text"} src={avatar} text={name} />}
        name={name}
        adornment={<Pill kind="on-hold" size="sm" value="Example AI Agent" infoTooltip={SAMPLE_NOTICE} />}
        status="Chatting"
      />
      <Figures rate={0.97} rateInfo={SAMPLE_NOTICE} sourceCount={1} skillCount={4} />
      {canManage && (
        <ProfileCardFooter>
          <ProfileCardButton onClick={openAiAgents}>Set up your AI Agent</ProfileCardButton>
        </ProfileCardFooter>
      )}
    </ProfileCard>
  );
}

/**
 * Holds what differs between the real and the sample card, so that the rows themselves are written
 * once.
 */
interface FiguresProps {
  /**
   * A fraction, such as 0.97, shown without decimals. Absent when there is no rate to show.
   */
  rate?: number;
  /**
   * Explains the rate in its tooltip. It is a node and not a string because the sample notice
   * contains a line break.
   */
  rateInfo: ReactNode;
  sourceCount: number;
  skillCount: number;
  /** Where each figure comes from. */
  paths?: Record<"reports" | "knowledge" | "skills", string>;
}

/**
 * Without paths, each row is rendered with no link, as on the sample card. A source count of 0
 * adds a warning icon, whose label tells screen readers what the colour tells others.
 */
function Figures({ rate, rateInfo, sourceCount, skillCount, paths }: FiguresProps) {
  return (
    <>
      <ProfileCardRow icon={Gauge} action={paths && <ProfileCardRowLink label="View reports" to={paths.reports} />}>
        Resolution rate {formatPercentage(rate, "N/A", { decimals: 0 })}
        <LabelInfoTooltip content={rateInfo} />
      </ProfileCardRow>
      <ProfileCardRow
        icon={Book}
        action={paths && <ProfileCardRowLink label="View knowledge sources" to={paths.knowledge} />}
      >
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
      <ProfileCardRow icon={Tools} action={paths && <ProfileCardRowLink label="View skills" to={paths.skills} />}>
        Skills active ({skillCount})
      </ProfileCardRow>
    </>
  );
}
