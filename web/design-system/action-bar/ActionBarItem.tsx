/*
 * Draws one option of the bar as an icon button in a wrapper. The button is built first and then
 * either placed directly or handed to a tooltip as its trigger, so both variants look and act the
 * same.
 */
import { Button } from "../button/Button";
import { classNames } from "../class-names";
import { Tooltip } from "../tooltip/Tooltip";
import styles from "./ActionBar.module.css";
import type { ActionBarOption } from "./action-bar.types";

interface ActionBarItemProps {
  option: ActionBarOption;
  isActive: boolean;
  vertical: boolean;
  size: "sm" | "md";
}

export function ActionBarItem({ option, isActive, vertical, size }: ActionBarItemProps) {
  const { key, label, element, onClick, withDivider, showTooltip } = option;
  // An inactive button has no `aria-pressed` at all, rather than `false`. The native `title` is
  // left out when there is a tooltip, or two hints would appear. `onClick` is called without the
  // event.
  const button = (
    <Button
      kind="plain"
      size={size}
      iconSlot={element}
      id={key}
      aria-label={label}
      aria-pressed={isActive || undefined}
      title={showTooltip ? undefined : label}
      className={classNames(
        isActive && styles["action-bar__items__button-wrapper__button--active"],
        withDivider &&
          styles[`action-bar__items__button-wrapper__button--with-${vertical ? "vertical-divider" : "divider"}`],
      )}
      onClick={() => onClick?.()}
    />
  );
  // The tooltip's defaults use `??`, so a delay of 0 and a portal of `false` are kept.
  return (
    <div
      data-testid={key}
      className={classNames(
        styles["action-bar__items__button-wrapper"],
        vertical && styles["action-bar__items__button-wrapper--vertical"],
      )}
    >
      {showTooltip ? (
        <Tooltip
          kind="invert"
          placement={vertical ? "left" : "bottom"}
          floatingStrategy="fixed"
          hoverOnDelay={option.showTooltipDelay ?? 800}
          hoverOffDelay={0}
          portal={option.tooltipPortal ?? true}
          portalProps={option.tooltipPortalProps}
          useClickHookProps={{ ignoreMouse: true }}
          triggerRenderer={button}
        >
          {option.tooltipContent ?? label}
        </Tooltip>
      ) : (
        button
      )}
    </div>
  );
}
