/*
 * Renders the button that starts another skill from the head of the list, by opening the skill
 * builder. It is disabled for viewers who can't manage AI agents.
 */
import { IconTile } from "@/design-system/icon/IconTile";
import { Text } from "@/design-system/text/Text";
import { Add } from "@/icons/lib/Add";
import { useOpenSkillBuilder } from "@/playbook/builder/entry/use-open-skill-builder";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import styles from "./CustomSkills.module.css";

export function AddNewSkillRow() {
  const canManage = useCanManageAiAgents();
  // Fixed at true, because a list that loaded empty shows other content instead of this row.
  const openSkillBuilder = useOpenSkillBuilder({ hasCustomSkills: true });
  return (
    <button type="button" disabled={!canManage} className={styles.add} onClick={() => openSkillBuilder()}>
      <IconTile source={Add} size="large" />
      <Text bold>Add new skill</Text>
    </button>
  );
}
