/*
 * Renders the labelled icon button that TooltipInfo and TooltipMedia show when they are given a
 * close handler. It keeps no state: closing is up to onClick.
 */
import { Close } from "@/icons/lib/Close";
import { classNames } from "../class-names";
import { Icon } from "../icon/Icon";
import { DesignToken } from "../tokens/design-tokens";
import styles from "./TooltipContents.module.css";

export type TooltipTheme = "invert" | "default";

interface TooltipCloseButtonProps {
  theme?: TooltipTheme;
  onClick: () => void;
}

export function TooltipCloseButton({ theme, onClick }: TooltipCloseButtonProps) {
  // A missing theme counts as default, so only invert changes the button class and the icon
  // colour.
  const isInverted = theme === "invert";
  return (
    <button
      type="button"
      aria-label="Close tooltip"
      className={classNames(styles["tooltip-close"], isInverted && styles["tooltip-close--invert"])}
      onClick={onClick}
    >
      <Icon
        source={Close}
        size="small"
        color={isInverted ? DesignToken.ContentInvertPrimary : DesignToken.ContentBasicPrimary}
      />
    </button>
  );
}
