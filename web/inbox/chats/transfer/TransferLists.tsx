import { Button } from "@/design-system/button/Button";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { ClearSearchButton } from "@/design-system/search-input/ClearSearchButton";
import { Text } from "@/design-system/text/Text";
import { toShareableLink } from "@/foundation/links/normalize-url";
import { getInvitationPath, INVITE_TEAMMATES } from "@/routing/team/invite-teammates";
import { useCanInviteTeammates } from "@/services/permissions/use-can-invite-teammates";
import { InvitationSource } from "@/stores/admin";
import { ChatListSkeleton } from "../list/ChatListSkeleton";
import styles from "./Transfer.module.css";
import { TransferAgentRow, TransferTeamRow } from "./TransferRows";
import type { TransferAgentEntry, TransferTeamEntry } from "./transfer-targets";

interface ListProps {
  searchValue: string;
  selectedId: string | null;
  onSelect: (id: string | null) => void;
  onSearchInputClear: () => void;
}

/** Opens in a new tab, so that the chat and the transfer stay as they are. */
function InviteTeammatesLink() {
  const href = toShareableLink(getInvitationPath(InvitationSource.ChatTransfer));
  return (
    useCanInviteTeammates() && (
      <Button kind="primary" href={href} target="_blank" rel="noopener noreferrer">
        {INVITE_TEAMMATES.name}
      </Button>
    )
  );
}

function NoMatch({ title, onClear }: { title: string; onClear: () => void }) {
  return (
    <EmptyState
      centered
      title={title}
      description="Clear your search and try again."
      actions={<ClearSearchButton kind="link" onClear={onClear} />}
    />
  );
}

const getSelection = (id: string, { selectedId, onSelect }: ListProps) => ({
  selected: id === selectedId,
  onSelect: () => onSelect(id === selectedId ? null : id),
});

interface TransferAgentListProps extends ListProps {
  agents: TransferAgentEntry[];
  teamName: string;
  isLoading: boolean;
  /** Given when the list has failed to load. */
  onRetry?: () => void;
  /** Given when other teams are available. */
  onShowTeams?: () => void;
}

export function TransferAgentList({
  agents,
  teamName,
  isLoading,
  onRetry,
  onShowTeams,
  ...list
}: TransferAgentListProps) {
  if (isLoading) return <ChatListSkeleton />;
  if (onRetry) {
    return (
      <EmptyState centered title="Couldn't load teammates" actions={<Button onClick={onRetry}>Try again</Button>} />
    );
  }
  if (agents.length > 0) {
    return (
      <>
        <Text size="sm" className={styles.detail}>
          Available in the <b>{teamName}</b> team:
        </Text>
        <ul className={styles.list} aria-label="Teammates">
          {agents.map((agent) => (
            <TransferAgentRow key={agent.id} agent={agent} {...getSelection(agent.id, list)} />
          ))}
        </ul>
      </>
    );
  }
  if (list.searchValue) return <NoMatch title="No teammates found" onClear={list.onSearchInputClear} />;
  const title = `No teammates in ${teamName} team available for transfer`;
  if (!onShowTeams) return <EmptyState centered title={title} />;
  const description = (
    <>
      Try transferring to{" "}
      <Button kind="link" onClick={onShowTeams}>
        another team
      </Button>
    </>
  );
  return <EmptyState centered title={`${title}.`} description={description} actions={<InviteTeammatesLink />} />;
}

export function TransferTeamList({ teams, ...list }: ListProps & { teams: TransferTeamEntry[] }) {
  if (teams.length === 0) return <NoMatch title="No teams found" onClear={list.onSearchInputClear} />;
  return (
    <ul className={styles.list} aria-label="Teams">
      {teams.map((team) => (
        <TransferTeamRow key={team.id} team={team} {...getSelection(String(team.id), list)} />
      ))}
    </ul>
  );
}
