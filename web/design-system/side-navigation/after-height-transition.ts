const LONGEST_TRANSITION = 300;

/** Calls back once the element has reached its new height, and soon even if it never says so. Returns the way to stop. */
export function afterHeightTransition(element: HTMLElement | null, callback: () => void): () => void {
  const stop = () => {
    clearTimeout(timer);
    element?.removeEventListener("transitionend", onTransitionEnd);
  };
  const finish = () => {
    stop();
    callback();
  };
  const onTransitionEnd = (event: TransitionEvent) => {
    if (event.target === element && event.propertyName === "max-height") finish();
  };
  const timer = setTimeout(finish, LONGEST_TRANSITION);
  element?.addEventListener("transitionend", onTransitionEnd);
  return stop;
}
