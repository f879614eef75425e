/*
 * Renders the button that minimizes the widget, and carries keyboard focus from one view's button
 * to the next. A press runs the caller's `onPress` if there is one, and otherwise `minimize`,
 * which chooses between the mobile wrapper and the widget's own minimizing. Focus and blur write a
 * keyed flag, which the effect of a newly mounted button reads.
 */
import { type ComponentProps, useEffect, useRef } from "react";
import { useKeyedValue } from "../elements/behavior/keyed-value";
import { IconButton } from "../elements/buttons";
import { createIcon } from "../elements/icons/create-icon";
import { CloseIcon } from "../elements/icons/widget-icons";
import { WidgetTooltip } from "../elements/WidgetTooltip";
import { useLocalize, useWidgetStore } from "../store/store-context";
import type { WidgetStore } from "../store/widget-store";
import { minimizeWidget } from "./visibility";

const MinimizeIcon = createIcon("M6 12h12");

interface MinimizeButtonProps extends Omit<ComponentProps<typeof IconButton>, "aria-label" | "onClick"> {
  iconColor?: string;
  iconVariant?: "minimize" | "close";
  onPress?: () => void;
}

function minimize(store: WidgetStore): void {
  const { isPreview, mobile, mobileWrapper } = store.getApplicationState();
  // In a mobile preview a press changes nothing: neither branch below is reached.
  if (isPreview && mobile) return;
  // Inside a mobile wrapper the press is just announced as an event, and `minimizeWidget` is not
  // called.
  if (mobileWrapper) store.emit("mobile_wrapper_minimize_intent");
  else minimizeWidget(store);
}

export function MinimizeButton({ iconColor, iconVariant = "minimize", onPress, ...props }: MinimizeButtonProps) {
  const store = useWidgetStore();
  const label = useLocalize()("embedded_minimize_window");
  const ref = useRef<HTMLButtonElement>(null);
  // Each view has a button of its own, and a keyboard user's focus carries over to the next one.
  const wasFocused = useKeyedValue<boolean>("is-minimize-button-focused");

  // The flag alone is not enough, as a mouse press can focus the button too. The modality check
  // keeps focus from moving unless the keyboard is in use.
  useEffect(() => {
    const { interactionModality } = store.getApplicationState("visibility");
    if (wasFocused.get() && interactionModality === "keyboard") ref.current?.focus();
  }, [store, wasFocused]);

  const Icon = iconVariant === "close" ? CloseIcon : MinimizeIcon;
  return (
    <WidgetTooltip description={label}>
      <IconButton
        {...props}
        ref={ref}
        aria-label={label}
        onClick={() => (onPress ? onPress() : minimize(store))}
        onFocus={() => wasFocused.set(true)}
        onBlur={() => wasFocused.set(false)}
      >
        <Icon size={20} color={iconColor} />
      </IconButton>
    </WidgetTooltip>
  );
}
