/*
 * Defines which DNS records a domain needs and keeps the list of those that are published. The
 * records are computed from the domain's name, so the pages that publish them and the endpoints
 * that check them agree without storing anything in between.
 */
import { config } from "@/foundation/config/sandbox.json";
import type { EmailDomainDns } from "@/services/fernholt/help-desk.types";
import { OWN_ORIGIN } from "../../../core/wire";
import type { Workspace } from "../../../core/workspace";
import type { PublishedRecord } from "./email.state";

const { fernholtMailboxSuffix, customDomainCnameDnsRecordPrefix: prefix } = config.misc;

export const DNS_PROVIDER = "Acorn DNS";

/** The mock provider hosts every domain, but adds records in a popup only for those that end in ".example". */
export function getSyncUrl(origin: string, name: string, purpose: "ownership" | "sending"): string | undefined {
  // For "shop.example" this gives a popup URL, but for "shop.test" it gives undefined, which
  // leaves adding the records by hand.
  return name.endsWith(".example") ? `${origin}/outside/dns/${name}/connect?purpose=${purpose}` : undefined;
}

/**
 * The license ID in the host ties the proof to one help desk. The CNAME for sending has no such
 * part.
 */
export const getOwnershipRecord = ({ helpDesk }: Workspace, name: string): PublishedRecord => ({
  type: "CNAME",
  host: `${prefix}-${helpDesk.license.ID}.${name}`,
  value: fernholtMailboxSuffix,
});

/** The records that let the help desk send from a domain. */
export const getSendingRecords = (name: string): EmailDomainDns => ({
  TXT: [{ host: name, value: `v=spf1 include:${fernholtMailboxSuffix} ~all` }],
  CNAME: [{ host: `${prefix}.${name}`, value: fernholtMailboxSuffix }],
  dcSyncURL: getSyncUrl(OWN_ORIGIN, name, "sending"),
});

export function listSendingRecords(name: string): PublishedRecord[] {
  const dns = getSendingRecords(name);
  return (["TXT", "CNAME"] as const).flatMap((type) => dns[type].map((record) => ({ type, ...record })));
}

/**
 * Type, host and value must all be equal, including their case.
 */
export const isPublished = ({ dnsRecords }: Workspace, { type, host, value }: PublishedRecord): boolean =>
  dnsRecords.some((record) => record.type === type && record.host === host && record.value === value);

/**
 * Publishing a record again adds no second copy.
 */
export function publish(workspace: Workspace, records: PublishedRecord[]): void {
  workspace.dnsRecords.push(...records.filter((record) => !isPublished(workspace, record)));
}
