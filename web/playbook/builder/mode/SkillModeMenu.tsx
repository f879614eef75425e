/*
 * Offers two answers to whom a skill is for: the team or one AI agent. Both menus build the team
 * entry with `createWorkspaceOption`, so it reports its mode and closes the same way in either.
 * The smaller menu reads no agent data, which lets it stand in while the full one suspends.
 * Neither menu keeps the choice: it leaves through `onModeChange`, and the full menu gets it back
 * as `skillMode`.
 */
import type { ReactNode } from "react";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import type { ActionMenuOption, ActionMenuProps } from "@/design-system/action-menu/action-menu.types";
import { type SkillMode, SkillModeKind } from "@/services/skill-builder/skill-builder.types";
import { useAiAgentOption } from "../../agent-picker/use-ai-agent-option";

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

const createWorkspaceOption = ({ onModeChange, onClose }: WorkspaceSkillModeMenuProps): ActionMenuOption => ({
  key: WORKSPACE_KEY,
  element: WORKSPACE_LABEL,
  onClick() {
    onModeChange({ kind: SkillModeKind.Workspace });
    onClose?.();
  },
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
  // Undefined stands for a team skill, and `selectedOptions` below relies on that: no id marks the
  // team entry, while an id such as "a1" marks the agent entry.
  const selectedAgentId = skillMode.kind === SkillModeKind.AiAgent ? skillMode.agentId : undefined;
  const agentOption = useAiAgentOption({
    key: AI_AGENT_KEY,
    element: "For an AI agent",
    selectedAgentId,
    onAgentSelected(agentId) {
      onModeChange({ kind: SkillModeKind.AiAgent, agentId });
      onClose?.();
    },
  });

  // With `keepOpenOnClick`, closing is left to the options, so both handlers call `onClose` after
  // they report a mode. Without those calls the menu would stay open after a choice.
  return (
    <ActionMenu
      placement="bottom-start"
      aria-label="Who the skill is for"
      triggerRenderer={triggerRenderer}
      triggerClassName={triggerClassName}
      keepOpenOnClick
      selectedOptions={[selectedAgentId === undefined ? WORKSPACE_KEY : AI_AGENT_KEY]}
      options={[{ ...createWorkspaceOption(props), withDivider: true }, agentOption]}
      {...{ visible, onOpen, onClose }}
    />
  );
}
