/*
 * Shows the install code in a dialog whose footer offers two kinds of help. The useInstallCode
 * state is held here because both the panel, which changes the framework, and the guide button,
 * which reads it, depend on it. The share dialog opens from local state inside this one, so
 * closing it leads back to the code with the same framework chosen.
 */
import { useState } from "react";
import { Button } from "@/design-system/button/Button";
import { Modal } from "@/design-system/modal/Modal";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { Text } from "@/design-system/text/Text";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { useWidgetInstallationAnalytics } from "../use-widget-installation-analytics";
import { WidgetInstallationPlacement } from "../widget-installation-events";
import styles from "./Code.module.css";
import { InstallCodePanel, useInstallCode } from "./InstallCodePanel";
import { getFrameworkDocumentationUrl } from "./installation-frameworks";
import { ShareSetupLinkModal } from "./ShareSetupLinkModal";

export function InstallCodeModal({ onClose }: { onClose: () => void }) {
  const code = useInstallCode();
  const analytics = useWidgetInstallationAnalytics();
  const [isSharing, setIsSharing] = useState(false);

  function share() {
    // Reported as the dialog opens, so it counts even if no link is shared afterwards.
    analytics.trackInviteDeveloperModalOpened(WidgetInstallationPlacement.INSTALL_CODE_MODAL);
    setIsSharing(true);
  }

  // With html chosen this opens a help article, with react the registry page of the React package.
  function readGuide() {
    analytics.trackReadGuideClicked(code.framework);
    openExternalUrl(getFrameworkDocumentationUrl(code.framework));
  }

  const footer = (
    <>
      <div className={styles.start}>
        <Text>Need help?</Text>
        <Button kind="link" onClick={share}>
          Share setup link
        </Button>
        <Button kind="link" onClick={readGuide}>
          Read guide
        </Button>
      </div>
      <Button onClick={() => onClose()}>Done</Button>
    </>
  );
  return (
    <ModalPortal>
      <Modal title="Install code manually" size="large" footer={footer} closeOnOverlayPress onClose={onClose}>
        <InstallCodePanel {...code} placement={WidgetInstallationPlacement.INSTALL_CODE_MODAL} />
        {isSharing && <ShareSetupLinkModal onClose={() => setIsSharing(false)} />}
      </Modal>
    </ModalPortal>
  );
}
