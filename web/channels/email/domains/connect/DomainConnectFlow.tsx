/*
 * Runs the set-up in a popup and shows its state in an alert above one button. A click reports the
 * start and opens the popup; when it closes, the hook calls the verify callback, and the result
 * comes back through props.
 */
import { Alert } from "@/design-system/alert/Alert";
import { Button } from "@/design-system/button/Button";
import { LinkButton } from "@/design-system/link/LinkButton";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import styles from "./ConnectDomain.module.css";
import { useDomainConnectPopup } from "./use-domain-connect-popup";

interface DomainConnectFlowProps {
  url: string;
  texts: { title: string; intro: string; action: string; blocked: string; failed: string };
  isVerifying: boolean;
  hasFailed: boolean;
  onStart: () => void;
  /** Called when the popup has closed. */
  onVerify: () => void;
  onSwitchToManual: () => void;
}

/** Lets the DNS provider add the records in a popup, and verifies them afterwards. */
export function DomainConnectFlow({
  url,
  texts,
  isVerifying,
  hasFailed,
  onStart,
  onVerify,
  onSwitchToManual,
}: DomainConnectFlowProps) {
  const { isPopupOpen, isPopupBlocked, openPopup } = useDomainConnectPopup(url, onVerify);
  // Covers the open popup and the verification after it, so the button keeps loading across both.
  const isBusy = isPopupOpen || isVerifying;
  // A failure from an earlier attempt is hidden during a retry: with a failed result and an open
  // popup the alert shows the normal intro, not the error.
  const showsFailure = hasFailed && !isBusy;

  function start() {
    onStart();
    openPopup();
  }

  return (
    <>
      {isPopupBlocked && !isBusy && <Alert kind="warning">{texts.blocked}</Alert>}
      <Alert kind={showsFailure ? "error" : "info"} title={showsFailure ? texts.failed : texts.title}>
        <div>{showsFailure ? "Try verifying again with your domain provider." : texts.intro}</div>
        <div>
          Note: You can add and verify the domain <LinkButton onClick={onSwitchToManual}>manually.</LinkButton>
        </div>
      </Alert>
      <Button
        kind="primary"
        icon={OpenInNew}
        iconPosition="right"
        className={styles.action}
        loading={isBusy}
        onClick={start}
      >
        {texts.action}
      </Button>
    </>
  );
}
