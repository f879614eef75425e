/*
 * Renders one conversation event as a header, with an optional icon, source and time, followed by
 * an optional comment, detail lines and actions. Every part except the title text is left out when
 * its prop is missing or empty. The actions are cut in two by `MAX_VISIBLE_ACTIONS`: the first
 * ones become buttons and the rest become options of a menu. `SystemMessageDetails` keeps the only
 * state, whether the further detail lines are unfolded, so each message folds by itself.
 */
import { type ReactNode, useId, useState } from "react";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import type { IconComponent } from "@/icons/icon-component";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { ChevronUp } from "@/icons/lib/ChevronUp";
import { MoreHoriz } from "@/icons/lib/MoreHoriz";
import styles from "./SystemMessage.module.css";

export type SystemMessageKind = "default" | "info" | "positive" | "warning" | "error";

/**
 * With five actions, three become buttons and two go into the menu; with exactly three, no menu is
 * rendered.
 */
const MAX_VISIBLE_ACTIONS = 3;

/**
 * `satisfies` makes a new kind without a color a compile error, while `as const` keeps the exact
 * token of each entry.
 */
const ICON_COLORS = {
  default: DesignToken.ContentBasicSecondary,
  info: DesignToken.ContentBasicPrimary,
  positive: DesignToken.ContentBasicPositive,
  warning: DesignToken.ContentBasicWarning,
  error: DesignToken.ContentBasicNegative,
} as const satisfies Record<SystemMessageKind, DesignToken>;

export interface SystemMessageProps {
  children: ReactNode;
  source?: string;
  alignment?: "left" | "right";
  /**
   * Colors the icon through `ICON_COLORS` and reaches the title as `data-kind`, so it still has an
   * effect on a message without an icon.
   */
  kind?: SystemMessageKind;
  icon?: IconComponent;
  titleBold?: boolean;
  /** The first line is shown, the others unfold. */
  details?: string[];
  /**
   * Shown only together with `timestampWithSeconds`, which fills its tooltip. If either is missing
   * or empty, no time appears.
   */
  timestamp?: string;
  timestampWithSeconds?: string;
  /**
   * The label doubles as the key of the button or menu option, so labels have to differ within one
   * message.
   */
  actions?: { label: string; callback: () => void; disabled?: boolean; tooltip?: string }[];
  comment?: string;
  detailsToggleLabel?: string;
  /** Of the menu that holds the actions after the third. */
  actionsMenuLabel?: string;
}

/** A system line that describes what happened in a conversation. */
export function SystemMessage({
  children,
  source,
  alignment = "right",
  kind = "default",
  icon,
  titleBold = false,
  details = [],
  timestamp,
  timestampWithSeconds,
  actions = [],
  comment,
  detailsToggleLabel = "Toggle details",
  actionsMenuLabel = "More actions",
}: SystemMessageProps) {
  return (
    <div className={styles.message} data-alignment={alignment} data-testid="system-message">
      <div className={styles.header} data-testid="system-message-header">
        {icon && <Icon source={icon} size="small" color={ICON_COLORS[kind]} data-testid="system-message-header-icon" />}
        <Text size="xs" bold={titleBold} className={styles.title} data-kind={kind} data-testid="system-message-title">
          {children}
          {source && ` ∙ ${source}`}
        </Text>
        {timestamp && timestampWithSeconds && (
          <Tooltip
            kind="invert"
            placement="top"
            hoverOnDelay={600}
            triggerRenderer={
              <Text size="xs" className={styles.time}>
                {timestamp}
              </Text>
            }
          >
            <span className={styles["time-tooltip"]}>{timestampWithSeconds}</span>
          </Tooltip>
        )}
      </div>
      {comment && (
        <Text as="blockquote" size="xs" className={styles.comment}>
          {comment}
        </Text>
      )}
      {details.length > 0 && <SystemMessageDetails lines={details} toggleLabel={detailsToggleLabel} />}
      {actions.length > 0 && (
        <div className={styles.actions}>
          {actions.slice(0, MAX_VISIBLE_ACTIONS).map(({ label, callback, disabled, tooltip }) => (
            <Button key={label} kind="text" size="xs" disabled={disabled} tooltipContent={tooltip} onClick={callback}>
              {label}
            </Button>
          ))}
          {actions.length > MAX_VISIBLE_ACTIONS && (
            <ActionMenu
              portal
              options={actions.slice(MAX_VISIBLE_ACTIONS).map(({ label, callback, disabled, tooltip }) => ({
                key: label,
                element: label,
                disabled,
                tooltipContent: tooltip,
                onClick: callback,
              }))}
              triggerRenderer={<Button kind="plain" size="xs" icon={MoreHoriz} aria-label={actionsMenuLabel} />}
            />
          )}
        </div>
      )}
    </div>
  );
}

/**
 * Splits the lines in its parameter list: ["a", "b", "c"] gives "a" as the visible line and two
 * others to unfold. The caller renders it only for a non-empty list, so `first` is there. A single
 * line leaves `others` empty, and no toggle is shown.
 */
function SystemMessageDetails({ lines: [first, ...others], toggleLabel }: { lines: string[]; toggleLabel: string }) {
  const [isExpanded, setIsExpanded] = useState(false);
  // Links the toggle to the block it unfolds. That block stays in the page while collapsed, so
  // `aria-controls` points at an existing element, and `useId` keeps the ids of several messages
  // apart.
  const id = useId();
  return (
    <div data-testid="system-message-details">
      <div className={styles["details-header"]}>
        <Text size="xs">{first}</Text>
        {others.length > 0 && (
          <Button
            kind="plain"
            size="xs"
            icon={isExpanded ? ChevronUp : ChevronDown}
            aria-label={toggleLabel}
            aria-expanded={isExpanded}
            aria-controls={id}
            data-testid="system-message-details-toggle"
            onClick={() => setIsExpanded(!isExpanded)}
          />
        )}
      </div>
      <div id={id}>
        {isExpanded &&
          others.map((line, at) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: lines can repeat and are never reordered.
            <Text key={at} as="div" size="xs">
              {line}
            </Text>
          ))}
      </div>
    </div>
  );
}
