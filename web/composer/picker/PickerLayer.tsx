/*
 * Renders a picker in a portal and lets Floating UI hold it above its anchor as the page scrolls
 * or resizes. `PickerSurface` is the box alone and works without floating. Its `data-picker-layer`
 * attribute also matters to `registerPickerKey`, which uses it to tell a picker's own fields from
 * other inputs.
 */
import { autoUpdate, offset, shift, size, useFloating, useMergeRefs } from "@floating-ui/react";
import type { ComponentPropsWithRef } from "react";
import { classNames } from "@/design-system/class-names";
import { FloatingPortal } from "@/design-system/floating/FloatingPortal";
import styles from "./PickerLayer.module.css";

/**
 * Pixels, both between picker and anchor and between picker and viewport edge.
 */
const GAP = 8;

/**
 * The order counts: `shift` and `size` work from the position that `offset` has already moved.
 */
const MIDDLEWARE = [
  offset(GAP),
  shift({ padding: GAP }),
  size({
    padding: GAP,
    // With 300px between the viewport's top and the anchor, 8 go to the offset and 8 to the
    // padding, which leaves a maximum height of 284px.
    apply: ({ elements, availableHeight }) => elements.floating.style.setProperty("max-height", `${availableHeight}px`),
  }),
];

/** The box of a composer's picker. Its clicks don't reach the page. */
export function PickerSurface({ className, ...others }: ComponentPropsWithRef<"div">) {
  // `others` is spread first, so a caller's `onClick` is replaced by the one below.
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: the handlers only contain events.
    <div
      {...others}
      data-picker-layer
      className={classNames(styles.surface, className)}
      onClick={(event) => event.stopPropagation()}
    />
  );
}

interface PickerLayerProps extends ComponentPropsWithRef<"div"> {
  anchor: Element | null;
}

/** Floats a picker above its composer. */
export function PickerLayer({ anchor, ref, ...others }: PickerLayerProps) {
  const { refs, floatingStyles } = useFloating({
    elements: { reference: anchor },
    placement: "top-start",
    strategy: "fixed",
    middleware: MIDDLEWARE,
    whileElementsMounted: autoUpdate,
  });
  // Floating UI has to measure the same element that the caller's `ref` wants.
  const attach = useMergeRefs([refs.setFloating, ref]);
  // This return has to stay below the hooks, which must run on every render.
  if (!anchor) return null;
  return (
    <FloatingPortal>
      <PickerSurface {...others} ref={attach} style={floatingStyles} />
    </FloatingPortal>
  );
}
