/*
 * Provides the pill that marks a VIP and the button that changes the status. The button keeps no
 * state: `isVip` picks its label and icon, and a click passes the same value to toggleVip, which
 * writes the opposite.
 */
import type { ComponentProps } from "react";
import { Button } from "@/design-system/button/Button";
import { Pill } from "@/design-system/pill/Pill";
import { Crown } from "@/icons/lib/Crown";
import { CrownOff } from "@/icons/lib/CrownOff";
import { toggleVip } from "./toggle-vip";
import { vipStrings } from "./vip-strings";

export const VipPill = () => <Pill kind="warning" size="sm" value={vipStrings.badgeLabel} />;

interface VipButtonProps extends Pick<ComponentProps<typeof Button>, "kind" | "size" | "fullWidth"> {
  customerId: string;
  isVip: boolean;
  /** Where the button is, for analytics. */
  placement: string;
  /**
   * Leaves only the crown visible. The label then moves to the tooltip and is still the accessible
   * name.
   */
  isIconOnly?: boolean;
}

/**
 * The other props are spread first, so they can't replace the icon, label or click handler.
 */
export function VipButton({ customerId, isVip, placement, isIconOnly = false, ...button }: VipButtonProps) {
  const label = isVip ? vipStrings.cardUnmarkAsVip : vipStrings.cardMarkAsVip;
  return (
    <Button
      {...button}
      icon={isVip ? CrownOff : Crown}
      aria-label={label}
      tooltipContent={isIconOnly ? label : undefined}
      tooltipProps={{ kind: "invert", placement: "bottom", portal: true }}
      onClick={() => void toggleVip(customerId, isVip, placement)}
    >
      {isIconOnly ? undefined : label}
    </Button>
  );
}
