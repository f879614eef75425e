/*
 * Asks for confirmation and then deletes a campaign. The context carries the campaign from the
 * action that opens the modal to the modal itself, so the selection doubles as the open state.
 */
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { Delete } from "@/icons/lib/Delete";
import { useDeleteGreeting } from "@/services/configuration/greetings/greetings.delete";
import { CampaignAnalyticsElement } from "../../campaign-analytics";
import { createModalContext } from "../../create-modal-context";
import type { Campaign } from "../../model/campaign.types";
import { trackCampaignAction } from "../../track-campaign-action";

export const [DeleteCampaignModalProvider, useDeleteCampaignModal] = createModalContext<Campaign>(
  "useDeleteCampaignModal must be used within a DeleteCampaignModalProvider",
);

/** Renders nothing while closed. */
export function DeleteCampaignModal() {
  const { selection: campaign, close } = useDeleteCampaignModal();
  const { mutateAsync: deleteGreeting } = useDeleteGreeting();
  // Must stay below the hooks, which have to run in the closed state too.
  if (!campaign) return null;

  const deleteCampaign = async () => {
    // Awaited first, so that a failed deletion isn't tracked and its rejection reaches
    // `ConfirmModal`. The campaign's id is a string, while the service is called with a number.
    await deleteGreeting(Number(campaign.id));
    trackCampaignAction(CampaignAnalyticsElement.Delete, campaign);
  };

  return (
    <ConfirmModal
      title="Delete this campaign?"
      kind="destructive"
      icon={Delete}
      confirmLabel="Delete campaign"
      successMessage="Campaign deleted."
      errorMessage="Failed to delete campaign."
      onConfirm={deleteCampaign}
      onClose={close}
    >
      Deleting the campaign is permanent and cannot be undone.
    </ConfirmModal>
  );
}
