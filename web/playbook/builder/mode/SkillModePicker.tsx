/*
 * Connects the skill mode in the builder store with the menu that changes it. The trigger's label
 * is derived from the stored mode, so a choice in the menu comes back as a new label. While the
 * full menu suspends, the team-only menu takes its place with the same trigger and handlers.
 */
import { useState } from "react";
import { Button } from "@/design-system/button/Button";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import { SkillModeKind } from "@/services/skill-builder/skill-builder.types";
import { useSkillBuilderStore } from "../conversation/skill-builder-store";
import { SkillModeMenu, WORKSPACE_LABEL, WorkspaceSkillModeMenu } from "./SkillModeMenu";

/**
 * Falls back to the general wording until the agent's data is there, so the trigger has a label
 * from the start.
 */
function AiAgentLabel({ agentId }: { agentId: string }) {
  const { data: agent } = aiAgentQuery.useQuery(agentId);
  return agent ? `For ${agent.name}` : "For an AI agent";
}

/** Says whom the new skill is for, and lets the user change it. */
export function SkillModePicker() {
  const mode = useSkillBuilderStore((state) => state.mode);
  const setMode = useSkillBuilderStore((state) => state.setMode);
  // An open menu stays open when the AI agents arrive.
  const [visible, setVisible] = useState(false);
  const trigger = (
    <Button kind="plain" size="sm" icon={ChevronDown} iconPosition="right">
      {mode.kind === SkillModeKind.AiAgent ? <AiAgentLabel agentId={mode.agentId} /> : WORKSPACE_LABEL}
    </Button>
  );
  // Shared by the fallback and the full menu, so both read and set the same `visible` state.
  const menu = {
    triggerRenderer: trigger,
    onModeChange: setMode,
    visible,
    onOpen: () => setVisible(true),
    onClose: () => setVisible(false),
  };
  return (
    <ContentBoundary fallback={<WorkspaceSkillModeMenu {...menu} />}>
      <SkillModeMenu {...menu} skillMode={mode} />
    </ContentBoundary>
  );
}
