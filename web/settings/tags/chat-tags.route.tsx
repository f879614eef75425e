/*
 * Feeds the chat tags into the shared TagsList. The chosen team and the modal opener come from the
 * settings store, the tags from chatTagsQuery. Each tag that passes the team filter becomes a row
 * whose callbacks open the store's modals.
 */
import { AppPaths } from "@/foundation/paths/location-paths";
import { ChatsTeamFilterPicker } from "@/people/pickers/TeamFilterChip";
import { useChatTeamOptions } from "@/people/pickers/use-chat-team-options";
import { useChatAuthors } from "@/people/use-authors";
import { groupQuery } from "@/services/configuration/groups/groups.get";
import { chatTagsQuery } from "@/services/configuration/tags.list";
import { CHATS_ALL_TEAMS_ID, TAGS_CHAT_MODAL } from "@/stores/settings/settings-modals";
import { useSettingsStore } from "@/stores/settings/use-settings-store";
import { TagsList } from "./TagsList";

/**
 * Group 0 stands for all teams and wins over other ids. Ids for which no name can be read are
 * dropped, so [3, 7] with only 3 known gives that one name.
 */
const describeTeams = (ids: number[]) =>
  ids.includes(0) ? "All teams" : ids.flatMap((id) => groupQuery.read(String(id))?.name ?? []).join(", ");

export default function ChatTags() {
  const { currentTeam, setCurrentTeam, openModal } = useSettingsStore((state) => state.chatTags);
  const query = chatTagsQuery.useQuery({});
  const tags = query.data ?? [];
  // With a single team option onEdit stays undefined, and the menu has no Edit entry.
  const hasTeams = useChatTeamOptions().length > 1;
  const findAuthor = useChatAuthors();
  // A tag of group 0 passes whichever team is chosen. The name serves as the row id and is encoded
  // for the path, so "R&D" becomes "R%26D" and doesn't split the query string.
  const rows = tags
    .filter(
      ({ group_ids }) => currentTeam === CHATS_ALL_TEAMS_ID || group_ids.some((id) => id === 0 || id === currentTeam),
    )
    .map((tag) => ({
      id: tag.name,
      name: tag.name,
      teams: describeTeams(tag.group_ids),
      author: findAuthor(tag.author_id),
      createdAt: tag.created_at,
      taggedPath: `${AppPaths.chats.archive}?tag[]=${encodeURIComponent(tag.name)}`,
      onEdit: hasTeams ? () => openModal({ type: TAGS_CHAT_MODAL.EDIT, tag }) : undefined,
      onDelete: () => openModal({ type: TAGS_CHAT_MODAL.DELETE, tag }),
    }));
  return (
    <TagsList
      kind="chat"
      {...{ query, rows }}
      total={tags.length}
      teamPicker={<ChatsTeamFilterPicker currentTeam={currentTeam} onTeamChange={setCurrentTeam} />}
      onClearTeam={() => setCurrentTeam(CHATS_ALL_TEAMS_ID)}
    />
  );
}
