/*
 * Draws the frame around a live widget and loads the widget's code on demand. The size and outline
 * stay here, and the other props pass through to `Widget`. The Suspense boundary sits inside the
 * frame, so the space is already taken while the fallback shows.
 */
import { type ReactNode, Suspense } from "react";
import { classNames } from "@/design-system/class-names";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { loadWidgetModule } from "./load-widget-module";
import type { WidgetProps } from "./preview.types";
import { PREVIEW_SIZE } from "./preview-ids";
import styles from "./WidgetPreview.module.css";

/**
 * Declared at module level because a lazy component created during render would be a new type each
 * time and lose its state.
 */
const Widget = lazyWithRetry(async () => (await loadWidgetModule()).Widget);

export interface WidgetPreviewProps extends WidgetProps {
  size?: { width: string; height: string };
  frameVariant?: "default" | "outlined";
  /** Shown while the widget's code loads. */
  fallback?: ReactNode;
}

/** The customer's chat widget, live. Needs a `WidgetPreviewProvider` around it. */
export function WidgetPreview({
  size = PREVIEW_SIZE,
  frameVariant = "default",
  fallback,
  ...props
}: WidgetPreviewProps) {
  return (
    <div className={classNames(styles.frame, frameVariant === "outlined" && styles["frame--outlined"])} style={size}>
      <Suspense fallback={fallback}>
        <Widget {...props} />
      </Suspense>
    </div>
  );
}
