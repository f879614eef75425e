/*
 * Shows a rating, a name and a link to the reviews, aligned to one side of the screen. The rating
 * appears as a number and as partly coloured stars, which are hidden from screen readers because
 * the number already says it. The address passes through `safeLink`; if that returns null, the
 * anchor has no `href` and leads nowhere.
 */
import styled from "@emotion/styled";
import { clamp } from "es-toolkit";
import type { AnchorHTMLAttributes, ReactNode } from "react";
import { safeLink } from "@/foundation/links/safe-link";
import { GoogleLightModeColored } from "@/icons/lib/GoogleLightModeColored";
import type { ScreenPosition } from "../store/config.types";
import { focusRing } from "./buttons";
import { Column, Row, Text } from "./layout";

interface GoogleReviewsBadgeProps {
  rating: number;
  name: string;
  screenPosition?: ScreenPosition;
  url: string;
  label: ReactNode;
  /**
   * Spread last onto the link, so these override its `href`, `target` and `rel`.
   */
  linkProps?: AnchorHTMLAttributes<HTMLAnchorElement>;
}

/**
 * Anything but "right", undefined included, aligns to the start. Children that are not stretched
 * could outgrow the badge; the maximum width holds them in, so a long name ends in an ellipsis.
 */
const Badge = styled(Column)<{ side?: ScreenPosition }>(({ theme, side }) => ({
  ...theme.typography.basicContrast,
  gap: theme.spaces.space1,
  alignItems: side === "right" ? "flex-end" : "flex-start",
  color: theme.colors.primaryTextColor,
  "& > *": { maxWidth: "100%" },
}));

/**
 * The glyphs are transparent and show the gradient clipped to their shape. A second stop at 0 is
 * moved up to the first one's position, which makes a hard edge: a `share` of 84 colours the first
 * 84% and leaves the rest pale.
 */
const Stars = styled.span<{ share: number }>(({ theme, share }) => ({
  fontSize: 16,
  letterSpacing: 1,
  color: "transparent",
  background: `linear-gradient(90deg, ${theme.colors.caution} ${share}%, ${theme.colors.surfaceDecorative} 0)`,
  backgroundClip: "text",
  "&::before": { content: '"★★★★★"' },
}));

const ReviewsLink = styled.a(({ theme }) => ({
  ...theme.typography.caption,
  display: "flex",
  alignItems: "center",
  gap: theme.spaces.space2,
  fontWeight: 400,
  color: theme.colors.secondaryTextColor,
  textDecoration: "none",
  "&:hover": { textDecoration: "underline" },
  ...focusRing(theme),
}));

/**
 * A rating of 4.2 gives a share of 84. The clamp keeps the stars between 0 and 100%, while the
 * number is printed as it comes, with one decimal.
 */
export function GoogleReviewsBadge({ rating, name, screenPosition, url, label, linkProps }: GoogleReviewsBadgeProps) {
  return (
    <Badge side={screenPosition}>
      <Row verticalAlign="center" gap={6}>
        {rating.toFixed(1)}
        <Stars aria-hidden="true" share={clamp(rating, 0, 5) * 20} />
      </Row>
      <Text ellipsis>{name}</Text>
      <ReviewsLink href={safeLink(url) ?? undefined} target="_blank" rel="noreferrer" {...linkProps}>
        <span>{label}</span>
        <GoogleLightModeColored width={14} height={14} aria-label="Google" />
      </ReviewsLink>
    </Badge>
  );
}
