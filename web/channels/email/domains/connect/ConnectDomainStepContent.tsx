/*
 * Offers two ways to set up the DNS records of a domain: a popup flow at the DNS provider, or
 * records to copy by hand. The popup flow is used when the domain has a usable sync URL, until the
 * user switches to the manual one. Both report to the same verify callback and differ in the flag
 * that tells the parent whether a popup came first.
 */
import { useState } from "react";
import { plural } from "@/foundation/format/numbers";
import { safeLink } from "@/foundation/links/safe-link";
import { track } from "@/services/analytics/analytics.instance";
import type { EmailDomainDns } from "@/services/fernholt/help-desk.types";
import { DomainConnectFlow } from "./DomainConnectFlow";
import { readMissingRecords } from "./domain-errors";
import { ManualRecords } from "./ManualRecords";
import { VerificationFailedAlert } from "./VerificationFailedAlert";

const DOMAIN_CONNECT_TEXTS = {
  title: "Connect your domain with Ruxo App",
  intro: "Follow the instructions to connect your domain.",
  action: "Connect your domain",
  blocked: "Connection popup was blocked by your browser. Please allow popups for this site and try again.",
  failed: "Domain connection failed",
};

interface ConnectDomainStepContentProps {
  dns: EmailDomainDns;
  isVerifying: boolean;
  /** Why the last verification failed. */
  error: Error | null;
  onVerify: (options: { isAfterPopup: boolean }) => void;
}

export function ConnectDomainStepContent({ dns, isVerifying, error, onVerify }: ConnectDomainStepContentProps) {
  // Nothing here sets this back to false, so the choice of manual set-up lasts as long as the
  // component stays mounted.
  const [isManual, setIsManual] = useState(false);
  const syncUrl = safeLink(dns.dcSyncURL);
  // The popup flow sends this event when it starts, the manual flow when the user asks for
  // verification.
  const trackClick = () => track().emailChannelCustomDomainStep3Clicked();

  if (syncUrl && !isManual) {
    return (
      <DomainConnectFlow
        url={syncUrl}
        texts={DOMAIN_CONNECT_TEXTS}
        isVerifying={isVerifying}
        hasFailed={error !== null}
        onStart={trackClick}
        onVerify={() => onVerify({ isAfterPopup: true })}
        onSwitchToManual={() => setIsManual(true)}
      />
    );
  }
  // Reached without a usable sync URL or after switching to manual. An earlier failure stays
  // visible here, now with the names of the records concerned.
  return (
    <>
      {error && <DomainConnectionFailedAlert missingRecords={readMissingRecords(error)} />}
      <ManualRecords
        firstSteps={["Continue in your DNS settings."]}
        records={{ TXT: dns.TXT[0], CNAME: dns.CNAME[0] }}
        isVerifying={isVerifying}
        onVerify={() => {
          onVerify({ isAfterPopup: false });
          trackClick();
        }}
      />
    </>
  );
}

/**
 * The title is shown for any failure. The sentence about records is added only when the error
 * names some: one name gives "record is", two give "records are" with the names joined by a comma.
 */
function DomainConnectionFailedAlert({ missingRecords }: { missingRecords: string[] }) {
  return (
    <VerificationFailedAlert title="Domain connection failed">
      {missingRecords.length > 0 && (
        <div>
          The following {plural(missingRecords.length, "record is", "records are")} missing or set up incorrectly:{" "}
          <b>{missingRecords.join(", ")}</b>
        </div>
      )}
    </VerificationFailedAlert>
  );
}
