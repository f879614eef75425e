import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { Add } from "@/icons/lib/Add";
import { useOpenSkillBuilder } from "@/playbook/builder/entry/use-open-skill-builder";
import { useCanManageAiAgents } from "@/services/ai-agents/use-can-manage-ai-agents";
import styles from "./CustomSkills.module.css";

export function AddNewSkillRow() {
  const canManage = useCanManageAiAgents();
  const openSkillBuilder = useOpenSkillBuilder({ hasCustomSkills: true });
  return (
    <button type="button" disabled={!canManage} className={styles.add} onClick={() => openSkillBuilder()}>
      <span className={styles.icon}>
        <Icon source={Add} />
      </span>
      <Text bold>Add new skill</Text>
    </button>
  );
}
