import type { ReactNode } from "react";
import { useLocation, useNavigate } from "react-router";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import { buildSkillBuilderPath } from "@/foundation/paths/skill-builder-entry";
import type { IconComponent } from "@/icons/icon-component";
import { AiAgent } from "@/icons/lib/AiAgent";
import { Automation } from "@/icons/lib/Automation";
import { getAiAgentPaths } from "@/services/ai-agents/get-ai-agent-paths";
import { track } from "@/services/analytics/analytics.instance";
import styles from "./Playbook.module.css";
import { useStateProperties } from "./use-state-properties";

const renderOption = (icon: IconComponent, title: string, description: string) => (
  <ListItem leftNode={<Icon source={icon} size="small" />}>
    <span className={styles.option}>
      <b>{title}</b>
      {description}
    </span>
  </ListItem>
);

/** Asks whom a new skill is for. */
export function CreateSkillMenu({ trigger }: { trigger: ReactNode }) {
  const navigate = useNavigate();
  const { pathname, search } = useLocation();
  const stateProperties = useStateProperties();

  function createForWorkspace(): void {
    if (stateProperties) {
      track().playbookSkillCreated({
        ...stateProperties,
        entry_point: "header_create",
        skill_type: "workspace",
        custom_skill_id: "",
        ai_agent_id: "",
      });
    }
    void navigate(buildSkillBuilderPath({ from: pathname + search }), { viewTransition: true });
  }

  return (
    <ActionMenu
      aria-label="Create skill"
      portal
      placement="bottom-end"
      triggerRenderer={trigger}
      options={[
        {
          key: "workspace",
          element: renderOption(Automation, "For your workspace", "Runs on tickets, by schedule or from other apps"),
          withDivider: true,
          onClick: createForWorkspace,
        },
        {
          key: "ai-agent",
          element: renderOption(AiAgent, "For an AI Agent", "Runs while the AI Agent chats with customers"),
          onClick: () => void navigate(getAiAgentPaths().section, { viewTransition: true }),
        },
      ]}
    />
  );
}
