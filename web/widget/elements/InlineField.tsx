/*
 * Styles a form of one field: a frame, the button inside it and a caption below. The frame draws
 * the border and the focus ring, because the field's own are removed. The field starts from zero
 * width and grows, so it can become narrower than a browser's default, and the button keeps to the
 * bottom edge beside a taller text area.
 */
import styled from "@emotion/styled";
import { IconButton } from "./buttons";

/** A bordered field with its button inside: give it an input or text area, then an `InlineSubmitButton`. */
export const InlineField = styled.div<{ hasError?: boolean }>(({ theme: { colors, ...theme }, hasError }) => ({
  display: "flex",
  alignItems: "flex-end",
  gap: 4,
  padding: 4,
  border: `1px solid ${hasError ? colors.error : colors.border}`,
  borderRadius: theme.borderRadius.lg,
  background: colors.surface,
  "&:focus-within": {
    borderColor: hasError ? colors.error : colors.quickRepliesColor,
    boxShadow: `0 0 0 1px ${hasError ? colors.error : colors.quickRepliesColor}`,
  },
  "input, textarea": {
    font: "inherit",
    ...theme.typography.input,
    flex: 1,
    width: 0,
    padding: "5px 8px",
    border: 0,
    outline: "none",
    resize: "none",
    background: "none",
    color: colors.primaryTextColor,
    "&::placeholder": { color: colors.tertiaryTextColor },
  },
}));

/**
 * The doubled `&&` lets these colours win over single-class rules of `IconButton`. When disabled,
 * the button stays opaque and is marked by muted colours.
 */
export const InlineSubmitButton = styled(IconButton)(({ theme: { colors, borderRadius } }) => ({
  width: 30,
  height: 30,
  borderRadius: borderRadius.md,
  "&&, &&:hover:enabled": { background: colors.cta, color: colors.ctaText },
  "&&:disabled": { opacity: 1, background: colors.surfaceInteractive, color: colors.tertiaryTextColor },
}));

/**
 * A parent can recolour it through its role, as the transcript form does for `alert`.
 */
export const Caption = styled.p(({ theme }) => ({
  ...theme.typography.caption,
  margin: 0,
  color: theme.colors.secondaryTextColor,
}));
