import { Button } from "@/design-system/button/Button";
import { Add } from "@/icons/lib/Add";
import { Settings } from "@/icons/lib/Settings";
import styles from "./SkillPicker.module.css";

interface TicketSkillsFooterProps {
  onCreate: () => void;
  onManage: () => void;
}

/** Below the list of skills: leads to a new skill and to all of them. */
export function TicketSkillsFooter({ onCreate, onManage }: TicketSkillsFooterProps) {
  return (
    <div className={styles.footer}>
      <Button kind="plain" size="sm" icon={Add} data-picker-stop onClick={onCreate}>
        New ticket skill
      </Button>
      <Button
        kind="plain"
        size="sm"
        icon={Settings}
        aria-label="Manage skills"
        tooltipContent="Manage skills"
        onClick={onManage}
      />
    </div>
  );
}
