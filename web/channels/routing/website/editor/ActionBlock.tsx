/*
 * Lets a rule either route chats to a team or hide the website widget. One array carries both
 * choices: holding nothing but HIDE_WIDGET_GROUP_ID it means hidden, otherwise its first entry is
 * the team. The parent owns that array and gets each new choice through onChange, while the
 * block's own state only remembers the last team.
 */
import { type ReactNode, useId, useState } from "react";
import { classNames } from "@/design-system/class-names";
import { RadioButton } from "@/design-system/radio-button/RadioButton";
import { HIDE_WIDGET_GROUP_ID } from "@/services/configuration/auto-access/auto-access.types";
import { ChatRoutingStrings } from "../../chat-routing-strings";
import { EditorSection } from "../../editor/ConditionPanel";
import styles from "../../editor/RuleEditor.module.css";
import { TeamPicker } from "../../editor/TeamPicker";

const strings = ChatRoutingStrings.editor.actions;

interface ActionBlockProps {
  groups: number[];
  availableGroupIds: number[];
  disabled: boolean;
  onChange: (groups: number[]) => void;
}

export function ActionBlock({ groups, availableGroupIds, disabled, onChange }: ActionBlockProps) {
  // Both radio buttons share this name, which makes them one group, and it differs between mounted
  // blocks.
  const name = useId();
  // With an empty array this is false and the team is undefined, so neither card is checked.
  const isHidden = groups.length === 1 && groups[0] === HIDE_WIDGET_GROUP_ID;
  const groupId = isHidden ? undefined : groups[0];
  // Switching back from hiding the widget restores the team.
  const [lastGroupId, setLastGroupId] = useState(groupId);
  // React allows setting a component's own state while rendering; the comparison stops it from
  // looping.
  if (groupId !== undefined && groupId !== lastGroupId) setLastGroupId(groupId);

  function chooseRouting() {
    // A rule that was loaded as hidden has no last team, so the first available one is used. With
    // none available, the click changes nothing.
    const id = lastGroupId ?? availableGroupIds[0];
    if (id !== undefined) onChange([id]);
  }

  return (
    <EditorSection texts={strings}>
      <div role="radiogroup" aria-label={strings.radioGroupAriaLabel} className={styles.rows}>
        <ActionCard
          {...{ name, disabled }}
          label={strings.routeToTeam}
          checked={groupId !== undefined}
          onCheck={chooseRouting}
        >
          <TeamPicker
            groupId={lastGroupId}
            disabled={disabled || groupId === undefined}
            onChange={(id) => onChange([id])}
          />
        </ActionCard>
        <ActionCard
          {...{ name, disabled }}
          label={strings.hideWebsiteWidget}
          description={strings.hideWebsiteWidgetDescription}
          checked={isHidden}
          onCheck={() => onChange([HIDE_WIDGET_GROUP_ID])}
        />
      </div>
    </EditorSection>
  );
}

interface ActionCardProps {
  name: string;
  label: string;
  description?: string;
  checked: boolean;
  disabled: boolean;
  onCheck: () => void;
  children?: ReactNode;
}

/** Unlike a `RadioCard`, it may hold a control of its own. */
function ActionCard({ label, onCheck, children, ...radio }: ActionCardProps) {
  // The whole card can be clicked until it is checked. Then the handler is dropped, so using the
  // team picker inside doesn't choose the card again.
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: the keyboard uses the radio button.
    <div
      className={classNames(styles.card, styles["card--choice"], radio.checked && styles["card--selected"])}
      onClick={radio.checked || radio.disabled ? undefined : onCheck}
    >
      <RadioButton {...radio} onChange={onCheck}>
        {label}
      </RadioButton>
      {children}
    </div>
  );
}
