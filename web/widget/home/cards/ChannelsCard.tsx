/*
 * Offers the other channels on which the customer can write, each as a link that opens outside the
 * widget. Entries are first matched with the known channels and their URLs checked, and the number
 * that remains decides the layout: nothing, one full row, or a card that switches between a line
 * of icons and a list with titles.
 */
import styled from "@emotion/styled";
import { type MouseEvent, useState } from "react";
import { safeLink } from "@/foundation/links/safe-link";
import type { IconComponent } from "@/icons/icon-component";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { EmailLetter } from "@/icons/lib/EmailLetter";
import { InstagramColored } from "@/icons/lib/InstagramColored";
import { MessengerColored } from "@/icons/lib/MessengerColored";
import { Sms } from "@/icons/lib/Sms";
import { TelegramColored } from "@/icons/lib/TelegramColored";
import { WhatsAppColored } from "@/icons/lib/WhatsAppColored";
import { useLocalize } from "../../store/store-context";
import { ListCard, NEW_TAB, RowLink, RowText } from "../view-parts";
import { Disclosure } from "./Accordion";

/**
 * Names are matched exactly and in lower case, so "WhatsApp" as a name would find no entry.
 */
const CHANNELS = new Map<string, { title: string; Icon: IconComponent }>([
  ["whatsapp", { title: "WhatsApp", Icon: WhatsAppColored }],
  ["messenger", { title: "Messenger", Icon: MessengerColored }],
  ["instagram", { title: "Instagram", Icon: InstagramColored }],
  ["telegram", { title: "Telegram", Icon: TelegramColored }],
  ["sms", { title: "SMS", Icon: Sms }],
  ["email", { title: "Email", Icon: EmailLetter }],
]);

/**
 * The fade plays when the element is created, not when `isRow` changes.
 */
const Links = styled.div<{ isRow: boolean }>(
  { transition: "opacity 100ms ease-out", "@starting-style": { opacity: 0 } },
  ({ isRow }) =>
    isRow
      ? { display: "flex", padding: "0 2px 4px", a: { width: 44, padding: 10 }, "a > svg": { width: 24, height: 24 } }
      : {},
);

/**
 * A click on a link would otherwise bubble up to the card and toggle it while the channel opens.
 */
const stopPropagation = (event: MouseEvent) => event.stopPropagation();

export function ChannelsCard({ data }: { data: { name: string; url: string }[] }) {
  const localize = useLocalize();
  const [isExpanded, setIsExpanded] = useState(false);
  // An entry with an unknown name or without a usable link is dropped here, before counting. Of
  // three entries with one unknown name and one refused URL, one is left, and the card becomes a
  // single row.
  const channels = data.flatMap(({ name, url }) => {
    const channel = CHANNELS.get(name);
    const href = safeLink(url, { inMessage: true });
    if (!channel || !href) return [];
    const link = { href, ...NEW_TAB, onClick: stopPropagation };
    return { ...channel, link, invitation: localize("contact_us_via", { channel: channel.title }) };
  });

  const [first] = channels;
  if (!first) return null;
  if (channels.length === 1) {
    return (
      <ListCard>
        <RowLink {...first.link}>
          <RowText>{first.invitation}</RowText>
          <first.Icon aria-hidden />
        </RowLink>
      </ListCard>
    );
  }

  // The key of `Links` changes with the state, which remounts it and replays the fade on each
  // toggle. Collapsed links have just an icon, so the invitation becomes their accessible name.
  // Expanded ones are named by the visible title.
  return (
    // The whole card toggles. The button is there for the keyboard, and its click bubbles up.
    <ListCard onClick={() => setIsExpanded(!isExpanded)}>
      <Disclosure type="button" aria-expanded={isExpanded}>
        <RowText>{localize("other_channels")}</RowText>
        <ChevronDown aria-hidden />
      </Disclosure>
      <Links key={String(isExpanded)} isRow={!isExpanded}>
        {channels.map(({ title, Icon, link, invitation }) => (
          <RowLink key={link.href} {...link} aria-label={isExpanded ? undefined : invitation}>
            <Icon aria-hidden />
            {isExpanded && title}
          </RowLink>
        ))}
      </Links>
    </ListCard>
  );
}
