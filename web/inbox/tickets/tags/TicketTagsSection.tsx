/*
 * Shows a ticket's tags in the details panel and saves a change as soon as it is made. The tag
 * list, the teams and the ticket are combined into options, which feed the selected tags, the
 * picker and the suggestions alike. Adding goes through `add`, which resolves what was clicked to
 * an option before it calls `save`; removing calls `save` directly. The tags on show come from the
 * `ticket` prop, so a saved change appears once the parent passes an updated ticket.
 */
import { useQuery } from "@tanstack/react-query";
import { useState } from "react";
import type { TagOption } from "@/conversation/tags/tag-options";
import { DetailsError } from "@/customer-details/panel/DetailsPlaceholders";
import { DetailsTagsSection } from "@/customer-details/panel/DetailsTagsSection";
import { showToast } from "@/design-system/toast/toasts";
import { unwrap } from "@/foundation/http/api-client";
import { getCurrentPath } from "@/foundation/links/strip-basename";
import { track } from "@/services/analytics/analytics.instance";
import { AnalyticsPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import { useLicense } from "@/services/fernholt/licenses/use-license";
import { ticketTags } from "@/services/fernholt/tags/tags.list";
import { ticketingTeams } from "@/services/fernholt/teams/teams.list";
import { ticketsClient } from "@/services/fernholt/tickets/tickets.instance";
import { ticketKeys } from "@/services/fernholt/tickets/tickets.keys";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import { setTicketTag } from "@/services/fernholt/tickets/tickets.update";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionState } from "@/services/permissions/use-permission";
import { ASSIGNED_SUFFIX, buildTicketTagOptions } from "./ticket-tag-options";

/** No push reports new suggestions, although they follow the ticket's messages. */
const SUGGESTIONS_STALE_TIME = 60_000;

/** The offered tags that the help desk suggests and that the ticket doesn't have yet. */
function useTicketTagSuggestions({ ID, tagIDs }: Ticket, options: TagOption[], canEdit: boolean): TagOption[] {
  // Without a loaded license this is false, so suggestions stay off until the setting is known to
  // be on.
  const isOn = useLicense()?.settings.featureToggleTagSuggestions === true;
  const { hasPermission } = usePermissionState(Permission.ManageTickets);
  const enabled = isOn && hasPermission === true && canEdit;
  const { data = [] } = useQuery({
    queryKey: ticketKeys.getTagSuggestions(ID),
    queryFn: () => unwrap(ticketsClient().getTagSuggestions(ID)),
    staleTime: SUGGESTIONS_STALE_TIME,
    enabled,
  });
  // The query can still hold cached data after it has been disabled, hence the second check of
  // `enabled`. The order is that of the response, and IDs without an option drop out: with data b,
  // a, x, options a and b, and a already set, the result is b.
  return enabled ? data.flatMap((id) => options.filter(({ key }) => key === id && !tagIDs.includes(id))) : [];
}

interface TicketTagsSectionProps {
  ticket: Ticket;
  /** Why the ticket can't be edited; empty when it can. */
  blockedMessage: string;
}

/** A ticket's tags card. */
export function TicketTagsSection({ ticket, blockedMessage }: TicketTagsSectionProps) {
  const list = ticketTags.list.useQuery();
  const { ID, tagIDs, assignment } = ticket;
  const options = buildTicketTagOptions({
    tags: ticketTags.useRecords(list.data),
    teams: ticketingTeams.useAll(),
    selectedTeamId: assignment.team.ID,
    selectedTagIds: tagIDs,
  });
  const suggestions = useTicketTagSuggestions(ticket, options, !blockedMessage);
  // Holds the key of one tag, that of the save begun last.
  const [processingTag, setProcessingTag] = useState<string | null>(null);

  // A failed request ends in a toast instead of a rejection, which lets the callers discard the
  // promise with `void`.
  async function save({ key, element }: TagOption, isAdded: boolean): Promise<void> {
    setProcessingTag(key);
    try {
      await setTicketTag(ID, key, isAdded);
      if (isAdded)
        track().ticketTagged({ path: getCurrentPath(), placement: AnalyticsPlacement.CUSTOMER_DETAILS_SIDE_PANEL });
    } catch {
      showToast({
        kind: "error",
        content: isAdded ? `Couldn't add tag: ${element}.` : `Couldn't remove tag: ${element}.`,
      });
    } finally {
      // Clears the mark if it is still this tag's. When tag B is saved while A is pending, the end
      // of A leaves B marked.
      setProcessingTag((current) => (current === key ? null : current));
    }
  }

  function add({ key, element, suggested }: TagOption): void {
    // A suggestion's chip knows only the name.
    const tag = suggested
      ? suggestions.find((option) => option.element === element)
      : options.find((option) => option.key === key);
    // A tag that the ticket already has is passed over without a message or a request.
    if (!tag) showToast({ kind: "error", content: `Couldn't find tag: ${element}.` });
    else if (!tagIDs.includes(tag.key)) void save(tag, true);
  }

  // Tag IDs without an option are left out of the selected tags. The error below concerns a first
  // load that failed; when a later refetch fails, the loaded list stays in use.
  return (
    <>
      <DetailsTagsSection
        type="tickets"
        label="Ticket tags"
        prioritizeGroupSuffix={ASSIGNED_SUFFIX}
        selectedTags={tagIDs.filter((id) => options.some(({ key }) => key === id))}
        availableTagsForGroup={options}
        tagSuggestions={suggestions.map(({ element }) => element)}
        processingTag={processingTag}
        isLoading={!list.data}
        blockedMessage={blockedMessage}
        handleSelectTag={add}
        handleRemoveTag={(tag) => void save(tag, false)}
      />
      {list.isLoadingError && <DetailsError message="Couldn't load tags." onRetry={() => void list.refetch()} />}
    </>
  );
}
