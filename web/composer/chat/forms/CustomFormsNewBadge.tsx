/*
 * Renders a "New" tag for custom forms while their promotion lasts, either bare or as the trigger
 * of a tooltip.
 */
import type { Placement } from "@floating-ui/react";
import { Tag } from "@/design-system/tag/Tag";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { FeatureReleaseDates } from "@/services/onboarding/feature-release-dates";
import { useFeaturePromoWindow } from "@/services/onboarding/use-feature-promo-window";

/**
 * Lets other components ask for the same period as the badge, from the same release date.
 */
export const useCustomFormsPromotion = (): boolean => useFeaturePromoWindow(FeatureReleaseDates.CustomForms);

interface CustomFormsNewBadgeProps {
  withTooltip?: boolean;
  tooltipPlacement?: Placement;
}

/** Shows in the week after the release of custom forms. */
export function CustomFormsNewBadge({ withTooltip = false, tooltipPlacement = "top" }: CustomFormsNewBadgeProps) {
  if (!useCustomFormsPromotion()) return null;
  const tag = <Tag kind="info" size="sm" value="New" />;
  // The tooltip's placement has no effect on a bare tag, which is returned here.
  if (!withTooltip) return tag;
  return (
    <Tooltip kind="invert" placement={tooltipPlacement} portal triggerRenderer={tag}>
      Send custom form during a chat to collect customer details.
    </Tooltip>
  );
}
