/*
 * Renders the label and value rows of a chat's info card. The rows sit in `DetailsRow`, and those
 * with optional data render nothing when it is absent, so that a parent can place them without
 * checking first. Source and duration are read by id through hooks, and the duration also renders
 * itself again while time runs; the other rows depend on their props alone.
 */
import { useReducer } from "react";
import { CARD_TOOLTIP, CutText } from "@/customer-details/customer-card/CardRow";
import { DetailsRow } from "@/customer-details/panel/DetailsRow";
import { InlineCopyButton } from "@/design-system/copy-button/InlineCopyButton";
import { Icon } from "@/design-system/icon/Icon";
import { InlineActions } from "@/design-system/inline-actions/InlineActions";
import { Link } from "@/design-system/link/Link";
import { Pill } from "@/design-system/pill/Pill";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { formatDuration } from "@/foundation/format/format-duration";
import { safeLink } from "@/foundation/links/safe-link";
import { websiteLink } from "@/foundation/links/website-link";
import { useInterval } from "@/foundation/react/use-interval";
import { formatPhoneNumber } from "@/foundation/validation/phone-text";
import { CheckCircle } from "@/icons/lib/CheckCircle";
import { CircleMinus } from "@/icons/lib/CircleMinus";
import { ThumbDown } from "@/icons/lib/ThumbDown";
import { ThumbUp } from "@/icons/lib/ThumbUp";
import type { ThreadProperties } from "@/services/agent-chat/chat.types";
import { type ChatChannel, getChannelIcon } from "@/services/agent-chat/chats/chat-channel";
import { useChatChannelMetadata } from "@/services/agent-chat/chats/chat-channel-metadata";
import { getThreadEnd } from "@/services/agent-chat/threads/chat-events";
import { useThreadEvents } from "@/services/agent-chat/threads/thread-events";
import type { ThreadRecord } from "@/services/agent-chat/threads/threads";
import styles from "./ChatInfoRows.module.css";

const POSITIVE = DesignToken.SurfaceAccentEmphasisHighPositive;

/**
 * The shown and the copied text may differ: a business phone number is displayed formatted, while
 * the button copies the unformatted one. Without `textToCopy`, the shown text is copied.
 */
export function CopyableRow({ label, text, textToCopy = text }: { label: string; text: string; textToCopy?: string }) {
  return (
    <DetailsRow label={label}>
      <InlineActions actions={<InlineCopyButton textToCopy={textToCopy} tooltipPlacement="top-end" />}>
        <CutText text={text} placement="top-end" />
      </InlineActions>
    </DetailsRow>
  );
}

function TextRow({ label, text }: { label: string; text: string | undefined }) {
  // An empty string hides the row just as `undefined` does, so callers can pass optional fields as
  // they are.
  if (!text) return null;
  return (
    <DetailsRow label={label}>
      <CutText text={text} placement="top-end" />
    </DetailsRow>
  );
}

/**
 * Keyed by the whole `ChatChannel` type, so a channel added there fails to compile until it has a
 * name here.
 */
const CHANNEL_NAMES: Record<ChatChannel, string> = {
  messenger: "Messenger",
  twilio: "Twilio",
  sms: "SMS",
  whatsapp: "WhatsApp",
  instagram: "Instagram",
  telegram: "Telegram",
};

/** The messaging channel that the chat came through, and the business's account there. */
export function SourceRows({ chatId }: { chatId: string }) {
  const source = useChatChannelMetadata(chatId);
  const { sourceChatChannel: channel, page_id, opted_in_for_page_id } = source;
  // Gives the number exactly one leading plus: "1555" and "+1555" both become "+1555". The
  // lookahead demands a character after it, so an empty number stays empty and its row stays
  // hidden.
  const phone = source.business_phone_number?.replace(/^\+?(?=.)/, "+");
  // The page's id stands in only for a null or undefined name. The "Opted in" row needs a
  // `page_id` to compare with, and an opt-in for another page counts as "No".
  return (
    <>
      {channel && (
        <DetailsRow label="Source">
          <Pill size="sm" icon={getChannelIcon(channel)} value={CHANNEL_NAMES[channel]} />
        </DetailsRow>
      )}
      {channel && <TextRow label="Page" text={source.page_name ?? page_id} />}
      {phone && <CopyableRow label="Your number" text={formatPhoneNumber(phone)} textToCopy={phone} />}
      <TextRow label="Account" text={source.ig_business_account_username} />
      <TextRow label="Bot" text={source.tg_bot_display_name} />
      {page_id && <TextRow label="Opted in" text={opted_in_for_page_id === page_id ? "Yes" : "No"} />}
    </>
  );
}

export function DurationRow({ chatId, thread }: { chatId: string; thread: ThreadRecord }) {
  const events = useThreadEvents(chatId, thread.id);
  // The events are searched for an end only once the thread is inactive. As long as no end is
  // found, the duration runs up to the present.
  const end = thread.active ? undefined : getThreadEnd(events);
  // The count itself is never read. Raising it changes the state, which forces the render that
  // reads `Date.now()` again.
  const [, tick] = useReducer((count: number) => count + 1, 0);
  // With a known end the value can't change any more, so the interval gets null in place of its
  // one-second delay.
  useInterval(tick, end ? null : 1000);
  // From 10:00:00 to 10:01:30.5 is 90500 ms, shown as 90 whole seconds. If the agent's clock runs
  // behind the one that stamped `created_at`, the difference is negative, and the clamp below
  // shows 0 instead.
  const milliseconds = (end ? Date.parse(end) : Date.now()) - Date.parse(thread.created_at);
  return (
    <DetailsRow label="Duration">
      <span data-testid="duration-value" className={styles.duration}>
        {formatDuration(Math.max(0, Math.floor(milliseconds / 1000)))}
      </span>
    </DetailsRow>
  );
}

/** The customer's browser reports the URL, so only a web URL becomes a link. */
export function StartedOnRow({ url }: { url: unknown }) {
  // Narrows the untyped value before the link helpers get it; a missing, empty or non-string URL
  // gives no row.
  if (typeof url !== "string" || !url) return null;
  const href = safeLink(websiteLink(url));
  return (
    <DetailsRow label="Started on">
      <OverflowTooltipText text={url} tooltip={CARD_TOOLTIP}>
        {href ? (
          <Link href={href} target="_blank" rel="noreferrer" data-testid="started-on-link" className={styles.link}>
            {`${url}\u200e`}
          </Link>
        ) : (
          url
        )}
      </OverflowTooltipText>
    </DetailsRow>
  );
}

export function RatingRows({ rating }: { rating: ThreadProperties["rating"] }) {
  // A strict comparison, because 0 is a real score and must stay apart from a missing one. The
  // number check below has the same reason: a plain truthiness test would hide every bad rating.
  // The comment has a condition of its own and shows even without a score.
  const isBad = rating?.score === 0;
  return (
    <>
      {typeof rating?.score === "number" && (
        <DetailsRow label="Rating">
          <Icon
            source={isBad ? ThumbDown : ThumbUp}
            size="small"
            color={isBad ? DesignToken.SurfaceAccentEmphasisHighNegative : POSITIVE}
            aria-label={isBad ? "Bad rating" : "Good rating"}
          />
          {isBad ? "Bad" : "Good"}
        </DetailsRow>
      )}
      {rating?.comment && (
        <DetailsRow label="Comment">
          <OverflowTooltipText text={rating.comment} tooltip={CARD_TOOLTIP} data-testid="chat-comment-value" />
        </DetailsRow>
      )}
    </>
  );
}

export function ResolutionRow({ isResolved }: { isResolved: unknown }) {
  // Only a real boolean is a verdict. A missing value gives no row, rather than "Not solved".
  if (typeof isResolved !== "boolean") return null;
  return (
    <DetailsRow label="AI resolution">
      <Icon
        source={isResolved ? CheckCircle : CircleMinus}
        size="small"
        color={isResolved ? POSITIVE : DesignToken.ContentBasicSecondary}
      />
      {isResolved ? "Solved" : "Not solved"}
    </DetailsRow>
  );
}
