import { InstallCodeModal } from "./code/InstallCodeModal";
import { PublishWebsiteModal } from "./platforms/PublishWebsiteModal";
import { useInstallCodeManuallyModal, usePublishWebsiteModal } from "./use-websites-modal";

/** The modal that the URL names. Whatever hosts the installation flow renders this beside it. */
export function WebsitesModals() {
  const { isInstallCodeManuallyModalOpen, closeInstallCodeManuallyModal } = useInstallCodeManuallyModal();
  const { publishWebsiteModalParams: params, closePublishWebsiteModal } = usePublishWebsiteModal();
  if (isInstallCodeManuallyModalOpen) return <InstallCodeModal onClose={closeInstallCodeManuallyModal} />;
  return params && <PublishWebsiteModal key={params.websiteUuid} params={params} onClose={closePublishWebsiteModal} />;
}
