const LONGEST_TRANSITION = 300;

/**
 * Calls back when the element's height transition ends, with a timeout as fallback. Returns a function that cancels.
 */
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
