/*
 * Arranges a section's panel and content, and links both to the frame's state. The frame says
 * whether the panel is docked or floats and whether a floating one shows; pointer and keyboard
 * actions in the content close it again. In the other direction, the measured width of the content
 * is reported to the frame, which passes it on as the view size.
 */
import { type ReactNode, useEffect, useRef } from "react";
import { classNames } from "../class-names";
import { type Size, useBreakpointDetector } from "../measurement/use-breakpoint-detector";
import { useAnimations } from "../motion/use-animations";
import { useAppFrame } from "./app-frame-context";
import styles from "./SectionLayout.module.css";
import { estimateSectionSize, SECTION_WIDTHS } from "./section-widths";

interface SectionLayoutProps {
  /** The section's panel, normally a `SideNavigation`. */
  sideNavigation?: ReactNode;
  /** Applied to the panel's container. */
  className?: string;
  contentClassName?: string;
  /** Keeps a floating panel closed when the section is entered. */
  disableSideNavigationAutoOpen?: boolean;
  /** The content marks its main part itself. */
  hasOwnMain?: boolean;
  children?: ReactNode;
}

/** Places a section's side navigation beside its content, or over it when space is short or it is unpinned. */
export function SectionLayout({
  sideNavigation,
  className,
  contentClassName,
  disableSideNavigationAutoOpen = false,
  hasOwnMain = false,
  children,
}: SectionLayoutProps) {
  const {
    isFloatingSideNavigationEnabled: isFloating,
    isSideNavigationOverlayEnabled,
    isNavigationPinned,
    unpinnedNavigationVisibility,
    setUnpinnedNavigationVisibility,
    setViewSizeType,
  } = useAppFrame();
  const panelRef = useRef<HTMLDivElement>(null);
  // Both are needed: in a narrow frame even a pinned panel floats, and then shows only while
  // `unpinnedNavigationVisibility` is true.
  const isDocked = !isFloating && isNavigationPinned;
  // `isMounted` decides whether the panel's content is rendered, `isOpen` just sets the classes
  // for the open state. The panel's container is rendered regardless of both, so `panelRef` has
  // its element before the content appears.
  const { isMounted, isOpen } = useAnimations({
    isVisible: isDocked || unpinnedNavigationVisibility,
    elementRef: panelRef,
  });
  // The estimate counts for the first render; a later change of the pin state doesn't reset the
  // ref.
  const size = useRef<Size | null>(estimateSectionSize(isNavigationPinned));
  const { widthBreakpointSizeType, handleResizeRef } = useBreakpointDetector({ width: SECTION_WIDTHS }, size);
  const hasPanel = Boolean(sideNavigation);
  // Avoids one `main` inside another when the content brings its own.
  const Content = hasOwnMain ? "div" : "main";

  // Runs on mount as well, so that entering a section replaces the size left by the one before.
  useEffect(() => setViewSizeType(widthBreakpointSizeType), [setViewSizeType, widthBreakpointSizeType]);

  // One automatic opening for each mount. The flag is set when the panel opens, not on mount: a
  // section that starts docked still opens its panel once when the window gets narrow. After the
  // user has closed it, further resizing doesn't bring it back.
  const hasOpenedItself = useRef(false);
  useEffect(() => {
    if (!isFloating || !hasPanel || disableSideNavigationAutoOpen || hasOpenedItself.current) return;
    hasOpenedItself.current = true;
    setUnpinnedNavigationVisibility(true);
  }, [isFloating, hasPanel, disableSideNavigationAutoOpen, setUnpinnedNavigationVisibility]);

  // The overlay button is for pointers, hence no tab stop; preventing the default of `mousedown`
  // keeps the focus where it is. With the keyboard, tabbing into the content closes the panel.
  // These handlers also run while the panel is docked, but can't hide it then, since `isDocked`
  // alone keeps it visible.
  return (
    <div className={styles["section-layout"]}>
      {isFloating && hasPanel && isMounted && (
        <button
          type="button"
          aria-hidden="true"
          tabIndex={-1}
          className={classNames(
            styles["section-layout__overlay"],
            isOpen && styles["section-layout__overlay--open"],
            isSideNavigationOverlayEnabled && styles["section-layout__overlay--shaded"],
          )}
          onMouseDown={(event) => event.preventDefault()}
          onClick={() => setUnpinnedNavigationVisibility(false)}
        />
      )}
      {hasPanel && (
        <div
          ref={panelRef}
          className={classNames(
            styles["section-layout__panel"],
            isDocked ? styles["section-layout__panel--docked"] : styles["section-layout__panel--floating"],
            isOpen && styles["section-layout__panel--open"],
            className,
          )}
        >
          {isMounted && sideNavigation}
        </div>
      )}
      <Content
        ref={handleResizeRef}
        className={classNames(
          styles["section-layout__content"],
          isDocked && hasPanel && styles["section-layout__content--beside-panel"],
          contentClassName,
        )}
        // A floating panel covers it.
        onPointerDown={() => setUnpinnedNavigationVisibility(false)}
        onKeyUp={({ key }) => key === "Tab" && setUnpinnedNavigationVisibility(false)}
      >
        {children}
      </Content>
    </div>
  );
}
