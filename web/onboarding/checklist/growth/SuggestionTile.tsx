/*
 * Draws one suggestion as a tile: a picture on top, then title, description and a button. It holds
 * no state and decides nothing about access or clicks; the caller passes the handler and the
 * disabled flag.
 */
import type { ReactNode } from "react";
import { Button } from "@/design-system/button/Button";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import type { IconComponent } from "@/icons/icon-component";
import styles from "./SuggestionTile.module.css";

interface SuggestionTileProps {
  title: string;
  description: string;
  actionLabel: string;
  actionIcon?: IconComponent;
  onClick: () => void;
  /**
   * Ends up as data-testid on the article, not on the button.
   */
  testId: string;
  /**
   * The type field decides which other field exists, so an icon can't be passed without its
   * source. Only the icon form is wrapped in the span with the icon style.
   */
  visual: { type: "icon"; source: IconComponent } | { type: "illustration"; illustration: ReactNode };
  /**
   * Disables the button only; the tile and its texts stay as they are.
   */
  isDisabled?: boolean;
}

/**
 * The title is used twice, as the visible heading and as the accessible name of the article.
 */
export function SuggestionTile(props: SuggestionTileProps) {
  const { title, visual } = props;
  return (
    <article className={styles.tile} aria-label={title} data-testid={props.testId}>
      {visual.type === "icon" ? (
        <span className={styles.tile__icon}>
          <Icon source={visual.source} />
        </span>
      ) : (
        <div className={styles.tile__illustration}>{visual.illustration}</div>
      )}
      <Heading as="h3" size="xs">
        {title}
      </Heading>
      <Text as="p" className={styles.tile__description}>
        {props.description}
      </Text>
      <Button
        size="sm"
        icon={props.actionIcon}
        iconPosition="right"
        disabled={props.isDisabled}
        onClick={props.onClick}
      >
        {props.actionLabel}
      </Button>
    </article>
  );
}
