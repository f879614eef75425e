import { COLLAPSED_WIDTH } from "@/design-system/details-column/DetailsPanel";
import { useDetailsColumn } from "@/design-system/details-column/details-column-context";
import { ResizablePanel } from "@/design-system/details-column/ResizablePanel";
import { NARROW_LIST_DETAILS } from "@/design-system/list/ListDetailsLayout";
import { useMediaQuery } from "@/foundation/react/use-media-query";

/** Keeps the column's room while its code loads, so that the buttons beside it don't move from under the pointer. */
export function LoadingDetailsColumn() {
  const { isExpanded, resizeConfig } = useDetailsColumn();
  const isNarrow = useMediaQuery(NARROW_LIST_DETAILS);
  return !isNarrow && <ResizablePanel config={resizeConfig} overrideWidth={isExpanded ? undefined : COLLAPSED_WIDTH} />;
}
