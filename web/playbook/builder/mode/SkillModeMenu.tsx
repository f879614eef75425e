import type { ReactNode } from "react";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import type { ActionMenuOption, ActionMenuProps } from "@/design-system/action-menu/action-menu.types";
import { Avatar } from "@/design-system/avatar/Avatar";
import { ListItem } from "@/design-system/list-item/ListItem";
import { getAiAgentAvatarUrl } from "@/services/ai-agents/ai-agent-avatar";
import { useCanManageAiAgents } from "@/services/ai-agents/use-can-manage-ai-agents";
import { useOrderedAiAgents } from "@/services/ai-agents/use-ordered-ai-agents";
import { type SkillMode, SkillModeKind } from "@/services/skill-builder/skill-builder.types";

const WORKSPACE_KEY = "skill-mode-for-workspace";
const AI_AGENT_KEY = "skill-mode-for-ai-agent";
export const WORKSPACE_LABEL = "For your team";

interface WorkspaceSkillModeMenuProps extends Pick<ActionMenuProps, "visible" | "onOpen" | "onClose"> {
  triggerRenderer: ReactNode;
  triggerClassName?: string;
  onModeChange: (mode: SkillMode) => void;
}

interface SkillModeMenuProps extends WorkspaceSkillModeMenuProps {
  skillMode: SkillMode;
}

const createWorkspaceOption = ({ onModeChange }: WorkspaceSkillModeMenuProps): ActionMenuOption => ({
  key: WORKSPACE_KEY,
  element: WORKSPACE_LABEL,
  onClick: () => onModeChange({ kind: SkillModeKind.Workspace }),
});

/** For a workspace whose AI agents aren't known. */
export function WorkspaceSkillModeMenu(props: WorkspaceSkillModeMenuProps) {
  const { triggerRenderer, triggerClassName, visible, onOpen, onClose } = props;
  return (
    <ActionMenu
      placement="bottom-start"
      aria-label="Who the skill is for"
      triggerRenderer={triggerRenderer}
      triggerClassName={triggerClassName}
      options={[createWorkspaceOption(props)]}
      {...{ visible, onOpen, onClose }}
    />
  );
}

/** Chooses whom the skill is for. Suspends until the AI agents are loaded. */
export function SkillModeMenu(props: SkillModeMenuProps) {
  const { skillMode, onModeChange, triggerRenderer, triggerClassName, visible, onOpen, onClose } = props;
  const { orderedAgents } = useOrderedAiAgents();
  const canManage = useCanManageAiAgents();
  const [onlyAgent, ...others] = orderedAgents;
  const select = (agentId: string) => () => onModeChange({ kind: SkillModeKind.AiAgent, agentId });
  const hasChoice = canManage && others.length > 0;

  return (
    <ActionMenu
      placement="bottom-start"
      aria-label="Who the skill is for"
      triggerRenderer={triggerRenderer}
      triggerClassName={triggerClassName}
      selectedOptions={[skillMode.kind === SkillModeKind.AiAgent ? skillMode.agentId : WORKSPACE_KEY]}
      options={[
        { ...createWorkspaceOption(props), withDivider: true },
        {
          key: AI_AGENT_KEY,
          element: "For an AI agent",
          disabled: !canManage || !onlyAgent,
          ...(!canManage && { tooltipContent: "Only admins can manage AI Agent skills." }),
          ...(hasChoice && {
            options: orderedAgents.map(({ id, name, avatar }) => ({
              key: id,
              element: (
                <ListItem leftNode={<Avatar type="image" size="3xs" src={getAiAgentAvatarUrl(avatar)} alt="" />}>
                  {name}
                </ListItem>
              ),
              onClick: select(id),
            })),
          }),
          ...(!hasChoice && onlyAgent && { onClick: select(onlyAgent.id) }),
        },
      ]}
      {...{ visible, onOpen, onClose }}
    />
  );
}
