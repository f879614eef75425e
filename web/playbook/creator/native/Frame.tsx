/*
 * Arranges header, content, bottom and overlay, and tells everything inside whether the frame is
 * narrow. The measured width is that of the frame's own element, so components below read the
 * context instead of the window's size.
 */
import { type ReactNode, useMemo } from "react";
import { classNames } from "@/design-system/class-names";
import { useBreakpointDetector } from "@/design-system/measurement/use-breakpoint-detector";
import { CreatorBreakpointContext } from "./creator-breakpoint";
import styles from "./native-creator.module.css";

const MOBILE_WIDTH = 640;

interface FrameProps {
  /**
   * The header is left out if all three top slots are empty. If one is filled, the left and right
   * boxes are rendered even when empty.
   */
  topLeft?: ReactNode;
  topCenter?: ReactNode;
  topRight?: ReactNode;
  bottom?: ReactNode;
  /** On top of all else. */
  overlay?: ReactNode;
  children: ReactNode;
}

/** The frame around every screen of the creator. */
export function Frame({ topLeft, topCenter, topRight, bottom, overlay, children }: FrameProps) {
  const { isWidthBreakpointDetected: isMobile, handleResizeRef } = useBreakpointDetector({ width: MOBILE_WIDTH });
  // Keeps the same object until `isMobile` changes; a new one at each render would make every
  // reader of the context render again.
  const breakpoint = useMemo(() => ({ isMobile }), [isMobile]);
  return (
    <CreatorBreakpointContext value={breakpoint}>
      <div ref={handleResizeRef} data-creator-frame className={styles.frame}>
        {(topLeft || topCenter || topRight) && (
          <header className={classNames(styles.header, Boolean(topCenter) && styles["header--with-center"])}>
            <div className={styles.header__slot}>{topLeft}</div>
            {topCenter && <div>{topCenter}</div>}
            <div className={classNames(styles.header__slot, styles["header__slot--right"])}>{topRight}</div>
          </header>
        )}
        <div className={styles.content}>
          {children}
          {bottom && <div className={styles.bottom}>{bottom}</div>}
        </div>
        {overlay}
      </div>
    </CreatorBreakpointContext>
  );
}
