/*
 * Renders a coloured inline label with an optional icon, styled through class names put together
 * from colour, size and state. The size also chooses the text component, Heading or Text, and the
 * size of the icon. No click handler or role is attached, so interactive changes the looks only.
 */
import type { ReactNode } from "react";
import type { IconComponent } from "@/icons/icon-component";
import { classNames } from "../class-names";
import { Heading } from "../heading/Heading";
import { Icon } from "../icon/Icon";
import { Text } from "../text/Text";
import styles from "./PromptTag.module.css";

/**
 * The values end up in CSS class names: "blue" gives prompt-tag--blue. A new colour therefore
 * needs a matching class in the CSS module.
 */
export const PromptTagColor = {
  Orange: "orange",
  Blue: "blue",
  Green: "green",
  Neutral: "neutral",
  Purple: "purple",
  Yellow: "yellow",
  Slack: "slack",
  Hubspot: "hubspot",
  Salesforce: "salesforce",
  Shopify: "shopify",
} as const;

/**
 * Shares its name with the constant, so one import serves as value and type. Plain strings such as
 * "purple" fit too.
 */
export type PromptTagColor = (typeof PromptTagColor)[keyof typeof PromptTagColor];

interface PromptTagProps {
  value: ReactNode;
  color?: PromptTagColor;
  icon?: IconComponent;
  size?: "small" | "large";
  inverted?: boolean;
  /** Looks as if it could be clicked. */
  interactive?: boolean;
  /** Only for one that is interactive. */
  isActive?: boolean;
  className?: string;
}

/** A coloured label, for prompts and integrations. */
export function PromptTag({
  value,
  color = PromptTagColor.Neutral,
  icon,
  size = "small",
  inverted = false,
  interactive = false,
  isActive = false,
  className,
}: PromptTagProps) {
  const isLarge = size === "large";
  // Neutral adds no colour class. The large text is a Heading rendered as a span, which keeps it
  // valid inside the outer span.
  return (
    <span
      className={classNames(
        styles["prompt-tag"],
        color !== "neutral" && styles[`prompt-tag--${color}`],
        styles[`prompt-tag--${size}`],
        inverted && styles["prompt-tag--inverted"],
        interactive && styles["prompt-tag--interactive"],
        interactive && isActive && styles["prompt-tag--active"],
        className,
      )}
    >
      {icon && (
        <span className={styles["prompt-tag__icon"]}>
          <Icon source={icon} size={isLarge ? "large" : "small"} />
        </span>
      )}
      {isLarge ? (
        <Heading as="span" size="lg">
          {value}
        </Heading>
      ) : (
        <Text size="sm" semiBold>
          {value}
        </Text>
      )}
    </span>
  );
}
