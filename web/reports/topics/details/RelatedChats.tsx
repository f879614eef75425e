/*
 * Renders a topic's example chats as a collapsible card whose rows link into the chat archive. The
 * card hands its rows to `ShortenedList`, which cuts long lists, and both opening a chat and first
 * expanding the list are reported to analytics. A row is built once as a plain element, then
 * returned as it is or wrapped in a tooltip that holds the chat's summary.
 */
import { DetailsCard } from "@/design-system/details-card/DetailsCard";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { formatRelativeTime } from "@/foundation/format/relative-time";
import { buildChatArchiveLink } from "@/foundation/paths/chat-archive-link";
import { CountryFlag, getCountryIcon } from "@/icons/country-icon";
import { Flag } from "@/icons/lib/Flag";
import { customerNameOrFallback } from "@/services/agent-chat/customers/customer-name";
import { track } from "@/services/analytics/analytics.instance";
import { useCustomerEmailHidden } from "@/services/customer-data/hidden-contact-data";
import type { RelatedChat } from "@/services/reports/chat-topics.get";
import { FigureLink } from "../../cards/FigureLink";
import { ShortenedList } from "./ShortenedList";
import styles from "./TopicDetails.module.css";

function RelatedChatLine({ thread_id: threadId, chat_details: { visitor, creation_date, summary } }: RelatedChat) {
  const flag = getCountryIcon(visitor.country_code);
  // Where customer emails are hidden, the address must not stand in for a missing name, so
  // `customerNameOrFallback` then gets undefined. An empty name counts as missing too, because of
  // `||`.
  const isEmailHidden = useCustomerEmailHidden();
  const line = (
    <div className={styles.chat}>
      <span className={styles.chat__flag}>
        {flag ? <CountryFlag source={flag} /> : <Icon source={Flag} size="small" />}
      </span>
      <Text className={styles.truncated}>
        <FigureLink to={buildChatArchiveLink({ threadId })} onClick={() => track().chatTopicsViewChatClicked()}>
          {customerNameOrFallback(visitor.name || (isEmailHidden ? undefined : visitor.email))}
        </FigureLink>
      </Text>
      <Text size="sm" className={styles.secondary}>
        {formatRelativeTime(creation_date, { short: true })}
      </Text>
    </div>
  );
  // Without summary points there is nothing to show on hover, so the bare row goes out instead of
  // an empty tooltip.
  if (summary.length === 0) return line;
  return (
    <Tooltip portal placement="left" triggerClassName={styles.chat__trigger} triggerRenderer={line}>
      <div className={styles.points}>
        <Text bold>Summary</Text>
        {summary.map((point, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: points may repeat, and never move.
          <Text key={index} size="sm">
            • {point}
          </Text>
        ))}
      </div>
    </Tooltip>
  );
}

/**
 * The label counts all chats passed in, including those that the list still hides.
 */
export function RelatedChats({ chats }: { chats: RelatedChat[] }) {
  return (
    <DetailsCard defaultOpen withDivider label={`Related chats (${chats.length})`}>
      <ShortenedList onFirstExpand={() => track().chatTopicsMoreChatsExpanded()}>
        {chats.map((chat) => (
          <li key={chat.thread_id}>
            <RelatedChatLine {...chat} />
          </li>
        ))}
      </ShortenedList>
    </DetailsCard>
  );
}
