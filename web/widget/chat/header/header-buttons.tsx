/*
 * Provides the header's two navigation controls: going back to another view and switching the
 * frame between its normal and large size. Both work through the `isLargeWidget` state, since
 * going back from a large widget has to shrink it first. Each renders nothing when the store's
 * state rules it out.
 */
import { useEffect, useRef } from "react";
import { IconButton } from "../../elements/buttons";
import { createIcon } from "../../elements/icons/create-icon";
import { ArrowLeftIcon } from "../../elements/icons/widget-icons";
import { WidgetTooltip } from "../../elements/WidgetTooltip";
import { canShowMinimized, getBackButtonLabel, getBackButtonTarget } from "../../store/conditions";
import { useLocalize, useWidgetSelector, useWidgetStore } from "../../store/store-context";
import type { WidgetStore } from "../../store/widget-store";

/** How long the host page takes to resize the frame. */
const SIZE_TRANSITION_MS = 300;

/**
 * Both icons are drawn along the diagonal from bottom left to top right. `WidgetSizeToggle` flips
 * them in left-to-right layouts, so there they point to the top left and bottom right.
 */
const ExpandIcon = createIcon("M14 10l5-5m0 5V5h-5M10 14l-5 5m0-5v5h5");
const CollapseIcon = createIcon("M19 5l-5 5m0-5v5h5M5 19l5-5m0 5v-5H5");

/** The host page follows `isLargeWidget` with the frame's size. */
const toggleWidgetSize = (store: WidgetStore) =>
  store.setApplicationState({ isLargeWidget: !store.getApplicationState("isLargeWidget") });

export function BackButton({ withBackground }: { withBackground?: boolean }) {
  const store = useWidgetStore();
  // No target in picture-in-picture mode, which hides the button.
  const { target, label, rtl } = useWidgetSelector((store) => ({
    target: store.getApplicationState("pipMode") ? undefined : getBackButtonTarget(store),
    label: getBackButtonLabel(store),
    rtl: store.getApplicationState("rtl"),
  }));
  // Holds the pending change of view, so that unmounting can cancel it.
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Without this, a button removed during the 300 ms would still switch the view afterwards.
  useEffect(() => () => clearTimeout(timer.current), []);
  if (!target) return null;

  // At normal size the view changes at once. A large widget is first set to shrink, and the view
  // follows after `SIZE_TRANSITION_MS`, so that the new view doesn't appear in a frame that is
  // still resizing. The size is read from the store on the press and not from the last render.
  const goBack = () => {
    if (!store.getApplicationState("isLargeWidget")) return store.setCurrentView(target);
    toggleWidgetSize(store);
    timer.current = setTimeout(() => store.setCurrentView(target), SIZE_TRANSITION_MS);
  };
  return (
    <WidgetTooltip description={label}>
      <IconButton id="go-back-button" aria-label={label} withBackground={withBackground} onClick={goBack}>
        <ArrowLeftIcon size={22} data-testid="go-back-icon" style={{ scale: rtl ? "-1 1" : undefined }} />
      </IconButton>
    </WidgetTooltip>
  );
}

export function WidgetSizeToggle({ withBackground }: { withBackground?: boolean }) {
  const store = useWidgetStore();
  const localize = useLocalize();
  // Offered only in an embedded, non-mobile widget that can also be minimized. The current size
  // picks the label and icon but doesn't affect the offer.
  const { isOffered, isLargeWidget, isRtl } = useWidgetSelector((store) => {
    const { embedded, mobile, isLargeWidget, rtl } = store.getApplicationState();
    return { isOffered: embedded && !mobile && canShowMinimized(store), isLargeWidget, isRtl: rtl };
  });
  if (!isOffered) return null;
  const label = localize(isLargeWidget ? "collapse" : "expand");
  const Icon = isLargeWidget ? CollapseIcon : ExpandIcon;
  return (
    <WidgetTooltip description={label}>
      <IconButton aria-label={label} withBackground={withBackground} onClick={() => toggleWidgetSize(store)}>
        <Icon size={20} style={{ scale: isRtl ? undefined : "-1 1" }} />
      </IconButton>
    </WidgetTooltip>
  );
}
