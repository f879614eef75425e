/*
 * Edits a chatting team's name, members, priorities and chat assignment in a single form. The tabs
 * write into the form's fields, and the member list is derived from the priorities field, so
 * unsaved changes show up everywhere at once. On submit, save compares the values with those the
 * form was opened with and sends only what differs: name and priorities go to the group, the
 * assignment to its properties. Changes to the priorities are then reported to analytics.
 */
import { isEqual } from "es-toolkit";
import { useEffect, useState } from "react";
import { Alert } from "@/design-system/alert/Alert";
import { useBoundField } from "@/design-system/form/bound-fields";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { SettingsForm, SettingsSection } from "@/design-system/settings-form/SettingsForm";
import { getUnsavedMessage } from "@/foundation/http/api-error";
import { track } from "@/services/analytics/analytics.instance";
import { useUpdateGroup } from "@/services/configuration/groups/groups.update";
import { useUpdateGroupProperties } from "@/services/configuration/properties/properties.update-group";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { useAdminStore } from "@/stores/admin";
import { awaitAll } from "../../await-all";
import { TeamEditPage, type TeamFormProps, TeamNameSection, type TeamTab, TeamTabs } from "../edit/TeamEditPage";
import { type ChattingTeamValues, chattingTeamSchema } from "../team-schemas";
import { ChatAssignmentOptions, ManualRoutingAiAgentAlert } from "./ChatAssignment";
import { ChattingMembersTab } from "./ChattingMembersTab";
import { getFailureAdvice } from "./get-failure-advice";
import { toManualRoutingUpdate, useChattingTeamManualRouting } from "./use-chat-assignment";
import { getMembersOf, isAiAgent, type Priorities, useChattingMembers } from "./use-chatting-members";
import { type ChattingTeamRow, useChattingTeamId, useChattingTeams } from "./use-chatting-teams";

function ChattingTeamForm({ team, otherTeams, onCancel }: TeamFormProps<ChattingTeamRow>) {
  // Team rows carry the id as a string, while the group's hooks and updates take a number.
  const id = Number(team.id);
  const canManage = usePermission(Permission.ManageChattingTeams);
  // Separate from the right to manage teams: without it, both the warning and the assignment
  // setting are left out, while the rest of the form follows canManage.
  const canChangeAssignment = usePermission(Permission.ManageGroupProperties);
  const everybody = useChattingMembers();
  const saved = {
    name: team.name,
    agent_priorities: team.priorities,
    is_manual_routing: useChattingTeamManualRouting(id),
  };
  const form = useSchemaForm({ schema: chattingTeamSchema(otherTeams), saved });
  const { control } = form;
  const priorities = useBoundField<ChattingTeamValues, Priorities>({ control, name: "agent_priorities" });
  const manualRouting = useBoundField<ChattingTeamValues, boolean>({ control, name: "is_manual_routing" });
  // Uses the form's value rather than team.members, so somebody just added or removed is reflected
  // in the count, the tab and the warning before saving.
  const members = getMembersOf(everybody, priorities.value);
  const [tab, setTab] = useState<TeamTab>("members");
  // The effect does nothing on mount: it returns the clearing function itself as its cleanup.
  // Leaving the page thus empties the search, which would otherwise still filter the next team
  // opened.
  useEffect(() => useAdminStore.getState().clearChattingTeamSearch, []);
  const updateGroup = useUpdateGroup();
  const updateProperties = useUpdateGroupProperties();

  async function save(values: ChattingTeamValues, opened: ChattingTeamValues): Promise<void> {
    const { name, agent_priorities, is_manual_routing } = values;
    // Compares by content, because each edit creates a new map. Moving a member from Normal to
    // Last and back counts as no change.
    const haveMembersChanged = !isEqual(agent_priorities, opened.agent_priorities);
    // An entry is false when its part is unchanged, so switching only the assignment leaves the
    // group itself alone. The opened values travel with the group update.
    await awaitAll([
      (haveMembersChanged || name !== opened.name) && updateGroup.mutateAsync({ id, name, agent_priorities, opened }),
      is_manual_routing !== opened.is_manual_routing &&
        updateProperties.mutateAsync(toManualRoutingUpdate(id, is_manual_routing)),
    ]);
    // Reached only when the wait above succeeds, so a rejected save isn't tracked. A new name or
    // assignment alone isn't either, but a changed priority is, with equal team sizes before and
    // after.
    if (!haveMembersChanged) return;
    track().teamMembersChanged({
      team_type: "chatting",
      prev_team_size: Object.keys(team.priorities).length,
      team_size: members.length,
      had_ai_agent: team.members.some(isAiAgent),
      ai_agent: members.some(isAiAgent),
    });
  }

  // Changes only the form's value, which still has to be submitted. Opening the settings tab shows
  // the viewer what the button has changed.
  function switchToAutomatic(): void {
    manualRouting.onChange(false);
    setTab("settings");
  }

  return (
    <SettingsForm
      form={form}
      readOnly={!canManage}
      submitWhen="valid"
      onCancel={onCancel}
      onSubmit={save}
      successMessage="Team updated."
      errorMessage={(error) => getUnsavedMessage("team", `Couldn’t update. ${getFailureAdvice(error)}`)(error)}
    >
      {team.isDefault && (
        <Alert kind="info">
          This is your default team, so its name and members can't be changed here. Chat priorities and chat assignment
          can.
        </Alert>
      )}
      <TeamNameSection
        control={control}
        name="name"
        savedName={team.name}
        lockedReason={team.isDefault ? "The default team can't be renamed." : undefined}
      />
      {canChangeAssignment && (
        <ManualRoutingAiAgentAlert
          members={members}
          isManualRouting={manualRouting.value}
          onSwitchToAutomatic={switchToAutomatic}
        />
      )}
      <TeamTabs
        tab={tab}
        onTabChange={setTab}
        memberCount={members.length}
        members={
          <ChattingMembersTab
            members={members}
            priorities={priorities.value}
            onChange={priorities.onChange}
            isManualRouting={manualRouting.value}
            isReadOnly={team.isDefault}
          />
        }
        settings={
          canChangeAssignment && (
            <SettingsSection
              title="Chat assignment"
              description="Automatic assigns chats to available teammates. Manual notifies all teammates - the chat goes to the first teammate who picks it."
            >
              <ChatAssignmentOptions isManual={manualRouting.value} onChange={manualRouting.onChange} />
            </SettingsSection>
          )
        }
      />
    </SettingsForm>
  );
}

/**
 * The form is passed as a component instead of an element, because the shared page supplies its
 * team, the other teams and the cancel handler.
 */
export const ChattingTeamEditPage = () => (
  <TeamEditPage
    kind="chatting"
    teamId={useChattingTeamId() ?? ""}
    useTeams={useChattingTeams}
    form={ChattingTeamForm}
  />
);
