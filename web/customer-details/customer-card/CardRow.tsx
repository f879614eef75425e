import type { ReactNode } from "react";
import { Icon } from "@/design-system/icon/Icon";
import { ValueLine } from "@/design-system/inline-edit/ValueLine";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import type { IconComponent } from "@/icons/icon-component";
import styles from "./CustomerCard.module.css";

export const CARD_TOOLTIP = { kind: "invert", placement: "top", portal: true } as const;

/** A line of the customer card, after its icon. */
export function CardRow({ icon, children }: { icon: IconComponent; children: ReactNode }) {
  return (
    <ValueLine className={styles.row}>
      <Icon source={icon} size="small" className={styles.row__icon} />
      <div className={styles.row__content}>{children}</div>
    </ValueLine>
  );
}

/** One line of text, shown whole in a tooltip when it is cut off. */
export function CutText({ text, placement = "top" }: { text: string; placement?: "top" | "top-end" | "left" }) {
  const tooltip = { ...CARD_TOOLTIP, placement, hoverOnDelay: 600, triggerClassName: styles.value };
  return <OverflowTooltipText text={text} tooltip={tooltip} />;
}

/** Says that a value is missing. While the customer is loading, it may still come. */
export function Placeholder({ isLoading = false, children }: { isLoading?: boolean; children?: string }) {
  return isLoading ? <SkeletonText animated width={120} /> : <span className={styles.placeholder}>{children}</span>;
}
