/*
 * Edits the reply name of the workspace's default team, with a live preview beside the form. The
 * typed value flows from the form through useWatch into the preview, and reaches the team only on
 * submit. Unlike the name step, this one is left only after a successful save.
 */
import { useWatch } from "react-hook-form";
import { z } from "zod";
import { TextField } from "@/design-system/form/bound-fields";
import { requiredText } from "@/design-system/form/field-schemas";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { track } from "@/services/analytics/analytics.instance";
import { useOrganizationLicense } from "@/services/fernholt/licenses/licenses.list";
import { ticketingTeams } from "@/services/fernholt/teams/teams.list";
import { useBatchUpdateTicketingTeams } from "@/services/fernholt/teams/teams.update";
import { useCompleteStep } from "../../flow/use-complete-step";
import { SetupStepLayout } from "../../layout/SetupStepLayout";
import { SetupPreview } from "../../preview/SetupPreview";

const schema = z.object({ displayName: requiredText("Enter a name.") });

/** Sets the sender name of e-mail replies. Each team has its own; a new workspace has one team. */
export function ReplyIdentityStep() {
  const { defaultTeamID } = useOrganizationLicense();
  // The default team may not be in the list; the field then starts empty and the button stays
  // disabled until a name is entered.
  const team = ticketingTeams.useSuspenseAll().find(({ ID }) => ID === defaultTeamID);
  const form = useSchemaForm({ schema, saved: { displayName: team?.replyName ?? "" }, mode: "onChange" });
  // Subscribes to the field, so the component renders again on each change and the preview follows
  // the typing before anything is saved.
  const displayName = useWatch({ control: form.control, name: "displayName" });
  const { mutateAsync: updateTeams } = useBatchUpdateTicketingTeams();
  const { completeStep, isCompleting } = useCompleteStep();

  async function submit() {
    const isSaved = await form.submit({
      // The form calls the value displayName and the team calls it replyName, hence the renaming.
      // The batch update gets a single ID, so other teams keep their names.
      onSubmit: ({ displayName: replyName }) => updateTeams({ data: { ids: [defaultTeamID], fields: { replyName } } }),
      errorMessage: "Couldn't save your display name. Update it later in Replying.",
    });
    // After a failed save the owner stays here with the text still in the field and can try again.
    // Tracking comes after this check, so a failed try isn't counted as completed.
    if (!isSaved) return;
    track().setupFlowReplyIdentityStepCompleted();
    completeStep();
  }

  return (
    <>
      <SetupPreview type="reply-identity" displayName={displayName} noPadding verticalAlign="bottom" />
      <SetupStepLayout
        title="Set your name"
        description={"This is what recipients see when you reply. Use your brand, your\u00a0company, or your own name."}
        data-testid="reply-identity-form"
        onSubmit={submit}
        primaryButton={{ disabled: !form.canSubmit("valid"), loading: form.isSaving || isCompleting }}
        primaryButtonDisabledTooltip="Enter a name to continue"
      >
        <TextField
          control={form.control}
          name="displayName"
          inputSize="lg"
          labelText="Display name"
          boldLabel
          autoComplete="organization"
          autoFocus
        />
      </SetupStepLayout>
    </>
  );
}
