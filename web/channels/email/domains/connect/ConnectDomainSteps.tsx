/*
 * Runs the wizard that connects an email domain: enter the name, prove ownership if required, then
 * set up DNS. Progress is not stored as a step number but derived from what is known so far: an ID
 * means that the domain is verified, and ownership details mean that proof is still needed.
 * Setting the ID starts the domain query, whose DNS details fill the last step. The parent holds
 * the final connected flag.
 */
import { useState } from "react";
import { Alert } from "@/design-system/alert/Alert";
import { Link } from "@/icons/lib/Link";
import { VerifiedUser } from "@/icons/lib/VerifiedUser";
import { World } from "@/icons/lib/World";
import { emailDomains } from "@/services/fernholt/domains/domains.list";
import { useVerifyDomain } from "@/services/fernholt/domains/domains.update";
import { type DomainOwnershipDetails, EmailDomainStatus } from "@/services/fernholt/help-desk.types";
import styles from "./ConnectDomain.module.css";
import { ConnectDomainStepAccordion } from "./ConnectDomainStepAccordion";
import { ConnectDomainStepContent } from "./ConnectDomainStepContent";
import { DomainNameStep } from "./DomainNameStep";
import { VerifyOwnershipStepContent } from "./VerifyOwnershipStepContent";

interface ConnectDomainStepsProps {
  domainId?: string;
  isDomainConnected: boolean;
  setDomainAsConnected: () => void;
}

export function ConnectDomainSteps({ domainId, isDomainConnected, setDomainAsConnected }: ConnectDomainStepsProps) {
  // A domain passed in counts as verified from the start, so resuming skips to the last step. The
  // prop is only the initial value; later changes to it are ignored.
  const [verifiedId, setVerifiedId] = useState(domainId);
  // Set when the entered name needs proof of ownership. It completes the first step by supplying
  // the name and opens the second, until verification provides an ID.
  const [unproven, setUnproven] = useState<{ name: string; details: DomainOwnershipDetails }>();
  // Puts the last step into its loading state after the popup flow. Manual verification leaves it
  // false, so the records stay visible during the check.
  const [isVerifyingAfterPopup, setIsVerifyingAfterPopup] = useState(false);
  const isVerified = verifiedId !== undefined;
  const { data: domain, isLoading } = emailDomains.record.useQuery(verifiedId ?? "", { enabled: isVerified });
  const verification = useVerifyDomain({
    onSuccess: setDomainAsConnected,
    // Runs after success and failure alike. If it ran only on success, a failed check would leave
    // the step loading and hide the error.
    onSettled: () => setIsVerifyingAfterPopup(false),
  });
  // Before there is a domain record, the name comes from the ownership details. While both are
  // missing, the first step stays incomplete.
  const name = domain?.name ?? unproven?.name;
  // A new domain may not have its DNS details yet, so this shows a loader and holds back the alert
  // about missing details.
  const isDnsPending = domain?.status === EmailDomainStatus.New;

  return (
    <ol className={styles.steps}>
      <ConnectDomainStepAccordion
        label="Enter domain name"
        icon={World}
        isOpen={!isVerified}
        isPreviousStepCompleted
        completedValue={name}
        isLoading={isLoading}
      >
        <DomainNameStep onCreated={setVerifiedId} onOwnershipRequired={setUnproven} />
      </ConnectDomainStepAccordion>

      <ConnectDomainStepAccordion
        label="Verify ownership"
        icon={VerifiedUser}
        isOpen={unproven !== undefined}
        isPreviousStepCompleted={name !== undefined}
        completedValue={isVerified ? "Verified" : undefined}
        isLoading={isLoading}
      >
        {unproven && <VerifyOwnershipStepContent {...unproven} onVerified={setVerifiedId} />}
      </ConnectDomainStepAccordion>

      <ConnectDomainStepAccordion
        label="Connect domain"
        icon={Link}
        isOpen={isVerified}
        isPreviousStepCompleted={isVerified}
        completedValue={isDomainConnected ? "Connected" : undefined}
        isLoading={!isDomainConnected && (isLoading || isDnsPending || isVerifyingAfterPopup)}
      >
        {domain?.dns ? (
          <ConnectDomainStepContent
            dns={domain.dns}
            isVerifying={verification.isPending}
            error={verification.error}
            onVerify={({ isAfterPopup }) => {
              setIsVerifyingAfterPopup(isAfterPopup);
              verification.mutate({ domainID: domain.ID });
            }}
          />
        ) : (
          !isDnsPending && (
            <Alert kind="error">We couldn't fetch the domain DNS details. Please contact us for assistance.</Alert>
          )
        )}
      </ConnectDomainStepAccordion>
    </ol>
  );
}
