/*
 * Wraps the steps for connecting a domain in a dialog with loading and error fallbacks and a help
 * footer. The steps report success upwards through a callback, and the dialog keeps that flag
 * because its footer and its close handler depend on it.
 */
import { Suspense, useState } from "react";
import { Alert } from "@/design-system/alert/Alert";
import { Button } from "@/design-system/button/Button";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { ExternalLink } from "@/design-system/link/ExternalLink";
import { Modal } from "@/design-system/modal/Modal";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { Text } from "@/design-system/text/Text";
import { showToast } from "@/design-system/toast/toasts";
import { ChatWithUsLink } from "../../ChatWithUsLink";
import { trackCreated } from "../../email-analytics";
import { emailChannelHelpLinks } from "../../email-settings";
import { RowsSkeleton } from "../../RowsSkeleton";
import styles from "./ConnectDomain.module.css";
import { ConnectDomainSteps } from "./ConnectDomainSteps";

interface ConnectDomainModalProps {
  /** A domain whose set-up is unfinished. */
  domainId?: string;
  onClose: () => void;
}

export function ConnectDomainModal({ domainId, onClose }: ConnectDomainModalProps) {
  // Starts as false even for a resumed domain and is set only by a successful verification in this
  // dialog.
  const [isDomainConnected, setIsDomainConnected] = useState(false);

  // Both the Done button and the dialog's own close control run this, so the success toast and the
  // creation event follow however the user leaves. Closing before the domain is connected skips
  // both and just closes.
  function close() {
    if (isDomainConnected) {
      showToast({ kind: "success", content: "Domain connected." });
      trackCreated("domain");
    }
    onClose();
  }

  // The Done button exists only after success and takes the focus when it appears.
  const footer = (
    <>
      <Text as="div" className={styles.help}>
        Need help? <ExternalLink href={emailChannelHelpLinks.domains()}>Visit Help Center</ExternalLink>
        <ChatWithUsLink canHide />.
      </Text>
      {isDomainConnected && (
        <Button kind="primary" autoFocus onClick={close}>
          Done
        </Button>
      )}
    </>
  );

  return (
    <ModalPortal>
      <Modal
        title="Connect your domain"
        size="medium"
        closeOnEscPress={false}
        closeOnOverlayPress={false}
        footer={footer}
        onClose={close}
      >
        <ContentBoundary fallback={<Alert kind="error">Something went wrong. Close this window and try again.</Alert>}>
          <Suspense fallback={<RowsSkeleton rows={3} />}>
            <ConnectDomainSteps
              domainId={domainId}
              isDomainConnected={isDomainConnected}
              setDomainAsConnected={() => setIsDomainConnected(true)}
            />
          </Suspense>
        </ContentBoundary>
      </Modal>
    </ModalPortal>
  );
}
