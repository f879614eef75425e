/*
 * A button that asks the app frame to dock or undock the side navigation. The pinned state lives
 * in the frame context, while the parent owns `isVisible`, which only adds a class. Focus and blur
 * report to the parent, so a keyboard user gets the same visible state as a mouse user.
 */
import { Pin } from "@/icons/lib/Pin";
import { PinOff } from "@/icons/lib/PinOff";
import { useAppFrame } from "../app-frame/app-frame-context";
import { Button } from "../button/Button";
import { classNames } from "../class-names";
import styles from "./SideNavigation.module.css";

interface PinToggleProps {
  isVisible: boolean;
  onVisibilityChange: (isVisible: boolean) => void;
}

export function PinToggle({ isVisible, onVisibilityChange }: PinToggleProps) {
  const { isNavigationPinned, sideNavigationPinTooltipContent, ...frame } = useAppFrame();
  // The texts name the action that a click performs, not the present state. A tooltip from the
  // frame replaces only the second one.
  const [label, tooltip] = isNavigationPinned
    ? ["Unpin side navigation", "Unpin sidebar"]
    : ["Pin side navigation", "Pin sidebar"];
  return (
    <Button
      kind="secondary"
      size="xs"
      icon={isNavigationPinned ? PinOff : Pin}
      aria-label={label}
      aria-pressed={isNavigationPinned}
      className={classNames(styles["side-navigation__pin"], isVisible && styles["side-navigation__pin--visible"])}
      tooltipContent={sideNavigationPinTooltipContent ?? tooltip}
      tooltipProps={{ placement: "right", closeOnTriggerBlur: true }}
      onClick={() => {
        // Unpinned by keyboard, the panel stays open around its focused toggle.
        frame.setUnpinnedNavigationVisibility(true);
        frame.setIsNavigationPinned(!isNavigationPinned);
      }}
      onFocus={() => onVisibilityChange(true)}
      onBlur={() => onVisibilityChange(false)}
    />
  );
}
