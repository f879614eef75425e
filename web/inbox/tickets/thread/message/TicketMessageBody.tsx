import { htmlToPlainText } from "@/conversation/text/html-to-plain-text";
import { RenderedRichTextObject } from "@/conversation/ticket-text/RenderedRichTextObject";
import { getPlainText, hasContent, isElement, mapNodes } from "@/conversation/ticket-text/rich-text-document";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { easeLayout, splitForLayout } from "@/foundation/format/ease-layout";
import { logError } from "@/foundation/observability/log-error";
import { keepWhiteSpace } from "@/foundation/react/keep-white-space";
import { useEffectiveTheme } from "@/foundation/theme/use-effective-theme";
import type { RichTextDocument } from "@/services/fernholt/tickets/rich-text.types";
import type { TicketAttachment, TicketEvent, TicketMessageEvent } from "@/services/fernholt/tickets/tickets.types";
import type { EventContext } from "../events/event-names";
import { EmailBody } from "./EmailBody";
import { type PreparedEmail, prepareEmailHtml } from "./email-html";
import styles from "./TicketMessage.module.css";

/** Lives as long as the cached event, so that reopening a ticket doesn't parse and sanitize its e-mails again. */
const preparedEmails = new WeakMap<TicketMessageEvent, PreparedEmail & { toDark: boolean }>();

/** Further back than anybody answers, in a thread of thousands. */
const MAX_EARLIER_MESSAGES = 20;

/** What the thread shows above a message, the latest first, with the signatures that the service has added. */
function getEarlierTexts(event: TicketMessageEvent, events: readonly TicketEvent[]): string[] {
  const index = events.findIndex(({ ID }) => ID === event.ID);
  const earlier = events.slice(0, Math.max(index, 0)).filter((other) => other.type === "message");
  return earlier
    .slice(-MAX_EARLIER_MESSAGES)
    .reverse()
    .map(({ message }) => getPlainText(message.richTextObj ?? []).trim() || getText(message));
}

function getPreparedEmail(
  event: TicketMessageEvent,
  events: readonly TicketEvent[],
  toDark: boolean,
): PreparedEmail | undefined {
  const { richTextHtml, attachments } = event.message;
  if (richTextHtml && preparedEmails.get(event)?.toDark !== toDark) {
    try {
      const options = { toDark, getEarlierTexts: () => getEarlierTexts(event, events) };
      preparedEmails.set(event, { ...prepareEmailHtml(richTextHtml, attachments, options), toDark });
    } catch (error) {
      logError("Failed to prepare an e-mail, which is shown as plain text:", error);
      return undefined;
    }
  }
  return preparedEmails.get(event);
}

const getText = ({ text, richTextObj = [], richTextHtml = "" }: TicketMessageEvent["message"]): string =>
  text?.trim() || getPlainText(richTextObj).trim() || htmlToPlainText(richTextHtml).trim();

/** What a message has to show, and whether that is nothing. */
export function useMessageContent(event: TicketMessageEvent, { ticket, me }: EventContext) {
  const { richTextObj, attachments } = event.message;
  const text = getText(event.message);
  const isDark = useEffectiveTheme() === "dark";
  const toDark = isDark && me?.settings?.invertColorsInDarkMode === true;
  const email = getPreparedEmail(event, ticket.events ?? [], toDark);
  return {
    text,
    email,
    document: richTextObj?.length ? withoutRemovedImages(richTextObj, attachments) : undefined,
    isOnPaper: isDark && !toDark && email?.hasOwnColors === true,
    isEmpty: !text && !email?.hasContent && !hasContent(richTextObj ?? []),
  };
}

function withoutRemovedImages(document: RichTextDocument, attachments: TicketAttachment[] = []): RichTextDocument {
  const removed = attachments.filter((attachment) => attachment.removed);
  if (removed.length === 0) return document;
  return mapNodes(document, (node) => {
    const id = isElement(node) && node.type === "image" && (node.cid ?? node.resourceID);
    const attachment = id && removed.find(({ ID, cid }) => id === ID || id === cid);
    return attachment ? { text: `[${attachment.name}]` } : node;
  });
}

export function TicketMessageBody({ text, email, document, isOnPaper, isEmpty }: ReturnType<typeof useMessageContent>) {
  if (isEmpty) return <span className={styles["empty-message-placeholder"]}>This message has no text.</span>;
  const plainText = splitForLayout(easeLayout(text)).map((part, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: a message doesn't change.
    <div key={index} style={keepWhiteSpace(text)}>
      {part}
    </div>
  ));
  return (
    <ContentBoundary fallback={plainText}>
      {document && <RenderedRichTextObject richTextObj={document} />}
      {!document && (email?.hasContent ? <EmailBody email={email} isOnPaper={isOnPaper} /> : plainText)}
    </ContentBoundary>
  );
}
