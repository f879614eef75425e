import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { useWebsite } from "@/services/websites/website.get";
import { useUnlinkWebsite } from "./use-unlink-website";

interface DisconnectWebsiteModalProps {
  agentId: string;
  websiteUuid: string;
  onClose: () => void;
}

export function DisconnectWebsiteModal({ agentId, websiteUuid, onClose }: DisconnectWebsiteModalProps) {
  const { data: website } = useWebsite(websiteUuid);
  const unlinkWebsite = useUnlinkWebsite(agentId);
  return (
    <ConfirmModal
      kind="destructive"
      title={`Disconnect ${website?.hostname ?? "website"}?`}
      confirmLabel="Disconnect from agent"
      onConfirm={unlinkWebsite}
      successMessage="Store disconnected."
      errorMessage="Couldn't disconnect store. Try again."
      onClose={onClose}
    >
      Your AI Agent will stop selling in chat. Selling capabilities will be turned off, and their settings will reset.
    </ConfirmModal>
  );
}
