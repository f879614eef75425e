import { Children, isValidElement, type ReactNode, useEffect, useMemo, useRef, useState } from "react";
import { useLatest } from "@/foundation/react/use-latest";
import { useAppFrame } from "../app-frame/app-frame-context";
import { useAnimations } from "../motion/use-animations";
import { afterHeightTransition } from "./after-height-transition";

interface GroupStateOptions {
  isCollapsible?: boolean;
  isOverlay?: boolean;
  isDragging?: boolean;
  defaultOpen?: boolean;
  /** The controlled open state. */
  externalIsOpen?: boolean;
  /** By default derived from the children. */
  hasActiveChild?: boolean;
  onAutoOpen?: () => void;
  maxItems?: number;
  children?: ReactNode;
}

export function useSideNavigationGroupState({
  isCollapsible = false,
  isOverlay = false,
  isDragging = false,
  defaultOpen = false,
  externalIsOpen,
  hasActiveChild,
  onAutoOpen,
  children,
}: GroupStateOptions) {
  const { navigationReselectionTrigger, triggerNavigationReselection } = useAppFrame();
  const listWrapperRef = useRef<HTMLDivElement>(null);
  const { isOpen, isMounted, setShouldBeVisible } = useAnimations({
    isVisible: !isCollapsible || (!isOverlay && (externalIsOpen ?? defaultOpen)),
    elementRef: listWrapperRef,
  });
  const [isInitialRender, setIsInitialRender] = useState(true);
  const [disableTransition, setDisableTransition] = useState(false);
  if (isInitialRender && externalIsOpen !== undefined && externalIsOpen !== isOpen && !isOverlay)
    setIsInitialRender(false);

  const isActive = useMemo(
    () =>
      isCollapsible &&
      (hasActiveChild ??
        Children.toArray(children).some(
          (child) => isValidElement<{ active?: boolean }>(child) && Boolean(child.props.active),
        )),
    [isCollapsible, hasActiveChild, children],
  );

  function setOpen(willBeOpen: boolean) {
    if (!isCollapsible) return;
    setIsInitialRender(false);
    setDisableTransition(false);
    setShouldBeVisible(willBeOpen);
  }

  const latest = useLatest({ isOpen, isActive, isAtRest: !isDragging && !isOverlay, onAutoOpen, setOpen });

  const wasActive = useRef(isActive);
  useEffect(() => {
    const hasBecomeActive = isActive && !wasActive.current;
    wasActive.current = isActive;
    if (!hasBecomeActive || !latest.current.isAtRest) return;
    if (latest.current.onAutoOpen) latest.current.onAutoOpen();
    else setShouldBeVisible(true);
  }, [isActive, latest, setShouldBeVisible]);

  const isClosedForDrag = useRef(false);
  useEffect(() => {
    if (isDragging && latest.current.isOpen) {
      isClosedForDrag.current = true;
      latest.current.setOpen(false);
    } else if (!isDragging && isClosedForDrag.current) {
      isClosedForDrag.current = false;
      latest.current.setOpen(true);
    }
  }, [isDragging, latest]);

  const seenReselection = useRef(navigationReselectionTrigger);
  const isOpenedByReselection = useRef(false);
  useEffect(() => {
    if (seenReselection.current === navigationReselectionTrigger) return;
    seenReselection.current = navigationReselectionTrigger;
    const group = latest.current;
    if (!group.isActive || group.isOpen || !group.isAtRest) return;
    isOpenedByReselection.current = true;
    if (group.onAutoOpen) group.onAutoOpen();
    else group.setOpen(true);
  }, [navigationReselectionTrigger, latest]);

  // The active entry can come into view only now that its list has its height.
  useEffect(() => {
    if (!isOpen || !isOpenedByReselection.current) return;
    isOpenedByReselection.current = false;
    return afterHeightTransition(listWrapperRef.current, triggerNavigationReselection);
  }, [isOpen, triggerNavigationReselection]);

  return {
    isOpen,
    isMounted,
    isInitialRender,
    disableTransition,
    setDisableTransition,
    listWrapperRef,
    toggle: () => setOpen(!isOpen),
  };
}
