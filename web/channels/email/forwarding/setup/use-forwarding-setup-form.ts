/*
 * Holds the form behind a forwarding address and saves it as a new mailbox, a changed mailbox or a
 * setting of the license. A submit validates the values and hands them to `save`, which picks the
 * target from the row. Two ways out are built on it: one moves the set-up on to the instructions,
 * the other closes the dialog.
 */
import { useState } from "react";
import { z } from "zod";
import { emailAddress } from "@/design-system/form/field-schemas";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { getUnsavedMessage } from "@/foundation/http/api-error";
import { useOrganizationLicense } from "@/services/fernholt/licenses/licenses.list";
import { useUpdateLicense } from "@/services/fernholt/licenses/licenses.update";
import { useCreateMailbox, useUpdateMailbox } from "@/services/fernholt/mailboxes/mailboxes.update";
import { FORWARDING_ADDRESS_SETUP_STEP } from "@/stores/settings/settings-modals";
import { useSettingsStore } from "@/stores/settings/use-settings-store";
import { trackCreated, trackEdited } from "../../email-analytics";
import { type ForwardingAddressRow, useForwardingAddresses } from "../use-forwarding-addresses";

/** From an address that is forwarded twice, every email would become two tickets. */
const createSchema = (takenEmails: string[]) =>
  z.object({
    description: emailAddress().refine(
      (email) => !takenEmails.includes(email.toLowerCase()),
      "This address already has a forwarding address.",
    ),
    teamID: z.string().min(1, "Choose a team."),
    agentID: z.string().nullable(),
  });

type Values = z.output<ReturnType<typeof createSchema>>;
/**
 * Derived from the hook, so the field components follow the schema's names and types without a
 * second definition.
 */
export type ForwardingSetupForm = ReturnType<typeof useForwardingSetupForm>["form"];

/** The support address and the assignment of a forwarding address; without a row, of a new one. */
export function useForwardingSetupForm(row: ForwardingAddressRow | undefined) {
  const license = useOrganizationLicense();
  /** From before the first attempt, which may have made the address unnoticed. */
  const [existing] = useState(useForwardingAddresses());
  const { openActivateModal, setSetupFlowStep, closeModal } = useSettingsStore((state) => state.forwardingAddresses);
  const { mutateAsync: createMailbox } = useCreateMailbox();
  const { mutateAsync: updateMailbox } = useUpdateMailbox();
  const { mutateAsync: updateLicense } = useUpdateLicense();
  // Without a row the support address starts empty and the team is the license's default. The
  // schema lower-cases only the typed address, so the taken ones must arrive in lower case, or a
  // stored "Support@…" would not match a typed "support@…".
  const form = useSchemaForm({
    schema: createSchema(row ? [] : existing.map(({ address }) => address.description.toLowerCase())),
    saved: {
      description: row?.address.description ?? "",
      teamID: row?.teamId ?? license.defaultTeamID,
      agentID: row?.agentId ?? null,
    },
  });

  /** Returns the address's id. */
  async function save(values: Values, opened: Values): Promise<string> {
    // A missing row means the address is new; the ID comes from the created mailbox, because the
    // caller needs it to open the next step.
    if (!row) {
      const { ID } = await createMailbox(values);
      trackCreated("forwarding-address");
      return ID;
    }
    // "Continue" can be pressed on an untouched form. Then nothing is sent or tracked, and the
    // known ID is enough to go on.
    if (!form.hasChanges()) return row.addressID;
    // The default address has no mailbox record; its support address is a license setting. The
    // team and agent are left out, which matches the locked team field. Both the new and the
    // opened values pass through here, so the two have the same shape.
    const toChanges = ({ description }: Values) => ({ settings: { defaultMailboxDescription: description } });
    if (row.isDefault)
      await updateLicense({ licenseID: license.ID, update: toChanges(values), opened: toChanges(opened) });
    else await updateMailbox({ mailboxID: row.addressID, update: values, opened });
    // Reached only after the update has succeeded, so failed saves aren't counted as edits.
    trackEdited("forwarding-address");
    return row.addressID;
  }

  return {
    form,
    saveAndContinue: () =>
      form.submit({
        // Goes on inside the action, because the saved address unmounts the empty state before `submit` resolves.
        async onSubmit(values, opened) {
          // If the save fails, `await` throws and neither store call runs, so the user stays on
          // the address step.
          openActivateModal(await save(values, opened));
          setSetupFlowStep(FORWARDING_ADDRESS_SETUP_STEP.INSTRUCTIONS);
        },
        errorMessage: "Forwarding address was not saved.",
      }),
    async saveAndClose(): Promise<void> {
      const messages = {
        successMessage: "Forwarding address updated.",
        errorMessage: getUnsavedMessage("forwarding address", "Forwarding address was not updated."),
      };
      // The ID from `save` isn't needed here; a truthy result from the submit is enough to close.
      // Otherwise the dialog stays open with the input.
      if (await form.submit({ onSubmit: save, ...messages })) closeModal();
    },
  };
}
