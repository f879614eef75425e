/*
 * Keeps an image's zoom and offset, and changes them on button, wheel, key and pointer input. Each
 * change goes through one function that clamps the result to the current sizes of image and stage,
 * so the handlers may ask for values out of range. Wheel, key and resize listeners are attached in
 * an effect, while the pointer handlers are returned for the image element. The caller must attach
 * both refs: without a stage, the effect adds no listeners.
 */
import { type PointerEvent, useCallback, useEffect, useRef, useState } from "react";
import { clampZoomPan, FITTED, MAX_ZOOM, type ZoomPan } from "./zoom-pan";

const ZOOM_STEP = 0.5;
const CLICK_ZOOM = 2;
/**
 * Zoom per unit of wheel movement: a deltaY of -100 adds 1.
 */
const WHEEL_FACTOR = 0.01;
const KEY_DISTANCE = 60;
/** A pointer that moves less between press and release has clicked. */
const CLICK_DISTANCE = 4;

/**
 * The keys move the view, so the image goes the other way: ArrowRight shifts it 60 pixels to the
 * left.
 */
const MOVES: Record<string, [x: number, y: number]> = {
  ArrowLeft: [KEY_DISTANCE, 0],
  ArrowRight: [-KEY_DISTANCE, 0],
  ArrowUp: [0, KEY_DISTANCE],
  ArrowDown: [0, -KEY_DISTANCE],
};

const zoomBy = (step: number) => (state: ZoomPan) => ({ ...state, zoom: state.zoom + step });

/** Zooms and pans an image with buttons, wheel, keys and pointer while the stage is mounted. */
export function useImageZoomPan() {
  const stageRef = useRef<HTMLDivElement>(null);
  const imageRef = useRef<HTMLImageElement>(null);
  const [state, setState] = useState(FITTED);
  const [isDragging, setIsDragging] = useState(false);
  const press = useRef<{ x: number; y: number; start: ZoomPan } | null>(null);

  const change = useCallback((update: (state: ZoomPan) => ZoomPan) => {
    // Offset sizes ignore CSS transforms, so this is the size at zoom 1, which clampZoomPan
    // multiplies by the zoom itself.
    const { offsetWidth: width = 0, offsetHeight: height = 0 } = imageRef.current ?? {};
    const { clientWidth = 0, clientHeight = 0 } = stageRef.current ?? {};
    setState((current) =>
      clampZoomPan(update(current), { width, height }, { width: clientWidth, height: clientHeight }),
    );
  }, []);

  useEffect(() => {
    const stage = stageRef.current;
    if (!stage) return;
    const onWheel = (event: WheelEvent) => {
      event.preventDefault();
      const { deltaX, deltaY } = event;
      // Browsers report a trackpad pinch as a wheel event with ctrlKey set, so this covers
      // pinching too.
      if (event.ctrlKey || event.metaKey) change(zoomBy(-deltaY * WHEEL_FACTOR));
      else change((current) => ({ ...current, x: current.x - deltaX, y: current.y - deltaY }));
    };
    const onKeyDown = (event: KeyboardEvent) => {
      // Leaves browser shortcuts such as Ctrl and 0 alone.
      if (event.ctrlKey || event.metaKey || event.altKey) return;
      const move = MOVES[event.key];
      if (move) change((current) => ({ ...current, x: current.x + move[0], y: current.y + move[1] }));
      else if (event.key === "+" || event.key === "=") change(zoomBy(ZOOM_STEP));
      else if (event.key === "-") change(zoomBy(-ZOOM_STEP));
      else if (event.key === "0") change(() => FITTED);
      else return;
      // Reached only for handled keys; the others keep their default action.
      event.preventDefault();
    };
    // Changes nothing itself, but clamps again, since an offset that was valid may be too large
    // after a resize.
    const observer = new ResizeObserver(() => change((current) => current));
    observer.observe(stage);
    // React's wheel listeners are passive, so they can't prevent page scrolling.
    stage.addEventListener("wheel", onWheel, { passive: false });
    document.addEventListener("keydown", onKeyDown);
    return () => {
      observer.disconnect();
      stage.removeEventListener("wheel", onWheel);
      document.removeEventListener("keydown", onKeyDown);
    };
  }, [change]);

  function endPress(event: PointerEvent): void {
    event.currentTarget.releasePointerCapture(event.pointerId);
    press.current = null;
    setIsDragging(false);
  }

  return {
    stageRef,
    imageRef,
    zoom: state.zoom,
    canZoomIn: state.zoom < MAX_ZOOM,
    canZoomOut: state.zoom > 1,
    isDragging,
    zoomIn: () => change(zoomBy(ZOOM_STEP)),
    zoomOut: () => change(zoomBy(-ZOOM_STEP)),
    imageStyle: { transform: `translate(${state.x}px, ${state.y}px) scale(${state.zoom})` },
    pointerHandlers: {
      onPointerDown(event: PointerEvent) {
        if (event.button !== 0) return;
        event.currentTarget.setPointerCapture(event.pointerId);
        press.current = { x: event.clientX, y: event.clientY, start: state };
      },
      onPointerMove({ clientX, clientY }: PointerEvent) {
        const begin = press.current;
        // A fitted image can't be dragged, so it doesn't get the dragging state either.
        if (!begin || state.zoom <= 1) return;
        setIsDragging(true);
        const { x, y } = begin.start;
        // Measured from the press, not from the previous move: pressed at 100 with an offset of
        // 20, a pointer at 130 gives 50.
        change(({ zoom }) => ({ zoom, x: x + clientX - begin.x, y: y + clientY - begin.y }));
      },
      onPointerUp(event: PointerEvent) {
        const begin = press.current;
        if (!begin) return;
        endPress(event);
        const distance = Math.hypot(event.clientX - begin.x, event.clientY - begin.y);
        // A click toggles between fitted and CLICK_ZOOM. Moving 3 pixels both ways is a distance
        // of about 4.2, so it counts as a drag.
        if (distance < CLICK_DISTANCE) change(({ zoom }) => (zoom > 1 ? FITTED : { ...FITTED, zoom: CLICK_ZOOM }));
      },
      onPointerCancel: endPress,
    },
  };
}
