/*
 * Lets a user edit one ticketing team: its name, members, email notifications and reply address.
 * The team row is turned into form values, edited through bound fields, and turned back into
 * update fields on submit. The members tab works on the `teammates` field of the same form, so
 * changes there are saved or dropped together with the rest. After a successful save the agents
 * are reloaded if the members changed, and the change is tracked. Without the permission to manage
 * ticketing teams the form is read-only.
 */
import { isEqual } from "es-toolkit";
import { Suspense, useState } from "react";
import { DEFAULT_EMAIL_KEY, ReplyAddressRow, toReplyAddressID } from "@/channels/email/replying/ReplyAddressRow";
import { Button } from "@/design-system/button/Button";
import { CheckboxField, useBoundField } from "@/design-system/form/bound-fields";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { SettingsForm, SettingsSection } from "@/design-system/settings-form/SettingsForm";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { getConfig } from "@/foundation/config/config.instance";
import { getUnsavedMessage } from "@/foundation/http/api-error";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import { useLinkProps } from "@/routing/use-link-props";
import { track } from "@/services/analytics/analytics.instance";
import { fernholtAgentsQuery } from "@/services/fernholt/agents/agents.list";
import { type TicketingTeamFields, useUpdateTicketingTeam } from "@/services/fernholt/teams/teams.update";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { TeamEditPage, type TeamFormProps, TeamNameSection, type TeamTab, TeamTabs } from "../edit/TeamEditPage";
import { type TicketingTeamValues, ticketingTeamSchema } from "../team-schemas";
import { EMAIL_NOTIFICATIONS } from "./EmailNotifications";
import { TicketingMembersTab } from "./TicketingMembersTab";
import { type Assignments, type TicketingTeamRow, useTicketingTeamId, useTicketingTeams } from "./use-ticketing-teams";

/**
 * Absent values need a form equivalent: a missing reply name becomes empty text, a missing address
 * the key of the default option, and unset notification flags become false.
 */
const toValues = ({ record, assignments }: TicketingTeamRow): TicketingTeamValues => ({
  name: record.name,
  replyName: record.replyName ?? "",
  replyAddressId: record.replyAddressID ?? DEFAULT_EMAIL_KEY,
  teammates: assignments,
  notifyTeamAboutRequestersActivity: record.settings.notifyTeamAboutRequestersActivity ?? false,
  notifyTeamAboutAssignedTicket: record.settings.notifyTeamAboutAssignedTicket ?? false,
});

/**
 * The reverse of `toValues`. The rest pattern collects what isn't named, at present the two
 * notification flags, into `settings`. A new form value must be named here unless it belongs there
 * too.
 */
const toFields = ({
  name,
  replyName,
  replyAddressId,
  teammates,
  ...settings
}: TicketingTeamValues): TicketingTeamFields => ({
  name,
  replyName,
  replyAddressID: toReplyAddressID(replyAddressId),
  members: teammates,
  settings,
});

/**
 * Both sets of link props are built before the permission picks one, which keeps the hooks
 * unconditional. The legacy page opens in a new tab with an icon, the own page is an ordinary
 * route.
 */
function ManageReplyAddressesButton() {
  const ownPage = useLinkProps()(SettingsPaths.EMAIL_REPLY_ADDRESSES);
  const legacyPage = {
    href: `${getConfig().web.fernholtAgentApp}settings/email-addresses/forwarding`,
    target: "_blank",
    rel: "noopener noreferrer",
    icon: OpenInNew,
  };
  return (
    <div>
      <Button
        size="sm"
        iconPosition="right"
        {...(usePermission(Permission.AccessToLegacyProducts) ? legacyPage : ownPage)}
      >
        Manage reply addresses
      </Button>
    </div>
  );
}

function TicketingTeamForm({ team, otherTeams, onCancel }: TeamFormProps<TicketingTeamRow>) {
  const canManage = usePermission(Permission.ManageTicketingTeams);
  const form = useSchemaForm({ schema: ticketingTeamSchema(otherTeams), saved: toValues(team) });
  const { control } = form;
  // Binds the whole assignments object as a single field, so the members tab replaces it in one go
  // and the form can compare it with the saved one.
  const teammates = useBoundField<TicketingTeamValues, Assignments>({ control, name: "teammates" });
  // Counts keys, so teammates who don't accept tickets are included: `{ a: true, b: false }` gives
  // 2.
  const memberCount = Object.keys(teammates.value).length;
  const [tab, setTab] = useState<TeamTab>("members");
  const updateTeam = useUpdateTicketingTeam();

  // `opened` holds the values from before the edits and goes through the same `toFields`, so both
  // sides of the update have one shape. A rejected update leaves the function at once, so neither
  // the reload nor the tracking happens.
  async function save(values: TicketingTeamValues, opened: TicketingTeamValues): Promise<void> {
    await updateTeam.mutateAsync({ teamID: team.id, update: toFields(values), opened: toFields(opened) });
    // The members are read from the agents, whose pushes may come later than the response.
    if (!isEqual(values.teammates, opened.teammates)) await fernholtAgentsQuery.invalidate();
    // The previous size comes from the team row, the new one from the form. Changes to the name or
    // settings alone are tracked as well, with the form's current count.
    track().teamMembersChanged({
      team_type: "ticketing",
      prev_team_size: team.members.length,
      team_size: memberCount,
      had_ai_agent: false,
      ai_agent: false,
    });
  }

  // The reply address has its own Suspense boundary, so while it loads only that row turns into a
  // skeleton and the rest of the form stays usable.
  const settings = (
    <>
      {canManage && (
        <SettingsSection
          title="Email notifications"
          description="Notifications are sent to all teammates in the selected team when a ticket is unassigned."
        >
          {EMAIL_NOTIFICATIONS.map(({ name, label, description }) => (
            <CheckboxField key={name} {...{ control, name, description }}>
              {label}
            </CheckboxField>
          ))}
        </SettingsSection>
      )}
      <SettingsSection
        title="Reply address"
        description="Set the name and address customers will see when you reply to tickets."
      >
        <Suspense fallback={<SkeletonText animated height={60} />}>
          <ReplyAddressRow control={control} />
        </Suspense>
        {canManage && <ManageReplyAddressesButton />}
      </SettingsSection>
    </>
  );
  // The tabs share one form, so switching between members and settings doesn't submit or split the
  // edits.
  return (
    <SettingsForm
      form={form}
      readOnly={!canManage}
      onCancel={onCancel}
      onSubmit={save}
      successMessage="Team updated successfully"
      errorMessage={getUnsavedMessage("team", "Failed to update team")}
    >
      <TeamNameSection control={control} name="name" savedName={team.name} />
      <TeamTabs
        {...{ tab, memberCount, settings }}
        onTabChange={setTab}
        members={<TicketingMembersTab teamId={team.id} assignments={teammates.value} onChange={teammates.onChange} />}
      />
    </SettingsForm>
  );
}

/**
 * `useTeams` and `form` are passed as a hook and a component, not as results, so the generic page
 * decides when to run them.
 */
export const TicketingTeamEditPage = () => (
  <TeamEditPage
    kind="ticketing"
    teamId={useTicketingTeamId() ?? ""}
    useTeams={useTicketingTeams}
    form={TicketingTeamForm}
  />
);
