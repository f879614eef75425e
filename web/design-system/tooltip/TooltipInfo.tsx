/*
 * Lays out a title above a text, with an optional close button, and leaves the opening and closing
 * of the tooltip to its owner.
 */
import type { ReactNode } from "react";
import { classNames } from "../class-names";
import { Heading } from "../heading/Heading";
import { Text } from "../text/Text";
import { TooltipCloseButton, type TooltipTheme } from "./TooltipCloseButton";
import styles from "./TooltipContents.module.css";

interface TooltipInfoProps {
  title: ReactNode;
  text: ReactNode;
  /**
   * Reaches the close button only; the title and the text look the same in both themes.
   */
  theme?: TooltipTheme;
  /**
   * Its presence shows the button and also gives the title and the text their with-close classes,
   * so the three change together.
   */
  handleCloseAction?: () => void;
  className?: string;
}

/** A titled text, to be the content of a tooltip. */
export function TooltipInfo({ title, text, theme, handleCloseAction, className }: TooltipInfoProps) {
  return (
    <div className={className}>
      {handleCloseAction && <TooltipCloseButton theme={theme} onClick={handleCloseAction} />}
      <Heading
        size="xs"
        as="div"
        className={classNames(
          styles["tooltip-header--info"],
          handleCloseAction && styles["tooltip-header--info--with-close"],
        )}
      >
        {title}
      </Heading>
      <Text
        as="div"
        className={classNames(
          styles["tooltip-text--info"],
          handleCloseAction && styles["tooltip-text--info--with-close"],
        )}
      >
        {text}
      </Text>
    </div>
  );
}
