/*
 * Renames a campaign in a small form modal. The schema is built from the other campaigns' names,
 * the form validates against it on each change, and a valid submit sends the name and then tracks
 * the action.
 */
import { useMemo } from "react";
import { z } from "zod";
import { TextField } from "@/design-system/form/bound-fields";
import { useSchemaForm } from "@/design-system/form/use-schema-form";
import { FormModal } from "@/design-system/form-modal/FormModal";
import { getUnsavedMessage } from "@/foundation/http/api-error";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { useUpdateGreeting } from "@/services/configuration/greetings/greetings.update";
import { CampaignAnalyticsElement } from "../../campaign-analytics";
import { useCampaigns } from "../../data/use-campaigns";
import type { Campaign } from "../../model/campaign.types";
import { getCampaignNameError, MAX_CAMPAIGN_NAME_LENGTH } from "../../model/campaign-name";
import { trackCampaignAction } from "../../track-campaign-action";

export function ChangeCampaignNameModal({ campaign, onClose }: { campaign: Campaign; onClose: () => void }) {
  const { data: campaigns } = useCampaigns();
  const { mutateAsync: update } = useUpdateGreeting();
  const schema = useMemo(() => {
    // Leaves out the campaign itself, so that its own saved name isn't held against it.
    const others = campaigns.filter(({ id }) => id !== campaign.id);
    const name = z.string().superRefine((text, context) => {
      const message = getCampaignNameError(text, others);
      if (message) context.addIssue({ code: "custom", message });
    });
    return z.object({ name });
  }, [campaigns, campaign.id]);
  // "Save" is off while the name is invalid, so the reason must show while typing.
  const form = useSchemaForm({ schema, saved: { name: campaign.name }, mode: "onChange" });
  // Validates a saved name at once, so that one that breaks the rules shows its reason before the
  // first change. An empty name is skipped and opens without an error.
  useMountEffect(() => {
    if (campaign.name) void form.trigger();
  });

  // `opened` is passed on to the update beside the new name.
  async function rename({ name }: { name: string }, opened: { name: string }) {
    // Sends the name alone, which leaves the campaign's other fields out of the request. If it
    // rejects, the tracking below is skipped and the error goes to `FormModal`.
    await update({ greetingId: Number(campaign.id), update: { name }, opened });
    trackCampaignAction(CampaignAnalyticsElement.ChangeName, campaign);
  }

  return (
    <FormModal
      form={form}
      title="Change the campaign name"
      submitLabel="Save"
      submitWhen="valid"
      successMessage="Campaign name updated"
      errorMessage={getUnsavedMessage("campaign", "Failed to update campaign name")}
      onSubmit={rename}
      onClose={onClose}
    >
      <TextField control={form.control} name="name" labelText="Campaign name" maxLength={MAX_CAMPAIGN_NAME_LENGTH} />
    </FormModal>
  );
}
