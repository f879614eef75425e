/*
 * Renders a grid of cards that share the chat page link through a QR code or an external service.
 * A constant list describes the cards, and one component draws them all, branching on whether the
 * id is the QR code. Both the card's button and the rest of its surface lead to the same share
 * step, which downloads the QR image if one is present and reports the click. With an empty link
 * the cards stay visible but do nothing.
 */
import { type MouseEvent, useRef } from "react";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { Heading } from "@/design-system/heading/Heading";
import { QrCode } from "@/design-system/qr-code/QrCode";
import { getConfig } from "@/foundation/config/config.instance";
import { downloadBlob } from "@/foundation/files/download";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import type { IconComponent } from "@/icons/icon-component";
import { EmailLetter } from "@/icons/lib/EmailLetter";
import { Facebook } from "@/icons/lib/Facebook";
import { GridDots } from "@/icons/lib/GridDots";
import { TelegramColored } from "@/icons/lib/TelegramColored";
import { WhatsAppColored } from "@/icons/lib/WhatsAppColored";
import { XApp } from "@/icons/lib/XApp";
import { track } from "@/services/analytics/analytics.instance";
import { CardContent } from "../overview/CardParts";
import cards from "../overview/Overview.module.css";
import styles from "./ChatPage.module.css";

/**
 * Apart from the QR code, an id must be a key of the configured share links, because the card
 * looks up its URL prefix by that id.
 */
interface ShareCard {
  /** Also the `share_method` of analytics events. */
  id: "qr-code" | keyof ReturnType<typeof getConfig>["shareLinks"];
  icon: IconComponent;
  title: string;
  description: string;
}

const SHARE_CARDS: ShareCard[] = [
  { id: "qr-code", icon: GridDots, title: "QR code", description: "Print it on packaging, receipts, and posters." },
  { id: "facebook", icon: Facebook, title: "Facebook", description: "Post the link for the followers of your page." },
  { id: "x", icon: XApp, title: "X", description: "Tell your followers where to get help." },
  { id: "whatsapp", icon: WhatsAppColored, title: "WhatsApp", description: "Send the link to a contact or a group." },
  { id: "telegram", icon: TelegramColored, title: "Telegram", description: "Share the link in a chat or a channel." },
  { id: "gmail", icon: EmailLetter, title: "Gmail", description: "Write an email with the link in it." },
];

const QR_ACTION = "Download QR code";

/** A file has no style sheet, so the colors that the code takes from tokens are written into it. */
function downloadQrCode(svg: SVGSVGElement): void {
  const copy = svg.cloneNode(true) as SVGSVGElement;
  // Read from the original, which is in the document: computed styles of the detached clone would
  // be empty. Both queries return paths in document order, so the index pairs each copied path
  // with its source.
  const shapes = svg.querySelectorAll("path");
  for (const [at, shape] of copy.querySelectorAll("path").entries())
    shape.setAttribute("fill", getComputedStyle(shapes.item(at)).fill);
  downloadBlob(new Blob([new XMLSerializer().serializeToString(copy)], { type: "image/svg+xml" }), "chat-page-qr.svg");
}

function ShareChannelCard({ card: { id, ...texts }, link }: { card: ShareCard; link: string }) {
  const qrBox = useRef<HTMLDivElement>(null);
  // The link is encoded because it is appended to the prefix as one value; a colon becomes %3A and
  // a slash %2F. The QR card and an empty link have no href, so their button gets no link
  // attributes.
  const href = id !== "qr-code" && link ? getConfig().shareLinks[id] + encodeURIComponent(link) : undefined;
  const action = id === "qr-code" ? QR_ACTION : `Share on ${texts.title}`;

  function share() {
    // The box is rendered only on the QR card and only when there is a link, so on other cards
    // this finds nothing and the call just sends the event.
    const svg = qrBox.current?.querySelector("svg");
    if (svg) downloadQrCode(svg);
    track().chatPageLinkShareClicked({ share_method: id, location: "settings" });
  }

  function onCardClick({ target }: MouseEvent) {
    // A click on the button bubbles up to the card. Without this check it would run the share step
    // twice, once from the button and once from here.
    if (!link || (target instanceof Element && target.closest("a, button"))) return;
    share();
    // Needed for clicks outside the button, since the share step does not open the href itself.
    openExternalUrl(href);
  }

  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents: the keyboard uses the button, which does the same.
    <section
      aria-label={link ? action : `${texts.title} (unavailable)`}
      data-testid={`share-channel-card-${id}`}
      className={classNames(cards.card, link !== "" && cards.interactive)}
      onClick={onCardClick}
    >
      <CardContent {...texts}>
        <Button
          size="sm"
          disabled={!link}
          {...(href && { href, target: "_blank", rel: "noopener noreferrer" })}
          onClick={share}
        >
          {action}
        </Button>
      </CardContent>
      {id === "qr-code" && link && (
        <div ref={qrBox} hidden>
          <QrCode value={link} size={512} />
        </div>
      )}
    </section>
  );
}

export function ShareSection({ link }: { link: string }) {
  return (
    <>
      <Heading as="h2" size="sm" className={styles.heading}>
        Other ways to share your chat
      </Heading>
      <div className={cards.grid}>
        {SHARE_CARDS.map((card) => (
          <ShareChannelCard key={card.id} card={card} link={link} />
        ))}
      </div>
    </>
  );
}
