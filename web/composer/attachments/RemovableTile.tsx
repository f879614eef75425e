/*
 * Wraps any attachment tile with a tooltip that describes it and a corner button that removes it.
 * The tile passed as children becomes the tooltip's trigger, while the button sits beside that
 * trigger and has a tooltip of its own.
 */
import type { ReactNode } from "react";
import { Button } from "@/design-system/button/Button";
import { passFocusOn } from "@/design-system/focus/focus-return";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { Close } from "@/icons/lib/Close";
import styles from "./RemovableTile.module.css";

interface RemovableTileProps {
  tooltipContent: ReactNode;
  removeLabel: string;
  /** While the tiles move, their tooltips would only flicker by. */
  isTooltipDisabled?: boolean;
  onRemove: () => void;
  children: ReactNode;
}

/** An attachment tile with a remove button. */
export function RemovableTile({
  tooltipContent,
  removeLabel,
  isTooltipDisabled = false,
  onRemove,
  children,
}: RemovableTileProps) {
  // A disabled tooltip is forced shut with false. Otherwise `isVisible` is undefined rather than
  // true, so that the tooltip isn't held open.
  return (
    <div className={styles.tile} data-testid="removable-tile">
      <Tooltip
        kind="invert"
        placement="top"
        portal
        hoverOnDelay={400}
        hideWhenReferenceHidden
        isVisible={isTooltipDisabled ? false : undefined}
        triggerRenderer={children}
      >
        {tooltipContent}
      </Tooltip>
      <div className={styles.tile__corner}>
        <Button
          kind="primary"
          size="2xs"
          className={styles.remove}
          icon={Close}
          aria-label={removeLabel}
          tooltipContent={removeLabel}
          onClick={passFocusOn(onRemove)}
        />
      </div>
    </div>
  );
}
