import type { ReactNode } from "react";
import { Info } from "@/icons/lib/Info";
import { Icon } from "../icon/Icon";
import { Tooltip } from "./Tooltip";
import styles from "./TooltipContents.module.css";

interface LabelInfoTooltipProps {
  content: ReactNode;
  placement?: "right" | "top";
  /** The icon's name; the content by default. */
  "aria-label"?: string;
}

/** An info icon that explains the label beside it, to the keyboard as well. */
export function LabelInfoTooltip({ content, placement = "right", "aria-label": label }: LabelInfoTooltipProps) {
  return (
    <Tooltip
      kind="invert"
      placement={placement}
      triggerClassName={styles["info-wrapper"]}
      triggerRenderer={
        <Icon
          source={Info}
          size="small"
          tabIndex={0}
          aria-label={label ?? (typeof content === "string" ? content : "More information")}
          className={styles["info-trigger"]}
        />
      }
    >
      {content}
    </Tooltip>
  );
}
