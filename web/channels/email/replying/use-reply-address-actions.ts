import { difference } from "es-toolkit";
import { ApiError } from "@/foundation/http/api-error";
import { HttpStatus } from "@/foundation/http/http-status";
import type { ReplyAddress } from "@/services/fernholt/help-desk.types";
import {
  useCreateReplyAddress,
  useDeleteReplyAddressRecord,
} from "@/services/fernholt/reply-addresses/reply-addresses.update";
import { guardReplyName, useBatchUpdateTicketingTeams } from "@/services/fernholt/teams/teams.update";
import { type ReplyAddressItem, useReplyAddressItems } from "./use-reply-address-items";

interface Usage {
  teamIds: string[];
  displayName: string;
}

const getTeamIds = ({ teams }: ReplyAddressItem) => teams.map(({ ID }) => ID);

/** A team names its reply address and display name itself, so each change is partly a change of teams. */
export function useReplyAddressActions() {
  const items = useReplyAddressItems();
  const { mutateAsync: updateTeams } = useBatchUpdateTicketingTeams();
  const { mutateAsync: createRecord } = useCreateReplyAddress();
  const { mutateAsync: deleteRecord } = useDeleteReplyAddressRecord();

  async function assignTeams(ids: string[], replyAddressID: string | null, replyName: string | null) {
    if (ids.length > 0) await updateTeams({ data: { ids, fields: { replyAddressID, replyName } } });
  }
  const releaseTeams = (ids: string[]) => assignTeams(ids, null, null);

  function getItem(id: string): ReplyAddressItem {
    const item = items.find((candidate) => candidate.id === id);
    if (!item) throw new ApiError(`Reply address ${id} not found`, { status: HttpStatus.NotFound });
    return item;
  }

  /** The item as it is by now. The default address has another one once a colleague has given its teams a new name. */
  function getEditedItem(opened: ReplyAddressItem): ReplyAddressItem {
    if (opened.replyAddress || items.some(({ id }) => id === opened.id)) return getItem(opened.id);
    const defaultTeams = items.flatMap(({ replyAddress, teams }) => (replyAddress ? [] : teams));
    return { ...opened, teams: defaultTeams.filter(({ ID }) => getTeamIds(opened).includes(ID)) };
  }

  return {
    /** Without a domain the teams get the default inbox address, and no record is created. */
    async addReplyAddress({
      teamIds,
      displayName,
      emailPrefix,
      selectedDomainId,
    }: Usage & { emailPrefix: string; selectedDomainId?: string }): Promise<ReplyAddress | null> {
      const record = selectedDomainId
        ? await createRecord({ prefix: emailPrefix, emailDomainID: selectedDomainId })
        : null;
      await assignTeams(teamIds, record?.ID ?? null, displayName);
      return record;
    },

    /** Throws before a new display name replaces a colleague's. An address has the name of its first team. */
    checkDisplayName(item: ReplyAddressItem, opened: string, edited: string): void {
      const [team] = getEditedItem(item).teams;
      if (team) guardReplyName(team, opened, edited);
    },

    async editReplyAddress(opened: ReplyAddressItem, { teamIds, displayName }: Usage): Promise<void> {
      const item = getEditedItem(opened);
      const currentIds = getTeamIds(item);
      const removedIds = difference(currentIds, teamIds);
      await releaseTeams(removedIds);
      const assignedIds = [...difference(teamIds, currentIds), ...difference(currentIds, removedIds)];
      await assignTeams(assignedIds, item.replyAddress?.ID ?? null, displayName);
    },

    async deleteReplyAddress(id: string): Promise<void> {
      const item = getItem(id);
      await releaseTeams(getTeamIds(item));
      if (item.replyAddress) await deleteRecord({ replyAddressID: item.replyAddress.ID });
    },
  };
}
