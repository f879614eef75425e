/*
 * Puts an explanation behind a focusable info icon, in an inverted tooltip rendered through a
 * portal.
 */
import type { ReactNode } from "react";
import { Info } from "@/icons/lib/Info";
import { Icon } from "../icon/Icon";
import { Text } from "../text/Text";
import { DesignToken } from "../tokens/design-tokens";
import { Tooltip } from "./Tooltip";
import styles from "./TooltipContents.module.css";
import type { TooltipProps } from "./tooltip.types";

interface PrivacyNoticeInfoTooltipProps {
  /**
   * The only name of the trigger, since the icon inside it is hidden from assistive technology.
   */
  ariaLabel: string;
  children: ReactNode;
  placement?: TooltipProps["placement"];
}

/**
 * The wrapper takes the focus and the image role, so that keyboard and screen reader meet one
 * named element. Without its tab index the explanation would open for the pointer alone.
 */
export function PrivacyNoticeInfoTooltip({ ariaLabel, children, placement = "bottom" }: PrivacyNoticeInfoTooltipProps) {
  return (
    <Tooltip
      kind="invert"
      className={styles["privacy-notice-info-tooltip"]}
      placement={placement}
      portal
      triggerRenderer={
        // biome-ignore lint/a11y/noNoninteractiveTabindex: its explanation has to be reachable by keyboard.
        <div role="img" aria-label={ariaLabel} tabIndex={0} className={styles["info-trigger"]}>
          <Icon source={Info} size="small" color={DesignToken.ContentBasicSecondary} aria-hidden />
        </div>
      }
    >
      <Text>{children}</Text>
    </Tooltip>
  );
}
