/*
 * Feeds the ticket tags into the shared TagsList, with the team choice and modal opener taken from
 * the settings store. The query goes to the list for its loading and error states, while the rows
 * are built from the records that useRecords resolves from its data.
 */
import { getTicketListPath } from "@/foundation/paths/ticket-paths";
import { TicketsTeamFilterPicker } from "@/people/pickers/TicketsTeamFilterPicker";
import { useTicketAuthors } from "@/people/use-authors";
import { ticketTags } from "@/services/fernholt/tags/tags.list";
import { ticketingTeams } from "@/services/fernholt/teams/teams.list";
import { TAGS_TICKET_MODAL, TICKETS_ALL_TEAMS_ID } from "@/stores/settings/settings-modals";
import { useSettingsStore } from "@/stores/settings/use-settings-store";
import { TagsList } from "./TagsList";

export default function TicketTagsTab() {
  const { currentTeam, setCurrentTeam, openModal } = useSettingsStore((state) => state.ticketTags);
  const query = ticketTags.list.useQuery();
  const tags = ticketTags.useRecords(query.data);
  const teams = ticketingTeams.useAll();
  const findAuthor = useTicketAuthors();
  // A tag without a teamID belongs to all teams: it passes every team filter and is labelled "All
  // teams". A teamID that matches no known team gives an empty label instead.
  const rows = tags
    .filter(({ teamID }) => currentTeam === TICKETS_ALL_TEAMS_ID || !teamID || teamID === currentTeam)
    .map((tag) => ({
      id: tag.ID,
      name: tag.name,
      teams: tag.teamID ? (teams.find(({ ID }) => ID === tag.teamID)?.name ?? "") : "All teams",
      author: findAuthor(tag.authorID),
      createdAt: tag.createdAt,
      taggedPath: getTicketListPath("all", new URLSearchParams({ tagIDs: tag.ID })),
      // No onEdit is set, so ticket tags have no Edit entry even for those who may manage them.
      onDelete: () => openModal({ type: TAGS_TICKET_MODAL.DELETE, tag }),
    }));
  return (
    <TagsList
      kind="ticket"
      {...{ query, rows }}
      total={tags.length}
      teamPicker={<TicketsTeamFilterPicker currentTeam={currentTeam} onTeamChange={setCurrentTeam} />}
      onClearTeam={() => setCurrentTeam(TICKETS_ALL_TEAMS_ID)}
    />
  );
}
