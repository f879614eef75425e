import { KeyPicker } from "@/design-system/picker/KeyPicker";
import { ChatRoutingStrings } from "../chat-routing-strings";
import { useTeamOptions } from "../use-team-options";
import styles from "./RuleEditor.module.css";

const strings = ChatRoutingStrings.editor.actions;

interface TeamPickerProps {
  groupId: number | undefined;
  disabled?: boolean;
  onChange: (groupId: number) => void;
}

export function TeamPicker({ groupId, disabled, onChange }: TeamPickerProps) {
  return (
    <div className={styles.card__team}>
      <KeyPicker
        ariaLabel={strings.teamAriaLabel}
        placeholder={strings.selectTeamPlaceholder}
        searchMode="never"
        listFullWidth
        options={useTeamOptions()}
        selectedKey={String(groupId)}
        disabled={disabled}
        onChange={(key) => onChange(Number(key))}
      />
    </div>
  );
}
