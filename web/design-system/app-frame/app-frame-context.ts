import { createContext, type ReactNode, type RefCallback, useContext } from "react";

/** `restricted` leaves nothing but the screen and its docked side navigation. */
export type AppFrameMode = "default" | "restricted";

export type ViewSizeType = "min" | "medium" | "large" | "max";

export interface AppFrameState {
  /** The frame is too narrow to dock a side navigation: it floats over the content. */
  isFloatingSideNavigationEnabled: boolean;
  /** The frame is so narrow that a floating side navigation shades the content behind it. */
  isSideNavigationOverlayEnabled: boolean;
  containerRef: RefCallback<HTMLElement>;
  /** Whether a side navigation that isn't docked shows at the moment. */
  unpinnedNavigationVisibility: boolean;
  setUnpinnedNavigationVisibility: (isVisible: boolean) => void;
  isNavigationPinned: boolean;
  /** Requests a change of the pin state, which the parent controls. */
  setIsNavigationPinned: (isPinned: boolean) => void;
  mode: AppFrameMode;
  /** Reports how wide the content of the current section is. */
  setViewSizeType: (type: ViewSizeType) => void;
  /** Increments whenever the active entry is selected again. */
  navigationReselectionTrigger: number;
  triggerNavigationReselection: () => void;
  showNavigationLabels: boolean;
  sideNavigationPinTooltipContent?: ReactNode;
}

export const AppFrameContext = createContext<AppFrameState | undefined>(undefined);

/** Apart from the frame's state, so that only what depends on the width renders with it. */
export const ViewSizeContext = createContext<ViewSizeType | undefined>(undefined);

/** How wide the content of the current section is. */
export const useViewSizeType = (): ViewSizeType => useContext(ViewSizeContext) ?? "medium";

export function useAppFrame(): AppFrameState {
  const frame = useContext(AppFrameContext);
  if (!frame) throw new Error("useAppFrame must be used within a AppFrameProvider");
  return frame;
}
