/*
 * Lets a rule's action pick a team, converting between the numeric ids of the rule and the string
 * keys of the picker.
 */
import { KeyPicker } from "@/design-system/picker/KeyPicker";
import { ChatRoutingStrings } from "../chat-routing-strings";
import { getDeletedTeamError, useTeamOptions } from "../use-team-options";
import styles from "./RuleEditor.module.css";

const strings = ChatRoutingStrings.editor.actions;

interface TeamPickerProps {
  groupId: number | undefined;
  disabled?: boolean;
  onChange: (groupId: number) => void;
}

/**
 * A disabled picker hides the deleted-team error, as it couldn't be resolved there. Without a team
 * the key is "undefined", which matches no numeric id.
 */
export function TeamPicker({ groupId, disabled, onChange }: TeamPickerProps) {
  const options = useTeamOptions();
  return (
    <div className={styles.card__team}>
      <KeyPicker
        ariaLabel={strings.teamAriaLabel}
        placeholder={strings.selectTeamPlaceholder}
        listFullWidth
        options={options}
        error={disabled ? undefined : getDeletedTeamError(options, groupId)}
        selectedKey={String(groupId)}
        disabled={disabled}
        onChange={(key) => onChange(Number(key))}
      />
    </div>
  );
}
