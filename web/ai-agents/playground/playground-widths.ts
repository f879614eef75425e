import type { ViewSizeType } from "@/design-system/app-frame/app-frame-context";

/** Up to this width, a window shows one pane at a time. */
export const MAX_NARROW_WIDTH = 767;

const MIN_CHAT_WIDTH = 320;

/** How much room the testing scenarios take beside the chat. */
export function getScenariosViewSize(layoutWidth: number): ViewSizeType {
  if (layoutWidth < 768) return "min";
  if (layoutWidth <= 959) return "medium";
  return layoutWidth <= 1300 ? "large" : "max";
}

interface PaneWidths {
  layout: number;
  scenarios: number;
  details: number;
  gap: number;
}

/** Whether the details leave the chat too little room, and so cover it. */
export const coversChat = ({ layout, scenarios, details, gap }: PaneWidths): boolean =>
  layout - scenarios - details - 2 * gap < MIN_CHAT_WIDTH;
