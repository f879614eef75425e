/*
 * Lays out the alerts across the top, the rail at the side, and a column with the top bar above
 * the content. `AppFrame` splits its props: the navigation settings go to the provider, the rest
 * to an inner layout. That layout reads the mode and the container ref back from the context. In
 * any mode but the default one, just the content is left of these parts.
 */
import type { ReactNode } from "react";
import { classNames } from "../class-names";
import draggableStyles from "../interaction/draggable.module.css";
import styles from "./AppFrame.module.css";
import { AppFrameProvider, type AppFrameProviderProps } from "./AppFrameProvider";
import { useAppFrame } from "./app-frame-context";

/**
 * What the layout draws, as opposed to the settings, which go to the provider.
 */
interface LayoutProps {
  /** The rail, normally a `MainNavigation`. */
  navigation?: ReactNode;
  topBar?: ReactNode;
  topBarClassName?: string;
  alerts?: ReactNode;
  /** The alerts show something at the moment. */
  isAlertVisible?: boolean;
  /** The desktop window has no title bar of its own and moves with the topmost part of the frame. */
  shouldHaveDraggableHeaders?: boolean;
  className?: string;
  children?: ReactNode;
}

/** The layout around every signed-in screen. */
export function AppFrame({
  widthBreakpoint,
  isNavigationPinned,
  onSideNavigationPinnedChange,
  mode,
  showNavigationLabels,
  sideNavigationPinTooltipContent,
  ...layout
}: AppFrameProviderProps & LayoutProps) {
  return (
    <AppFrameProvider
      {...{
        widthBreakpoint,
        isNavigationPinned,
        onSideNavigationPinnedChange,
        mode,
        showNavigationLabels,
        sideNavigationPinTooltipContent,
      }}
    >
      <AppFrameLayout {...layout} />
    </AppFrameProvider>
  );
}

/**
 * A component of its own because `useAppFrame` has to run below the provider that `AppFrame`
 * renders.
 */
function AppFrameLayout({
  navigation,
  topBar,
  topBarClassName,
  alerts,
  isAlertVisible = false,
  shouldHaveDraggableHeaders = false,
  className,
  children,
}: LayoutProps) {
  // The ref goes on the outermost element, so the provider has the frame itself at hand and not
  // just the window.
  const { containerRef, mode } = useAppFrame();
  const isWhole = mode === "default";
  const movesByAlerts = shouldHaveDraggableHeaders && isAlertVisible;
  // At most one of the two flags is true, so the alerts and the top bar are never both draggable.
  // If the top bar has to move the window but isn't shown, an empty strip takes its place.
  const movesByTopBar = shouldHaveDraggableHeaders && !isAlertVisible;
  return (
    <div ref={containerRef} className={classNames(styles["app-frame"], className)}>
      {isWhole && alerts && <div className={classNames(movesByAlerts && draggableStyles.draggable)}>{alerts}</div>}
      <div className={styles["app-frame__body"]}>
        {isWhole && navigation}
        <div
          className={classNames(
            styles["app-frame__column"],
            !isWhole && styles["app-frame__column--without-navigation"],
          )}
        >
          {isWhole && topBar ? (
            <div className={classNames(topBarClassName, movesByTopBar && draggableStyles.draggable)}>{topBar}</div>
          ) : (
            movesByTopBar && <div className={classNames(styles["app-frame__drag-strip"], draggableStyles.draggable)} />
          )}
          <div className={styles["app-frame__content"]}>{children}</div>
        </div>
      </div>
    </div>
  );
}
