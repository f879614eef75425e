/*
 * Holds the styles and small components that cards share: the surface, the texts, the image, the
 * buttons, and a guard against repeated presses. The styles come in two forms: finished
 * components, and functions that take the theme and return a style object, which other components
 * spread into their own. `CardButton` joins three of these parts: `cardButtonStyles` gives the
 * look, `Pressable` picks the element, and the filter between them keeps the look's props off the
 * DOM. `usePressGuard` stands apart from the drawing, and its state belongs to the component that
 * calls it.
 */
import type { CSSObject, Theme } from "@emotion/react";
import styled from "@emotion/styled";
import { type ComponentProps, type MouseEvent, useCallback, useState } from "react";
import { useTimeout } from "../elements/behavior/effects";
import { focusRing } from "../elements/buttons";
import { TEXT_WRAP } from "../elements/kit-element";
import { BUTTON_RESET } from "../elements/layout";
import { staticInteractionProps } from "../elements/static-interaction-props";
import { WidgetImage } from "../elements/WidgetImage";
import type { RichImage } from "../store/records.types";
import { useApplicationState } from "../store/store-context";
import { LINK_ATTRIBUTES, resolveHref } from "../text/link-rules";
import type { CardButtonProps } from "./card-buttons";

export const CARD_WIDTH = 232;
const PRESS_GUARD_MS = 1000;

/**
 * The border is a shadow with a spread of 1px, so it adds nothing to the card's size, and
 * `overflow: "hidden"` doesn't cut it off. Spread this first, so that properties such as `padding`
 * or `display` can follow it.
 */
export const cardSurface = (theme: Theme): CSSObject => ({
  ...theme.typography.basic,
  boxSizing: "border-box",
  overflow: "hidden",
  borderRadius: theme.borderRadius.xl,
  background: theme.colors.surface,
  color: theme.colors.primaryTextColor,
  boxShadow: `0 0 0 1px ${theme.colors.borderSubtle}, ${theme.boxShadow.sm}`,
});

export const CardTitle = styled.div(TEXT_WRAP, { fontWeight: 600, whiteSpace: "pre-line" });

export const CardSubtitle = styled.div(TEXT_WRAP, ({ theme }) => ({
  color: theme.colors.secondaryTextColor,
  whiteSpace: "pre-line",
}));

export const CardText = styled.div({ display: "flex", flexDirection: "column", gap: 2, padding: "12px 14px" });

/**
 * The aspect ratio reserves the room before the image loads: at 232px wide the box is 145px high.
 * Image and link are both taken out of the flow, and the link comes later in the markup, so it
 * covers the image and receives the clicks.
 */
const ImageBox = styled.div(({ theme }) => ({
  position: "relative",
  flex: "none",
  aspectRatio: "16 / 10",
  background: theme.colors.surfaceVariant,
  img: { position: "absolute", inset: 0, width: "100%", height: "100%", objectFit: "cover" },
  a: { position: "absolute", inset: 0, ...focusRing(theme, -2) },
}));

interface CardImageProps {
  image: RichImage;
  onLoad?: () => void;
  onError?: () => void;
}

export function CardImage({ image: { url, srcSet, link, alternativeText = "" }, onLoad, onError }: CardImageProps) {
  // A falsy result leaves the image without a link.
  const href = resolveHref(link);
  return (
    <ImageBox>
      <WidgetImage src={url} srcSet={srcSet} alt={alternativeText} {...staticInteractionProps({ onLoad, onError })} />
      {href && <a href={href} {...LINK_ATTRIBUTES} aria-label={alternativeText || href} />}
    </ImageBox>
  );
}

type PressableProps = Pick<CardButtonProps, "href" | "target"> &
  Pick<ComponentProps<"button">, "className" | "children" | "disabled" | "value" | "title" | "aria-disabled"> & {
    onClick: (event: MouseEvent) => void;
  };

/** A link when it has an `href`, else a button. */
export function Pressable({ href, target, onClick, disabled, value, ...props }: PressableProps) {
  // A preview is no frame: its parent is the application.
  const isPreview = useApplicationState("isPreview");
  const handlers = staticInteractionProps({ onClick });
  // An anchor has no disabled state, so a disabled link is drawn as a disabled button and loses
  // its `href`. `disabled` and `value` are taken out of `props` above, because they have no place
  // on an anchor.
  return href && !disabled ? (
    <a {...props} {...handlers} href={href} rel={LINK_ATTRIBUTES.rel} target={isPreview ? "_blank" : target} />
  ) : (
    <button {...props} {...handlers} type="button" disabled={disabled} value={value} />
  );
}

interface ButtonLook {
  variant?: CardButtonProps["variant"];
  compact?: boolean;
}

export function cardButtonStyles({ theme, variant, compact }: ButtonLook & { theme: Theme }): CSSObject {
  const { cta, ctaText, error, errorContrast, surfaceInteractive, primaryTextColor } = theme.colors;
  const fills = { primary: [cta, ctaText], danger: [error, errorContrast], default: undefined };
  // No variant and "default" both end in `undefined` here, and so take the neutral pair. "danger"
  // gives `[error, errorContrast]`.
  const [background, color] = (variant && fills[variant]) ?? [surfaceInteractive, primaryTextColor];
  return {
    ...BUTTON_RESET,
    ...TEXT_WRAP,
    ...theme.typography.basicContrast,
    boxSizing: "border-box",
    display: "block",
    minWidth: 0,
    padding: compact ? "8px 12px" : "10px 14px",
    borderRadius: 10,
    background,
    color,
    textAlign: "center",
    textDecoration: "none",
    transition: "filter 150ms",
    "&:hover:not(:disabled)": { filter: `brightness(${theme.variant === "dark" ? 1.15 : 0.94})` },
    "&:disabled": { opacity: 0.5, cursor: "not-allowed" },
    ...focusRing(theme, 1),
  };
}

/**
 * `Pressable` spreads the props it doesn't know onto a DOM element, so the two that matter only to
 * the styles must stop here.
 */
export const CardButton = styled(Pressable, {
  shouldForwardProp: (name) => name !== "variant" && name !== "compact",
})<ButtonLook>(cardButtonStyles);

export const ButtonStack = styled.div({ display: "flex", flexDirection: "column", gap: 6, padding: "0 8px 8px" });

/** `guard` runs its action unless one ran within the last second, so that a double click sends one message. */
export function usePressGuard(): [isGuarded: boolean, guard: (action: () => void) => void] {
  const [isGuarded, setIsGuarded] = useState(false);
  // The delay is `null` until a press raises the guard, and becomes `null` again once the callback
  // has lowered it.
  useTimeout(
    useCallback(() => setIsGuarded(false), []),
    isGuarded ? PRESS_GUARD_MS : null,
  );
  function guard(action: () => void) {
    if (isGuarded) return;
    // Raised before the action runs, so an action that throws still leaves the guard up. A press
    // during the wait is dropped, not queued, and doesn't prolong it.
    setIsGuarded(true);
    action();
  }
  return [isGuarded, guard];
}
