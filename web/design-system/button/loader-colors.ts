/*
 * Picks spinner colours by looking a button's kind up in a partial table, with a fallback for
 * kinds the table leaves out.
 */
import type { LoaderColors } from "../loader/Loader";
import { DesignToken } from "../tokens/design-tokens";
import type { ButtonKind } from "./button.types";

const onAccent: LoaderColors = {
  arcColor: DesignToken.ContentInvertPrimary,
  trackColor: DesignToken.SurfaceOpacityBasicActive,
};
const onNegative: LoaderColors = { arcColor: DesignToken.ActionNegativeDefault };
const neutral: LoaderColors = { arcColor: DesignToken.ContentBasicPrimary };

const COLORS: Partial<Record<ButtonKind, LoaderColors>> = {
  primary: onAccent,
  destructive: onAccent,
  "link-inverted": onAccent,
  "destructive-outline": onNegative,
  secondary: neutral,
  float: neutral,
  highlight: neutral,
  plain: neutral,
  text: neutral,
};

/** A spinner that can be seen on a button of this kind. */
export function loaderPropsForKind(kind: ButtonKind): LoaderColors {
  // `basic`, `link` and `link-light` have no entry and so get the primary action colour; a kind
  // added later does too until it is listed.
  return COLORS[kind] ?? { arcColor: DesignToken.ActionPrimaryDefault };
}
