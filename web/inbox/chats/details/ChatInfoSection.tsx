/*
 * Assembles the "Chat info" card from the thread that the query returns for a chat and thread id.
 * Rows that need the thread wait for it, while the id and source rows can show before it arrives.
 * `isArchived` adds the date and the AI resolution, and also goes into the access lookup that
 * yields the team.
 */
import { CutText } from "@/customer-details/customer-card/CardRow";
import { DetailsRow } from "@/customer-details/panel/DetailsRow";
import { DraggableDetailsCard } from "@/customer-details/panel/DraggableDetailsCard";
import { Avatar } from "@/design-system/avatar/Avatar";
import { DateFormat, formatDate } from "@/foundation/format/date.format";
import { formatDuration } from "@/foundation/format/format-duration";
import type { ChatUser } from "@/services/agent-chat/chat.types";
import { useChatUsers } from "@/services/agent-chat/chats/chat-records";
import { getAnsweringAgents, isAssignee } from "@/services/agent-chat/chats/chat-users";
import { readThreadEvents } from "@/services/agent-chat/threads/thread-events";
import { type ThreadRecord, type ThreadRef, threadQuery } from "@/services/agent-chat/threads/threads";
import { groupQuery } from "@/services/configuration/groups/groups.get";
import { useHasMultipleTeams } from "@/services/configuration/groups/use-has-multiple-teams";
import { CopyableRow, DurationRow, RatingRows, ResolutionRow, SourceRows, StartedOnRow } from "./ChatInfoRows";
import { useThreadAccess } from "./use-thread-access";

function TeamRow({ teamId }: { teamId: number | undefined }) {
  const hasSeveralTeams = useHasMultipleTeams("chatting");
  // `enabled: false` makes this a reader of the cached group that sends no request itself. That
  // also covers a missing team, whose key would be the string "undefined".
  const name = groupQuery.useQuery(String(teamId), { enabled: false }).data?.name;
  // With a single team the row would tell nothing, and without a cached name there is nothing to
  // show.
  if (!hasSeveralTeams || !name) return null;
  return (
    <DetailsRow label="Team">
      <Avatar type="text" text={name} size="3xs" shape="rounded-square" />
      <CutText text={name} />
    </DetailsRow>
  );
}

/** Nobody is present in a closed thread, so there it is the last agent who took part. */
function findAssignee(users: ChatUser[], chatId: string, { id, active, user_ids }: ThreadRecord): ChatUser | undefined {
  // In an active thread the user records alone decide; the events are read only for a closed one.
  if (active) return users.find(isAssignee);
  // This stands behind an early return, so nothing called here may be a hook. An empty list gives
  // `undefined`, which the row shows as "Unassigned".
  return getAnsweringAgents(users, { user_ids, events: readThreadEvents(chatId, id) }).at(-1);
}

function AssigneeRow({ chatId, thread }: { chatId: string; thread: ThreadRecord }) {
  // Until the users have loaded, the empty list yields no agent.
  const agent = findAssignee(useChatUsers(chatId).data ?? [], chatId, thread);
  // An agent without a name appears by id, and the same text feeds the avatar.
  const name = agent ? (agent.name ?? agent.id) : "Unassigned";
  return (
    <DetailsRow label="Assignee">
      {agent && <Avatar type={agent.avatar ? "image" : "text"} src={agent.avatar} text={name} size="3xs" />}
      <CutText text={name} />
    </DetailsRow>
  );
}

export function ChatInfoSection({ chatId, threadId, isArchived }: ThreadRef & { isArchived: boolean }) {
  const { data: thread } = threadQuery.useQuery({ chatId, threadId });
  const access = useThreadAccess(chatId, thread, isArchived);
  // The empty object lets the destructuring work before the thread or its properties exist. The
  // rating, URL and resolution rows then get `undefined` and render nothing.
  const { rating, routing, chats } = thread?.properties ?? {};
  // The `Boolean` around the queue time matters: React would print a bare 0 in front of `&&` as
  // text.
  return (
    <DraggableDetailsCard label="Chat info">
      <TeamRow teamId={access?.group_ids[0]} />
      {thread && <AssigneeRow chatId={chatId} thread={thread} />}
      <CopyableRow label="Chat ID" text={threadId} />
      <SourceRows chatId={chatId} />
      {thread && isArchived && (
        <DetailsRow label="Date">{formatDate(thread.created_at, DateFormat.DateOnlyMedium)}</DetailsRow>
      )}
      {thread && <DurationRow chatId={chatId} thread={thread} />}
      {Boolean(thread?.queues_duration) && (
        <DetailsRow label="Queue time">{formatDuration(thread?.queues_duration)}</DetailsRow>
      )}
      <StartedOnRow url={routing?.start_url} />
      <RatingRows rating={rating} />
      {isArchived && <ResolutionRow isResolved={chats?.resolved} />}
    </DraggableDetailsCard>
  );
}
