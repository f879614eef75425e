import type { Placement } from "@floating-ui/react";
import type { ReactNode } from "react";
import { Info } from "@/icons/lib/Info";
import { Icon } from "../icon/Icon";
import { Tooltip } from "./Tooltip";
import styles from "./TooltipContents.module.css";

const DISMISS = { ancestorScroll: true };

interface InfoNoteProps {
  /** The icon's name, and the tooltip unless there are `children`. */
  text: string;
  placement?: Placement;
  children?: ReactNode;
}

/** An info icon for scrolling or clipped content: its tooltip is in a portal, and closes on scroll. */
export function InfoNote({ text, placement = "top", children = text }: InfoNoteProps) {
  return (
    <Tooltip
      kind="invert"
      placement={placement}
      portal
      closeOnTriggerBlur
      useDismissHookProps={DISMISS}
      triggerClassName={styles["info-wrapper"]}
      triggerRenderer={
        <Icon source={Info} size="small" tabIndex={0} aria-label={text} className={styles["info-trigger"]} />
      }
    >
      {children}
    </Tooltip>
  );
}
