/*
 * Lets a manager pick the agent's teams in place, behind a permission check and only when there
 * are teams besides the general one. The closed field lists the team names and may show a warning
 * about chat assignment; the open one swaps them for a multi-choice picker. The draft and the
 * saving live in useAiAgentTeams, while this code decides when an edit ends and sends focus back
 * to the button that opened it.
 */
import type { MouseEvent } from "react";
import { Icon } from "@/design-system/icon/Icon";
import { focusPicker } from "@/design-system/inline-edit/InlineSelect";
import { Picker } from "@/design-system/picker/Picker";
import { isRealOption } from "@/design-system/picker/picker.types";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { Warning } from "@/icons/lib/Warning";
import { RestrictAccess } from "@/routing/access/RestrictAccess";
import { useHasChatAssignmentConflict } from "@/services/ai-agents/readiness/use-has-chat-assignment-conflict";
import { Permission } from "@/services/permissions/permissions";
import { type ChattingTeamChoice, useChattingTeamChoices } from "../../create/chatting-teams";
import { ChatAssignmentConflictTooltip } from "../../navigation/ChatAssignmentConflictTooltip";
import { ProfileField } from "../ProfileField";
import fieldStyles from "../ProfileField.module.css";
import { useOpenerFocus } from "../use-opener-focus";
import { useProfileAgent } from "../use-profile-agent";
import styles from "./TeamSelector.module.css";
import { useAiAgentTeams } from "./use-ai-agent-teams";

/** The teams whose chats the agent takes. Somebody whose chats are suspended can't read them. */
export const TeamSelector = () => (
  <RestrictAccess featurePermission={Permission.MessagingModuleAccess}>
    <Teams />
  </RestrictAccess>
);

/** An account with only the general team has nothing to choose. */
function Teams() {
  const { generalTeamName, otherTeams } = useChattingTeamChoices();
  // The check sits in a component of its own, so the agent, conflict and editing hooks of the
  // field run only when there is something to choose.
  return otherTeams.length > 0 && <TeamsField {...{ generalTeamName, otherTeams }} />;
}

function TeamsField({ generalTeamName, otherTeams }: { generalTeamName: string; otherTeams: ChattingTeamChoice[] }) {
  const { agent, canManage } = useProfileAgent();
  const focus = useOpenerFocus<HTMLButtonElement>();
  // Sorted by key, not by name. The hook filters this same array, so the saved teams appear in
  // this order in the closed field. Sorting is done on the new array from map, which leaves
  // otherTeams untouched.
  const options = otherTeams.map(({ id, name }) => ({ key: id, name })).sort((a, b) => (a.key < b.key ? -1 : 1));
  const { selectedTeams, isEditing, startEditing, selectTeams, finishEditing } = useAiAgentTeams(options);
  const hasConflict = useHasChatAssignmentConflict(agent.id);

  // Runs both when the picker closes itself and when a click ends the edit. Focus return is
  // requested first, because finishing the edit is what replaces the picker with plain text.
  function finish() {
    focus.requestFocusReturn();
    finishEditing();
  }

  function handlePickerClick(event: MouseEvent) {
    // A click on an icon or label inside an option still counts as a choice, since closest walks
    // up to the option around it. Clicks in an input count too, so typing a search doesn't end the
    // edit. Anything else in the picker's area closes it.
    const isChoice = event.target instanceof Element && event.target.closest('[role="option"], input');
    if (!isChoice) finish();
  }

  // The general team leads the text but is not among the options, so it can't be deselected. The
  // conflict warning is hidden during editing; its icon carries the label for screen readers,
  // which is why the visible text beside it is aria-hidden.
  return (
    <ProfileField
      label="Edit teams"
      disabled={!canManage}
      isEditing={isEditing}
      onEdit={startEditing}
      buttonRef={focus.openerRef}
    >
      <div className={fieldStyles.texts}>
        <Text size="sm" className={fieldStyles.caption}>
          Teams
        </Text>
        {isEditing ? (
          // biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: the picker has its own keys.
          <div ref={focusPicker} onClick={handlePickerClick}>
            <Picker
              mode="multi"
              defaultOpen
              listFullWidth
              hideClearButton
              ariaLabel="Teams"
              selectAllOptionText="Select all"
              options={options}
              selected={[...selectedTeams]}
              onSelect={(selected) => selectTeams(selected?.filter(isRealOption) ?? null)}
              onClose={finish}
            />
          </div>
        ) : (
          <Text bold>{[generalTeamName, ...selectedTeams.map(({ name }) => name)].join(", ")}</Text>
        )}
      </div>
      {!isEditing && (
        <>
          {hasConflict && (
            <Tooltip
              kind="invert"
              placement="top"
              portal
              focusableTrigger
              triggerRenderer={
                <span className={styles.conflict}>
                  <Icon
                    source={Warning}
                    size="small"
                    color={DesignToken.ContentBasicWarning}
                    aria-label="Chat assignment conflict"
                  />
                  <Text size="sm" aria-hidden className={styles.conflict__title}>
                    Chat assignment conflict
                  </Text>
                </span>
              }
            >
              <ChatAssignmentConflictTooltip />
            </Tooltip>
          )}
          <Icon source={ChevronDown} size="small" />
        </>
      )}
    </ProfileField>
  );
}
