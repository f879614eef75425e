/*
 * Writes the line under a message: its time, and either how its delivery went or that it is an
 * internal note. A note never shows a delivery status, even if it has one. For other messages the
 * status is looked up in one table, which supplies the icon or the badge and the tooltip's
 * heading, while a separate list decides whether it counts as a problem.
 */
import { EXTERNAL_LINK } from "@/conversation/ticket-text/sanitize-email-html";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { HelpArticle, helpArticleUrl } from "@/foundation/links/help-article-url";
import type { IconComponent } from "@/icons/icon-component";
import { AlertCircle } from "@/icons/lib/AlertCircle";
import { Check } from "@/icons/lib/Check";
import { CheckCircle } from "@/icons/lib/CheckCircle";
import { VisibilityOn } from "@/icons/lib/VisibilityOn";
import { TicketDeliveryStatus } from "@/services/fernholt/fernholt-api.types";
import { undeliveredStatuses } from "@/services/fernholt/tickets/ticket-labels";
import { EventTime, ExactTimeTooltip } from "../EventTime";
import styles from "./TicketMessage.module.css";

const INTERNAL_NOTE = "Internal note";

/** Only the successes have an icon. */
const STATUSES: Record<TicketDeliveryStatus, { label: string; explanation?: string; icon?: IconComponent }> = {
  [TicketDeliveryStatus.Sent]: { label: "Sent", icon: Check },
  [TicketDeliveryStatus.Delivered]: { label: "Delivered", icon: CheckCircle },
  [TicketDeliveryStatus.Opened]: { label: "Opened", icon: VisibilityOn },
  [TicketDeliveryStatus.Unsent]: { label: "Not sent yet" },
  [TicketDeliveryStatus.InternalNote]: { label: INTERNAL_NOTE },
  [TicketDeliveryStatus.Bounced]: { label: "Bounced", explanation: "The address can't receive email" },
  [TicketDeliveryStatus.Rejected]: { label: "Rejected", explanation: "The recipient's server refused the email" },
  [TicketDeliveryStatus.Spam]: { label: "Marked as spam", explanation: "The email was marked as spam" },
  [TicketDeliveryStatus.SizeExceeded]: { label: "Too large", explanation: "The email exceeds the size limit" },
  [TicketDeliveryStatus.Failed]: { label: "Failed", explanation: "The email couldn't be sent" },
  [TicketDeliveryStatus.Unsubscribed]: { label: "Unsubscribed", explanation: "The recipient has unsubscribed" },
};

/**
 * With `noteLabel` "Handover", a plain note reads "Handover ∙ " and the time. With `isSummary` as
 * well it reads "Handover ∙ Internal note", and the time is left to the tooltip.
 */
interface MessageEventFooterProps {
  timestamp: string;
  status?: TicketDeliveryStatus;
  isInternalNote?: boolean;
  noteLabel?: string;
  isSummary?: boolean;
}

/** A message's time, with its delivery status or the mark of an internal note. */
export function MessageEventFooter({
  timestamp,
  status,
  isInternalNote,
  noteLabel,
  isSummary,
}: MessageEventFooterProps) {
  const time = <EventTime timestamp={timestamp} />;
  // A label alone makes the message a note, so callers needn't pass `isInternalNote` with it.
  const isNote = isInternalNote || isSummary || noteLabel !== undefined;
  // Undefined for notes and for messages without a status, which leaves out the icon, the badge
  // and the tooltip's heading together.
  const delivery = isNote || !status ? undefined : STATUSES[status];
  // Independent of the icon: "Not sent yet" has no icon and so gets a badge, but "Not delivered"
  // appears only for what `undeliveredStatuses` lists. A listed Bounced message reads "Not
  // delivered ∙ " and the time, then a "Bounced" badge that links to the help article, with "The
  // address can't receive email" in the tooltip.
  const isProblem = !isNote && status !== undefined && undeliveredStatuses.includes(status);
  return (
    <div className={classNames(styles.footer, isProblem && styles["status--problem"])}>
      <ExactTimeTooltip timestamp={timestamp} heading={delivery?.explanation ?? delivery?.label}>
        <span className={styles.status}>
          {isProblem && <Icon source={AlertCircle} size="xsmall" />}
          {isProblem && "Not delivered ∙ "}
          {isSummary && noteLabel && `${noteLabel} ∙ `}
          {isNote && !isSummary && `${noteLabel ?? INTERNAL_NOTE} ∙ `}
          {isSummary ? INTERNAL_NOTE : time}
          {delivery?.icon && <Icon source={delivery.icon} size="xsmall" aria-label={delivery.label} />}
        </span>
      </ExactTimeTooltip>
      {delivery && !delivery.icon && (
        <a className={styles.badge} href={helpArticleUrl(HelpArticle.EMAIL_DELIVERY_TRACKING)} {...EXTERNAL_LINK}>
          {delivery.label}
        </a>
      )}
    </div>
  );
}
