/*
 * Lists the steps for adding DNS records by hand: the caller's first steps, one step for each
 * complete record and a closing step, with the verify button below. It keeps no state; the caller
 * runs the check and reports it through isVerifying.
 */
import type { ReactNode } from "react";
import { Button } from "@/design-system/button/Button";
import { CopyField } from "@/design-system/copy-field/CopyField";
import { InstructionsList } from "@/design-system/instructions-list/InstructionsList";
import { LabelInfoTooltip } from "@/design-system/tooltip/LabelInfoTooltip";
import type { DnsRecord } from "@/services/fernholt/help-desk.types";
import styles from "./ConnectDomain.module.css";

const HOSTNAME_HINT = "Some providers add your domain to the hostname themselves. If yours does, leave that part out.";

interface ManualRecordsProps {
  /** The steps that lead to the DNS editor. */
  firstSteps: ReactNode[];
  /**
   * The key is also the record type shown to the user, and either record may be absent.
   */
  records: Partial<Record<"TXT" | "CNAME", DnsRecord>>;
  isVerifying: boolean;
  onVerify: () => void;
}

/** Explains how to add DNS records by hand. */
export function ManualRecords({ firstSteps, records, isVerifying, onVerify }: ManualRecordsProps) {
  // A record without a host or a value gets no step. Two first steps and one complete CNAME record
  // make four steps in all: 2 + 1 + 1.
  const recordSteps = Object.entries(records)
    .filter(([, record]) => record?.host && record.value)
    .map(([type, { host, value }]) => (
      <div key={type} className={styles.record}>
        <div>
          Add a new <b>{type} record</b> with the following values:
        </div>
        <CopyField label="Hostname" labelAdornment={<LabelInfoTooltip content={HOSTNAME_HINT} />} value={host} />
        <CopyField label="Value" value={value} />
      </div>
    ));
  return (
    <>
      <InstructionsList steps={[...firstSteps, ...recordSteps, "Save and publish your changes."]} />
      <Button kind="primary" className={styles.action} loading={isVerifying} onClick={onVerify}>
        Verify and continue
      </Button>
    </>
  );
}
