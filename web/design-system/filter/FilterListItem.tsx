/*
 * Draws one option as a row with an optional avatar and second line, inside a tooltip that repeats
 * both texts in full. Each text is measured through its own ref, and the results decide, together
 * with `tooltipMode`, whether the context hides the tooltip. The row is wrapped in the tooltip
 * either way, so a change of that decision doesn't alter the structure around it.
 */
import { type ReactNode, useRef } from "react";
import { cssVar } from "@/foundation/react/css-var";
import { Avatar, type AvatarProps } from "../avatar/Avatar";
import { classNames } from "../class-names";
import { Text } from "../text/Text";
import { DesignToken } from "../tokens/design-tokens";
import { HideTooltipsContext } from "../tooltip/hide-tooltips-context";
import { Tooltip } from "../tooltip/Tooltip";
import { useIsOverflowing } from "../tooltip/use-is-overflowing";
import styles from "./FilterListItem.module.css";
import { optionTooltipPlacements } from "./option-tooltip-placements";

interface FilterListItemProps {
  text: string;
  secondaryText?: ReactNode;
  /**
   * Spread after the default `alt`, so an `alt` given here replaces the option's text.
   */
  avatar?: AvatarProps;
  /**
   * "auto" shows the tooltip only for a truncated option; the other two ignore the measurements.
   */
  tooltipMode?: "auto" | "always" | "never";
  className?: string;
}

const HOVER_DELAY = 400;

/** An option of a filter, with a person's or team's image if there is one. */
export function FilterListItem({ text, secondaryText, avatar, tooltipMode = "auto", className }: FilterListItemProps) {
  const textRef = useRef<HTMLDivElement>(null);
  const secondaryRef = useRef<HTMLDivElement>(null);
  const isTextCutOff = useIsOverflowing(textRef, text);
  const isSecondaryCutOff = useIsOverflowing(secondaryRef, secondaryText);
  // Either line can be cut off while the other fits, and one is enough to need the tooltip.
  const isCutOff = isTextCutOff || isSecondaryCutOff;
  // Only a string makes a second line. With any other node this is undefined: the row and the
  // tooltip leave the line out, and the main text isn't bold.
  const secondary = typeof secondaryText === "string" ? secondaryText : undefined;
  // In "auto" mode a "Sales" that fits gives true and hides the tooltip; a longer name that is cut
  // off gives false. "always" gives false for both.
  const isHidden = tooltipMode === "never" || (tooltipMode === "auto" && !isCutOff);
  return (
    <HideTooltipsContext value={isHidden}>
      <Tooltip
        kind="invert"
        portal
        portalProps={{ root: document.body }}
        hoverOnDelay={HOVER_DELAY}
        closeOnTriggerBlur
        allowedPlacements={optionTooltipPlacements}
        triggerClassName={styles["filter-list-item__tooltip-wrapper"]}
        triggerRenderer={
          <div data-text={text} className={classNames(styles["filter-list-item"], className)}>
            {avatar && (
              <Avatar
                alt={text}
                {...avatar}
                className={classNames(
                  styles["filter-list-item__avatar"],
                  secondary && styles["filter-list-item__avatar--with-secondary"],
                )}
              />
            )}
            <Text as="div" ref={textRef} bold={secondary !== undefined} className={styles["filter-list-item__text"]}>
              {text}
            </Text>
            {secondary && (
              <Text
                as="div"
                ref={secondaryRef}
                size="xs"
                customColor={cssVar(DesignToken.ContentBasicSecondary)}
                className={styles["filter-list-item__secondary-text"]}
              >
                {secondary}
              </Text>
            )}
          </div>
        }
      >
        <div className={styles["filter-list-item__tooltip"]}>
          <Text as="div" bold={secondary !== undefined}>
            {text}
          </Text>
          {secondary && (
            <Text as="div" size="xs" customColor={cssVar(DesignToken.ContentInvertSecondary)}>
              {secondary}
            </Text>
          )}
        </div>
      </Tooltip>
    </HideTooltipsContext>
  );
}
