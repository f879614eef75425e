/*
 * Tells the user that the copy of an active campaign will be inactive, and makes the copy on
 * confirmation. `useCampaignActions` opens it through the context for active campaigns and copies
 * the others without asking. The selected campaign is also the open state.
 */
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { ContentCopy } from "@/icons/lib/ContentCopy";
import { CampaignAnalyticsElement } from "../../campaign-analytics";
import { hasSmartCampaigns } from "../../campaign-paths";
import { createModalContext } from "../../create-modal-context";
import type { Campaign } from "../../model/campaign.types";
import { trackCampaignAction } from "../../track-campaign-action";
import { DUPLICATE_TOAST, useDuplicateCampaign } from "./campaign-operations";
import { useShowCampaign } from "./use-show-campaign";

export const [DuplicateCampaignModalProvider, useDuplicateCampaignModal] = createModalContext<Campaign>(
  "useDuplicateCampaignModal must be used within a DuplicateCampaignModalProvider",
);

/** Renders nothing while closed. */
export function DuplicateCampaignInfoModal() {
  const { selection: campaign, close } = useDuplicateCampaignModal();
  const duplicate = useDuplicateCampaign();
  const showCampaign = useShowCampaign();
  // Stays below the hooks, since they must run on each render, open or closed.
  if (!campaign) return null;

  const confirm = async () => {
    // A failure ends the function here, so neither the tracking nor the move to the copy happens,
    // and `ConfirmModal` gets the error.
    const { id } = await duplicate(campaign);
    trackCampaignAction(CampaignAnalyticsElement.Duplicate, campaign);
    // The copy was created with `active: false`, hence "inactive".
    showCampaign(id, "inactive", hasSmartCampaigns());
  };

  return (
    <ConfirmModal
      title="Duplicate campaign set to inactive"
      icon={ContentCopy}
      confirmLabel="Continue"
      successMessage={DUPLICATE_TOAST.success}
      errorMessage={DUPLICATE_TOAST.error}
      onConfirm={confirm}
      onClose={close}
    >
      To avoid running two campaigns with the same settings, the duplicated one will be moved to inactive. You can
      update its conditions and schedule before publishing.
    </ConfirmModal>
  );
}
