/*
 * Draws one conversation as a list item: a link with icon, title, status and footer, wrapped in a
 * tooltip. The caller supplies the content and a click handler, which runs before the router
 * follows the link. Alongside it are the pieces that callers build their lines from, such as the
 * footer with the conversation's age and the request to scroll back to the card.
 */
import type { MouseEvent, ReactNode } from "react";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { formatDate } from "@/foundation/format/date.format";
import { cutName } from "@/foundation/format/ease-layout";
import { MS_PER_DAY } from "@/foundation/format/milliseconds";
import { formatRelativeTime } from "@/foundation/format/relative-time";
import { getCurrentPath } from "@/foundation/links/strip-basename";
import { useNow } from "@/foundation/react/use-now";
import type { IconComponent } from "@/icons/icon-component";
import { useLinkProps } from "@/routing/use-link-props";
import { track } from "@/services/analytics/analytics.instance";
import { requestDetailsCardScroll } from "../panel/scroll-to-card";
import styles from "./RecentConversations.module.css";
import { RECENT_CONVERSATIONS_CARD } from "./recent-conversations";

/**
 * The placement is the same for all these clicks, so the action alone has to tell them apart.
 */
export const trackClick = (action: string) => track().buttonClicked({ action, placement: "recent_conversations" });

/** Keeps the card in view after a navigation that builds a new details column: one that comes from outside `section`. */
export function keepCardInView(section?: string): void {
  // Must run before the navigation, as it compares the path being left. With the section
  // "/tickets", a click on a ticket page requests no scroll, while one on a chat page does.
  // Without a section the scroll is requested from everywhere.
  if (!section || !getCurrentPath().includes(section)) requestDetailsCardScroll(RECENT_CONVERSATIONS_CARD);
}

function ExactTime({ date }: { date: string }) {
  // An age of 23 hours shows the time alone, one of 25 hours the date as well. The absolute value
  // treats a date slightly ahead of the local clock in the same way.
  const isRecent = Math.abs(Date.now() - Date.parse(date)) < MS_PER_DAY;
  return formatDate(date, isRecent ? { timeStyle: "short" } : { dateStyle: "medium", timeStyle: "short" });
}

/**
 * Hidden from screen readers, which would otherwise read out the dot between two texts.
 */
export const Separator = () => <span aria-hidden>∙</span>;

export function ConversationFooter({ date, assignee }: { date: string; assignee: string }) {
  // Computed in a callback because the text depends on the present moment as well as on the date.
  const age = useNow(() => formatRelativeTime(date, { short: true }));
  return (
    <>
      <Tooltip kind="invert" placement="top-start" portal triggerRenderer={<time dateTime={date}>{age}</time>}>
        <ExactTime date={date} />
      </Tooltip>
      <Separator />
      <span className={styles.truncated}>{assignee}</span>
    </>
  );
}

interface ConversationLineProps {
  icon: IconComponent;
  title: string;
  /**
   * Styles the title as a placeholder, for a conversation that has none of its own.
   */
  isUntitled?: boolean;
  status?: ReactNode;
  footer: ReactNode;
  /** The conversation on screen is no link. */
  isCurrent: boolean;
  to: string;
  /**
   * Called before the navigation and only for a line that is a link.
   */
  onClick: () => void;
  tooltip: ReactNode;
  /**
   * Not called for the current conversation, whose tooltip is a fixed text.
   */
  onTooltipOpen?: () => void;
}

/**
 * The props gathered in `link` matter only while the line leads somewhere. For the current
 * conversation the anchor gets `aria-current` but neither an address nor a handler, and the given
 * tooltip is replaced.
 */
export function ConversationLine({
  icon,
  title,
  isUntitled,
  status,
  footer,
  isCurrent,
  ...link
}: ConversationLineProps) {
  const { href, onClick: followLink } = useLinkProps()(link.to);
  // The caller goes first because its handler may read the current path, which following the link
  // changes.
  const onClick = (event: MouseEvent<HTMLAnchorElement>) => {
    link.onClick();
    followLink(event);
  };
  return (
    <li>
      <Tooltip
        portal
        placement="right"
        hoverOnDelay={400}
        triggerClassName={styles.trigger}
        onOpen={isCurrent ? undefined : link.onTooltipOpen}
        triggerRenderer={
          // The same element in both cases, since each switch of conversations changes two lines.
          <a
            {...(isCurrent ? { "aria-current": true } : { href, onClick })}
            className={classNames(styles.line, isCurrent && styles["line--current"])}
          >
            <Icon source={icon} size="small" className={styles.line__icon} />
            <span dir="auto" className={classNames(styles.line__title, isUntitled && styles["line__title--untitled"])}>
              {cutName(title)}
            </span>
            {status}
            <span className={styles.line__footer}>{footer}</span>
          </a>
        }
      >
        {isCurrent ? "You're viewing this conversation" : link.tooltip}
      </Tooltip>
    </li>
  );
}
