/*
 * Gives a skill its menu. Edit and View runs both go through useOpenCustomSkill, the latter with a
 * path below the skill, while deletion is left to the caller.
 */
import { RowMenu } from "@/design-system/table/RowMenu";
import { Delete } from "@/icons/lib/Delete";
import { Edit } from "@/icons/lib/Edit";
import { Timeline } from "@/icons/lib/Timeline";
import type { Workflow } from "@/services/workflows/workflows-api.types";
import { useOpenCustomSkill } from "./use-open-custom-skill";

interface CustomSkillMenuProps {
  workflow: Workflow;
  /**
   * Only asks for the deletion: both skill views answer by opening the confirm dialog.
   */
  onDelete: () => void;
}

export function CustomSkillMenu({ workflow: { id, name }, onDelete }: CustomSkillMenuProps) {
  const openSkill = useOpenCustomSkill();
  return (
    <RowMenu
      subject={name}
      actions={[
        { key: "edit", label: "Edit", icon: Edit, onClick: () => openSkill(id) },
        { key: "runs", label: "View runs", icon: Timeline, onClick: () => openSkill(id, "executions") },
        { key: "delete", label: "Delete", icon: Delete, kind: "warning", onClick: onDelete },
      ]}
    />
  );
}
