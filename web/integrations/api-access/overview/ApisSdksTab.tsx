/*
 * Shows the developer resources in three sections: guides, APIs and SDKs. The cards come from
 * constant lists, and each card reports to analytics through the same tracking hook, with its id,
 * its section and its position there. Cards get their address from getCardUrl and open the
 * documentation outside the current page.
 */
import { type ReactNode, useId } from "react";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { ExternalLink } from "@/design-system/link/ExternalLink";
import { Text } from "@/design-system/text/Text";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import styles from "../ApiAccessPage.module.css";
import { useApiAccessElementTracking } from "../use-api-access-element-tracking";
import { API_CARDS, type DeveloperCard, getCardUrl, SDK_CARDS } from "./api-cards";
import { GUIDES } from "./guides";

/**
 * Generic because guides carry a picture and a required description, which plain developer cards
 * lack.
 */
interface CardProps<Card> {
  card: Card;
  /** From 1. */
  position: number;
}

function GuideCard({ card, position }: CardProps<(typeof GUIDES)[number]>) {
  // The ref goes on the whole article, while only the link inside it reports clicks.
  const { ref, trackClick } = useApiAccessElementTracking({
    element_type: "guide_card",
    name: card.id,
    placement: "get_started",
    position,
  });
  // Picture keeps its capital letter because JSX treats a lowercase tag as an HTML element, not as
  // a component.
  const { label, description, Picture } = card;
  return (
    <article ref={ref} className={styles.guide}>
      <Picture label={label} />
      <div className={styles.guide__text}>
        <Text as="div" bold>
          {label}
        </Text>
        <Text as="div" size="sm" className={styles.description}>
          {description}
        </Text>
        <Text as="div" className={styles.guide__action}>
          <ExternalLink href={getCardUrl(card)} className={styles.guide__link} onClick={trackClick}>
            View guide
            <Icon source={OpenInNew} size="small" />
          </ExternalLink>
        </Text>
      </div>
    </article>
  );
}

/**
 * Draws both API and SDK cards; here the whole card is the link, unlike a guide card.
 */
function LinkCard({ card, position, kind }: CardProps<DeveloperCard> & { kind: "api" | "sdk" }) {
  // The names are built from kind: "api" gives "api_card" and "available_apis", "sdk" gives
  // "sdk_card" and "available_sdks". Changing the values of kind changes what analytics receives.
  const { ref, trackClick } = useApiAccessElementTracking({
    element_type: `${kind}_card`,
    name: card.id,
    placement: `available_${kind}s`,
    position,
  });
  // With noopener noreferrer the opened tab gets no handle on this window and no referrer.
  return (
    <a
      ref={ref}
      href={getCardUrl(card)}
      target="_blank"
      rel="noopener noreferrer"
      className={styles.card}
      onClick={trackClick}
    >
      <span className={styles.card__header}>
        <Text as="span" bold>
          {card.label}
        </Text>
        <Icon source={OpenInNew} size="small" />
      </span>
      {card.description && (
        <Text as="span" size="sm" className={styles.description}>
          {card.description}
        </Text>
      )}
    </a>
  );
}

function Section({
  title,
  className,
  children,
}: {
  title: string;
  className: string | undefined;
  children: ReactNode;
}) {
  // Ties the section to its heading, so that assistive technology announces it by its title. useId
  // keeps the ids of the three sections apart.
  const id = useId();
  return (
    <section aria-labelledby={id} className={styles.section}>
      <Heading as="h2" size="xs" id={id}>
        {title}
      </Heading>
      <div className={className}>{children}</div>
    </section>
  );
}

export function ApisSdksTab() {
  // Positions are the index plus one and start again in each section: the first API card has
  // position 1, however many guides stand above it.
  return (
    <div className={styles.sections}>
      <Section title="Get started" className={styles.guides}>
        {GUIDES.map((card, at) => (
          <GuideCard key={card.id} card={card} position={at + 1} />
        ))}
      </Section>
      <Section title="Available APIs" className={styles.apis}>
        {API_CARDS.map((card, at) => (
          <LinkCard key={card.id} card={card} kind="api" position={at + 1} />
        ))}
      </Section>
      <Section title="Available SDKs" className={styles.sdks}>
        {SDK_CARDS.map((card, at) => (
          <LinkCard key={card.id} card={card} kind="sdk" position={at + 1} />
        ))}
      </Section>
    </div>
  );
}
