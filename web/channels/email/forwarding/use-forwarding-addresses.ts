import { useMemo } from "react";
import {
  defaultInboxAddress,
  isDefaultInboxUsed,
  licenseMailboxAddress,
} from "@/services/fernholt/licenses/license-mailboxes";
import { useOrganizationLicense } from "@/services/fernholt/licenses/licenses.list";
import { mailboxes } from "@/services/fernholt/mailboxes/mailboxes.list";

export const DEFAULT_ADDRESS_ID = "default";

export interface ForwardingAddressRow {
  /** `DEFAULT_ADDRESS_ID`, or the id of a mailbox. */
  addressID: string;
  /** `description` is the business's own support address, `email` the inbox address that it forwards to. */
  address: { description: string; email: string };
  teamId: string;
  agentId: string | null;
  /** An e-mail has arrived through this address. */
  isActive: boolean;
  isDefault: boolean;
}

/** The license's default inbox address, then the mailboxes. */
export function useForwardingAddresses(): [ForwardingAddressRow, ...ForwardingAddressRow[]] {
  const license = useOrganizationLicense();
  const records = mailboxes.useSuspenseAll();
  return useMemo(
    () => [
      {
        addressID: DEFAULT_ADDRESS_ID,
        address: { description: license.settings.defaultMailboxDescription ?? "", email: defaultInboxAddress(license) },
        teamId: license.defaultTeamID,
        agentId: null,
        isActive: isDefaultInboxUsed(license.flags),
        isDefault: true,
      },
      ...records.map((mailbox) => ({
        addressID: mailbox.ID,
        address: { description: mailbox.description ?? "", email: licenseMailboxAddress(mailbox) },
        teamId: mailbox.teamID,
        agentId: mailbox.agentID,
        isActive: mailbox.isActive ?? false,
        isDefault: false,
      })),
    ],
    [license, records],
  );
}
