/*
 * Lists a ticketing team's e-mail notifications as checkboxes and saves each change at once. A
 * change is merged into the settings last received and sent through the update mutation, with a
 * toast for success or failure.
 */
import { Checkbox } from "@/design-system/checkbox/Checkbox";
import { DetailsCard } from "@/design-system/details-card/DetailsCard";
import { FieldGroup } from "@/design-system/field/FieldGroup";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import type { TicketingTeam } from "@/services/fernholt/help-desk.types";
import { useUpdateTicketingTeam } from "@/services/fernholt/teams/teams.update";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";

/**
 * The names are keys of the team's settings, used both to read the checkbox state and to build the
 * change.
 */
export const EMAIL_NOTIFICATIONS = [
  { name: "notifyTeamAboutRequestersActivity", label: "New ticket update", description: "New ticket or message" },
  { name: "notifyTeamAboutAssignedTicket", label: "New team assigned", description: "Team assigned to ticket" },
] as const;

/** The notifications in the details panel, which are saved as soon as they are changed. */
export function EmailNotificationsSection({ team: { ID, settings } }: { team: TicketingTeam }) {
  const canManage = usePermission(Permission.ManageTicketingTeams);
  const updateTeam = useUpdateTicketingTeam();
  // While a save is pending, the checkboxes are disabled. Each change starts from the `settings`
  // prop, so a second change made before the first arrived would send the first one's old value
  // again.
  const { run, isPending } = useAsyncAction();
  function change(changes: TicketingTeam["settings"]) {
    // Sends the complete settings with the changed key on top. `opened` carries the settings as
    // they were before the change, so the mutation knows what it was based on.
    const update = { settings: { ...settings, ...changes } };
    return run(() => updateTeam.mutateAsync({ teamID: ID, update, opened: { settings } }), {
      successMessage: "Email notifications updated.",
      errorMessage: "Couldn't update email notifications.",
    });
  }
  return (
    <DetailsCard label="Email notifications" defaultOpen withDivider>
      <FieldGroup>
        {EMAIL_NOTIFICATIONS.map(({ name, label, description }) => (
          <Checkbox
            key={name}
            description={description}
            checked={settings[name] ?? false}
            disabled={isPending || !canManage}
            onChange={({ target }) => change({ [name]: target.checked })}
          >
            {label}
          </Checkbox>
        ))}
      </FieldGroup>
    </DetailsCard>
  );
}
