/*
 * Renders the row menu of a ticketing team and guards its deletion. Choosing Delete first looks
 * for mailboxes or contact forms that still point to the team; if one is found, a local dialog
 * explains it and leads to the right settings, otherwise the delete dialog is opened through the
 * admin store with the team's id and name. The `AccessToZideVazOnly` permission affects two steps:
 * whether contact forms are checked and where the settings button goes.
 */
import { useState } from "react";
import { useNavigate } from "react-router";
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { RowMenu } from "@/design-system/table/RowMenu";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { getConfig } from "@/foundation/config/config.instance";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { AlertCircle } from "@/icons/lib/AlertCircle";
import { Delete } from "@/icons/lib/Delete";
import { Edit } from "@/icons/lib/Edit";
import { Star } from "@/icons/lib/Star";
import { contactForms } from "@/services/fernholt/contact-forms/contact-forms.list";
import { useOrganizationLicense } from "@/services/fernholt/licenses/licenses.list";
import { useUpdateLicense } from "@/services/fernholt/licenses/licenses.update";
import { mailboxes } from "@/services/fernholt/mailboxes/mailboxes.list";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { ModalType, useAdminStore } from "@/stores/admin";
import type { TeamRow } from "../list/TeamsTable";
import { useTeamManagement } from "../list/use-team-management";

/**
 * `legacyPath` is appended to the configured base address by plain concatenation, so it has no
 * leading slash and the base must end with one.
 */
const BLOCKERS = {
  mailboxes: {
    text: "Remove forwarding addresses assigned to this team first.",
    path: SettingsPaths.EMAIL_FORWARDING,
    legacyPath: "settings/email-addresses",
  },
  contactForms: {
    text: "Remove contact forms assigned to this team first.",
    path: SettingsPaths.CUSTOM_FORMS,
    legacyPath: "settings/contact-forms",
  },
};
type Blocker = keyof typeof BLOCKERS;

function TeamDeleteBlockedModal({ blocker, onClose }: { blocker: Blocker; onClose: () => void }) {
  const navigate = useNavigate();
  const hasNoLegacyApp = usePermission(Permission.AccessToZideVazOnly);
  const { text, path, legacyPath } = BLOCKERS[blocker];
  // `navigate` stays inside this app, while the other branch opens the address as an external one.
  const goToSettings = () =>
    hasNoLegacyApp ? navigate(path) : openExternalUrl(getConfig().web.fernholtAgentApp + legacyPath);
  return (
    <ConfirmModal
      icon={AlertCircle}
      title="Can't delete team"
      confirmLabel="Go to Settings"
      onConfirm={goToSettings}
      onClose={onClose}
    >
      {text}
    </ConfirmModal>
  );
}

/**
 * Both lists load in parallel, and a failure of either rejects the whole check. Without
 * `checksForms` the form list is empty, so "contactForms" can't be returned.
 */
async function findBlocker(teamId: string, checksForms: boolean): Promise<Blocker | undefined> {
  const [mailboxIds, formIds] = await Promise.all([
    mailboxes.list.ensure(),
    checksForms ? contactForms.list.fetch() : [],
  ]);
  // Mailboxes win when both kinds block: the forms are reported on the next attempt, once the
  // mailboxes are gone.
  if (mailboxIds.some((id) => mailboxes.record.read(id)?.teamID === teamId)) return "mailboxes";
  return formIds.some((id) => contactForms.record.read(id)?.teamID === teamId) ? "contactForms" : undefined;
}

export function TicketingTeamActions({ id, name, isDefault }: TeamRow) {
  const { openTeamEdit } = useTeamManagement("ticketing");
  const hasNoLegacyApp = usePermission(Permission.AccessToZideVazOnly);
  const license = useOrganizationLicense();
  const updateLicense = useUpdateLicense();
  const { run } = useAsyncAction();
  const [blocker, setBlocker] = useState<Blocker>();

  // The default team is a field of the license, not of the team. One write therefore moves the
  // mark from the old team to this one, as `isDefault` is derived by comparing ids.
  const setAsDefault = () =>
    run(() => updateLicense.mutateAsync({ licenseID: license.ID, update: { defaultTeamID: id } }), {
      successMessage: "Default team updated.",
      errorMessage: "Couldn't update. Try again.",
    });

  async function handleDelete(): Promise<void> {
    let found: Blocker | undefined;
    // The result of `run` serves as a success signal here, so the blocker is carried out through
    // `found`.
    const check = async () => {
      found = await findBlocker(id, !hasNoLegacyApp);
    };
    // A failed check must stop here: `found` would still be undefined, and the delete dialog would
    // open as if nothing blocked it.
    if (!(await run(check, { errorMessage: "Failed to delete team." }))) return;
    if (found) setBlocker(found);
    else useAdminStore.getState().openModal(ModalType.DeleteTicketingTeam, { deleteTeamId: id, deleteTeamName: name });
  }

  // The default team gets no "Set as default team" entry, and its Delete entry stays visible but
  // disabled, with the reason as a tooltip.
  return (
    <>
      <RowMenu
        subject={name}
        actions={[
          ...(isDefault ? [] : [{ key: "default", label: "Set as default team", icon: Star, onClick: setAsDefault }]),
          { key: "edit", label: "Edit", icon: Edit, onClick: () => openTeamEdit(id) },
          {
            key: "delete",
            label: "Delete",
            icon: Delete,
            kind: "warning",
            disabled: isDefault,
            tooltipContent: isDefault ? "Default team can't be deleted. Set a new default team first." : undefined,
            onClick: handleDelete,
          },
        ]}
      />
      {blocker && <TeamDeleteBlockedModal blocker={blocker} onClose={() => setBlocker(undefined)} />}
    </>
  );
}
