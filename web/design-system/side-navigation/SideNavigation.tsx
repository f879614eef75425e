/*
 * Lays out a section's panel as a header, a scrolling body and a footer, and tells the app frame
 * whether the mouse is inside. Entering and leaving with the mouse sets two things together: the
 * visibility of the pin toggle, and that of the unpinned panel in the frame context. The body
 * reports its scroll position to get its fades at the top and bottom. Its content is either the
 * given children or a sortable list of items.
 */
import type { PointerEvent, ReactNode } from "react";
import { useAppFrame } from "../app-frame/app-frame-context";
import { useRestingMouse } from "../app-frame/use-resting-mouse";
import { classNames } from "../class-names";
import { Heading } from "../heading/Heading";
import { useScrollFade } from "../measurement/use-scroll-fade";
import { SortableDragAndDrop, type SortableItemsProps } from "../sortable-drag-and-drop/SortableDragAndDrop";
import { PinToggle } from "./PinToggle";
import styles from "./SideNavigation.module.css";
import { usePinToggleVisibility } from "./use-pin-toggle-visibility";

interface SideNavigationBaseProps {
  title?: string;
  /** At the right end of the header, for example a create button. */
  rightNode?: ReactNode;
  hidePin?: boolean;
  /** `null` leaves the footer out; without it the footer's place stays empty. */
  customFooter?: ReactNode;
  id?: string;
  className?: string;
}

/**
 * `sortable` decides the shape: with `true` the items, their order and the change callback come in
 * and `children` is not accepted. Without it the reverse holds.
 */
type SideNavigationProps = SideNavigationBaseProps &
  (({ sortable: true } & SortableItemsProps) | { sortable?: false; children?: ReactNode });

/** The panel of a section: a title above a list of entries and groups. */
export function SideNavigation(props: SideNavigationProps) {
  const { title, rightNode, hidePin = false, customFooter, id, className } = props;
  const { isFloatingSideNavigationEnabled, mode, setUnpinnedNavigationVisibility } = useAppFrame();
  const { isResting, onPointerMove } = useRestingMouse();
  const toggle = usePinToggleVisibility();
  const { ref, isTopFade, isBottomFade, onScroll } = useScrollFade();
  // Pinning is offered only where the panel can be docked, so a floating or restricted frame has
  // no toggle, whatever `hidePin` says.
  const hasPinToggle = !isFloatingSideNavigationEnabled && !hidePin && mode !== "restricted";

  // React treats popups opened from the panel as its children, wherever they are in the DOM.
  const follow = (isInside: boolean) => (event: PointerEvent) => {
    // Touch and pen are ignored, since they have no hover to follow. While the panel floats, a
    // leave is also dropped if `isResting` holds for the event, whereas an enter by mouse gets
    // through in each mode. `isResting` relies on `onPointerMove` being attached to the same
    // element below.
    if (event.pointerType !== "mouse" || (isFloatingSideNavigationEnabled && !isInside && isResting(event))) return;
    toggle.setIsVisible(isInside);
    setUnpinnedNavigationVisibility(isInside);
  };

  return (
    <div
      id={id}
      className={classNames(styles["side-navigation"], className)}
      onPointerEnter={follow(true)}
      onPointerMove={onPointerMove}
      onPointerLeave={follow(false)}
    >
      <div className={styles["side-navigation__header"]}>
        <Heading size="xs" as="h2" className={styles["side-navigation__title"]}>
          {title}
        </Heading>
        {rightNode && <div className={styles["side-navigation__right-node"]}>{rightNode}</div>}
        {hasPinToggle && <PinToggle isVisible={toggle.isVisible} onVisibilityChange={toggle.setIsVisible} />}
      </div>
      <div
        ref={ref}
        data-scroll-container=""
        onScroll={onScroll}
        data-top-fade={isTopFade}
        data-bottom-fade={isBottomFade}
        className={styles["side-navigation__body"]}
      >
        {props.sortable ? (
          <SortableDragAndDrop
            items={props.items}
            itemsIdOrder={props.itemsIdOrder}
            onItemsChange={props.onItemsChange}
          />
        ) : (
          props.children
        )}
      </div>
      {customFooter !== null && <div className={styles["side-navigation__footer"]}>{customFooter}</div>}
    </div>
  );
}
