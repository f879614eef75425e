/*
 * Shows the widget as a maximized window and, in a preview, also as a launcher, and moves between
 * the two. The store's visibility decides which one is in; presses change it through `minimize`
 * and `maximize`, and the layers then animate in or out. Two chained delays stage the opening:
 * first the window mounts, then its main view counts as visible. The root also watches keys,
 * pointers, clicks and file drags for the whole widget.
 */
import styled from "@emotion/styled";
import {
  type DragEvent,
  type MouseEvent,
  type ReactNode,
  type Ref,
  useCallback,
  useEffect,
  useEffectEvent,
  useRef,
  useState,
} from "react";
import { focusFirstTabbable } from "@/design-system/focus/focus-move";
import { useTimeout, useUpdateEffect } from "../elements/behavior/effects";
import { usePresence } from "../elements/Presence";
import { MinimizedRoot } from "../launcher/MinimizedRoot";
import { maximizeWidget, minimizeWidget } from "../launcher/visibility";
import {
  canShowMinimized,
  isFileUploadAllowed,
  isFileUploadPossible,
  isFullViewportEnabled,
  shouldShowMinimizeButton,
} from "../store/conditions";
import type { ScreenPosition } from "../store/config.types";
import { useIsPreview, useWidgetSelector, useWidgetStore } from "../store/store-context";
import type { WidgetStore } from "../store/widget-store";
import { MaximizedContainer } from "./MaximizedContainer";
import { WidgetSurface } from "./WidgetSurface";

const MOUNT_DELAY = 100;
/**
 * Shared by the CSS transition, the time a hidden layer stays mounted and the delay of the main
 * view, so that a change keeps all three in step.
 */
const VISIBILITY_TRANSITION = 250;

export interface WidgetRootViewProps {
  onAnimationEnd?: () => void;
  onMinimizeButtonPress?: () => void;
  onMaximizeButtonPress?: () => void;
  onMinimizedRef?: Ref<HTMLDivElement>;
}

/**
 * The layers are positioned against this box, and `isolate` keeps their stacking order from mixing
 * with the page's.
 */
const Root = styled(WidgetSurface)({ position: "relative", width: "100%", height: "100%", isolation: "isolate" });

/** Grows out of the launcher's corner and shrinks back into it. */
const Layer = styled.div<{ isShown: boolean; position: ScreenPosition }>(({ theme, isShown, position }) => {
  const away = { opacity: 0, transform: "translateY(16px) scale(0.9)" };
  return {
    position: "absolute",
    bottom: 0,
    [position]: 0,
    maxWidth: "100%",
    transformOrigin: `bottom ${position}`,
    transition: `opacity ${VISIBILITY_TRANSITION / 2}ms, transform ${VISIBILITY_TRANSITION}ms ${theme.easings.swift}`,
    "&[data-fills]": { inset: 0 },
    ...(!isShown && { ...away, pointerEvents: "none" }),
    "@starting-style": away,
  };
});

interface LayerTransitionProps {
  in: boolean;
  position: ScreenPosition;
  fills?: boolean;
  onEnter?: (layer: HTMLElement | null) => void;
  onExited?: () => void;
  children: ReactNode;
}

function LayerTransition({ in: isShown, position, fills, onEnter, onExited, children }: LayerTransitionProps) {
  const layer = useRef<HTMLDivElement>(null);
  // Keeps the layer in the tree while it shrinks, although `isShown` is already false.
  const isMounted = usePresence(isShown, VISIBILITY_TRANSITION);
  // An effect event sees the latest `onEnter` without being a dependency, so a new callback from a
  // render doesn't count as another entrance.
  const enter = useEffectEvent(() => onEnter?.(layer.current));
  useEffect(() => {
    if (isShown) enter();
  }, [isShown]);
  // Reports the exit when the layer has left the tree, not when it starts to hide.
  useUpdateEffect(() => {
    if (!isMounted) onExited?.();
  }, [isMounted]);
  return (
    isMounted && (
      <Layer ref={layer} isShown={isShown} position={position} data-fills={fills}>
        {children}
      </Layer>
    )
  );
}

function selectRoot(store: WidgetStore) {
  const { embedded, mobile, isInCustomContainer, isMinimizedForcefullyDisabled, visibility, config, rtl } =
    store.getApplicationState();
  // The window keeps a margin only if it is embedded, not on a phone, not in a custom container
  // and not set to the full viewport.
  return {
    embedded,
    expandToEdge: mobile || !embedded || isInCustomContainer || isFullViewportEnabled(store),
    isMaximized: visibility.state === "maximized",
    showMinimized: canShowMinimized(store) && !isMinimizedForcefullyDisabled,
    position: config.screenPosition,
    dir: rtl ? ("rtl" as const) : ("ltr" as const),
    showMinimizedButton: shouldShowMinimizeButton(store),
  };
}

/** Turns true `delay` after the value has, and false with it. */
function useLateTrue(value: boolean, delay: number, initial = false): boolean {
  const [isLate, setIsLate] = useState(initial);
  // Set during the render, so React renders again before it shows anything and no frame has a
  // stale true.
  if (isLate && !value) setIsLate(false);
  // The delay is passed only while the value is true and the result isn't yet; at other times it
  // is null.
  useTimeout(
    useCallback(() => setIsLate(true), []),
    value && !isLate ? delay : null,
  );
  return isLate;
}

export function WidgetRootView({
  onAnimationEnd,
  onMinimizeButtonPress,
  onMaximizeButtonPress,
  onMinimizedRef,
}: WidgetRootViewProps) {
  const store = useWidgetStore();
  const isPreview = useIsPreview();
  const { embedded, expandToEdge, isMaximized, showMinimized, position, dir, showMinimizedButton } =
    useWidgetSelector(selectRoot);
  // The delay gives the host page time to enlarge the frame.
  const isMounted = useLateTrue(isMaximized, MOUNT_DELAY, isMaximized);
  // Counts from the mounting. A widget opened from the launcher mounts after 100 ms and gets this
  // at about 350 ms; one that starts maximized mounts at once and gets it at about 250 ms.
  const isMainViewVisible = useLateTrue(isMounted, VISIBILITY_TRANSITION);

  /** Decides whether the focus follows the customer to the launcher or to the next view. */
  function recordModality(interactionModality: "keyboard" | "pointer"): void {
    const visibility = store.getApplicationState("visibility");
    // Keys and presses come often; the store is written only when the customer switches between
    // the two.
    if (visibility.interactionModality === interactionModality) return;
    store.setApplicationState({ visibility: { ...visibility, interactionModality } });
  }

  /** A preview takes the focus only to keep it with a keyboard user who has just minimized it. */
  function followToLauncher(layer: HTMLElement | null): void {
    if (store.getApplicationState("visibility").interactionModality === "keyboard") focusFirstTabbable(layer);
  }

  function minimize(): void {
    // A widget that is neither embedded nor a preview leaves its visibility alone here and only
    // tells the callback.
    if (embedded || isPreview) minimizeWidget(store);
    onMinimizeButtonPress?.();
  }

  function maximize(): void {
    maximizeWidget(store);
    onMaximizeButtonPress?.();
  }

  /** On a phone the chat covers the page that a link to the shop opens. */
  function revealHostPage({ target }: MouseEvent): void {
    // The click may land on an icon or a piece of text within the link, so the search goes up from
    // the target.
    const link = target instanceof Element ? target.closest<HTMLAnchorElement>('a[target="_parent"]') : null;
    // Takes in `http:` and `https:`, but not links such as `mailto:` or `tel:`, which open no page
    // behind the chat.
    if (link?.protocol.startsWith("http") && store.getApplicationState("mobile")) minimizeWidget(store, false, true);
  }

  function showDropArea(event: DragEvent): void {
    // During a drag the types are known, and "Files" is among them only if files are dragged.
    // Dragged text or links pass through untouched.
    if (!isFileUploadAllowed(store) || !isFileUploadPossible(store) || !event.dataTransfer.types.includes("Files"))
      return;
    event.preventDefault();
    event.stopPropagation();
    store.setApplicationState({ dropAreaVisible: true });
  }

  // The capture handlers run before those of the children, so the modality is already stored when
  // a key or a press minimizes the widget.
  return (
    <Root
      dir={dir}
      onKeyDownCapture={() => recordModality("keyboard")}
      onPointerDownCapture={() => recordModality("pointer")}
      onClick={revealHostPage}
    >
      <LayerTransition in={isMounted} position={position} fills onExited={onAnimationEnd}>
        <MaximizedContainer
          dir={dir}
          isMainViewVisible={isMainViewVisible}
          showMinimizedButton={showMinimizedButton}
          expandToEdge={expandToEdge}
          onMinimizeButtonPress={minimize}
          onDragEnter={showDropArea}
        />
      </LayerTransition>
      {isPreview && (
        <LayerTransition
          in={!isMaximized && showMinimized}
          position={position}
          onEnter={followToLauncher}
          onExited={onAnimationEnd}
        >
          <MinimizedRoot dir={dir} onMaximize={maximize} innerRef={onMinimizedRef} />
        </LayerTransition>
      )}
    </Root>
  );
}
