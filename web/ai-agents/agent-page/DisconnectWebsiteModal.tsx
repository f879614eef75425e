/*
 * Asks before a store is unlinked from its agent, and names the store by its hostname as soon as
 * that is known.
 */
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { useWebsite } from "@/services/websites/website.get";
import { useUnlinkWebsite } from "./use-unlink-website";

interface DisconnectWebsiteModalProps {
  agentId: string;
  websiteUuid: string;
  onClose: () => void;
}

export function DisconnectWebsiteModal({ agentId, websiteUuid, onClose }: DisconnectWebsiteModalProps) {
  const { data: website, isLoading } = useWebsite(websiteUuid);
  const unlinkWebsite = useUnlinkWebsite(agentId);

  // A rejection skips `onClose`, so the dialog stays open for another try.
  async function disconnect(): Promise<void> {
    await unlinkWebsite();
    // Without its store, the dialog is gone by now.
    onClose();
  }

  // The skeleton in the title has no text, so `ariaLabel` names the dialog during loading. If no
  // hostname is found, the title reads "Disconnect website?".
  return (
    <ConfirmModal
      kind="destructive"
      title={
        isLoading ? <SkeletonText animated width={220} height={20} /> : `Disconnect ${website?.hostname ?? "website"}?`
      }
      ariaLabel={isLoading ? "Disconnect website" : undefined}
      confirmLabel="Disconnect from agent"
      onConfirm={disconnect}
      successMessage="Store disconnected."
      errorMessage="Couldn't disconnect store. Try again."
      onClose={onClose}
    >
      Your AI Agent will stop selling in chat. Selling capabilities will be turned off, and their settings will reset.
    </ConfirmModal>
  );
}
