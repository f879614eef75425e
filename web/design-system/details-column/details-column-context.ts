import { createContext, type RefObject, useContext } from "react";
import type { ViewSizeType } from "../app-frame/app-frame-context";

/** Each id is both the key of a screen's "Details" tab and the name under which the panel's width is stored. */
export const detailsPanelIds = {
  chat: "chat-details",
  traffic: "traffic-details",
  archive: "archive-details",
  ticket: "ticket-details",
  customerList: "customer-list-details",
} as const;

export const COPILOT_TAB = "copilot-in-inbox";

/** The column's default width, in pixels. */
export const detailsColumnWidths: Record<ViewSizeType, number> = { min: 280, medium: 320, large: 360, max: 380 };

/** All widths are in pixels. */
export interface ResizeConfig {
  panelId: string;
  defaultWidth: number;
  minWidth: number;
  maxWidth: number;
  handlePosition: "left" | "right";
  /** The part of the window that the rest of the layout keeps for itself. */
  layoutReservedWidth: number;
  /** The stored width, if there is one. */
  initialWidth: number | null;
  onResizeEnd: (width: number) => void;
  onReset: () => void;
}

export interface DetailsColumnState {
  selectedTab: string | null;
  setSelectedTab: (tab: string) => void;
  isExpanded: boolean;
  setIsExpanded: (isExpanded: boolean) => void;
  scrollToTop: () => void;
  detailsPanelScrollRef: RefObject<HTMLDivElement | null>;
  resizeConfig: ResizeConfig;
}

export const DetailsColumnContext = createContext<DetailsColumnState | null>(null);

export function useDetailsColumn(): DetailsColumnState {
  const column = useContext(DetailsColumnContext);
  if (!column) throw new Error("useDetailsColumn must be used within a DetailsColumnProvider");
  return column;
}
