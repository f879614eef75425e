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
import { getViewAllType, MAX_ITEMS, type ViewAllType } from "./recent-conversations";
import { useRecentConversations } from "./use-recent-conversations";

interface RecentConversationsProps {
  customer: Customer;
  /** The id of the thread or ticket on screen. */
  currentId?: string;
}

function ViewAll({ type, customerId }: { type: ViewAllType; customerId: string }) {
  const navigate = useNavigate();
  const paths = {
    chats: `${AppPaths.chats.archive}?${new URLSearchParams({ child_customer_id: customerId })}`,
    tickets: getTicketListPath("all", new URLSearchParams({ customerID: customerId })),
  };
  function open(kind: keyof typeof paths): void {
    trackClick(`view_all_${kind}`);
    void navigate(paths[kind]);
  }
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

function Skeleton({ customer: { statistics } }: RecentConversationsProps) {
  const count = (statistics?.threads_count ?? 0) + (statistics?.tickets_count ?? 0);
  return (
    <div className={styles.skeleton}>
      {range(clamp(count, 1, MAX_ITEMS)).map((row) => (
        <div key={row} className={styles.skeleton__row}>
          <SkeletonText animated width={180} />
          <SkeletonText animated width={90} />
        </div>
      ))}
      {count > MAX_ITEMS && <SkeletonText animated width={105} />}
    </div>
  );
}

function Conversations({ customer, currentId }: RecentConversationsProps) {
  const { conversations, isLoading, retry } = useRecentConversations(customer);
  const viewAllType = getViewAllType(customer.statistics ?? {});
  if (conversations.length === 0 && isLoading) return <Skeleton customer={customer} />;
  if (conversations.length === 0 && !retry) return <Text className={styles.none}>No recent conversations</Text>;
  return (
    <>
      <ul className={styles.list}>
        {conversations.map((entry) => {
          const { id } = entry;
          const isCurrent = id === currentId;
          if (entry.type === "activeChat")
            return <ActiveChatLine key={id} {...{ id, isCurrent }} chatId={entry.chatId} />;
          const Line = entry.type === "ticket" ? TicketLine : ArchivedChatLine;
          return <Line key={id} {...{ id, isCurrent }} />;
        })}
      </ul>
      {retry && <DetailsError message="Couldn't load all conversations." onRetry={() => void retry()} />}
      {viewAllType && (
        <div className={styles.all}>
          <ViewAll type={viewAllType} customerId={customer.id} />
        </div>
      )}
    </>
  );
}

/** The customer's newest chats and tickets. Its card id is `RECENT_CONVERSATIONS_CARD`. */
export function RecentConversationsCard(props: RecentConversationsProps) {
  return (
    <DraggableDetailsCard label="Recent conversations" isLazy>
      <Suspense fallback={<Skeleton {...props} />}>
        <Conversations {...props} />
      </Suspense>
    </DraggableDetailsCard>
  );
}
