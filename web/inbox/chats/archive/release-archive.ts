import { queryClient } from "@/foundation/query/query-client.instance";
import { chatsKeys } from "@/services/agent-chat/chats/chats.keys";

/** Drops the listed chats with all their events once the archive is off screen, since nothing expires by itself. */
export function releaseArchiveSoon(): void {
  const client = queryClient();
  const queryKey = chatsKeys.listArchivesPrefix;
  // By then the next archive section, if the agent went to one, has mounted.
  setTimeout(() => {
    const queries = client.getQueryCache().findAll({ queryKey });
    if (!queries.some((query) => query.getObserversCount() > 0)) client.removeQueries({ queryKey });
  });
}
