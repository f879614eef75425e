/*
 * Draws one skill with its icon, tags, texts and switch. It keeps no state of its own: the caller
 * passes the current values in and gets changes back through callbacks. The root is a list item,
 * so the card belongs in a list such as the one in SkillGrid.
 */
import type { ReactNode } from "react";
import { classNames } from "@/design-system/class-names";
import { IconTile } from "@/design-system/icon/IconTile";
import { isContainerClick } from "@/design-system/interaction/use-interactive";
import { Switch } from "@/design-system/switch/Switch";
import { Tag } from "@/design-system/tag/Tag";
import { Text } from "@/design-system/text/Text";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import type { IconComponent } from "@/icons/icon-component";
import styles from "./SkillCard.module.css";
import { ADMIN_NOTE } from "./skill-texts";

interface SkillCardProps {
  title: string;
  description?: string;
  icon: IconComponent;
  enabled: boolean;
  /** The viewer may only read. */
  disabled: boolean;
  /**
   * Affects the switch alone; the card can still be opened meanwhile.
   */
  isLoading: boolean;
  /** The skill can't be switched on yet. */
  setupRequired: boolean;
  /**
   * Takes the place of the status in the footer while setup is required, so the two don't show
   * together.
   */
  setupRequiredContent?: string;
  earlyAccess?: boolean;
  isNew?: boolean;
  /** Beside the switch, such as the number of runs. */
  status?: ReactNode;
  actions?: ReactNode;
  /**
   * Gets the state that the user wants; the callers save it and pass the result back as enabled.
   */
  onEnabledChange: (isEnabled: boolean) => void;
  /** Without it the card can't be opened. */
  onOpen?: () => void;
}

/** A skill of an AI agent, with its switch. */
export function SkillCard({
  title,
  description,
  icon,
  enabled,
  disabled,
  isLoading,
  setupRequired,
  setupRequiredContent = "Setup required",
  earlyAccess = false,
  isNew = false,
  status,
  actions,
  onEnabledChange,
  onOpen,
}: SkillCardProps) {
  // Built once because the footer puts it in one of two places: bare, or as the trigger of a
  // tooltip with the admin note when the viewer may only read. Required setup also disables it,
  // but without the tooltip, as the footer text already says what is needed. Callers therefore set
  // setupRequired only for a skill that is off, or a running skill couldn't be switched off.
  const control = (
    <Switch
      size="compact"
      ariaLabel={`Activate ${title}`}
      on={enabled}
      state={isLoading ? "loading" : "regular"}
      disabled={disabled || setupRequired}
      onChange={onEnabledChange}
    />
  );
  // A click on a control inside bubbles up to the list item. Without the isContainerClick check,
  // the title's button could call onOpen twice, and the switch could open the settings as well.
  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents: the title's button does the same for the keyboard.
    <li
      className={classNames(styles.card, onOpen && styles["card--clickable"])}
      onClick={(event) => isContainerClick(event) && onOpen?.()}
    >
      <div className={styles.header}>
        <IconTile source={icon} />
        {isNew && <Tag size="sm" kind="info" value="New" />}
        {earlyAccess && <Tag size="sm" kind="purple" value="Early access" />}
        <span className={styles.actions}>{actions}</span>
      </div>
      <Text as="div" bold className={styles.title}>
        {onOpen ? (
          <button type="button" className={styles.name} onClick={onOpen}>
            <OverflowTooltipText text={title} lineClamp={2} />
          </button>
        ) : (
          title
        )}
      </Text>
      {description && (
        <Text as="div" size="sm" className={styles.description}>
          {description}
        </Text>
      )}
      <div className={styles.footer}>
        <Text as="div" size="sm" className={setupRequired ? styles.setup : styles.description}>
          {setupRequired ? setupRequiredContent : status}
        </Text>
        {disabled ? (
          <Tooltip portal kind="invert" placement="top" triggerRenderer={control}>
            {ADMIN_NOTE}
          </Tooltip>
        ) : (
          control
        )}
      </div>
    </li>
  );
}
