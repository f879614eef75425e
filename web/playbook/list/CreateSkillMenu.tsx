/*
 * Builds the two menus that ask whether a new skill is for the workspace or for an AI agent. Both
 * share the workspace option, which opens the skill builder with the present page as its origin.
 * They differ in the agent option: without a prompt it leads to the section of the AI agents, and
 * with one it lets the user pick an agent and passes the prompt on to the builder.
 */
import type { ReactNode } from "react";
import { useLocation, useNavigate } from "react-router";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import { buildSkillBuilderPath, type SkillBuilderState } from "@/foundation/paths/skill-builder-entry";
import type { IconComponent } from "@/icons/icon-component";
import { AiAgent } from "@/icons/lib/AiAgent";
import { Automation } from "@/icons/lib/Automation";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { track } from "@/services/analytics/analytics.instance";
import { FOR_ADMINS, useAiAgentOption } from "../agent-picker/use-ai-agent-option";
import { useReadablePrompt } from "../composer/use-readable-prompt";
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

function useWorkspaceOption(): ActionMenuOption {
  const navigate = useNavigate();
  const { pathname, search } = useLocation();
  const stateProperties = useStateProperties();
  return {
    key: "workspace",
    element: renderOption(Automation, "For your workspace", "Runs on tickets, by schedule or from other apps"),
    withDivider: true,
    onClick() {
      // The event carries the list's state, so it is skipped while there is none. The navigation
      // below happens either way.
      if (stateProperties) {
        track().playbookSkillCreated({
          ...stateProperties,
          entry_point: "header_create",
          skill_type: "workspace",
          custom_skill_id: "",
          ai_agent_id: "",
        });
      }
      // The origin has the query as well as the path, so that it also names the filters in the
      // URL.
      void navigate(buildSkillBuilderPath({ from: pathname + search }), { viewTransition: true });
    },
  };
}

const AI_AGENT_KEY = "ai-agent";
const AI_AGENT_ELEMENT = renderOption(AiAgent, "For an AI Agent", "Runs while the AI Agent chats with customers");
const MENU = { "aria-label": "Create skill", portal: true, placement: "bottom-end" } as const;

/** Asks whom a new skill is for. */
export function CreateSkillMenu({ trigger }: { trigger: ReactNode }) {
  const navigate = useNavigate();
  // The spread comes last, so for users who may not manage AI agents the properties of FOR_ADMINS
  // win over those above. For others it spreads false, which adds nothing.
  const agentOption: ActionMenuOption = {
    key: AI_AGENT_KEY,
    element: AI_AGENT_ELEMENT,
    onClick: () => void navigate(getAiAgentPaths().section, { viewTransition: true }),
    ...(!useCanManageAiAgents() && FOR_ADMINS),
  };
  return <ActionMenu {...MENU} triggerRenderer={trigger} options={[useWorkspaceOption(), agentOption]} />;
}

interface PromptCreateSkillMenuProps {
  trigger: ReactNode;
  /** For the AI agent's skill. */
  prompt: string;
}

/** Lets an AI agent have the skill that is described already. Suspends until the AI agents are loaded. */
export function PromptCreateSkillMenu({ trigger, prompt }: PromptCreateSkillMenuProps) {
  const navigate = useNavigate();
  const { pathname, search } = useLocation();
  const readablePrompt = useReadablePrompt(prompt);
  const agentOption = useAiAgentOption({
    key: AI_AGENT_KEY,
    element: AI_AGENT_ELEMENT,
    // The agent travels in the history state, unlike the prompt and the origin, which go into the
    // path. A copied link therefore does not carry the agent.
    onAgentSelected(agentId) {
      const state: SkillBuilderState = { agentId };
      const path = buildSkillBuilderPath({ prompt: readablePrompt, from: pathname + search });
      void navigate(path, { state, viewTransition: true });
    },
  });
  return (
    <ActionMenu {...MENU} keepOpenOnClick triggerRenderer={trigger} options={[useWorkspaceOption(), agentOption]} />
  );
}
