/*
 * Renders one card of a use case: its type, one or two names, its details and a button to the
 * section that explains more. The button passes the card's target to navigateTo from the
 * walkthrough's context, which scrolls there.
 */
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import type { IconComponent } from "@/icons/icon-component";
import { ArrowForward } from "@/icons/lib/ArrowForward";
import { Book } from "@/icons/lib/Book";
import { Settings } from "@/icons/lib/Settings";
import { Sparkles } from "@/icons/lib/Sparkles";
import styles from "./UseCases.module.css";
import type { UseCaseCard } from "./use-cases";
import { useWalkthroughNavigation } from "./walkthrough-navigation";

/**
 * Keyed by the card's type union, so a type added there fails to compile until it has a label and
 * an icon here.
 */
const TYPES: Record<UseCaseCard["type"], { label: string; icon: IconComponent }> = {
  control: { label: "Control", icon: Settings },
  knowledge: { label: "Knowledge", icon: Book },
  skills: { label: "Skills", icon: Sparkles },
};

/** A part of the set-up behind a use case. */
export function UseCaseCardItem({ card: { type, names, details, target } }: { card: UseCaseCard }) {
  // Can be absent, in which case the card is shown without its button.
  const { navigateTo } = useWalkthroughNavigation();
  const { label, icon } = TYPES[type];
  // Two or more details become a list, with the texts as keys, so they must differ; a single one
  // is a plain paragraph, which avoids a list of one item. The button's aria-label adds the names,
  // joined by "and", because "Explore more" alone would sound the same on each card.
  return (
    <li className={styles.card}>
      <Text as="span" size="xs" semiBold className={styles.card__type}>
        <Icon source={icon} size="xsmall" />
        {label}
      </Text>
      <Text as="p" semiBold>
        {names[0]}
        {names[1] && (
          <>
            <span className={styles.card__and}> & </span>
            {names[1]}
          </>
        )}
      </Text>
      {details.length > 1 ? (
        <ul className={styles.card__details}>
          {details.map((detail) => (
            <Text key={detail} as="li" size="sm">
              {detail}
            </Text>
          ))}
        </ul>
      ) : (
        <Text as="p" size="sm" className={styles.card__detail}>
          {details[0]}
        </Text>
      )}
      {navigateTo && (
        <Button
          kind="plain"
          size="xs"
          icon={ArrowForward}
          iconPosition="right"
          className={styles.card__more}
          aria-label={`Explore more about ${names.join(" and ")}`}
          onClick={() => navigateTo(target)}
        >
          Explore more
        </Button>
      )}
    </li>
  );
}
