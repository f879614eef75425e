import type { ComponentType, SVGAttributes } from "react";

export interface IconProps extends SVGAttributes<Element> {
  title?: string;
  titleId?: string;
}

/** Draws one picture. Size, colour and label come from outside, as attributes of its root element. */
export type IconComponent = ComponentType<IconProps>;
