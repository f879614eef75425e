/*
 * Shows two tiles, one for the agent's knowledge sources and one for its skills, each with a
 * count, a short text and a button to its page. `SetupTiles` reads the data and chooses the
 * wording, and `Tile` only lays out what it is given and navigates. The permission to manage
 * agents changes the texts, while both buttons stay for everybody.
 */
import type { ReactNode } from "react";
import { useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { Heading } from "@/design-system/heading/Heading";
import { Illustration } from "@/design-system/illustration/Illustration";
import { Bubble, Chip, IconTile, Lines, Panel } from "@/design-system/illustration/shapes";
import { Tag } from "@/design-system/tag/Tag";
import { Text } from "@/design-system/text/Text";
import { Book } from "@/icons/lib/Book";
import { Sparkles } from "@/icons/lib/Sparkles";
import { World } from "@/icons/lib/World";
import { getAiAgentSkillsPath } from "@/services/ai-agents/agents/ai-agent-links";
import { isSourceUsable } from "@/services/ai-agents/agents/ai-agent-sources";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { useEnabledSkillsCount } from "@/services/ai-agents/agents/use-enabled-skills-count";
import { useAiAgentSources } from "@/services/knowledge/use-ai-agent-sources";
import styles from "./AiAgentOverview.module.css";

/**
 * A fixed drawing that takes no props, so it doesn't reflect which sources the agent has.
 */
const KnowledgeIllustration = () => (
  <Illustration height={150} label="Knowledge sources overview">
    <Panel x={46} y={26} width={150} height={98}>
      <IconTile x={12} y={12} icon={World} />
      <Lines x={50} y={18} widths={[76, 48]} heading />
      <IconTile x={12} y={56} icon={Book} tone="green" />
      <Lines x={50} y={62} widths={[64, 80]} />
    </Panel>
    <Bubble x={212} y={52} widths={[86, 60]} own />
  </Illustration>
);

/**
 * Fixed as well: the two chips are sample skills, not skills read from the agent.
 */
const SkillsIllustration = () => (
  <Illustration tone="purple" height={150} label="Skills overview">
    <Panel x={62} y={30} width={236} height={90}>
      <IconTile x={14} y={14} icon={Sparkles} tone="purple" />
      <Lines x={54} y={20} widths={[120, 88]} heading />
      <Chip x={14} y={56} width={84}>
        New order
      </Chip>
      <Chip x={106} y={56} width={100}>
        Send a discount
      </Chip>
    </Panel>
  </Illustration>
);

interface TileProps {
  /**
   * Used twice, as the visible heading and as the accessible name of the section, so it should
   * differ between tiles.
   */
  title: string;
  /**
   * A finished text such as "3 in use" rather than a number, because the tiles word their counts
   * differently.
   */
  count: string;
  description: string;
  action: string;
  /**
   * An in-app path, handed to the router's `navigate` on a click.
   */
  to: string;
  /**
   * Passed as an element, so the tile needn't know which drawings exist.
   */
  illustration: ReactNode;
}

/**
 * Holds no data of its own; the router is its only dependency besides the props.
 */
function Tile({ title, count, description, action, to, illustration }: TileProps) {
  const navigate = useNavigate();
  return (
    <section className={styles.tile} aria-label={title}>
      {illustration}
      <div className={styles.tile__texts}>
        <div className={styles.tile__title}>
          <Heading as="h2" size="xs">
            {title}
          </Heading>
          <Tag>{count}</Tag>
        </div>
        <Text as="p" size="sm">
          {description}
        </Text>
        <Button kind="secondary" size="sm" onClick={() => navigate(to)}>
          {action}
        </Button>
      </div>
    </section>
  );
}

/** What the agent knows and can do, each with its page. */
export function SetupTiles({ agentId }: { agentId: string }) {
  // Someone who can't manage agents reads "View knowledge" instead of "Manage knowledge", but gets
  // the same target. "Browse skills" fits both cases and doesn't vary.
  const canManage = useCanManageAiAgents();
  // Sources that aren't usable are left out of the count: five sources of which three pass
  // `isSourceUsable` give "3 in use", and an agent with none gives "0 in use".
  const { sources } = useAiAgentSources({ agentId });
  // Already a count, so it goes into the tag as it is, for example "2 active".
  const skillsCount = useEnabledSkillsCount(agentId);
  return (
    <div className={styles.tiles}>
      <Tile
        title="Knowledge sources"
        count={`${sources.filter(isSourceUsable).length} in use`}
        description={
          canManage ? "Add sources that teach your AI Agent to answer your way." : "What your AI Agent answers from."
        }
        action={canManage ? "Manage knowledge" : "View knowledge"}
        to={getAiAgentPaths().agent(agentId, "knowledge")}
        illustration={<KnowledgeIllustration />}
      />
      <Tile
        title="Skills"
        count={`${skillsCount} active`}
        description={
          canManage
            ? "Add custom skills and your AI Agent resolves more chats on its own."
            : "What your AI Agent does on its own."
        }
        action="Browse skills"
        to={getAiAgentSkillsPath(agentId)}
        illustration={<SkillsIllustration />}
      />
    </div>
  );
}
