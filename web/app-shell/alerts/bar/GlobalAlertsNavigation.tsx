/*
 * Renders the controls of the bar: a pager when there are several alerts and the layout isn't
 * mobile, and a close button if the alert on show can be closed. It keeps no page of its own:
 * buttons and arrow keys both report a step to the parent, which passes the new index back. The
 * keys are listened for on the window, but count only while the focus is in the pager.
 */
import { useEffect, useEffectEvent, useRef } from "react";
import { Button } from "@/design-system/button/Button";
import { onFirstClick } from "@/design-system/button/on-first-click";
import { classNames } from "@/design-system/class-names";
import { Text } from "@/design-system/text/Text";
import { ChevronLeft } from "@/icons/lib/ChevronLeft";
import { ChevronRight } from "@/icons/lib/ChevronRight";
import { Close } from "@/icons/lib/Close";
import type { GlobalAlert } from "../global-alert";
import styles from "./GlobalAlertsBar.module.css";

interface GlobalAlertsNavigationProps {
  alerts: GlobalAlert[];
  activeIndex: number;
  isNavigationVisible: boolean;
  isMobile: boolean;
  /**
   * The arrow keys send a step even at the first and the last alert, where the matching button is
   * disabled, so the receiver decides what happens at the ends.
   */
  onNavigateButtonClick: (delta: -1 | 1) => void;
}

/** Closes the alert on show, and pages through the others. */
export function GlobalAlertsNavigation(props: GlobalAlertsNavigationProps) {
  const { alerts, activeIndex, isNavigationVisible, isMobile, onNavigateButtonClick } = props;
  const pager = useRef<HTMLFieldSetElement>(null);
  // Reads the latest callback at each key press, so the listener below can be added once and still
  // never calls an outdated one.
  const navigate = useEffectEvent(onNavigateButtonClick);
  // Undefined for an alert that can't be closed, and also for an index with no alert, so neither
  // case renders a close button.
  const closeButton = alerts[activeIndex]?.closeButton;

  useEffect(() => {
    function handleKey({ key }: KeyboardEvent): void {
      // The ref is null while no pager is rendered, and then the keys do nothing. `contains` also
      // accepts the element itself, so focus on the fieldset is enough.
      if (!pager.current?.contains(document.activeElement)) return;
      if (key === "ArrowLeft") navigate(-1);
      if (key === "ArrowRight") navigate(1);
    }
    window.addEventListener("keydown", handleKey);
    return () => window.removeEventListener("keydown", handleKey);
  }, []);

  // With the focus on the fieldset, the arrow keys go on working after a click, even at either
  // end.
  function turnPage(delta: -1 | 1): void {
    // This may disable the button, which would then take the focus with it.
    pager.current?.focus();
    onNavigateButtonClick(delta);
  }

  // The controls sit inside a live region. Turning it off here keeps a change of the page count
  // from being announced along with the alert.
  return (
    <div aria-live="off" className={styles["global-alerts-bar__navigation"]}>
      {!isMobile && alerts.length > 1 && (
        <fieldset
          ref={pager}
          // biome-ignore lint/a11y/noNoninteractiveTabindex: one stop for the whole pager, which the arrow keys turn.
          tabIndex={0}
          aria-label={`Alert ${activeIndex + 1} of ${alerts.length}`}
          className={classNames(
            styles["global-alerts-bar__pager"],
            isNavigationVisible && styles["global-alerts-bar__pager--expanded"],
          )}
        >
          <Button
            kind="text"
            size="sm"
            icon={ChevronLeft}
            aria-label="Previous alert"
            tabIndex={-1}
            disabled={activeIndex <= 0}
            onClick={() => turnPage(-1)}
          />
          <Text as="span" size="xs" aria-hidden>
            {activeIndex + 1}/{alerts.length}
          </Text>
          <Button
            kind="text"
            size="sm"
            icon={ChevronRight}
            aria-label="Next alert"
            tabIndex={-1}
            disabled={activeIndex >= alerts.length - 1}
            onClick={() => turnPage(1)}
          />
        </fieldset>
      )}
      {closeButton && (
        <Button
          kind="text"
          size="sm"
          icon={Close}
          aria-label="Close alert"
          onClick={onFirstClick(closeButton.onClick)}
        />
      )}
    </div>
  );
}
