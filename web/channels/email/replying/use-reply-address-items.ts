import { useMemo } from "react";
import type { FernholtLicense, ReplyAddress, TicketingTeam } from "@/services/fernholt/help-desk.types";
import { defaultInboxAddress } from "@/services/fernholt/licenses/license-mailboxes";
import { useOrganizationLicense } from "@/services/fernholt/licenses/licenses.list";
import { replyAddresses } from "@/services/fernholt/reply-addresses/reply-addresses.list";
import { ticketingTeams } from "@/services/fernholt/teams/teams.list";

export interface ReplyAddressItem {
  id: string;
  address: { email: string; name: string };
  /** Null for the default inbox address, which has no record and an item for each display name that it is used with. */
  replyAddress: ReplyAddress | null;
  teams: TicketingTeam[];
}

const getName = (team?: TicketingTeam) => team?.replyName ?? "";

function toItems(license: FernholtLicense, records: ReplyAddress[], teams: TicketingTeam[]): ReplyAddressItem[] {
  const recordItems = records.map((replyAddress) => {
    const users = teams.filter(({ replyAddressID }) => replyAddressID === replyAddress.ID);
    return {
      id: replyAddress.ID,
      address: { email: replyAddress.email, name: getName(users[0]) },
      replyAddress,
      teams: users,
    };
  });
  const email = defaultInboxAddress(license);
  const otherTeams = teams.filter(({ replyAddressID }) => !records.some(({ ID }) => ID === replyAddressID));
  const names = otherTeams.length > 0 ? [...new Set(otherTeams.map(getName))] : [""];
  const defaultItems = names.map((name) => ({
    id: `${email}-${name}`,
    address: { email, name },
    replyAddress: null,
    teams: otherTeams.filter((team) => getName(team) === name),
  }));
  return [...defaultItems, ...recordItems];
}

/** The addresses that replies go out from, the default one first, each with the teams that use it. */
export function useReplyAddressItems(): ReplyAddressItem[] {
  const license = useOrganizationLicense();
  const records = replyAddresses.useSuspenseAll();
  const teams = ticketingTeams.useSuspenseAll();
  return useMemo(() => toItems(license, records, teams), [license, records, teams]);
}
