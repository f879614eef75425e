/*
 * Shows the first `maxItems` children and keeps the rest in a tail behind a "More" or "Less"
 * button. Whether it is expanded comes from the surrounding list context if that supplies a
 * setter, otherwise from local state. The button and a repeated selection of the active entry both
 * go through `setExpanded`. After a repeated selection, the reselection is triggered once more
 * when the tail has finished growing.
 */
import { Children, isValidElement, type ReactNode, useEffect, useRef, useState } from "react";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { ChevronUp } from "@/icons/lib/ChevronUp";
import { useAppFrame } from "../app-frame/app-frame-context";
import { useHeightResizer } from "../measurement/use-height-resizer";
import { useAnimations } from "../motion/use-animations";
import { afterHeightTransition } from "./after-height-transition";
import styles from "./ExpandableNavigationList.module.css";
import { useExpandableList } from "./expandable-list-context";
import { SideNavigationItem } from "./SideNavigationItem";

/** Room below the last entry, which the measured height lacks. */
const SPACE_BELOW = 12;

interface ExpandableNavigationListProps {
  maxItems: number;
  handleOnExpandClick?: () => void;
  /** The active entry was selected again and is in the collapsed part, so the list must expand. */
  shouldOpenExpandableList?: boolean;
  children?: ReactNode;
}

/**
 * Children that are plain text, or elements with an empty `label`, count as unlabelled.
 */
const hasLabel = (child: ReactNode) => isValidElement<{ label?: ReactNode }>(child) && Boolean(child.props.label);

export function ExpandableNavigationList({
  maxItems,
  handleOnExpandClick,
  shouldOpenExpandableList = false,
  children,
}: ExpandableNavigationListProps) {
  const { navigationReselectionTrigger, triggerNavigationReselection } = useAppFrame();
  const { isListExpanded = false, setIsListExpanded } = useExpandableList();
  const [isExpandedByItself, setIsExpanded] = useState(isListExpanded);
  // Both states are written on each toggle, but the context wins wherever it has a setter.
  const isExpanded = setIsListExpanded ? isListExpanded : isExpandedByItself;
  const [isFirstRender, setIsFirstRender] = useState(true);
  const tailRef = useRef<HTMLDivElement>(null);
  const { isOpen, isMounted } = useAnimations({ isVisible: isExpanded, elementRef: tailRef });
  const { size, handleResizeRef } = useHeightResizer();

  const entries = Children.toArray(children);
  const tail = entries.slice(maxItems);
  // With the tail mounted, the head is cut by position, so head and tail together hold each entry
  // once. Without it, unlabelled children are skipped: with `maxItems` 3 and an unlabelled second
  // child, the first, third and fourth are shown.
  const head = isMounted ? entries.slice(0, maxItems) : entries.filter(hasLabel).slice(0, maxItems);

  function setExpanded(willBeExpanded: boolean) {
    handleOnExpandClick?.();
    setIsFirstRender(false);
    setIsExpanded(willBeExpanded);
    setIsListExpanded?.(willBeExpanded);
  }

  const seenReselection = useRef(navigationReselectionTrigger);
  const isOpenedByReselection = useRef(false);
  useEffect(() => {
    if (seenReselection.current === navigationReselectionTrigger) return;
    // Recorded before the check below, so a trigger that arrives while the list is open is not
    // replayed once it is collapsed.
    seenReselection.current = navigationReselectionTrigger;
    if (!shouldOpenExpandableList || isExpanded) return;
    isOpenedByReselection.current = true;
    setExpanded(true);
  });

  // The active entry can come into view only now that the list has its height.
  useEffect(() => {
    if (!isOpen || !isOpenedByReselection.current) return;
    isOpenedByReselection.current = false;
    // This raises the trigger again, but the effect above then finds the list expanded and stops,
    // so there is no loop. The returned value serves as the effect's cleanup.
    return afterHeightTransition(tailRef.current, triggerNavigationReselection);
  }, [isOpen, triggerNavigationReselection]);

  // The measured height takes over at the first toggle: a `size` of 160 gives 172.
  const openHeight = isFirstRender ? "inherit" : size + SPACE_BELOW;
  return (
    <>
      {head}
      {tail.length > 0 && (
        <>
          <div ref={tailRef} className={styles.tail} inert={!isOpen} style={{ maxHeight: isOpen ? openHeight : 0 }}>
            {isMounted && <div ref={handleResizeRef}>{tail}</div>}
          </div>
          <SideNavigationItem
            as="button"
            label={isExpanded ? "Less" : "More"}
            leftNode={{ kind: "icon", source: isExpanded ? ChevronUp : ChevronDown }}
            aria-expanded={isExpanded}
            preventFloatingDismiss
            onClick={() => setExpanded(!isExpanded)}
          />
        </>
      )}
    </>
  );
}
