/*
 * Gathers the expansion state, the selected tab and the resize settings of a details column into
 * one context value. The screen owns the first two and passes them in, while the width is loaded
 * and saved under the panel's id. Both objects are memoized, so consumers render again only when
 * something in them changes.
 */
import { type ReactNode, useMemo, useRef } from "react";
import { useViewSizeType } from "@/design-system/app-frame/app-frame-context";
import {
  DetailsColumnContext,
  type DetailsColumnState,
  detailsColumnWidths,
  type ResizeConfig,
} from "@/design-system/details-column/details-column-context";
import { usePersistedPanelWidth } from "./use-persisted-panel-width";

interface DetailsColumnProviderProps
  extends Pick<DetailsColumnState, "isExpanded" | "setIsExpanded" | "selectedTab" | "setSelectedTab"> {
  /**
   * The stored width and the resize events go by this id, so screens that share it share a width.
   */
  panelId: string;
  customResizeConfig?: Partial<
    Pick<ResizeConfig, "defaultWidth" | "minWidth" | "maxWidth" | "handlePosition" | "layoutReservedWidth">
  >;
  children: ReactNode;
}

/** Provides a screen's details column. It stores the width and reports changes, which the design system can't. */
export function DetailsColumnProvider({
  isExpanded,
  setIsExpanded,
  selectedTab,
  setSelectedTab,
  panelId,
  customResizeConfig = {},
  children,
}: DetailsColumnProviderProps) {
  const viewSize = useViewSizeType();
  // Taking the config apart lets the memo below depend on single values, so a caller may pass a
  // new object literal on each render.
  const {
    defaultWidth = detailsColumnWidths[viewSize],
    minWidth = 280,
    maxWidth = 600,
    handlePosition = "left",
    layoutReservedWidth: baseReservedWidth = 400,
  } = customResizeConfig;
  // Adds the side navigation while that is pinned: a base of 400 becomes 400 + 236 = 636.
  const persisted = usePersistedPanelWidth({ panelId, baseReservedWidth });
  const resizeConfig = useMemo(
    () => ({ panelId, defaultWidth, minWidth, maxWidth, handlePosition, ...persisted }),
    [panelId, defaultWidth, minWidth, maxWidth, handlePosition, persisted],
  );
  const detailsPanelScrollRef = useRef<HTMLDivElement>(null);
  const column = useMemo(
    () => ({
      isExpanded,
      setIsExpanded,
      selectedTab,
      setSelectedTab,
      resizeConfig,
      detailsPanelScrollRef,
      // Does nothing until a consumer has attached the ref to its scrolling element.
      scrollToTop: () => void detailsPanelScrollRef.current?.scrollTo({ top: 0, behavior: "smooth" }),
    }),
    [isExpanded, setIsExpanded, selectedTab, setSelectedTab, resizeConfig],
  );
  return <DetailsColumnContext value={column}>{children}</DetailsColumnContext>;
}
