/*
 * Builds the ticket part of a teammate's settings, or shows a notice when the teammate has no
 * ticket agent record. Its sections work on the values and form of the teammate context instead of
 * keeping copies. The auto-assignment section therefore sees each change to the ticket teams and
 * trims its own team selection to match. Changes go back through edit or a checkbox bound to the
 * form.
 */
import { intersection } from "es-toolkit";
import { useEffect, useEffectEvent } from "react";
import { Checkbox } from "@/design-system/checkbox/Checkbox";
import { CheckboxField } from "@/design-system/form/bound-fields";
import { RouteLink } from "@/design-system/link/RouteLink";
import { Picker } from "@/design-system/picker/Picker";
import { isRealOption } from "@/design-system/picker/picker.types";
import { SettingsSection } from "@/design-system/settings-form/SettingsForm";
import { Text } from "@/design-system/text/Text";
import { useTicketTeamsPickerItems } from "@/people/pickers/use-ticket-teams-picker-items";
import { useTeamManagementPaths } from "@/routing/team/use-team-management-paths";
import { FernholtAgentRole } from "@/services/fernholt/fernholt-api.types";
import { ticketingTeams } from "@/services/fernholt/teams/teams.list";
import { usePermission, usePermissionResolver } from "@/services/permissions/use-permission";
import { MissingRecordNotice } from "../access/MissingRecordNotice";
import { useTeammate } from "../teammate-context";
import { TicketTeamsSection } from "../teams/TeamsSections";
import { SignatureSection, type SignatureSectionProps } from "./SignatureSection";

export function TicketSettingsSections(signature: SignatureSectionProps) {
  const { ticketAgent } = useTeammate();
  if (!ticketAgent) return <MissingRecordNotice subject="tickets" />;
  return (
    <>
      <AutoAssignmentSection isViewer={ticketAgent.roles.includes(FernholtAgentRole.Viewer)} />
      <TicketEmailNotificationsSection />
      <SignatureSection {...signature} />
      <TicketTeamsSection />
    </>
  );
}

function AutoAssignmentSection({ isViewer }: { isViewer: boolean }) {
  const { values, form, edit } = useTeammate();
  const { ticketTeamIds, autoassignment, autoassignmentTeamIDs } = values;
  const disabled = !usePermission("ManageTeammateTicketingSettings");
  const allTeams = ticketingTeams.useSuspenseAll();
  const options = useTicketTeamsPickerItems({ teams: allTeams.filter(({ ID }) => ticketTeamIds.includes(ID)) });
  // Counts all ticketing teams, not just those of the teammate. Someone who is in one of three
  // teams still gets the picker, with a single option.
  const hasMultipleTeams = allTeams.length > 1;
  const error = form.formState.errors.autoassignmentTeamIDs?.message;

  // An effect event reads the latest selection without making it a dependency, so the trimming
  // runs when the ticket teams change and not after each pick. With a and b selected and the
  // ticket teams now b and c, only b is kept.
  const dropOtherTeams = useEffectEvent((teamIds: string[]) => {
    const kept = intersection(autoassignmentTeamIDs, teamIds);
    // The intersection can only remove IDs, so an equal length means that nothing was dropped.
    // Skipping the edit then keeps the first run from touching the form without need.
    if (kept.length < autoassignmentTeamIDs.length) edit("autoassignmentTeamIDs", kept);
  });
  // Stands before the return for viewers because hooks must run in the same order on each render.
  // The selection is therefore trimmed for viewers too.
  useEffect(() => dropOtherTeams(ticketTeamIds), [ticketTeamIds]);

  if (isViewer) {
    return (
      <SettingsSection title="Auto-assignment">
        <Text>Viewers can't get tickets.</Text>
      </SettingsSection>
    );
  }
  return (
    <SettingsSection
      title="Auto-assignment"
      description="Choose whether ticket rules can automatically assign tickets to this teammate."
    >
      <Checkbox
        checked={autoassignment}
        disabled={disabled}
        onChange={({ target }) => {
          // With a single team the picker stays hidden and the user couldn't choose, so ticking
          // the box selects the teammate's own ticket teams. Unticking leaves the selection as it
          // is.
          if (target.checked && !hasMultipleTeams) edit("autoassignmentTeamIDs", ticketTeamIds);
          edit("autoassignment", target.checked);
        }}
      >
        Auto-assign tickets to this teammate
      </Checkbox>
      {autoassignment && hasMultipleTeams && (
        <Picker
          mode="multi"
          labelText="In selected teams"
          placeholder="Select teams"
          selectAllOptionText="Select all"
          options={options}
          selected={options.filter(({ key }) => autoassignmentTeamIDs.includes(key))}
          disabled={disabled}
          error={error !== undefined}
          errorMessage={error}
          onSelect={(chosen) => {
            const ids = (chosen ?? []).filter(isRealOption).map(({ key }) => key);
            // Sorted, so that the order of the clicks doesn't matter: picking b and then a gives
            // the same value as a and then b. A missing selection becomes an empty list.
            edit("autoassignmentTeamIDs", ids.sort());
          }}
        />
      )}
    </SettingsSection>
  );
}

function TicketEmailNotificationsSection() {
  const { isMe, form } = useTeammate();
  const { resolver: can } = usePermissionResolver();
  const paths = useTeamManagementPaths();
  // On another teammate's profile, only the second permission counts.
  const canEdit = (isMe && can("EditOwnEmailNotifications")) || can("EditTeammateEmailNotifications");
  return (
    <SettingsSection title="Email notifications" description="Get emails about tickets assigned to you or your teams.">
      <CheckboxField
        control={form.control}
        name="emailNotificationsActive"
        disabled={!canEdit}
        description={
          <span>
            Turning this off stops all ticket email notifications, including those turned on in{" "}
            <RouteLink to={paths.ticketingTeams}>team settings</RouteLink>.
          </span>
        }
      >
        Receive ticket email notifications
      </CheckboxField>
    </SettingsSection>
  );
}
