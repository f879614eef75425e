/*
 * Renders the card that leads from the skill grid to the skill builder, as a real link. The path
 * carries the agent's skills page as the place the user came from, and the router state carries
 * the agent's id. A click is tracked first and then handed to the router.
 */
import { useHref, useLinkClickHandler, useParams } from "react-router";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { buildSkillBuilderPath, type SkillBuilderState } from "@/foundation/paths/skill-builder-entry";
import { Add } from "@/icons/lib/Add";
import { getAiAgentSkillsPath } from "@/services/ai-agents/agents/ai-agent-links";
import { track } from "@/services/analytics/analytics.instance";
import styles from "./CustomSkills.module.css";

interface CreateSkillCardProps {
  disabled: boolean;
  hasCustomSkills: boolean;
}

/** Leads to the skill builder. */
export function CreateSkillCard({ disabled, hasCustomSkills }: CreateSkillCardProps) {
  const { agentId = "" } = useParams();
  const path = buildSkillBuilderPath({ from: getAiAgentSkillsPath(agentId) });
  const href = useHref(path);
  const state: SkillBuilderState = { agentId };
  // The router leaves a modified click, such as one for a new tab, to the browser, which then
  // follows the plain href without this state.
  const follow = useLinkClickHandler<HTMLAnchorElement>(path, { state });
  return (
    <li className={styles.cell}>
      <a
        href={disabled ? undefined : href}
        aria-disabled={disabled || undefined}
        className={classNames(styles.create, disabled && styles["create--disabled"])}
        onClick={(event) => {
          // An anchor can't be disabled natively, so without this return a click would still be
          // tracked and followed.
          if (disabled) return;
          track().customSkillCreationStarted({ ai_agent_id: agentId, has_custom_skills: hasCustomSkills });
          follow(event);
        }}
      >
        <Icon source={Add} size="small" />
        <Text as="span" bold>
          Create skill
        </Text>
        <Text as="span" size="sm" className={styles.hint}>
          Tell your AI Agent when to act and what to do.
        </Text>
      </a>
    </li>
  );
}
