/*
 * Draws one workflow as a row of the skill list. The workflow is first turned into a playbook
 * skill, and the meta line, the activation switch and the actions menu all get that same object.
 * Whether the user may change the skill is worked out once here and handed to the switch and the
 * menu. A click reports the opening to analytics and then navigates to the skill.
 */
import { useId } from "react";
import { useSearchParams } from "react-router";
import { IconTile } from "@/design-system/icon/IconTile";
import { Tag } from "@/design-system/tag/Tag";
import { Text } from "@/design-system/text/Text";
import { AiAgent as AiAgentIcon } from "@/icons/lib/AiAgent";
import { Automation } from "@/icons/lib/Automation";
import { AiAgentAvatar } from "@/people/AiAgentAvatar";
import { useCurrentAgentAccountId } from "@/services/accounts/use-current-agent";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { track } from "@/services/analytics/analytics.instance";
import type { Workflow } from "@/services/workflows/workflows-api.types";
import { getIdentityProperties, getSkillStatus } from "../../navigation/playbook-analytics";
import { useOpenSkill } from "../../navigation/use-open-skill";
import { PlaybookSkillKind, toPlaybookSkill } from "../../playbook-skill";
import { useStateProperties } from "../use-state-properties";
import { SkillActionsMenu } from "./SkillActionsMenu";
import { SkillActivationSwitch } from "./SkillActivationSwitch";
import { SkillMeta } from "./SkillMeta";
import styles from "./SkillRow.module.css";

/**
 * A component of its own, so that the agent is queried only for skills that have one: the row can
 * leave out a component, but it can't skip a hook.
 */
function SkillAgent({ agentId }: { agentId: string }) {
  const agent = aiAgentQuery.useQuery(agentId).data;
  // Without data, for example while the query loads, the row is shown without its agent.
  if (!agent) return null;
  return (
    <Text size="sm" className={styles.agent}>
      <AiAgentAvatar agent={agent} size="2xs" />
      {agent.name}
    </Text>
  );
}

export function SkillRow({ workflow }: { workflow: Workflow }) {
  const skill = toPlaybookSkill(workflow);
  const { id, kind, name, isDraft, needsSetup, runs, createdBy, aiAgentId } = skill;
  const metaId = useId();
  const openSkill = useOpenSkill();
  const [searchParams] = useSearchParams();
  const stateProperties = useStateProperties();
  const isOwner = useCurrentAgentAccountId() === createdBy;
  // The hook stands first because || skips its right side. With isOwner in front, the hook would
  // run for some rows and not for others, and a change of owner or account would break the order
  // of hooks.
  const isAllowed = useCanManageAiAgents() || isOwner;

  function open(): void {
    // Until the summary is loaded, stateProperties is undefined; spreading that adds no keys, so
    // the event goes out without them. A published skill with a pending edit is reported as a
    // draft here, since isDraft covers both.
    track().playbookSkillOpened({
      ...stateProperties,
      ...getIdentityProperties(skill),
      skill_status: getSkillStatus(skill),
      is_configured: !isDraft,
      runs,
      is_owner: isOwner,
      came_from_search: Boolean(searchParams.get("search")),
    });
    // The id is that of the listed workflow. For a published skill with a pending edit, the path
    // is resolved to the edit's id.
    openSkill(id);
  }

  // The name button has no click handler. Its click, which Enter and Space cause too, bubbles up
  // to the row; a second handler on the button would open and report the skill twice.
  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents: the button inside does the same for the keyboard.
    <li
      data-testid="skill-list-item"
      data-row
      data-skill-id={id}
      data-skill-kind={kind}
      className={styles.row}
      onClick={open}
    >
      <IconTile source={kind === PlaybookSkillKind.CustomSkill ? AiAgentIcon : Automation} className={styles.icon} />
      <div className={styles.text}>
        <div className={styles.title}>
          <button type="button" aria-label={`Open ${name}`} aria-describedby={metaId} className={styles.name}>
            <Text bold>{name}</Text>
          </button>
          {isDraft && <Tag size="sm" value="Draft" />}
          {needsSetup && !isDraft && <Tag size="sm" kind="warning" value="Needs setup" />}
        </div>
        <SkillMeta skill={skill} id={metaId} />
      </div>
      {aiAgentId && <SkillAgent agentId={aiAgentId} />}
      <SkillActivationSwitch skill={skill} isAllowed={isAllowed} />
      <SkillActionsMenu skill={skill} workflow={workflow} isAllowed={isAllowed} />
    </li>
  );
}
