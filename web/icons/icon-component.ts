import type { ComponentType, SVGProps } from "react";

export interface IconProps extends SVGProps<SVGSVGElement> {
  title?: string;
  titleId?: string;
}

/** Draws one picture. Size, colour and label come from outside, as attributes of its root element. */
export type IconComponent = ComponentType<IconProps>;
