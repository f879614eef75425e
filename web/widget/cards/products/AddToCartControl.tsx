/*
 * Draws the control that puts a product into the cart, either as a plain button or, when a
 * quantity is given, as a button that gives way to a counter. The quantity comes from the caller:
 * presses just call back, and the control switches when the new number arrives. Button and counter
 * replace each other in the DOM, so keyboard focus would be lost at each switch. `focusTarget`
 * remembers which of them should take it, and is cleared as soon as that one has it. An unseen
 * copy of the other state keeps the size steady.
 */
import styled from "@emotion/styled";
import { type MouseEvent, useEffect, useRef, useState } from "react";
import { Remove } from "@/icons/lib/Remove";
import { IconButton } from "../../elements/buttons";
import { AnimatedCheckIcon } from "../../elements/icons/AnimatedCheckIcon";
import { fromAppIcon } from "../../elements/icons/create-icon";
import { BinIcon, PlusIcon } from "../../elements/icons/widget-icons";
import { RollingText } from "../../elements/RollingText";
import { WidgetLoader } from "../../elements/WidgetLoader";
import { cardButtonStyles } from "../card-parts";
import type { QuantityProps } from "./use-product-card";

const ADDED_TEXT = "Added";
const ICON_SIZE = 16;
const MinusIcon = fromAppIcon(Remove);

/** Lays its children over each other, and is as large as the largest. */
const Stack = styled.div({ display: "grid", flex: "none", "& > *": { gridArea: "1 / 1" } });

/**
 * `visibility` keeps the room of the content but takes it out of sight and out of the tab order,
 * which `opacity` wouldn't do.
 */
const Twin = styled.div({ display: "grid", visibility: "hidden" });

/**
 * The order of the spreads decides: a hidden label overrides the outlined look too. The text turns
 * transparent and isn't removed, so the button keeps its width under the loader or the check.
 */
const Button = styled.button<{ appearance: "filled" | "outlined"; hidesLabel: boolean }>(
  ({ theme, appearance, hidesLabel }) => ({
    ...cardButtonStyles({ theme, variant: "primary", compact: true }),
    whiteSpace: "nowrap",
    ...(appearance === "outlined" && {
      background: "none",
      color: theme.colors.quickRepliesColor,
      boxShadow: `inset 0 0 0 1px ${theme.colors.quickRepliesColor}`,
    }),
    ...(hidesLabel && { background: theme.colors.surfaceInteractive, color: "transparent", boxShadow: "none" }),
  }),
);

/**
 * Clicks pass through to the button below. The rule for `[hidden]` is needed because `display:
 * "flex"` would otherwise win over the attribute's own `display: none`.
 */
const Overlay = styled.div(({ theme }) => ({
  ...theme.typography.basicContrast,
  position: "relative",
  display: "flex",
  alignItems: "center",
  justifyContent: "center",
  gap: 4,
  pointerEvents: "none",
  "&[hidden]": { display: "none" },
  "&[role=status] svg": { color: theme.colors.success },
}));

/**
 * Also focuses if the flag turns true after mounting. Turning false again does nothing, so
 * `onFocus` may clear the flag safely.
 */
function useFocusOnMount(focusOnMount: boolean) {
  const ref = useRef<HTMLButtonElement>(null);
  useEffect(() => {
    if (focusOnMount) ref.current?.focus();
  }, [focusOnMount]);
  return ref;
}

interface AddToCartButtonProps {
  label: string;
  appearance?: "filled" | "outlined";
  ariaLabel?: string;
  isAdded?: boolean;
  /**
   * The React `key` of the check icon, so a new number mounts the icon afresh when a product is
   * added again.
   */
  confirmationKey?: number;
  disabled?: boolean;
  pending?: boolean;
  focusOnMount?: boolean;
  onFocus?: () => void;
  onPress?: (event: MouseEvent) => void;
}

/**
 * While busy, the button is marked with `aria-disabled` and loses its click handler, but isn't
 * `disabled`, so it can keep the focus. "Added" takes precedence over the loader when both flags
 * are set. The status overlay stays in the DOM and is merely hidden.
 */
function AddToCartButton({ appearance = "filled", isAdded = false, pending = false, ...props }: AddToCartButtonProps) {
  const isBusy = isAdded || pending;
  return (
    <Stack>
      <Button
        ref={useFocusOnMount(props.focusOnMount ?? false)}
        type="button"
        appearance={appearance}
        hidesLabel={isBusy}
        disabled={props.disabled}
        aria-label={props.ariaLabel}
        aria-disabled={isBusy || undefined}
        onFocus={props.onFocus}
        onClick={isBusy ? undefined : props.onPress}
      >
        {props.label}
      </Button>
      {pending && !isAdded && (
        <Overlay aria-hidden>
          <WidgetLoader size="small" useCurrentColor />
        </Overlay>
      )}
      <Overlay role="status" aria-label={ADDED_TEXT} hidden={!isAdded}>
        <AnimatedCheckIcon key={props.confirmationKey} size={ICON_SIZE} />
        {ADDED_TEXT}
      </Overlay>
    </Stack>
  );
}

/**
 * Digits of equal width keep the buttons from shifting as the number changes, say from 1 to 2.
 */
const Counter = styled.div(({ theme }) => ({
  ...theme.typography.basicContrast,
  display: "flex",
  alignItems: "center",
  justifyContent: "space-between",
  gap: 4,
  padding: 2,
  borderRadius: 10,
  background: theme.colors.surfaceInteractive,
  fontVariantNumeric: "tabular-nums",
  button: { borderRadius: 8 },
}));

interface QuantityCounterProps {
  value: number;
  productTitle: string;
  disabled?: boolean;
  focusOnMount?: boolean;
  onFocusRestored?: () => void;
  onDecrement?: () => void;
  onIncrement?: () => void;
}

function QuantityCounter({ value, productTitle, disabled = false, ...props }: QuantityCounterProps) {
  // At 1 the next step down takes the product out of the cart, so both the name and the icon say
  // so.
  const [decrementName, DecrementIcon] = value === 1 ? ["Remove from cart", BinIcon] : ["Decrease quantity", MinusIcon];
  return (
    <Counter role="group" aria-label={`Quantity of ${productTitle}: ${value}`}>
      <IconButton aria-label={decrementName} disabled={disabled} onClick={props.onDecrement}>
        <DecrementIcon size={ICON_SIZE} />
      </IconButton>
      <span role="status" aria-live="polite">
        <RollingText text={String(value)} order={value} />
      </span>
      <IconButton
        ref={useFocusOnMount(props.focusOnMount ?? false)}
        aria-label="Increase quantity"
        disabled={disabled}
        onFocus={props.onFocusRestored}
        onClick={props.onIncrement}
      >
        <PlusIcon size={ICON_SIZE} />
      </IconButton>
    </Counter>
  );
}

export interface AddToCartControlProps extends Omit<AddToCartButtonProps, "focusOnMount" | "onFocus">, QuantityProps {
  productTitle: string;
}

/** The add button, which in quantity mode turns into a counter while the product is in the cart. */
export function AddToCartControl({
  productTitle,
  quantity,
  onQuantityIncrement,
  onQuantityDecrement,
  ...button
}: AddToCartControlProps) {
  // Names the part that takes the focus when it next mounts. `undefined` leaves the focus alone.
  const [focusTarget, setFocusTarget] = useState<"button" | "counter">();
  // Runs once the focus has arrived. A target left standing would pull the focus again at a later
  // switch.
  const endHandOver = () => setFocusTarget(undefined);
  // No quantity means the plain button, while 0 means quantity mode with nothing in the cart. The
  // check has to follow `useState`, as hooks must run in the same order on each render.
  if (quantity === undefined) return <AddToCartButton {...button} />;

  function add(event: MouseEvent) {
    // A click from the keyboard has no click count.
    if (event.detail === 0) setFocusTarget("counter");
    // The quantity isn't touched here. The counter appears when the caller passes a number above
    // 0.
    button.onPress?.(event);
  }

  function decrement() {
    // From 1 the counter is about to disappear together with the button just pressed, so the add
    // button is to take over the focus. From 2 or more the counter stays and nothing is handed
    // over.
    if (quantity === 1) setFocusTarget("button");
    onQuantityDecrement?.();
  }

  // At quantity 0 the add button shows and an unseen counter at 1 lies beneath it. Above 0 they
  // trade roles, so the grid cell fits the larger of the two either way. The unseen copies are
  // disabled and get no handlers.
  return (
    <Stack>
      {quantity > 0 ? (
        <QuantityCounter
          value={quantity}
          productTitle={productTitle}
          disabled={button.disabled}
          focusOnMount={focusTarget === "counter"}
          onFocusRestored={endHandOver}
          onDecrement={decrement}
          onIncrement={onQuantityIncrement}
        />
      ) : (
        <AddToCartButton
          {...button}
          pending={false}
          focusOnMount={focusTarget === "button"}
          onFocus={endHandOver}
          onPress={add}
        />
      )}
      {/* The other state, unseen, keeps the control's size when it switches. */}
      <Twin aria-hidden>
        {quantity > 0 ? (
          <AddToCartButton label={button.label} disabled />
        ) : (
          <QuantityCounter value={1} productTitle={productTitle} disabled />
        )}
      </Twin>
    </Stack>
  );
}
