/*
 * Goes from the ticket's assigned team to that team's reply address ID, then to the record with
 * the address itself, and takes the fallback from the license.
 */
import { defaultInboxAddress } from "@/services/fernholt/licenses/license-mailboxes";
import { useLicenseSuspense } from "@/services/fernholt/licenses/use-license-suspense";
import { replyAddresses } from "@/services/fernholt/reply-addresses/reply-addresses.list";
import { ticketingTeams } from "@/services/fernholt/teams/teams.list";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";

/** The e-mail address that replies are sent from: the team's own, or else the default inbox. */
export function useReplyToAddress({ assignment }: Ticket): string {
  const license = useLicenseSuspense();
  const replyAddressID = ticketingTeams.useAll().find(({ ID }) => ID === assignment.team.ID)?.replyAddressID;
  // A hook can't be skipped, so a team without a reply address ID disables the query instead; own
  // then stays undefined and the fallback applies.
  const own = replyAddresses.record.useQuery(replyAddressID ?? "", { enabled: Boolean(replyAddressID) }).data;
  return own?.email ?? defaultInboxAddress(license);
}
