import { Info } from "@/icons/lib/Info";
import { Icon } from "../icon/Icon";
import { Tooltip } from "./Tooltip";
import styles from "./TooltipContents.module.css";
import type { TooltipProps } from "./tooltip.types";

const DISMISS = { ancestorScroll: true };

export interface InfoNoteProps extends Pick<TooltipProps, "placement" | "className" | "children"> {
  /** The icon's name, and the tooltip unless there are `children`. */
  text: string;
}

/** An info icon for scrolling or clipped content: its tooltip is in a portal, and closes on scroll. */
export function InfoNote({ text, placement = "top", className, children = text }: InfoNoteProps) {
  return (
    <Tooltip
      kind="invert"
      placement={placement}
      portal
      closeOnTriggerBlur
      useDismissHookProps={DISMISS}
      className={className}
      triggerClassName={styles["info-wrapper"]}
      triggerRenderer={
        <Icon source={Info} size="small" tabIndex={0} aria-label={text} className={styles["info-trigger"]} />
      }
    >
      {children}
    </Tooltip>
  );
}
