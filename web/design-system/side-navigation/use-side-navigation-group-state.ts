/*
 * Decides whether a navigation group is open, reacting to its toggle, to a child becoming active,
 * to dragging and to reselection of the active entry. useAnimations keeps the visibility, and the
 * effects here only ask for changes. With onAutoOpen given, opening for an active child is left to
 * the caller. A group opened by reselection waits for its height transition and then triggers the
 * reselection once more, so that the active entry can scroll into view.
 */
import { Children, isValidElement, type ReactNode, useEffect, useEffectEvent, useMemo, useRef, useState } from "react";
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
  // A group that isn't collapsible is visible even as an overlay, while a collapsible overlay is
  // not. Elsewhere externalIsOpen false beats defaultOpen true.
  const { isOpen, isMounted, setShouldBeVisible } = useAnimations({
    isVisible: !isCollapsible || (!isOverlay && (externalIsOpen ?? defaultOpen)),
    elementRef: listWrapperRef,
  });
  const [isInitialRender, setIsInitialRender] = useState(true);
  // Sets state while rendering; the isInitialRender check makes this happen once at most, which
  // prevents a loop.
  if (isInitialRender && externalIsOpen !== undefined && externalIsOpen !== isOpen && !isOverlay)
    setIsInitialRender(false);

  // An explicit hasActiveChild of false also wins over the children. Only direct children are
  // searched, so an active entry inside a fragment isn't found.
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
    setShouldBeVisible(willBeOpen);
  }

  const isAtRest = !isDragging && !isOverlay;

  // Starts with the current value, so a group that mounts active isn't opened by this effect.
  const wasActive = useRef(isActive);
  const showActive = useEffectEvent(() => {
    if (!isAtRest) return;
    if (onAutoOpen) onAutoOpen();
    else setShouldBeVisible(true);
  });
  useEffect(() => {
    if (isActive && !wasActive.current) showActive();
    wasActive.current = isActive;
  }, [isActive]);

  // Remembers that the drag closed the group. An open group closes at the start and opens again at
  // the end; one that was closed before stays closed.
  const isClosedForDrag = useRef(false);
  const followDrag = useEffectEvent((hasStarted: boolean) => {
    if (hasStarted ? !isOpen : !isClosedForDrag.current) return;
    isClosedForDrag.current = hasStarted;
    setOpen(!hasStarted);
  });
  useEffect(() => followDrag(isDragging), [isDragging]);

  // Starts with the current trigger, so that mounting doesn't count as a reselection.
  const seenReselection = useRef(navigationReselectionTrigger);
  const isOpenedByReselection = useRef(false);
  const openAgain = useEffectEvent(() => {
    if (!isActive || isOpen || !isAtRest) return;
    isOpenedByReselection.current = true;
    if (onAutoOpen) onAutoOpen();
    else setOpen(true);
  });
  useEffect(() => {
    if (seenReselection.current === navigationReselectionTrigger) return;
    seenReselection.current = navigationReselectionTrigger;
    openAgain();
  }, [navigationReselectionTrigger]);

  // The active entry can come into view only now that its list has its height.
  useEffect(() => {
    if (!isOpen || !isOpenedByReselection.current) return;
    // Cleared before the wait, so each opening triggers at most one repeat; openAgain ignores that
    // repeat while the group is open. The returned function cancels the wait if the group closes
    // early.
    isOpenedByReselection.current = false;
    return afterHeightTransition(listWrapperRef.current, triggerNavigationReselection);
  }, [isOpen, triggerNavigationReselection]);

  return {
    isOpen,
    isMounted,
    isInitialRender,
    listWrapperRef,
    toggle: () => setOpen(!isOpen),
  };
}
