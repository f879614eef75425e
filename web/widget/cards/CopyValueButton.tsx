/*
 * Draws a coupon-like button that copies a value and covers itself with a short confirmation. A
 * press moves the copy state from hidden to visible, and timeouts take it through exiting back to
 * hidden. In a live widget that state belongs to the component; in a static render it lives in the
 * store, and each change asks for a new render by event.
 */
import styled from "@emotion/styled";
import { type MouseEvent, useCallback, useEffect, useState } from "react";
import { copyToClipboard } from "@/foundation/files/clipboard";
import { ContentCopy } from "@/icons/lib/ContentCopy";
import { useTimeout } from "../elements/behavior/effects";
import { focusRing } from "../elements/buttons";
import { fromAppIcon } from "../elements/icons/create-icon";
import { BUTTON_RESET, Text } from "../elements/layout";
import { isStaticRender, staticInteractionProps } from "../elements/static-interaction-props";
import type { ApplicationState } from "../store/application.types";
import { useApplicationState, useLocalize, useWidgetStore } from "../store/store-context";

type CopyState = ApplicationState["copyButtonSuccessState"];

/**
 * Milliseconds a state lasts before the next: a copy shows for 1600, fades for 200 and is hidden
 * after 1800 in all. Hidden is the resting state, so it has no duration.
 */
const DURATIONS = { hidden: null, visible: 1600, exiting: 200 };
const CopyIcon = fromAppIcon(ContentCopy, 18);

export function useCopyButton(value: string, onPress?: () => void): [CopyState, (event: MouseEvent) => void] {
  const store = useWidgetStore();
  const isStatic = isStaticRender();
  const storedState = useApplicationState("copyButtonSuccessState");
  const [ownState, setOwnState] = useState<CopyState>("hidden");
  const state = isStatic ? storedState : ownState;
  const setState = useCallback(
    (next: CopyState) => {
      if (!isStatic) return setOwnState(next);
      // An unchanged value must not emit: the cleanup below sets hidden even when nothing was
      // copied, and would otherwise cause a needless render.
      if (store.getApplicationState("copyButtonSuccessState") === next) return;
      store.setApplicationState({ copyButtonSuccessState: next });
      store.emit("render-minimized");
    },
    [store, isStatic],
  );
  useTimeout(
    useCallback(() => setState(state === "visible" ? "exiting" : "hidden"), [state, setState]),
    DURATIONS[state],
  );
  // On unmount the stored state would outlive the button, so it is put back to hidden.
  useEffect(() => () => setState("hidden"), [setState]);

  // `onPress` runs before the copy and whatever its outcome; a failed copy leaves the state as it
  // was, so no confirmation appears.
  async function copy(event: MouseEvent) {
    event.stopPropagation();
    onPress?.();
    // The host page copies for its markup: the widget's frame never got the click.
    if (isStatic || (await copyToClipboard(value))) setState("visible");
  }
  return [state, copy];
}

const Frame = styled.div<{ hasMarginBottom: boolean }>(({ hasMarginBottom }) => ({
  position: "relative",
  margin: `8px 8px ${hasMarginBottom ? 8 : 0}px`,
  borderRadius: 10,
}));

const Coupon = styled.button(BUTTON_RESET, ({ theme }) => ({
  ...theme.typography.basicContrast,
  display: "flex",
  alignItems: "center",
  justifyContent: "space-between",
  gap: 8,
  width: "100%",
  minHeight: 42,
  paddingInline: 12,
  border: `1px dashed ${theme.colors.border}`,
  borderRadius: "inherit",
  textAlign: "start",
  transition: "background 150ms",
  "& > svg": { flexShrink: 0 },
  "&:hover": { background: "rgba(128, 128, 128, 0.16)" },
  ...focusRing(theme),
}));

/**
 * Lies over the coupon without taking clicks. Its fade lasts as long as the exiting state, during
 * which the text stays mounted; clearing the text at once would fade an empty panel.
 */
const Confirmation = styled.div<{ isShown: boolean }>(({ theme, isShown }) => ({
  position: "absolute",
  inset: 0,
  display: "grid",
  placeItems: "center",
  borderRadius: "inherit",
  background: theme.colors.inverse,
  color: theme.colors.inverseText,
  opacity: isShown ? 1 : 0,
  transition: `opacity ${DURATIONS.exiting}ms`,
  pointerEvents: "none",
}));

interface CopyValueButtonProps {
  value: string;
  label: string;
  hasMarginBottom?: boolean;
  onPress?: () => void;
}

export function CopyValueButton({ value, label, hasMarginBottom = false, onPress }: CopyValueButtonProps) {
  const localize = useLocalize();
  const [state, onClick] = useCopyButton(value, onPress);
  return (
    <Frame hasMarginBottom={hasMarginBottom}>
      <Coupon
        type="button"
        data-qtro-action="copy"
        data-qtro-action-value={value}
        {...staticInteractionProps({ onClick })}
      >
        <Text ellipsis>{label}</Text>
        <CopyIcon />
      </Coupon>
      <Confirmation role="status" aria-live="polite" aria-atomic isShown={state === "visible"}>
        {state !== "hidden" && (localize("copied") || "Copied!")}
      </Confirmation>
    </Frame>
  );
}
