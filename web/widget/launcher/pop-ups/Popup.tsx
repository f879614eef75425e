/*
 * Supplies what the launcher's pop-ups share: the animated card with its close button, the
 * two-step close and the request for frame space. A pop-up's phase follows from its transition
 * state in the store. Closing sets "closed", which plays the exit, and a timer later sets
 * "hidden". Callers decide what a press or a close means and pass it in as callbacks.
 */
import styled from "@emotion/styled";
import { type ReactNode, useEffect } from "react";
import { staticInteractionProps } from "../../elements/static-interaction-props";
import type { PopupTransitionState } from "../../store/application.types";
import type { ScreenPosition } from "../../store/config.types";
import { useIsPreview, useWidgetStore } from "../../store/store-context";
import type { WidgetStore } from "../../store/widget-store";
import { DismissButton, ENTER_MS, EXIT_MS, enterOrExit, floatingSurface, ownAnimation } from "../minimized-parts";
import { updatePopup } from "../minimized-state";

/**
 * Taken from the updater's own signature, so a name accepted here is one that updatePopup accepts.
 */
export type PopupName = Parameters<typeof updatePopup>[1];

/** The timer outlives the element, which leaves the page when the widget is maximized. */
export function closePopup(store: WidgetStore, name: PopupName, patch: { hidden?: boolean }, finalPatch = {}): void {
  // `patch` applies at once and `finalPatch` only after the exit, so content the card still shows
  // belongs in the second. The transition state is spread last in both and can't be overridden by
  // a caller.
  updatePopup(store, name, { ...patch, transitionState: "closed" });
  setTimeout(() => updatePopup(store, name, { ...finalPatch, transitionState: "hidden" }), EXIT_MS);
}

/** Asks the host page for room when the element appears, and again whenever `key` changes. */
export function useFrameRoom(width: number, height?: number, key?: unknown): void {
  const store = useWidgetStore();
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new key repeats the request.
  useEffect(() => {
    const size = { width: store.getApplicationState("mobile") ? "100%" : `${width}px` };
    // With a known height the whole size goes out in one request. Without one, only the width is
    // set first; once the host reports that it is done, the content has wrapped to that width and
    // its real height can be used.
    if (height) return store.emit("resize-request", { ...size, height: `${height}px` });
    const stop = store.once("resize-request-done", () => store.emit("resize-to-dimensions"));
    store.emit("resize-request", size);
    return stop;
  }, [store, width, height, key]);
}

/**
 * Scales from the bottom corner on the launcher's side. The close button hangs over the edge and
 * has its own animation on entry; on exit it simply leaves with the frame.
 */
const Frame = styled.div<{ side: ScreenPosition; phase?: "enter" | "exit" }>(({ theme, side, phase }) => ({
  position: "relative",
  minWidth: 0,
  maxWidth: "100%",
  transformOrigin: `bottom ${side}`,
  ...enterOrExit(theme, phase),
  "> button": {
    position: "absolute",
    top: -10,
    [side]: -8,
    ...(phase === "enter" && enterOrExit(theme, phase, ENTER_MS)),
  },
}));

const Body = styled.div(({ theme }) => ({
  ...floatingSurface(theme),
  display: "grid",
  gap: 10,
  maxWidth: "100%",
  padding: 14,
  cursor: "pointer",
}));

interface PopupProps {
  name: PopupName;
  screenPosition: ScreenPosition;
  transitionState?: PopupTransitionState;
  hasEntrance?: boolean;
  width?: number;
  closeLabel: string;
  onPress: () => void;
  onClose: () => void;
  onEntered?: () => void;
  children: ReactNode;
}

/** A card beside the launcher. Its close button does nothing in a preview. */
export function Popup({
  name,
  screenPosition,
  transitionState,
  hasEntrance = true,
  width,
  closeLabel,
  onPress,
  onClose,
  onEntered,
  children,
}: PopupProps) {
  const isPreview = useIsPreview();
  const entrance = hasEntrance ? "enter" : undefined;
  // Closing wins over the entrance, so a card that is closed while still entering switches to its
  // exit and never reports `onEntered`.
  const phase = transitionState === "closed" ? "exit" : entrance;
  const onAnimationEnd = ownAnimation(() => phase === "enter" && onEntered?.());
  // The close button is a sibling of the body, not a child, so dismissing doesn't bubble into
  // `onPress` and open the widget.
  return (
    <Frame side={screenPosition} phase={phase} {...staticInteractionProps({ onAnimationEnd }, name)}>
      <Body style={{ width }} {...staticInteractionProps({ onClick: onPress }, `${name}-body`)}>
        {children}
      </Body>
      <DismissButton label={closeLabel} stableName={`${name}-close`} onDismiss={() => isPreview || onClose()} />
    </Frame>
  );
}
