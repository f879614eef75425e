/*
 * Holds the state shared by the app frame and hands it down through two contexts. The measured
 * width decides whether side navigations float, while the pin state stays with the parent: a
 * request goes out through the callback and comes back as a prop. The view size starts as an
 * estimate, is replaced through `setViewSizeType` and travels in its own context, so that a new
 * size leaves the memoized frame value as it is.
 */
import { type ReactNode, useCallback, useEffect, useMemo, useRef, useState } from "react";
import { useLatest } from "@/foundation/react/use-latest";
import { classifySize, type Size, useBreakpointDetector } from "../measurement/use-breakpoint-detector";
import { AppFrameContext, type AppFrameMode, type AppFrameState, ViewSizeContext } from "./app-frame-context";
import { estimateSectionSize, SECTION_WIDTHS } from "./section-widths";

const OVERLAY_WIDTH = 768;
const FLOATING_WIDTH = 1024;

export interface AppFrameProviderProps {
  /** Below this width side navigations float. */
  widthBreakpoint?: number;
  /** The pin state is controlled by the parent through `isNavigationPinned`. */
  isNavigationPinned?: boolean;
  onSideNavigationPinnedChange?: (isPinned: boolean) => void;
  mode?: AppFrameMode;
  showNavigationLabels?: boolean;
  sideNavigationPinTooltipContent?: ReactNode;
  children?: ReactNode;
}

export function AppFrameProvider({
  widthBreakpoint = FLOATING_WIDTH,
  isNavigationPinned = true,
  onSideNavigationPinnedChange,
  mode = "default",
  showNavigationLabels = false,
  sideNavigationPinTooltipContent,
  children,
}: AppFrameProviderProps) {
  // The frame fills the window. A phone would otherwise start with the side navigation open.
  const size = useRef<Size | null>({ width: innerWidth, height: innerHeight });
  // With the default of 1024 the limits are 768, 1023 and 1023. The last two may coincide because
  // the frame tells apart just `min`, `medium` and everything wider.
  const { widthBreakpointSizeType: width, handleResizeRef } = useBreakpointDetector(
    { width: [OVERLAY_WIDTH, widthBreakpoint - 1, widthBreakpoint - 1] },
    size,
  );
  const [unpinnedNavigationVisibility, setUnpinnedNavigationVisibility] = useState(false);
  // The initializer runs on the first render alone. In a window 1200 wide it classifies 892 if
  // pinned (1200 - 72 - 236) and 1128 if not, which lie on either side of the 960 limit.
  const [viewSizeType, setViewSizeType] = useState(
    () => classifySize(estimateSectionSize(isNavigationPinned).width, SECTION_WIDTHS).type,
  );
  // A counter instead of a flag, so that each reselection gives a new value for effects to depend
  // on.
  const [navigationReselectionTrigger, setNavigationReselectionTrigger] = useState(0);

  const requestPinned = useLatest(onSideNavigationPinnedChange);
  // The parent's callback is looked up at the time of the call, so an inline callback doesn't make
  // this function, and with it the frame value, new on each render.
  const setIsNavigationPinned = useCallback((isPinned: boolean) => requestPinned.current?.(isPinned), [requestPinned]);
  const triggerNavigationReselection = useCallback(() => setNavigationReselectionTrigger((count) => count + 1), []);

  // Restricted mode needs the docked navigation, but the pin can't be set here: the effect asks
  // the parent, and nothing changes until the prop does.
  useEffect(() => {
    if (mode === "restricted" && !isNavigationPinned) onSideNavigationPinnedChange?.(true);
  }, [mode, isNavigationPinned, onSideNavigationPinnedChange]);

  const frame = useMemo<AppFrameState>(
    () => ({
      isFloatingSideNavigationEnabled: width === "min" || width === "medium",
      isSideNavigationOverlayEnabled: width === "min",
      containerRef: handleResizeRef,
      unpinnedNavigationVisibility,
      setUnpinnedNavigationVisibility,
      isNavigationPinned,
      setIsNavigationPinned,
      mode,
      setViewSizeType,
      navigationReselectionTrigger,
      triggerNavigationReselection,
      showNavigationLabels,
      sideNavigationPinTooltipContent,
    }),
    [
      width,
      handleResizeRef,
      unpinnedNavigationVisibility,
      isNavigationPinned,
      setIsNavigationPinned,
      mode,
      navigationReselectionTrigger,
      triggerNavigationReselection,
      showNavigationLabels,
      sideNavigationPinTooltipContent,
    ],
  );
  return (
    <AppFrameContext value={frame}>
      <ViewSizeContext value={viewSizeType}>{children}</ViewSizeContext>
    </AppFrameContext>
  );
}
