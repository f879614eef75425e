/*
 * Makes a whole card act as one radio choice. The card itself carries the role, the checked state,
 * the focus and the handlers, while the radio button inside is only a picture of the state.
 * Nothing is stored here: a click, Enter or Space calls onCheck, and the parent answers with a new
 * checked.
 */
import type { KeyboardEvent, ReactNode, SyntheticEvent } from "react";
import { Info } from "@/icons/lib/Info";
import { Card } from "../card/Card";
import { classNames } from "../class-names";
import { Flex } from "../flex/Flex";
import { Icon } from "../icon/Icon";
import { RadioButton } from "../radio-button/RadioButton";
import { Text } from "../text/Text";
import { DesignToken } from "../tokens/design-tokens";
import { Tooltip } from "../tooltip/Tooltip";
import styles from "./RadioCard.module.css";

interface RadioCardProps {
  /**
   * Also names the card for assistive technology. Without it, the tooltip isn't rendered either.
   */
  label?: string;
  checked: boolean;
  /**
   * Also called when the card is checked already.
   */
  onCheck: () => void;
  /** Explains the choice behind an info icon. */
  tooltip?: ReactNode;
  children?: ReactNode;
}

/**
 * The info icon lies inside the card. Without this, a click or a key press on it would bubble up
 * and choose the card.
 */
const keepFromCard = (event: SyntheticEvent) => event.stopPropagation();

/** A whole card that is one of several choices. */
export function RadioCard({ label, checked, onCheck, tooltip, children }: RadioCardProps) {
  function handleKeyDown(event: KeyboardEvent) {
    // Other keys, Tab among them, keep their normal effect.
    if (event.key !== "Enter" && event.key !== " ") return;
    // Space would scroll the page otherwise.
    event.preventDefault();
    onCheck();
  }

  // The inner radio button is presentational, since a native input would add a second radio and a
  // second tab stop to the card.
  return (
    <Card
      role="radio"
      aria-checked={checked}
      aria-label={label}
      tabIndex={0}
      className={classNames(styles["radio-card"], checked && styles["radio-card--selected"])}
      onClick={onCheck}
      onKeyDown={handleKeyDown}
    >
      <div className={styles["radio-card__content"]}>
        <div className={styles["radio-card__left"]}>
          <RadioButton checked={checked} presentational />
        </div>
        <div className={styles["radio-card__right"]}>
          {label && (
            <Flex gap="var(--spacing-2)">
              <Text bold>{label}</Text>
              {tooltip && (
                <Tooltip
                  kind="invert"
                  placement="top"
                  triggerRenderer={
                    // biome-ignore lint/a11y/useSemanticElements: it does nothing but carry the tooltip.
                    <div
                      role="button"
                      tabIndex={0}
                      aria-haspopup="true"
                      aria-label={`About ${label}`}
                      className={styles["radio-card__info-icon"]}
                      onClick={keepFromCard}
                      onKeyDown={keepFromCard}
                    >
                      <Icon source={Info} size="medium" color={DesignToken.ContentBasicSecondary} />
                    </div>
                  }
                >
                  {tooltip}
                </Tooltip>
              )}
            </Flex>
          )}
          {children && <div className={styles["radio-card__children"]}>{children}</div>}
        </div>
      </div>
    </Card>
  );
}
