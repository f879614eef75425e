/*
 * Proves the ownership of a domain by asking again for its creation once the user has dealt with
 * the DNS. The provider's popup and the records added by hand share one mutation, so its pending
 * and error states reach whichever view is shown. A usable sync link brings up the popup view
 * first, and a switch to the manual view lasts until the component unmounts. On success the new
 * domain's ID goes to onVerified.
 */
import { useState } from "react";
import { Alert } from "@/design-system/alert/Alert";
import { Icon } from "@/design-system/icon/Icon";
import { ExternalLink } from "@/design-system/link/ExternalLink";
import { getConfig } from "@/foundation/config/config.instance";
import { safeLink } from "@/foundation/links/safe-link";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import { track } from "@/services/analytics/analytics.instance";
import { useCreateDomain } from "@/services/fernholt/domains/domains.update";
import type { DomainOwnershipDetails } from "@/services/fernholt/help-desk.types";
import { useOrganizationLicense } from "@/services/fernholt/licenses/licenses.list";
import styles from "./ConnectDomain.module.css";
import { DomainConnectFlow } from "./DomainConnectFlow";
import { ManualRecords } from "./ManualRecords";
import { VerificationFailedAlert } from "./VerificationFailedAlert";

interface VerifyOwnershipStepContentProps {
  name: string;
  details: DomainOwnershipDetails;
  onVerified: (domainId: string) => void;
}

export function VerifyOwnershipStepContent({ name, details, onVerified }: VerifyOwnershipStepContentProps) {
  const license = useOrganizationLicense();
  const [isManual, setIsManual] = useState(false);
  // Creating the domain succeeds once the service finds the ownership record.
  const { mutate, reset, isPending, isError } = useCreateDomain({ onSuccess: ({ ID }) => onVerified(ID) });
  const verify = () => mutate({ name });
  const trackClick = () => track().emailChannelCustomDomainStep2Clicked();
  // Without a provider name this stays falsy, which the branches below use as the sign that no
  // provider was detected.
  const providerTitle = details.providerName && `DNS provider detected: ${details.providerName}`;
  const syncUrl = safeLink(details.dcSyncURL);

  if (syncUrl && !isManual) {
    if (!providerTitle)
      return <Alert kind="error">We couldn't verify the domain ownership. Please contact us for assistance.</Alert>;
    return (
      <DomainConnectFlow
        url={syncUrl}
        texts={{
          title: providerTitle,
          intro: "Follow the steps to verify your domain. It won't affect how your domain works.",
          action: "Verify domain ownership",
          blocked: "Verification popup was blocked by your browser. Please allow popups for this site and try again.",
          failed: "Verification failed",
        }}
        isVerifying={isPending}
        hasFailed={isError}
        onStart={trackClick}
        onVerify={verify}
        onSwitchToManual={() => {
          // The error belongs to the popup attempt. Kept, it would open the manual view with
          // "Verification failed" before the user has tried any record.
          if (isError) reset();
          setIsManual(true);
        }}
      />
    );
  }

  // This is no hook, so it may follow the early returns, while the hooks above must stay before
  // them. With the prefix "mail", the license 3910442 and the name "shop.example", the CNAME host
  // below becomes "mail-3910442.shop.example".
  const { customDomainCnameDnsRecordPrefix: prefix, fernholtMailboxSuffix } = getConfig().misc;
  const panelUrl = safeLink(details.controlPanelURL);
  const helpUrl = safeLink(details.helpcenterURL);
  const logInStep = panelUrl ? (
    <>
      Log in to your{" "}
      <ExternalLink href={panelUrl} className={styles.link}>
        domain administration panel. <Icon source={OpenInNew} size="xsmall" className={styles["link-icon"]} />
      </ExternalLink>
    </>
  ) : (
    "Log in to your domain administration panel."
  );

  return (
    <>
      {isError && <VerificationFailedAlert title="Verification failed" />}
      {!isError && providerTitle && (
        <Alert kind="info" title={providerTitle}>
          Follow the steps below to verify your domain. For help, check your{" "}
          {helpUrl ? <ExternalLink href={helpUrl}>provider's help center.</ExternalLink> : "provider's help center."}
        </Alert>
      )}
      <ManualRecords
        firstSteps={[logInStep, "Go to the domain's DNS settings and open the DNS records editor."]}
        records={{ CNAME: { host: `${prefix}-${license.ID}.${name}`, value: fernholtMailboxSuffix } }}
        isVerifying={isPending}
        onVerify={() => {
          // Each press here is both a check and a tracked click; in the popup view the click is
          // tracked at the start, apart from the check.
          verify();
          trackClick();
        }}
      />
    </>
  );
}
