/*
 * Shows a customer's chats, tickets and visits as three tags, each with a breakdown in its
 * tooltip. The totals come from the statistics in the customer record, where a missing one counts
 * as zero. Ongoing chats are counted separately, by filtering the customer's own chats. Rows for
 * chats and tickets link to the list behind their number, unless the agent is already on that chat
 * list or the ticket number is zero, and a click on such a link is tracked.
 */
import type { ReactNode } from "react";
import { Link, useLocation } from "react-router";
import { Icon } from "@/design-system/icon/Icon";
import { SkeletonOverlay } from "@/design-system/skeleton/SkeletonOverlay";
import { Tag } from "@/design-system/tag/Tag";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { DateFormat, formatDate } from "@/foundation/format/date.format";
import { buildChatArchiveLink } from "@/foundation/paths/chat-archive-link";
import { getOngoingChatsPath } from "@/foundation/paths/customer-paths";
import { AppPaths } from "@/foundation/paths/location-paths";
import { getTicketListPath } from "@/foundation/paths/ticket-paths";
import { useFilteredEntityIds } from "@/foundation/query/hooks";
import { Messages } from "@/icons/lib/Messages";
import { Tickets } from "@/icons/lib/Tickets";
import { World } from "@/icons/lib/World";
import { isLive } from "@/services/agent-chat/chats/chat-state";
import { chatsKeys } from "@/services/agent-chat/chats/chats.keys";
import type { Customer } from "@/services/agent-chat/customer.types";
import { getLastSeenDate, getVisit } from "@/services/agent-chat/customers/customer-state";
import { track } from "@/services/analytics/analytics.instance";
import styles from "./CustomerCard.module.css";

/**
 * The keys are also the values that `metricsName` may take, and the words in the label of a tag.
 */
const ICONS = { chats: Messages, tickets: Tickets, visits: World };

interface MetricsTagProps {
  metricsName: keyof typeof ICONS;
  metricsCount: number | string;
  /** The tooltip. */
  children: ReactNode;
}

function MetricsTag({ metricsName, metricsCount, children }: MetricsTagProps) {
  // A text such as "First visit" speaks for itself and becomes the label as it is. A bare number
  // gets its metric: 3 chats give "Number of chats: 3". The tag is an image to assistive
  // technology, so the label has to say it all.
  const label = typeof metricsCount === "string" ? metricsCount : `Number of ${metricsName}: ${metricsCount}`;
  return (
    <Tooltip
      placement="bottom-start"
      portal
      triggerOnHover
      triggerRenderer={
        <Tag tabIndex={0} role="img" aria-label={label} leftNode={<Icon source={ICONS[metricsName]} size="small" />}>
          {metricsCount}
        </Tag>
      }
    >
      {children}
    </Tooltip>
  );
}

interface MetricRowProps {
  label: string;
  value: number | string;
  /**
   * Allows false so that callers can write `condition && { to, action }`. The label is then plain
   * text.
   */
  link?: false | { to: string; action: string };
}

function MetricRow({ label, value, link }: MetricRowProps) {
  // The check on `link` is for the type: the handler is only attached where there is a link.
  const report = () => link && track().buttonClicked({ action: link.action, placement: "customer_details" });
  return (
    <div className={styles.metric}>
      {link ? (
        <Link to={link.to} onClick={report}>
          {label}
        </Link>
      ) : (
        <span>{label}</span>
      )}
      <span>{value}</span>
    </div>
  );
}

function ArchivedRow({ customerId, count }: { customerId: string; count: number }) {
  const { pathname, search } = useLocation();
  // Only the archive searched for this very customer counts as being there. With another query,
  // the link still leads somewhere new.
  const isThere =
    pathname.startsWith(AppPaths.chats.archive) && new URLSearchParams(search).get("query") === customerId;
  const to = buildChatArchiveLink({ filters: { query: customerId } });
  return <MetricRow label="Archived" value={count} link={!isThere && { to, action: "see_all_chats" }} />;
}

function OngoingRow({ customer, count }: { customer: Customer; count: number }) {
  const { pathname, search } = useLocation();
  const to = getOngoingChatsPath(customer);
  // Two matches count as being there: the link's exact target with its search, or the path built
  // from the id alone. The second ignores the current search, so further parameters don't bring
  // the link back.
  const isThere = `${pathname}${search}` === to || pathname === getOngoingChatsPath({ id: customer.id });
  return <MetricRow label="Ongoing" value={count} link={!isThere && { to, action: "see_all_ongoing_chats" }} />;
}

function ChatsMetric({ customer }: { customer: Customer }) {
  const count = customer.statistics?.threads_count ?? 0;
  // A customer without `chats` gives an empty list, so the hook below still runs on every render.
  const chatIds = (customer.chats ?? []).map(({ chat_id }) => chat_id);
  const ongoing = useFilteredEntityIds(chatIds, chatsKeys.listChatsChatSummary, isLive).length;
  // The archived number is what remains of the total: 5 chats with 2 ongoing show "Ongoing 2" and
  // "Archived 3". If all are ongoing, there is no archived row, and an ongoing count above the
  // total can't produce a negative number. With a total of 0, only the sentence shows.
  return (
    <MetricsTag metricsName="chats" metricsCount={count}>
      {count === 0 ? "No archived chats" : <strong>Chats:</strong>}
      {count > 0 && ongoing > 0 && <OngoingRow customer={customer} count={ongoing} />}
      {count > ongoing && <ArchivedRow customerId={customer.id} count={count - ongoing} />}
    </MetricsTag>
  );
}

/**
 * `field` is the key of the count in the statistics, and `view` is the ticket list that the row
 * opens. The two differ for "Recent", which counts the inbox but opens "all". `as const` keeps the
 * keys literal, so that they can index the statistics.
 */
const TICKET_ROWS = [
  { label: "Recent", field: "tickets_inbox_count", view: "all", action: "see_all_tickets" },
  { label: "Trash", field: "tickets_trash_count", view: "trash", action: "see_all_trash_tickets" },
  { label: "Spam", field: "tickets_spam_count", view: "spam", action: "see_all_spam_tickets" },
  { label: "Archive", field: "tickets_archive_count", view: "archive", action: "see_all_archive_tickets" },
] as const;

function TicketsMetric({ customer: { id, statistics } }: { customer: Customer }) {
  const count = statistics?.tickets_count ?? 0;
  return (
    <MetricsTag metricsName="tickets" metricsCount={count}>
      {count === 0 ? "No tickets" : <strong>Tickets:</strong>}
      {count > 0 &&
        TICKET_ROWS.map(({ label, field, view, action }) => {
          const value = statistics?.[field] ?? 0;
          const to = getTicketListPath(view, new URLSearchParams({ customerID: id }));
          // A row with zero stays in the breakdown, but as plain text, since its list would be
          // empty.
          return <MetricRow key={view} label={label} value={value} link={value > 0 && { to, action }} />;
        })}
    </MetricsTag>
  );
}

function VisitDates({ customer }: { customer: Customer }) {
  // A missing date becomes a dash, so both rows stay in place.
  const format = (date: string | undefined) => (date ? formatDate(date, DateFormat.DateOnlyMedium) : "-");
  return (
    <>
      <MetricRow label="First seen" value={format(customer.created_at)} />
      <MetricRow label="Last seen" value={format(getLastSeenDate(getVisit(customer)))} />
    </>
  );
}

function VisitsMetric({ customer }: { customer: Customer }) {
  const count = customer.statistics?.visits_count ?? 0;
  // A single visit shows as "First visit" instead of 1, and that text becomes the tag's label as
  // well. The conditions on 0, 1 and more exclude each other. Dates only appear from the second
  // visit on.
  return (
    <MetricsTag metricsName="visits" metricsCount={count === 1 ? "First visit" : count}>
      {count === 0 && "No visits"}
      {count === 1 && "First-time visitor"}
      {count > 1 && <MetricRow label="Visits" value={count} />}
      {count > 1 && <VisitDates customer={customer} />}
    </MetricsTag>
  );
}

export function KeyMetrics({ customer, isLoading }: { customer: Customer; isLoading: boolean }) {
  // The shorthand object gives each component a name to use as its React key, and its order is the
  // order on screen. The metrics are rendered as components, not called as functions, so the hooks
  // inside the chats metric belong to that component.
  return (
    <div className={styles.metrics}>
      {Object.entries({ ChatsMetric, TicketsMetric, VisitsMetric }).map(([name, Metric]) => (
        <SkeletonOverlay key={name} loading={isLoading} animated>
          <Metric customer={customer} />
        </SkeletonOverlay>
      ))}
    </div>
  );
}
