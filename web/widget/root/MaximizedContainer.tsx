/*
 * Draws the window of the open widget and loads the chat's main view into it on demand. The frame
 * stays outside the boundary, so a loading or failed view still appears inside a window of the
 * right shape.
 */
import type { DragEvent } from "react";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { ChatErrorView, ChatLoadingView } from "../chat/status-views";
import { kitElement } from "../elements/kit-element";
import { LayerRoots } from "../elements/LayerRoots";
import { logWidgetError } from "../elements/log-widget-error";

/**
 * `lazyWithRetry` gets the default export, so `MainView` has to keep one.
 */
const MainView = lazyWithRetry(async () => (await import("../chat/MainView")).default);

/** The room around the window, for its shadow. */
const FRAME_MARGIN = 16;

/**
 * With `expandToEdge` the frame fills its layer, without rounded corners or shadow. Otherwise it
 * leaves 16 pixels on each side, which the 12-pixel blur of the shadow needs.
 */
const Frame = kitElement("div", { displayName: "Maximized" })<{ expandToEdge: boolean }>(({ theme, expandToEdge }) => ({
  position: "absolute",
  inset: expandToEdge ? 0 : FRAME_MARGIN,
  display: "flex",
  flexDirection: "column",
  overflow: "clip",
  ...(!expandToEdge && {
    borderRadius: theme.borderRadius.xxl,
    boxShadow: "0 0 0 1px rgba(0, 0, 0, 0.06), 0 3px 12px rgba(0, 0, 0, 0.18)",
  }),
}));

interface MaximizedContainerProps {
  dir: "ltr" | "rtl";
  isMainViewVisible: boolean;
  showMinimizedButton: boolean;
  expandToEdge: boolean;
  onMinimizeButtonPress: () => void;
  onDragEnter: (event: DragEvent) => void;
}

/** The window of the maximized widget. */
export function MaximizedContainer({
  dir,
  expandToEdge,
  onDragEnter,
  isMainViewVisible,
  ...viewProps
}: MaximizedContainerProps) {
  // `viewProps` holds what is left for the main view: `showMinimizedButton` and
  // `onMinimizeButtonPress`.
  return (
    <Frame dir={dir} expandToEdge={expandToEdge} data-entered={isMainViewVisible} onDragEnter={onDragEnter}>
      <LayerRoots>
        <ContentBoundary
          fallback={<ChatErrorView />}
          loadingFallback={<ChatLoadingView />}
          onError={(error) => logWidgetError("render_error", error)}
        >
          <MainView {...viewProps} />
        </ContentBoundary>
      </LayerRoots>
    </Frame>
  );
}
