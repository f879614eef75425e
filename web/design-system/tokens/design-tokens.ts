import * as DesignToken from "./color-tokens.generated";

/** The name of a colour property, with its leading "--"; resolved with `var` only where it is used. */
// biome-ignore lint/suspicious/noRedeclare: values and type share a name; a namespace lets unused values be tree-shaken.
type DesignToken = (typeof DesignToken)[keyof typeof DesignToken];

export { DelayToken, DurationToken, EasingToken, LayoutToken, SpacingToken } from "./measure-tokens.generated";
export { DesignToken };
