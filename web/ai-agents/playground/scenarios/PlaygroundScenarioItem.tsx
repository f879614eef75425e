/*
 * Renders one row of a scenario list: a wide button that sends the question and, if there are
 * options, a menu beside it. The disabled flag blocks both and turns on a tooltip that tells the
 * user to wait. The row holds no state but its focus, which opens the full text of a title that is
 * cut off.
 */
import { type ReactNode, useState } from "react";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { useWindowResize } from "@/design-system/measurement/use-window-resize";
import { Text } from "@/design-system/text/Text";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { MoreHoriz } from "@/icons/lib/MoreHoriz";
import { MAX_NARROW_WIDTH } from "../playground-widths";
import styles from "./PlaygroundScenarios.module.css";

interface PlaygroundScenarioItemProps {
  title: string;
  description?: ReactNode;
  /**
   * Without options the row has no menu and no room reserved for one by the "with-actions" style.
   */
  actionMenuOptions?: ActionMenuOption[];
  /**
   * True while the agent is answering or the list is refreshing, as decided by the tabs.
   */
  disabled: boolean;
  /**
   * Affects the styling alone; the list works it out from the index.
   */
  isLast: boolean;
  onClick: () => void;
}

/** A question that one click sends to the agent. */
export function PlaygroundScenarioItem({
  title,
  description,
  actionMenuOptions = [],
  disabled,
  isLast,
  onClick,
}: PlaygroundScenarioItemProps) {
  // In a narrow window neither the title nor the row shows a tooltip.
  const isNarrow = useWindowResize(MAX_NARROW_WIDTH);
  // Keyboard users can't hover, so focus has to open the overflow tooltip for them.
  const [hasFocus, setHasFocus] = useState(false);
  const hasActions = actionMenuOptions.length > 0;
  // Since aria-disabled doesn't stop clicks, the handler itself has to be left out while the row
  // is disabled. The title then becomes a plain span, so that its overflow tooltip doesn't compete
  // with the one that asks to wait; both open on the right.
  const button = (
    <button
      type="button"
      // A natively disabled button would lose the focus with every question that it sends.
      aria-disabled={disabled}
      className={styles.scenario__button}
      onFocus={() => setHasFocus(true)}
      onBlur={() => setHasFocus(false)}
      onClick={disabled ? undefined : onClick}
    >
      <Text as="div" size="sm" semiBold>
        {isNarrow || disabled ? (
          <span className={styles.scenario__title}>{title}</span>
        ) : (
          <OverflowTooltipText text={title} forceOpen={hasFocus} tooltip={{ placement: "right" }} />
        )}
      </Text>
      {description && (
        <Text as="div" size="xs" className={styles.scenario__description}>
          {description}
        </Text>
      )}
    </button>
  );
  // The menu is a sibling of the button and not its child, because a button may not contain
  // another interactive element.
  return (
    <div
      className={classNames(
        styles.scenario,
        hasActions && styles["scenario--with-actions"],
        disabled && styles["scenario--disabled"],
        isLast && styles["scenario--last"],
      )}
    >
      <Tooltip
        kind="invert"
        portal
        placement="right"
        triggerOnHover={disabled && !isNarrow}
        triggerClassName={styles.scenario__trigger}
        triggerRenderer={button}
      >
        Wait for AI Agent to answer.
      </Tooltip>
      {hasActions && (
        <ActionMenu
          portal
          placement="bottom-end"
          options={actionMenuOptions}
          triggerRenderer={
            <Button
              kind="plain"
              size="sm"
              icon={MoreHoriz}
              aria-label={`More options for ${title}`}
              tooltipContent="More options"
              disabled={disabled}
            />
          }
        />
      )}
    </div>
  );
}
