/*
 * Fills a details card with the customer's recent chats and tickets and a way to the complete
 * lists. `Conversations` gets the entries from a hook and hands them to `ConversationList`, which
 * picks a line component by entry type. While the hook suspends, the same list is rendered without
 * entries, so it shows only placeholders, their number taken from the customer's statistics.
 */
import { clamp, range } from "es-toolkit";
import { Suspense } from "react";
import { useNavigate } from "react-router";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { Button } from "@/design-system/button/Button";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { Text } from "@/design-system/text/Text";
import { AppPaths } from "@/foundation/paths/location-paths";
import { getTicketListPath } from "@/foundation/paths/ticket-paths";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import type { Customer } from "@/services/agent-chat/customer.types";
import { DetailsError } from "../panel/DetailsPlaceholders";
import { DraggableDetailsCard } from "../panel/DraggableDetailsCard";
import { trackClick } from "./ConversationLine";
import { ActiveChatLine, ArchivedChatLine, TicketLine } from "./conversation-lines";
import styles from "./RecentConversations.module.css";
import { type ConversationEntry, getViewAllType, MAX_ITEMS, type ViewAllType } from "./recent-conversations";
import { useRecentConversations } from "./use-recent-conversations";

interface RecentConversationsProps {
  customer: Customer;
  /** The id of the thread or ticket on screen. */
  currentId?: string;
}

/**
 * Chats and tickets have separate list pages, so a customer with both gets a menu of two, and
 * otherwise a single button leads straight to the one that applies.
 */
function ViewAll({ type, customerId }: { type: ViewAllType; customerId: string }) {
  const navigate = useNavigate();
  // Each page is filtered by the customer, but expects the id under a parameter name of its own.
  // The keys double as the labels and as part of the tracked action.
  const paths = {
    chats: `${AppPaths.chats.archive}?${new URLSearchParams({ child_customer_id: customerId })}`,
    tickets: getTicketListPath("all", new URLSearchParams({ customerID: customerId })),
  };
  function open(kind: keyof typeof paths): void {
    trackClick(`view_all_${kind}`);
    void navigate(paths[kind]);
  }
  // Past this check the type is itself a key of `paths`: "chats" gives the label "View all chats"
  // and opens the archive.
  if (type !== "both") {
    return (
      <Button kind="text" size="sm" onClick={() => open(type)}>
        View all {type}
      </Button>
    );
  }
  return (
    <ActionMenu
      portal
      placement="bottom-end"
      options={(["chats", "tickets"] as const).map((key) => ({
        key,
        element: `View all ${key}`,
        onClick: () => open(key),
      }))}
      triggerRenderer={
        <Button kind="text" size="sm" icon={ChevronDown} iconPosition="right">
          View all
        </Button>
      }
    />
  );
}

/**
 * The optional props are left out by the Suspense fallback, for which the defaults mean an empty
 * list that is still loading.
 */
interface ConversationListProps extends RecentConversationsProps {
  conversations?: ConversationEntry[];
  isLoading?: boolean;
  /**
   * Its presence alone brings up the error message, below whatever conversations did load.
   */
  retry?: () => Promise<unknown>;
}

/** Lines that are still to come keep their place, or they would push the cards below away from under the pointer. */
function ConversationList({ customer, currentId, conversations = [], isLoading = true, retry }: ConversationListProps) {
  const { threads_count = 0, tickets_count = 0 } = customer.statistics ?? {};
  // Counts the rows to reserve. Two threads and one ticket reserve three if the maximum allows it,
  // so with one entry loaded two skeletons follow. At least one row is reserved even when the
  // statistics are missing or zero. After loading the number drops to 0 and no skeleton remains.
  const expected = isLoading ? clamp(threads_count + tickets_count, 1, MAX_ITEMS) : 0;
  const viewAllType = getViewAllType(customer.statistics ?? {});
  return (
    <>
      <ul className={styles.list}>
        {conversations.map((entry) => {
          const { id } = entry;
          // The thread or ticket id decides this, not the chat id, so another thread of the same
          // chat remains a link.
          const isCurrent = id === currentId;
          // An active chat is looked up by its chat id as well as by its thread id, unlike the
          // other two kinds.
          if (entry.type === "activeChat")
            return <ActiveChatLine key={id} {...{ id, isCurrent }} chatId={entry.chatId} />;
          // Whatever isn't a ticket is taken for an archived chat here, so a new entry type needs
          // a branch of its own above.
          const Line = entry.type === "ticket" ? TicketLine : ArchivedChatLine;
          return <Line key={id} {...{ id, isCurrent }} />;
        })}
        {range(conversations.length, Math.max(expected, conversations.length)).map((row) => (
          <li key={row} className={styles.skeleton}>
            <SkeletonText animated width={180} />
            <SkeletonText animated width={90} />
          </li>
        ))}
      </ul>
      {retry && <DetailsError message="Couldn't load all conversations." onRetry={() => void retry()} />}
      {viewAllType && (
        <div className={styles.all}>
          {isLoading && conversations.length === 0 ? (
            <SkeletonText animated width={105} />
          ) : (
            <ViewAll type={viewAllType} customerId={customer.id} />
          )}
        </div>
      )}
    </>
  );
}

function Conversations(props: RecentConversationsProps) {
  // May suspend, which is why it is called in a component below the Suspense boundary and not in
  // the card itself.
  const recent = useRecentConversations(props.customer);
  // The text for no conversations has to wait until loading has ended without an error, or it
  // would claim too much.
  if (recent.conversations.length > 0 || recent.isLoading || recent.retry) {
    return <ConversationList {...props} {...recent} />;
  }
  return <Text className={styles.none}>No recent conversations</Text>;
}

/** The customer's newest chats and tickets. Its card id is `RECENT_CONVERSATIONS_CARD`. */
export function RecentConversationsCard(props: RecentConversationsProps) {
  // The boundary sits inside the card, so the card and its label stay in place while the
  // conversations load.
  return (
    <DraggableDetailsCard label="Recent conversations" isLazy>
      <Suspense fallback={<ConversationList {...props} />}>
        <Conversations {...props} />
      </Suspense>
    </DraggableDetailsCard>
  );
}
