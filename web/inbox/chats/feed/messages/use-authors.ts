/*
 * Turns an author id into what the feed shows: name, avatar, kind and a few flags. The chat's
 * users come first, and cached bots and agents fill the gaps. `useAuthors` wraps this lookup in a
 * cache that is dropped whenever its sources change.
 */
import { useMemo } from "react";
import type { AvatarProps } from "@/design-system/avatar/Avatar";
import { useQueryCacheVersion } from "@/foundation/query/hooks";
import { toCustomerAvatar } from "@/people/customer-avatar";
import { getCurrentAgentEmail } from "@/services/accounts/get-current-agent-email";
import type { ChatUser } from "@/services/agent-chat/chat.types";
import { isAiAgentBot } from "@/services/agent-chat/chats/ai-agent-bots";
import { isCustomer } from "@/services/agent-chat/chats/chat-users";
import { customerNameOrFallback } from "@/services/agent-chat/customers/customer-name";
import { agentQuery } from "@/services/configuration/agents/agents.get";
import { agentsKeys } from "@/services/configuration/agents/agents.keys";
import { botQuery } from "@/services/configuration/agents/bots.get";
import { botsKeys } from "@/services/configuration/agents/bots.keys";

export interface Author {
  id: string;
  /** Absent if the author is neither among the chat's users nor a known teammate. */
  name?: string;
  avatar?: string;
  /** A customer's. */
  email?: string;
  kind: "customer" | "agent" | "bot";
  isCurrentAgent: boolean;
  isAiAgent: boolean;
  isInChat: boolean;
}

/**
 * Reads the query caches directly, without subscribing, so a component that needs fresh results
 * should go through `useAuthors`.
 */
export function describeAuthor(id: string, users: readonly ChatUser[]): Author {
  const user = users.find((other) => other.id === id);
  const bot = botQuery.read(id);
  const teammate = bot ?? agentQuery.read(id);
  const isFromCustomer = user !== undefined && isCustomer(user);
  // A teammate's blank name in the chat falls through to the configured name, then to the id: "  "
  // with a configured "Support" gives "Support". An id found nowhere is described as an agent
  // without a name.
  return {
    id,
    name: isFromCustomer ? customerNameOrFallback(user.name) : user?.name?.trim() || teammate?.name || user?.id,
    avatar: user?.avatar ?? teammate?.avatar,
    email: isFromCustomer ? user.email : undefined,
    kind: isFromCustomer ? "customer" : bot ? "bot" : "agent",
    isCurrentAgent: id === getCurrentAgentEmail(),
    isAiAgent: bot !== undefined && isAiAgentBot(id),
    isInChat: user !== undefined,
  };
}

/** The props of an author's avatar. */
export const toAuthorAvatar = (author: Author): AvatarProps =>
  author.kind === "customer"
    ? toCustomerAvatar(author, author.name)
    : { type: author.avatar ? "image" : "text", src: author.avatar, text: author.name };

/** Resolves event authors. Users who have left the chat are looked up among the teammates. */
export function useAuthors(users: readonly ChatUser[]): (id: string) => Author {
  // These two subscribe to the caches that `describeAuthor` reads, so a teammate who loads later
  // still gets a name.
  const agentsVersion = useQueryCacheVersion(agentsKeys.get);
  const botsVersion = useQueryCacheVersion(botsKeys.get);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the versions change when the cached teammates do.
  return useMemo(() => {
    // Lives as long as the memoised function, so repeated lookups return the same object until the
    // users or a version change. For that, `users` must keep its identity between renders.
    const authors = new Map<string, Author>();
    return (id) => {
      const author = authors.get(id) ?? describeAuthor(id, users);
      authors.set(id, author);
      return author;
    };
  }, [users, agentsVersion, botsVersion]);
}
